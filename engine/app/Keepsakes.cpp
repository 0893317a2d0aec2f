#include "engine/app/Keepsakes.h"

#include "engine/app/Guide.h"
#include "engine/app/Likeness.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Painter.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/phone/NativeBrush.h"
#include "engine/platform/Files.h"

#include <cstring>
#include <filesystem>

namespace Engine {

namespace {

constexpr int TileWidth = 160, CaptionHeight = 14, Columns = 8;
constexpr int Quality = 75;
constexpr Color Background = {0.35f, 0.45f, 0.55f, 1.0f}; // no food has it
constexpr std::string_view PictureMark = "picture ";

int GetTileHeight() {
    return TileWidth * Screen::GetHeight() / Screen::GetWidth();
}

// Each pixel is the mean of all that it covers.
Image Shrink(const Image& image, int width, int height) {
    Image small(width, height);
    for (int y = 0; y < height; ++y) {
        const int top = std::max((y + 1) * image.GetHeight() / height, y * image.GetHeight() / height + 1);
        for (int x = 0; x < width; ++x) {
            const int right = std::max((x + 1) * image.GetWidth() / width, x * image.GetWidth() / width + 1);
            int sums[3] = {}, count = 0;
            for (int v = y * image.GetHeight() / height; v < top; ++v) {
                for (int u = x * image.GetWidth() / width; u < right; ++u, ++count)
                    for (int i = 0; i < 3; ++i)
                        sums[i] += image.GetPixels()[4 * (v * image.GetWidth() + u) + i];
            }
            uint8_t* pixel = small.GetPixels() + 4 * (y * width + x);
            for (int i = 0; i < 3; ++i)
                pixel[i] = uint8_t(sums[i] / count);
            pixel[3] = 255;
        }
    }
    return small;
}

void Paste(Image& page, const Image& tile, int left, int bottom) {
    for (int y = 0; y < tile.GetHeight(); ++y)
        std::memcpy(page.GetPixels() + 4 * ((bottom + y) * page.GetWidth() + left),
                    tile.GetPixels() + 4 * y * tile.GetWidth(), size_t(4 * tile.GetWidth()));
}

Image Cut(const Image& page, int left, int bottom, int width, int height) {
    Image tile(width, height);
    for (int y = 0; y < height && bottom + y < page.GetHeight(); ++y)
        std::memcpy(tile.GetPixels() + 4 * y * width, page.GetPixels() + 4 * ((bottom + y) * page.GetWidth() + left),
                    size_t(4 * width));
    return tile;
}

Vector2 GetSheetSize(size_t count) {
    return Vector2(Columns * TileWidth, int(count + Columns - 1) / Columns * (GetTileHeight() + CaptionHeight));
}

// Where a tile lies on a sheet of so many, from its lower left.
Vector2 FindPlace(size_t index, size_t count) {
    const int row = int(index) / Columns + 1;
    return Vector2(int(index) % Columns * TileWidth,
                   int(GetSheetSize(count).y) - row * (GetTileHeight() + CaptionHeight));
}

bool WriteFile(const std::string& path, const std::vector<uint8_t>& bytes) {
    return Files::Write(path, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

} // namespace

Keepsakes::Keepsakes(const Guide& guide, const std::string& script)
    : m_Guide(guide), m_Stem(std::filesystem::path(script).replace_extension()) {
    Happenings::Told().Add(this, &Keepsakes::Note);
}

void Keepsakes::Look(std::string name) {
    m_Wanted = std::move(name);
    Engine::Picture::SetWanted(true);
}

// What chance decides in a new one doesn't hang on what happened before.
Keepsakes::Chapter& Keepsakes::FindChapter(const std::string& name) {
    const auto found = std::ranges::find(m_Chapters, name, &Chapter::name);
    if (found != m_Chapters.end()) return *found;
    m_Chapters.push_back({name, {}, {}});
    Random::Seed(m_Chapters.size());
    return m_Chapters.back();
}

void Keepsakes::BeginFrame() {
    const std::string chapter = m_Guide.GetChapter();
    if (!chapter.empty()) FindChapter(chapter);
    const std::string played = m_Guide.IsChapterPlayed() ? chapter : "";
    if (played != m_Played) m_Ended = std::exchange(m_Played, played);
}

void Keepsakes::Note(Happening kind, std::string_view name, std::string_view owner) {
    const std::string chapter = m_Guide.GetChapter();
    if (chapter.empty()) return;
    while (kind == Happening::Sound && !name.empty() && name.back() >= '0' && name.back() <= '9')
        name.remove_suffix(1); // any of several
    constexpr const char* Kinds[] = {"sound", "loop", "clip", "particles"};
    std::string note = Text::Format("{0} {1}", Kinds[int(kind)], name.empty() ? owner : name);
    if (!name.empty() && !owner.empty()) note += Text::Format(" on {0}", owner);
    FindChapter(chapter).notes.insert(Text::Replaced(note, "(Clone)", ""));
}

void Keepsakes::EndFrame() {
    if (!m_Wanted.empty() && !m_Chapters.empty())
        Keep(FindChapter(m_Guide.GetChapter()), std::exchange(m_Wanted, {}), Engine::Picture::Get()->ReadImage());
    if (m_Ended.empty()) return;
    const std::string ended = std::exchange(m_Ended, {});
    const Guide::Still still = m_Guide.GetStill();
    if (!still.camera) return;
    RenderTexture picture(Screen::GetWidth(), Screen::GetHeight());
    still.camera->DrawLayers(picture, still.layers, Background);
    Keep(FindChapter(ended), ended, picture.ReadImage());
}

void Keepsakes::Keep(Chapter& chapter, const std::string& name, const Image& image) {
    std::erase_if(chapter.pictures, [&](const Picture& picture) { return picture.name == name; });
    chapter.pictures.push_back({name, Shrink(image, TileWidth, GetTileHeight())});
}

std::vector<const Keepsakes::Picture*> Keepsakes::ListPictures() const {
    std::vector<const Picture*> pictures;
    for (const Chapter& chapter : m_Chapters)
        for (const Picture& picture : chapter.pictures)
            pictures.push_back(&picture);
    return pictures;
}

// --- Keeping

std::string Keepsakes::WriteNotes() const {
    std::string text;
    for (const Chapter& chapter : m_Chapters) {
        text += chapter.name + '\n';
        for (const Picture& picture : chapter.pictures)
            text += Text::Format("  {0}{1}\n", PictureMark, picture.name);
        for (const std::string& note : chapter.notes)
            text += "  " + note + '\n';
    }
    return text;
}

bool Keepsakes::Renew() const {
    const auto pictures = ListPictures();
    if (!pictures.empty()) {
        const Vector2 size = GetSheetSize(pictures.size());
        RenderTexture captions(int(size.x), int(size.y));
        captions.Clear({0.15f, 0.15f, 0.15f, 1.0f});
        Painter& painter = Painter::Get();
        painter.BeginPixels(captions.GetSize());
        NativeBrush brush(painter, captions.GetSize());
        constexpr float Letters = 8.0f;
        for (size_t i = 0; i < pictures.size(); ++i)
            brush.Write(brush.Arrange(pictures[i]->name, Letters, Columns * TileWidth), Letters,
                        FindPlace(i, pictures.size()) + Vector2(TileWidth / 2, GetTileHeight() + CaptionHeight - 1),
                        Color::White);
        painter.Finish();
        Image sheet = captions.ReadImage();
        for (size_t i = 0; i < pictures.size(); ++i) {
            const Vector2 place = FindPlace(i, pictures.size());
            Paste(sheet, pictures[i]->image, int(place.x), int(place.y));
        }
        if (!WriteFile(m_Stem + ".jpg", sheet.EncodeJpeg(Quality))) return false;
    }
    return Files::Write(m_Stem + ".notes", WriteNotes());
}

// --- Comparing

std::vector<Keepsakes::Chapter> Keepsakes::ReadNotes(std::string_view text) {
    std::vector<Chapter> chapters;
    for (std::string_view line : Text::Split(text, '\n')) {
        if (line.empty()) continue;
        if (!line.starts_with("  ") || chapters.empty()) {
            chapters.push_back({std::string(line), {}, {}});
            continue;
        }
        line.remove_prefix(2);
        if (line.starts_with(PictureMark))
            chapters.back().pictures.push_back({std::string(line.substr(PictureMark.size())), {}});
        else
            chapters.back().notes.insert(std::string(line));
    }
    return chapters;
}

std::string Keepsakes::Compare() const {
    const auto notes = Files::Read(m_Stem + ".notes");
    if (!notes) return {};
    const std::vector<Chapter> kept = ReadNotes(*notes);
    std::string problem = CompareNotes(kept), error;
    if (const auto sheet = Image::Decode(AsBytes(Files::Read(m_Stem + ".jpg").value_or("")), error))
        problem += ComparePictures(kept, *sheet);
    else if (!ListPictures().empty())
        problem += Text::Format("{0}.jpg can't be read: {1}.\n", m_Stem, error);
    if (problem.empty()) return {};
    return Text::Format("{0}It isn't as it was kept. If it should be so: tools/steps/keep.sh {1}", problem,
                        std::filesystem::path(m_Stem).filename().string());
}

std::string Keepsakes::CompareNotes(const std::vector<Chapter>& kept) const {
    std::string problem;
    for (const Chapter& before : kept)
        if (std::ranges::find(m_Chapters, before.name, &Chapter::name) == m_Chapters.end())
            problem += before.name + " no longer comes.\n";
    for (const Chapter& now : m_Chapters) {
        const auto before = std::ranges::find(kept, now.name, &Chapter::name);
        if (before == kept.end()) {
            problem += now.name + " is new.\n";
            continue;
        }
        std::string changes;
        for (const std::string& note : before->notes)
            if (!now.notes.contains(note)) changes += "\n  no longer: " + note;
        for (const std::string& note : now.notes)
            if (!before->notes.contains(note)) changes += "\n  new: " + note;
        if (!changes.empty()) problem += Text::Format("{0}:{1}\n", now.name, changes);
    }
    return problem;
}

std::string Keepsakes::ComparePictures(const std::vector<Chapter>& kept, const Image& sheet) const {
    std::vector<std::string> names;
    for (const Chapter& chapter : kept)
        for (const Picture& picture : chapter.pictures)
            names.push_back(picture.name);
    if (const Vector2 size = GetSheetSize(names.size()); size != Vector2(sheet.GetWidth(), sheet.GetHeight()))
        return Text::Format("{0}.jpg was kept on a screen of another shape.\n", m_Stem);
    std::string problem;
    Image pairs;
    const int height = GetTileHeight();
    for (const Picture* now : ListPictures()) {
        const size_t index = size_t(std::ranges::find(names, now->name) - names.begin());
        if (index == names.size()) {
            problem += Text::Format("{0}: this picture is new.\n", now->name);
            continue;
        }
        const Vector2 place = FindPlace(index, names.size());
        const Image before = Cut(sheet, int(place.x), int(place.y), TileWidth, height);
        const Likeness likeness(before, now->image);
        if (likeness.IsSame()) continue;
        problem += Text::Format("{0}: it looks different.\n", now->name);
        Image longer(2 * TileWidth, pairs.GetHeight() + height);
        Paste(longer, pairs, 0, height);
        Paste(longer, before, 0, 0);
        Paste(longer, now->image, TileWidth, 0);
        pairs = std::move(longer);
    }
    const std::string file = Folders::Data() + "/Differences.png";
    if (!pairs.IsEmpty() && WriteFile(file, pairs.EncodePng()))
        problem += Text::Format("As it was, and as it is now: {0}\n", file);
    return problem;
}

} // namespace Engine
