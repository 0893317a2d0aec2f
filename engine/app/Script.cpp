#include "engine/app/Script.h"

#include "engine/app/OnScreen.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/input/InputFeed.h"
#include "engine/phone/NativeLayer.h"
#include "engine/platform/Files.h"
#include "engine/scene/World.h"

#include <algorithm>

namespace Engine {

namespace {

constexpr int Finger = 900; // apart from the fingers of a real screen

// Words between blanks; quotes keep blanks inside.
std::vector<std::string> SplitWords(std::string_view line) {
    std::vector<std::string> words;
    bool isQuoted = false, isInWord = false;
    for (char c : line) {
        if (c == '"') {
            isQuoted = !isQuoted;
            if (isQuoted && !isInWord) words.emplace_back();
            isInWord = isQuoted;
        } else if (!isQuoted && (c == ' ' || c == '\t')) {
            isInWord = false;
        } else {
            if (!isInWord) words.emplace_back();
            isInWord = true;
            words.back() += c;
        }
    }
    return words;
}

bool IsNumber(const std::string& word) {
    return Text::ToFloat(word).has_value();
}

const SceneObject* FindText(std::string_view text) {
    for (Component* component : Scenes::FindAll<Component>()) {
        const auto* shown = dynamic_cast<const ShownText*>(component);
        if (shown && component->IsActiveAndEnabled() && shown->GetShownText().find(text) != std::string::npos)
            return &component->GetObject();
    }
    return nullptr;
}

constexpr std::pair<const char*, Key> Keys[] = {{"back", Key::Back},   {"enter", Key::Enter}, {"left", Key::Left},
                                                {"right", Key::Right}, {"up", Key::Up},       {"down", Key::Down},
                                                {"space", Key::Space}};

} // namespace

std::unique_ptr<Script> Script::Read(const std::string& file, std::string& error) {
    auto text = Files::Read(file);
    if (!text) {
        error = "The script '" + file + "' can't be read.";
        return nullptr;
    }
    auto script = std::make_unique<Script>();
    script->m_File = file;
    int number = 0;
    for (std::string_view line : Text::Split(*text, '\n')) {
        ++number;
        line = Text::Trimmed(line);
        if (line.empty() || line[0] == '#') continue;
        Command command{number, SplitWords(line)};
        if (std::string problem = CheckWords(command.words); !problem.empty()) {
            error = Text::Format("{0}:{1}: {2}", file, number, problem);
            return nullptr;
        }
        script->m_Commands.push_back(std::move(command));
    }
    return script;
}

std::string Script::CheckWords(const std::vector<std::string>& words) {
    const std::string& verb = words[0];
    const size_t count = words.size();
    if (verb == "limit") return count == 2 && IsNumber(words[1]) ? "" : "expected: limit SECONDS";
    if (verb == "wait" && count == 2 && IsNumber(words[1])) return "";
    if (verb == "wait" || verb == "check") {
        const size_t first = verb == "wait" && count > 1 && words[1] == "for" ? 2 : 1;
        const size_t fact = count > first && words[first] == "no" ? first + 1 : first;
        if (count == fact + 2 && (words[fact] == "object" || words[fact] == "text")) return "";
        if (count == fact + 1 && words[fact] == "errors") return "";
        if (count == fact + 3 && words[fact + 1] == "=") return "";
        return "expected: " + verb + " [no] object PATH, text \"WORDS\", errors, or PROBE = VALUE";
    }
    if (verb == "tap" || verb == "press")
        return count >= 2 ? "" : "expected: " + verb + " PATH, text \"WORDS\", or X Y";
    if (verb == "hold") return count >= 3 && IsNumber(words.back()) ? "" : "expected: hold PLACE SECONDS";
    if (verb == "drag") {
        const auto to = std::find(words.begin(), words.end(), "to");
        return to != words.end() && count >= 6 && words[count - 2] == "in" && IsNumber(words.back())
                   ? ""
                   : "expected: drag PLACE to PLACE in SECONDS";
    }
    if (verb == "lift") return count == 1 ? "" : "expected: lift";
    if (verb == "key") {
        for (const auto& [name, key] : Keys)
            if (count == 2 && words[1] == name) return "";
        return "expected: key back, enter, left, right, up, down or space";
    }
    if (verb == "screenshot") return count == 2 ? "" : "expected: screenshot FILE";
    if (verb == "say") return "";
    if (verb == "application")
        return count == 2 && (words[1] == "pause" || words[1] == "resume") ? ""
                                                                           : "expected: application pause or resume";
    return "there is no command '" + verb + "'";
}

void Script::BeginFrame() {
    while (!m_IsOver && m_PictureToSave.empty()) {
        if (m_Next == m_Commands.size()) {
            m_IsOver = true;
            return;
        }
        const Command& command = m_Commands[m_Next];
        if (Time::Real() - m_LimitStart > m_Limit) {
            Fail(command, Text::Format("not done after {0} seconds", m_Limit));
            return;
        }
        if (m_CommandStart < 0.0) m_CommandStart = Time::Real();
        if (Play(command) == Progress::Waiting) return;
        m_CommandStart = -1.0;
        ++m_Next;
    }
}

void Script::EndFrame() {
    if (m_PictureToSave.empty()) return;
    auto png = Picture::Get()->ReadImage().EncodePng();
    if (!Files::Write(m_PictureToSave, {reinterpret_cast<const char*>(png.data()), png.size()}))
        Fail(m_Commands[m_Next - 1], "the picture can't be written");
    m_PictureToSave.clear();
}

Script::Progress Script::Play(const Command& command) {
    const auto& words = command.words;
    const std::string& verb = words[0];
    if (verb == "limit") {
        m_Limit = *Text::ToDouble(words[1]);
        m_LimitStart = Time::Real();
    } else if (verb == "wait") {
        if (words.size() == 2 && IsNumber(words[1]))
            return Time::Real() - m_CommandStart >= *Text::ToDouble(words[1]) ? Progress::Done : Progress::Waiting;
        return IsTrue(command, words[1] == "for" ? 2 : 1) ? Progress::Done : Progress::Waiting;
    } else if (verb == "check") {
        if (!IsTrue(command, 1)) Fail(command, "it isn't so");
    } else if (verb == "screenshot") {
        m_PictureToSave = words[1];
    } else if (verb == "key") {
        for (const auto& [name, key] : Keys) {
            if (words[1] != name) continue;
            InputFeed::PressKey(key);
            InputFeed::ReleaseKey(key);
        }
    } else if (verb == "say") {
        std::string text;
        for (size_t i = 1; i < words.size(); ++i)
            text += (i > 1 ? " " : "") + words[i];
        Log::Information("{0}", text);
    } else if (verb == "application") {
        World::TellFocus(words[1] != "pause");
        World::TellPause(words[1] == "pause");
    } else {
        return PlayTouch(command);
    }
    return Progress::Done;
}

Script::Progress Script::PlayTouch(const Command& command) {
    const auto& words = command.words;
    const std::string& verb = words[0];
    if (verb == "lift") {
        InputFeed::LiftFinger(Finger);
        return Progress::Done;
    }
    if (!m_IsDown) {
        // Things may still be on their way in: a place is waited for until the time limit.
        size_t word = 1;
        auto from = FindPoint(command, word);
        if (!from) return Progress::Waiting;
        m_From = m_To = *from;
        if (verb == "drag") {
            ++word; // "to"
            auto to = FindPoint(command, word);
            if (!to) return Progress::Waiting;
            m_To = *to;
        }
        InputFeed::PressFinger(Finger, m_From);
        if (verb == "press") return Progress::Done;
        m_IsDown = true;
        m_CommandStart = Time::Real();
        return Progress::Waiting;
    }
    const double length = verb == "tap" ? 0.05 : std::max(*Text::ToDouble(words.back()), 1e-3);
    const double passed = Time::Real() - m_CommandStart;
    if (verb == "drag") InputFeed::MoveFinger(Finger, Lerp(m_From, m_To, float(passed / length)));
    if (passed < length) return Progress::Waiting;
    InputFeed::LiftFinger(Finger);
    m_IsDown = false;
    return Progress::Done;
}

bool Script::IsTrue(const Command& command, size_t first) const {
    const auto& words = command.words;
    const bool isWanted = words[first] != "no";
    if (!isWanted) ++first;
    bool isSo;
    if (words[first] == "object")
        isSo = Scenes::FindObject(words[first + 1]) != nullptr;
    else if (words[first] == "text")
        isSo = NativeLayer::HasText(words[first + 1]) || FindText(words[first + 1]) != nullptr;
    else if (words[first] == "errors")
        isSo = Log::CountErrors() > 0;
    else
        isSo = Probes::Read(words[first]) == words[first + 2];
    return isSo == isWanted;
}

// Two numbers are shares of the window, from its lower left corner: "0.5 0.5" is its middle.
std::optional<Vector2> Script::FindPoint(const Command& command, size_t& word) const {
    const auto& words = command.words;
    if (word + 1 < words.size() && IsNumber(words[word]) && IsNumber(words[word + 1])) {
        const Vector2 share(*Text::ToFloat(words[word]), *Text::ToFloat(words[word + 1]));
        word += 2;
        return Vector2(share.x * float(Screen::GetWidth()), share.y * float(Screen::GetHeight()));
    }
    const SceneObject* object;
    if (words[word] == "text" && word + 1 < words.size()) {
        if (auto button = NativeLayer::FindButton(words[word + 1])) {
            word += 2;
            return button;
        }
        object = FindText(words[word + 1]);
        word += 2;
    } else {
        object = Scenes::FindObject(words[word]);
        word += 1;
    }
    return object ? FindOnScreen(*object) : std::nullopt;
}

void Script::Fail(const Command& command, const std::string& problem) {
    std::string line;
    for (const std::string& word : command.words)
        line += (line.empty() ? "" : " ") + word;
    m_Failure = Text::Format("{0}:{1}: {2} - {3}", m_File, command.line, line, problem);
    m_IsOver = true;
}

} // namespace Engine
