#include "engine/app/Keepsakes.h"

#include "engine/app/Guide.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/platform/Files.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <filesystem>

namespace Engine {

namespace {

constexpr Color Background = {0.5f, 0.5f, 0.5f, 1.0f}; // no food is grey
constexpr int MostCounted = 4;                         // what is heard more often hangs on time
constexpr int TurnsOfTrembling = 6;
constexpr double SecondsOfWork = 0.7, SecondsOfStroke = 0.2; // until it shows
constexpr int SoundsOfWork = 3;

// Each pixel is the mean of all that it covers.
Image Shrink(const Image& image, int width, int height) {
    Image small(width, height);
    for (int y = 0; y < height; ++y) {
        const int bottom = y * image.GetHeight() / height,
                  top = std::max((y + 1) * image.GetHeight() / height, bottom + 1);
        for (int x = 0; x < width; ++x) {
            const int left = x * image.GetWidth() / width,
                      right = std::max((x + 1) * image.GetWidth() / width, left + 1);
            int sums[3] = {};
            for (int v = bottom; v < top; ++v)
                for (int u = left; u < right; ++u)
                    for (int i = 0; i < 3; ++i)
                        sums[i] += image.GetPixels()[4 * (v * image.GetWidth() + u) + i];
            uint8_t* pixel = small.GetPixels() + 4 * (y * width + x);
            for (int i = 0; i < 3; ++i)
                pixel[i] = uint8_t(sums[i] / ((top - bottom) * (right - left)));
            pixel[3] = 255;
        }
    }
    return small;
}

} // namespace

Keepsakes::Keepsakes(const Guide& guide, const std::string& script)
    : m_Guide(guide), m_Stem(std::filesystem::path(script).replace_extension()) {
    Happenings::Told().Add(this, &Keepsakes::Note);
}

void Keepsakes::Look(std::string name) {
    m_Wanted = std::move(name);
    Picture::SetWanted(true);
}

void Keepsakes::Stop() {
    m_IsWatching = false;
    Happenings::Told().Remove(this, &Keepsakes::Note);
}

void Keepsakes::BeginFrame() {
    if (!m_IsWatching) return;
    const std::string name = m_Guide.GetChapter();
    if (name.empty()) return;
    m_Record.GetChapter(name);
    // What chance decides in a new one doesn't hang on what happened before.
    if (const size_t count = m_Record.CountChapters(); count != std::exchange(m_SeededChapters, count))
        Random::Seed(count);
}

void Keepsakes::NoteTrembling(RunRecord::Chapter& chapter) {
    for (const SceneObject* thing : m_Guide.FindThings()) {
        const Vector2 place = thing->GetTransform().GetPosition().XY();
        const auto [found, isNew] = m_Tremblings.try_emplace(thing, Trembling{place, {}, 0});
        Trembling& trembling = found->second;
        const Vector2 way = place - std::exchange(trembling.place, place);
        if (isNew || way == Vector2()) continue;
        if (Dot(way, std::exchange(trembling.way, way)) < 0.0f && ++trembling.turns == TurnsOfTrembling)
            chapter.notes[Text::Format("trembles {0}", Text::Replaced(thing->GetName(), "(Clone)", ""))] = {1, true};
    }
}

void Keepsakes::Note(Happening kind, std::string_view name, std::string_view owner) {
    const std::string chapter = m_Guide.GetChapter();
    if (chapter.empty()) return;
    auto& notes = m_Record.GetChapter(chapter).notes;
    if (kind == Happening::Sound) {
        const auto [note, isNew] = notes.try_emplace(m_Guide.DescribeSound(name), RunRecord::Note{1, true});
        int& count = note->second.count;
        if (!isNew && count > 0) count = count < MostCounted ? count + 1 : 0;
        // A tool without a lasting sound is at work, or a mouth.
        if (!isNew && count == SoundsOfWork && m_Played == chapter && m_ChapterAtWork != chapter)
            ExpectWork(name, SecondsOfStroke);
        return;
    }
    constexpr const char* Kinds[] = {"", "loop", "clip", "particles", "shakes"};
    // The last time that it begins shows most: then the other side of the toast is brown.
    if (kind == Happening::Loop) ExpectWork(name, SecondsOfWork);
    std::string note = Text::Format("{0} {1}", Kinds[int(kind)], name.empty() ? owner : name);
    if (!name.empty() && !owner.empty()) note += Text::Format(" on {0}", owner);
    notes.try_emplace(Text::Replaced(note, "(Clone)", ""), RunRecord::Note{1, true});
}

void Keepsakes::ExpectWork(std::string_view clip, double secondsUntilSeen) {
    if (m_Work || !m_Guide.IsSoundOfWork(clip)) return;
    m_ChapterAtWork = m_Guide.GetChapter();
    const std::string sound = m_Guide.DescribeSound(clip);
    m_Work = {m_ChapterAtWork + sound.substr(sound.find(' ')), Time::Real() + secondsUntilSeen};
}

void Keepsakes::EndFrame() {
    if (!m_Wanted.empty()) {
        const std::string name = std::exchange(m_Wanted, {});
        Keep(m_Guide.GetChapter(), name, Picture::Get()->ReadImage());
    }
    if (!m_IsWatching) return;
    const std::string chapter = m_Guide.IsChapterPlayed() ? m_Guide.GetChapter() : "";
    if (chapter != m_Played) {
        if (!m_Played.empty()) KeepStill(m_Played, m_Played); // the next screen comes with the next frame
        m_Played = chapter;
        m_Tremblings.clear();
    }
    if (m_Work && Time::Real() >= m_Work->time) {
        if (m_Guide.GetChapter() == m_ChapterAtWork) KeepStill(m_ChapterAtWork, m_Work->name);
        m_Work.reset();
    }
    if (!chapter.empty()) NoteTrembling(m_Record.GetChapter(chapter));
}

void Keepsakes::KeepStill(std::string_view chapter, const std::string& name) {
    const Guide::Still still = m_Guide.GetStill();
    if (!still.camera) return;
    RenderTexture picture(Screen::GetWidth(), Screen::GetHeight());
    still.camera->DrawStill(picture, still.layers, Background);
    Keep(chapter, name, picture.ReadImage());
}

void Keepsakes::Keep(std::string_view chapter, const std::string& name, const Image& image) {
    auto& pictures = m_Record.GetChapter(chapter).pictures;
    std::erase_if(pictures, [&](const RunRecord::Picture& picture) { return picture.name == name; });
    pictures.push_back({name, Shrink(image, RunRecord::PictureWidth, RunRecord::GetPictureHeight()), {}, {}});
}

std::string Keepsakes::Finish(std::string_view task) const {
    std::string problem;
    auto kept = RunRecord::Read(m_Stem, problem);
    if (!problem.empty()) problem = Text::Format("What was kept in {0} can't be compared: {1}.", m_Stem, problem);
    Image pairs;
    const std::string changes = kept ? kept->Compare(m_Record, pairs) : "";
    if (task == "renew" && (!kept || !changes.empty()))
        return m_Record.Write(m_Stem) ? "" : Text::Format("{0} can't be written.", m_Stem);
    if (changes.empty() || task == "renew") return problem;
    if (task == "allow") {
        kept->Allow(m_Record);
        return kept->WriteNotes(m_Stem) ? "" : Text::Format("{0}.notes can't be written.", m_Stem);
    }
    problem = Text::Format("This run isn't as it was kept.\n{0}", changes);
    const std::string file = Folders::Data() + "/Differences.png";
    const auto png = pairs.EncodePng();
    if (!png.empty() && Files::Write(file, {reinterpret_cast<const char*>(png.data()), png.size()}))
        problem += Text::Format("As it was, as it is now, and where it differs: {0}\n", file);
    return problem + Text::Format("If it should be so: tools/steps/keep.sh {0}",
                                  std::filesystem::path(m_Stem).filename().string());
}

} // namespace Engine
