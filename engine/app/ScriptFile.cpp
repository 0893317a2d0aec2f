/*
 * Reads a script, with the files it includes, into one flat list of commands that Script plays by
 * index. Reader goes through a file line by line; Words splits the line, and the Take functions
 * use up its words from the front to fill a ScriptCommand. All of them fail in the same way: a
 * Mistake is thrown, ReadFile puts file and line before it, and ScriptFile::Read turns it into an
 * error text. Repeats and ends are paired while reading, so the player needn't search for them.
 */
#include "engine/app/ScriptFile.h"

#include "engine/base/Text.h"
#include "engine/platform/Files.h"

#include <filesystem>
#include <stdexcept>
#include <utility>

namespace Engine {

namespace {

using Verb = ScriptCommand::Verb;

// A type of its own, so that the handlers here catch errors in the script and let other exceptions
// pass.
struct Mistake : std::runtime_error {
    using runtime_error::runtime_error;
};

// The words of one line, taken from the front. Quotes keep blanks inside; "#" begins a comment.
class Words {
public:
    // A quote begins a word like any other character but isn't kept, so "" gives an empty word.
    // "#" counts as a comment just at the start of a word: a#b stays whole, and so does a "#"
    // inside quotes. For example, tap text "Play now" # go gives the three words tap, text and
    // Play now.
    explicit Words(std::string_view line) {
        bool isQuoted = false, isInWord = false;
        for (const char c : line) {
            if (c == '#' && !isInWord) break;
            if (!isQuoted && (c == ' ' || c == '\t')) {
                isInWord = false;
                continue;
            }
            if (!std::exchange(isInWord, true)) m_Words.emplace_back();
            if (c == '"')
                isQuoted = !isQuoted;
            else
                m_Words.back() += c;
        }
    }

    bool IsOver() const { return m_Next == m_Words.size(); }
    // This asks whether the word can be read as a number, not what its value is, so 0 counts too.
    bool IsAtNumber() const { return !IsOver() && Text::ToFloat(m_Words[m_Next]); }
    // Uses up the word if it matches and leaves everything as it was if not. The parsers rely on
    // this to try one keyword after another.
    bool Skip(std::string_view word) {
        if (IsOver() || m_Words[m_Next] != word) return false;
        ++m_Next;
        return true;
    }
    void Expect(std::string_view word) {
        if (!Skip(word)) Miss(Text::Format("'{0}'", word));
    }
    std::string Take(std::string_view what) {
        if (IsOver()) Miss(what);
        return m_Words[m_Next++];
    }
    float TakeNumber(std::string_view what) {
        if (!IsAtNumber()) Miss(what);
        return *Text::ToFloat(m_Words[m_Next++]);
    }
    // A number that is too small gets a message of its own; a word that is no number falls through
    // to TakeNumber and its message.
    float TakePositive(std::string_view what) {
        if (IsAtNumber() && *Text::ToFloat(m_Words[m_Next]) <= 0.0f) Miss(Text::Format("{0} above 0", what));
        return TakeNumber(what);
    }
    // The braces matter: they guarantee that X is taken before Y, which the arguments of a call in
    // parentheses would not.
    Vector2 TakePair() { return {TakeNumber("X and Y"), TakeNumber("Y")}; }
    // Must be called before the wrong word is used up, as the message quotes the word at m_Next.
    // Being noreturn, it can also end a function that has a value to return, such as TakeKey.
    [[noreturn]] void Miss(std::string_view what) const {
        throw Mistake(
            Text::Format("expected {0}{1}", what, IsOver() ? " at the end" : ", not '" + m_Words[m_Next] + "'"));
    }

private:
    std::vector<std::string> m_Words;
    size_t m_Next = 0;
};

// A place is a pair of numbers, "here", or a name with an optional share; an offset may follow any
// of them. So "tray coins at 0.5 1 + 0 20" gives the tray coins with share (0.5, 1) and offset (0,
// 20). The "+" has to be a word by itself.
ScriptPlace TakePlace(Words& words) {
    using Kind = ScriptPlace::Kind;
    ScriptPlace place;
    if (words.IsAtNumber()) {
        place.share = words.TakePair();
    } else if (words.Skip("here")) {
        place.kind = Kind::Here;
    } else {
        place.kind = words.Skip("text") ? Kind::Text : words.Skip("tray") ? Kind::Tray : Kind::Object;
        place.name = words.Take("a place");
        if (words.Skip("at")) place.share = words.TakePair();
    }
    if (words.Skip("+")) place.offset = words.TakePair();
    return place;
}

// The kind is set before the word for it is looked for, so each early return leaves with the right
// one; "errors" keeps the default. Anything without a known keyword is taken as a probe, as in
// "coins = 5", where the blanks around "=" are needed. A leading "no" turns the fact round.
ScriptFact TakeFact(Words& words) {
    using Kind = ScriptFact::Kind;
    ScriptFact fact;
    fact.isWanted = !words.Skip("no");
    if (words.Skip("errors")) return fact;
    fact.kind = Kind::Warnings;
    if (words.Skip("warnings")) return fact;
    fact.kind = words.Skip("object")      ? Kind::Object
                : words.Skip("text")      ? Kind::Text
                : words.Skip("touchable") ? Kind::Touchable
                                          : Kind::Probe;
    fact.name = words.Take("object PATH, touchable PATH, text \"WORDS\", errors, warnings, or PROBE = VALUE");
    if (fact.kind != Kind::Probe) return fact;
    words.Expect("=");
    fact.value = words.Take("a value");
    return fact;
}

std::vector<ScriptFact> TakeFacts(Words& words) {
    std::vector<ScriptFact> facts{TakeFact(words)};
    while (words.Skip("or"))
        facts.push_back(TakeFact(words));
    return facts;
}

std::pair<int, std::string> TakeAddition(Words& words) {
    const int count = int(words.TakePositive("a number"));
    // Taken in a statement of its own, because the order in which the two sides of a "+" are
    // evaluated isn't fixed. "2 object Coin" gives 2 and "object Coin", the form in which
    // Script::CheckStock looks it up.
    const std::string kind = words.Take("object, sound or texture");
    return {count, kind + ' ' + words.Take("a name")};
}

float TakeDuration(Words& words) {
    words.Expect("in");
    return words.TakePositive("seconds");
}

Key TakeKey(Words& words) {
    constexpr std::pair<const char*, Key> Keys[] = {
        {"back", Key::Back}, {"enter", Key::Enter}, {"left", Key::Left},   {"right", Key::Right},
        {"up", Key::Up},     {"down", Key::Down},   {"space", Key::Space}, {"backspace", Key::Backspace}};
    // The keyword is used up by the Skip that finds it; if none fits, the word is still there for
    // Miss to quote.
    for (const auto& [name, key] : Keys)
        if (words.Skip(name)) return key;
    words.Miss("back, enter, left, right, up, down, space or backspace");
}

// False if the line is about something else.
bool TakeTouch(Words& words, ScriptCommand& command) {
    constexpr float TapGap = 60.0f, RowGap = 30.0f;
    if (words.Skip("tap")) {
        // "over" is tested before the place is read, or it would be taken for the name of an
        // object.
        command.verb = words.Skip("over") ? Verb::TapOver : Verb::Tap;
        command.place = TakePlace(words);
        if (command.verb == Verb::TapOver) command.length = words.Skip("every") ? words.TakePositive("units") : TapGap;
    } else if (words.Skip("hold")) {
        command.verb = Verb::Hold;
        command.place = TakePlace(words);
        command.seconds = words.TakePositive("seconds");
    } else if (words.Skip("drag")) {
        command.verb = Verb::Drag;
        command.place = TakePlace(words);
        words.Expect("to");
        command.destination = TakePlace(words);
        command.seconds = TakeDuration(words);
    } else if (words.Skip("press")) {
        command.verb = Verb::Press;
        command.place = TakePlace(words);
    } else if (words.Skip("move")) {
        command.verb = Verb::Move;
        words.Expect("to");
        command.place = TakePlace(words);
        command.seconds = TakeDuration(words);
    } else if (words.Skip("circle")) {
        command.verb = Verb::Circle;
        command.place = TakePlace(words);
        words.Expect("radius");
        command.length = words.TakePositive("units");
        words.Expect("turns");
        // Unlike the radius, the turns may be negative; just 0 is refused below.
        command.amount = words.TakeNumber("a number of turns");
        if (command.amount == 0.0f) throw Mistake("0 turns are no circle");
        command.seconds = TakeDuration(words);
    } else if (words.Skip("rub")) {
        command.verb = Verb::Rub;
        command.place = TakePlace(words);
        command.length = words.Skip("every") ? words.TakePositive("units") : RowGap;
        command.seconds = TakeDuration(words);
    } else if (words.Skip("lift")) {
        command.verb = Verb::Lift;
    } else if (words.Skip("finger")) {
        command.verb = Verb::Finger;
        // Kept as the script counts, from 1; Script subtracts 1 when it chooses the finger.
        command.amount = words.TakeNumber("a finger's number");
        if (command.amount < 1 || command.amount > ScriptFile::Fingers) throw Mistake("fingers count from 1 to 5");
    } else {
        return false;
    }
    return true;
}

ScriptCommand TakeCommand(Words& words) {
    ScriptCommand command;
    // If this returns false, no word has been used up, so the keywords below still see the whole
    // line.
    if (TakeTouch(words, command)) return command;
    if (words.Skip("limit")) {
        command.verb = Verb::Limit;
        command.seconds = words.TakePositive("seconds");
    } else if (words.Skip("wait")) {
        // Three forms share this word: "wait 2", "wait for end" and "wait for" with facts. "end"
        // has to be tried before the facts, or it would be read as the name of a probe.
        command.verb = words.Skip("for") ? Verb::WaitFor : Verb::Wait;
        if (command.verb == Verb::Wait)
            command.seconds = words.TakeNumber("seconds or 'for'");
        else if (words.Skip("end"))
            command.verb = Verb::WaitForEnd;
        else
            command.facts = TakeFacts(words);
    } else if (words.Skip("check")) {
        command.verb = words.Skip("stock") ? Verb::CheckStock : Verb::Check;
        if (command.verb == Verb::Check) command.facts = TakeFacts(words);
        // After a plain check, a "plus" stays unread, and ReadLine then refuses the line.
        while (command.verb == Verb::CheckStock && words.Skip("plus"))
            command.additions.push_back(TakeAddition(words));
    } else if (words.Skip("take")) {
        command.verb = Verb::TakeStock;
        words.Expect("stock");
    } else if (words.Skip("repeat")) {
        command.verb = Verb::Repeat;
        // Either the facts or the amount is filled. Script::EndRound tells the two forms apart by
        // whether there are facts.
        if (words.Skip("until"))
            command.facts = TakeFacts(words);
        else
            command.amount = words.TakePositive("'until' or a number");
    } else if (words.Skip("end")) {
        command.verb = Verb::End;
    } else if (words.Skip("tilt")) {
        command.verb = Verb::Tilt;
        command.amount = words.TakeNumber("a number from -1 to 1");
    } else if (words.Skip("key")) {
        command.verb = Verb::Key;
        command.key = TakeKey(words);
    } else if (words.Skip("type")) {
        command.verb = Verb::Type;
        command.text = words.Take("a text");
    } else if (words.Skip("scroll")) {
        command.verb = Verb::Scroll;
        command.place = TakePlace(words);
        words.Expect("by");
        command.amount = words.TakeNumber("a number of notches");
    } else if (words.Skip("application")) {
        // Resume is assumed at first; the next line makes sure that the word is really there.
        command.verb = words.Skip("pause") ? Verb::Pause : Verb::Resume;
        if (command.verb == Verb::Resume && !words.Skip("resume")) words.Miss("pause or resume");
    } else if (words.Skip("link")) {
        command.verb = Verb::Link;
        command.text = words.Take("an address");
    } else if (words.Skip("services")) {
        command.verb = Verb::Services;
        command.text = words.Take("what to ask of them, like time=silent");
    } else if (words.Skip("screenshot")) {
        command.verb = Verb::Screenshot;
        command.text = words.Take("a file");
    } else if (words.Skip("look")) {
        command.verb = Verb::Look;
        command.text = words.Take("a name for what is seen");
    } else if (words.Skip("say")) {
        // Words are joined by one blank, so wider gaps survive just inside quotes.
        while (!words.IsOver())
            command.text += (command.text.empty() ? "" : " ") + words.Take("a word");
    } else {
        throw Mistake("there is no command '" + words.Take("a command") + "'");
    }
    return command;
}

// Keeps one command list, one stack of open repeats and one include depth across all nested files,
// so included commands land where the include stands.
class Reader {
public:
    // What is thrown from here names its place.
    void ReadFile(const std::string& path, const std::string& text) {
        // An include may stand inside a repeat of the outer file, so the stack needn't be empty
        // here; just what this file has added on top must be closed by its end.
        const size_t openBefore = m_OpenRepeats.size();
        int number = 0;
        for (const std::string_view line : Text::Split(text, '\n')) {
            const std::string place = Text::Format("{0}:{1}: ", path, ++number);
            try {
                ReadLine(path, Text::Trimmed(line), place);
            } catch (const Mistake& mistake) {
                // Each level of inclusion adds its own place in front, so a mistake in an included
                // file reads like "main:3: part:7: ...".
                throw Mistake(place + mistake.what());
            }
        }
        // Stands outside the try, as the source of the repeat already names its place.
        if (m_OpenRepeats.size() > openBefore)
            throw Mistake(m_Script.commands[m_OpenRepeats.back()].source + " - it has no 'end'");
    }
    ScriptFile TakeScript() { return std::move(m_Script); }

private:
    void ReadLine(const std::string& path, std::string_view line, const std::string& place) {
        Words words(line);
        if (words.IsOver()) return;
        if (words.Skip("with")) {
            // The option is taken at any depth, so that the line is used up, but kept just from
            // the outermost file.
            while (!words.IsOver())
                if (std::string option = words.Take("an option"); m_Depth == 0) m_Script.options.push_back(option);
        } else if (words.Skip("include")) {
            // The path starts from the folder of the including file, not from the working
            // directory; an absolute path replaces it.
            Include(std::filesystem::path(path).parent_path() / words.Take("a file"));
        } else {
            Add(TakeCommand(words), place + std::string(line));
        }
        if (!words.IsOver()) words.Miss("the end of the line");
    }

    void Include(const std::string& path) {
        constexpr int Deepest = 8;
        const auto text = Files::Read(path);
        if (!text) throw Mistake("'" + path + "' can't be read");
        // Depth counts nesting, not files: eight levels are allowed and the ninth is refused,
        // while the same file may be included several times in a row. This is what ends a circle
        // of includes.
        if (++m_Depth > Deepest) throw Mistake("it includes itself");
        ReadFile(path, *text);
        --m_Depth;
    }

    void Add(ScriptCommand command, std::string source) {
        auto& commands = m_Script.commands;
        // The size before the command is added is the index it will get; the same holds for End
        // below. With a repeat at 2 and two commands in its body, the end is 5, and Script goes on
        // at 6 when it leaves early.
        if (command.verb == Verb::Repeat) m_OpenRepeats.push_back(commands.size());
        if (command.verb == Verb::End) {
            if (m_OpenRepeats.empty()) throw Mistake("'end' without 'repeat'");
            commands[m_OpenRepeats.back()].end = commands.size();
            m_OpenRepeats.pop_back();
        }
        // The place and the line's text, which Script::Fail later puts at the front of its
        // message.
        command.source = std::move(source);
        commands.push_back(std::move(command));
    }

    ScriptFile m_Script;
    std::vector<size_t> m_OpenRepeats;
    int m_Depth = 0; // of includes
};

} // namespace

// On failure there is no half-read script, just the error text; on success the error is left as it
// was.
std::optional<ScriptFile> ScriptFile::Read(const std::string& path, std::string& error) {
    try {
        const auto text = Files::Read(path);
        if (!text) throw Mistake("The script '" + path + "' can't be read.");
        Reader reader;
        reader.ReadFile(path, *text);
        return reader.TakeScript();
    } catch (const Mistake& mistake) {
        error = mistake.what();
        return std::nullopt;
    }
}

} // namespace Engine
