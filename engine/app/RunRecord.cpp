/*
 * Keeps what a run has shown and told, chapter by chapter, and holds it against another run. On
 * disk a record is a text file of notes and one sheet with all its pictures; the notes give the
 * pictures' names and order, so Read needs them before it can cut the sheet. Compare reports where
 * a new run departs from the kept one. Allow instead loosens the kept record until such
 * differences are tolerated, by marking notes as uncertain and squares of pictures as moving or
 * unsure.
 */
#include "engine/app/RunRecord.h"

#include "engine/app/Likeness.h"
#include "engine/base/Text.h"
#include "engine/graphics/device/Painter.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/phone/NativeBrush.h"
#include "engine/platform/Files.h"

#include <cstring>

namespace Engine {

namespace {

// A kept sheet is cut by the same numbers by which it was laid out. After a change to them, the
// kept records have to be made anew.
constexpr int CaptionHeight = 14, Columns = 8;
constexpr int Quality = 70; // of the sheet as a JPEG file
// The notes name squares of this size, so kept names would mean other places after a change. The
// letters reach z at a picture width of 260.
constexpr int SquareSize = 10;

// Read searches for these as plain text, so no name of a picture and no note may contain them.
constexpr std::string_view PictureMark = "picture ", MovingMark = ", moving in ", UnsureMark = ", but for ",
                           PerhapsMark = "perhaps ", ManyMark = ", many times", TimesMark = ", times ";

// Copies row by row, at four bytes a pixel, with row 0 at the bottom. Nothing is clipped: the tile
// must fit into the page at that place.
void Paste(Image& page, const Image& tile, int left, int bottom) {
    for (int y = 0; y < tile.GetHeight(); ++y)
        std::memcpy(page.GetPixels() + 4 * ((bottom + y) * page.GetWidth() + left),
                    tile.GetPixels() + 4 * y * tile.GetWidth(), size_t(4 * tile.GetWidth()));
}

Image Cut(const Image& page, int left, int bottom, int width, int height) {
    Image tile(width, height);
    for (int y = 0; y < height; ++y)
        std::memcpy(tile.GetPixels() + 4 * y * width, page.GetPixels() + 4 * ((bottom + y) * page.GetWidth() + left),
                    size_t(4 * width));
    return tile;
}

// Rounds up to whole rows: 9 pictures give (9 + 7) / 8 = 2 rows.
Vector2 GetSheetSize(size_t count) {
    return Vector2(Columns * RunRecord::PictureWidth,
                   int(count + Columns - 1) / Columns * (RunRecord::GetPictureHeight() + CaptionHeight));
}

// Of a picture on a sheet of so many: its lower left corner. Its name stands above it.
Vector2 FindPlace(size_t index, size_t count) {
    // Rows are filled from the top, though y counts from the bottom. Of 10 pictures, index 9 is in
    // row 2 and column 1, and its y is 0.
    const int row = int(index) / Columns + 1;
    return Vector2(int(index) % Columns * RunRecord::PictureWidth,
                   int(GetSheetSize(count).y) - row * (RunRecord::GetPictureHeight() + CaptionHeight));
}

// A letter for the column and a number for the row, counted from the top as one reads, while y
// comes from the bottom. In a picture 160 high, the pixel (25, 159) is in "c1" and (25, 0) in
// "c16".
std::string NameSquare(int x, int y) {
    return Text::Format("{0}{1}", std::string(1, char('a' + x / SquareSize)),
                        (RunRecord::GetPictureHeight() - 1 - y) / SquareSize + 1);
}

// A count of 0 stands for a number that changes from run to run, not for none.
std::string DescribeCount(int count) {
    return count == 0 ? "many times" : count == 1 ? "once" : Text::Format("{0} times", count);
}

// The mark comes once, before the first square, as in ", moving in a1 b2". An empty set gives no
// text at all, which TakeSquares reads as an empty set again.
std::string ListSquares(std::string_view mark, const std::set<std::string>& squares) {
    std::string text;
    for (const std::string& square : squares)
        text += text.empty() ? std::string(mark) + square : ' ' + square;
    return text;
}

// Off the line's end.
std::set<std::string> TakeSquares(std::string_view& line, std::string_view mark) {
    // Everything behind the mark is taken as squares and cut from the line, so the mark that was
    // written last must be taken first.
    const size_t end = line.find(mark);
    if (end == line.npos) return {};
    const auto squares = Text::Split(line.substr(end + mark.size()), ' ');
    line = line.substr(0, end);
    return {squares.begin(), squares.end()};
}

bool IsOdd(const Image& oddPixels, int x, int y) {
    // One channel is enough, as these pictures have only black and white.
    return oddPixels.GetPixels()[4 * (y * oddPixels.GetWidth() + x)] > 0;
}

Likeness Hold(const RunRecord::Picture& kept, const RunRecord::Picture& seen) {
    return {kept.image, seen.image, [&](int x, int y) {
                const std::string square = NameSquare(x, y);
                // Unsure goes before moving if a square is in both sets.
                return kept.unsure.contains(square)   ? Likeness::Place::Unsure
                       : kept.moving.contains(square) ? Likeness::Place::Moving
                                                      : Likeness::Place::Steady;
            }};
}

} // namespace

// The shape of the screen, rounded down. It enters the sheet's size as well, so a record fits only
// screens of the same shape.
int RunRecord::GetPictureHeight() {
    return PictureWidth * Screen::GetHeight() / Screen::GetWidth();
}

// A new chapter goes to the end. Read depends on that: it takes the last chapter as the owner of
// the lines that follow.
RunRecord::Chapter& RunRecord::GetChapter(std::string_view name) {
    const auto found = std::ranges::find(m_Chapters, name, &Chapter::name);
    return found != m_Chapters.end() ? *found : m_Chapters.emplace_back(std::string(name));
}

const RunRecord::Chapter* RunRecord::FindChapter(std::string_view name) const {
    const auto found = std::ranges::find(m_Chapters, name, &Chapter::name);
    return found == m_Chapters.end() ? nullptr : &*found;
}

// What hangs on time in one chapter, such as a call to a player who rests, does so in all.
bool RunRecord::IsUncertain(const std::string& what) const {
    return std::ranges::any_of(m_Chapters, [&](const Chapter& chapter) {
        const auto found = chapter.notes.find(what);
        return found != chapter.notes.end() && !found->second.isCertain;
    });
}

// This order decides each picture's place on the sheet, and CutSheet must go through them in the
// same one. The pointers lead into the record, so they hold only while its pictures stay where
// they are.
std::vector<const RunRecord::Picture*> RunRecord::ListPictures() const {
    std::vector<const Picture*> pictures;
    for (const Chapter& chapter : m_Chapters)
        for (const Picture& picture : chapter.pictures)
            pictures.push_back(&picture);
    return pictures;
}

// Searches all chapters and takes the first match, so a name should be used once in a record. A
// picture that has moved to another chapter is still found.
const RunRecord::Picture* RunRecord::FindPicture(std::string_view name) const {
    const auto pictures = ListPictures();
    const auto found = std::ranges::find(pictures, name, &Picture::name);
    return found == pictures.end() ? nullptr : *found;
}

// --- Its files

bool RunRecord::Write(const std::string& stem) const {
    if (!ListPictures().empty()) {
        const auto jpeg = MakeSheet().EncodeJpeg(Quality);
        // If the sheet can't be written, the notes stay as they were, rather than describe
        // pictures that aren't there.
        if (!Files::Write(stem + ".jpg", {reinterpret_cast<const char*>(jpeg.data()), jpeg.size()})) return false;
    }
    return WriteNotes(stem);
}

bool RunRecord::WriteNotes(const std::string& stem) const {
    std::string text;
    for (const Chapter& chapter : m_Chapters) {
        // Only names of chapters stand at the beginning of a line; what belongs to them is
        // indented by two blanks, and Read tells them apart by that.
        text += chapter.name + '\n';
        for (const Picture& picture : chapter.pictures) {
            text += Text::Format("  {0}{1}{2}{3}\n", PictureMark, picture.name, ListSquares(MovingMark, picture.moving),
                                 ListSquares(UnsureMark, picture.unsure));
        }
        for (const auto& [what, note] : chapter.notes) {
            text += "  ";
            if (!note.isCertain) text += PerhapsMark;
            text += what;
            // A count of 1 is left unsaid, 3 becomes ", times 3", and 0 becomes ", many times" if
            // the note is certain.
            if (note.count > 1) text += Text::Format("{0}{1}", TimesMark, note.count);
            if (note.count == 0 && note.isCertain) text += ManyMark;
            text += '\n';
        }
    }
    return Files::Write(stem + ".notes", text);
}

std::optional<RunRecord> RunRecord::Read(const std::string& stem, std::string& problem) {
    const auto text = Files::Read(stem + ".notes");
    // Without notes there is no record, and problem is left as it was. The caller can so tell a
    // first run from a damaged record.
    if (!text) return {};
    RunRecord record;
    for (std::string_view line : Text::Split(*text, '\n')) {
        if (line.empty()) continue;
        if (!line.starts_with("  ") || record.m_Chapters.empty()) {
            record.GetChapter(line);
            continue;
        }
        line.remove_prefix(2);
        Chapter& chapter = record.m_Chapters.back();
        if (line.starts_with(PictureMark)) {
            line.remove_prefix(PictureMark.size());
            Picture& picture = chapter.pictures.emplace_back();
            // Before the moving ones, since WriteNotes puts these last. The other way round, the
            // unsure squares would be read as part of the moving list.
            picture.unsure = TakeSquares(line, UnsureMark);
            picture.moving = TakeSquares(line, MovingMark);
            picture.name = line;
            continue;
        }
        // A note without a count came once. An uncertain one that was written with 0 thus comes
        // back with 1, which changes nothing in Compare, as it skips uncertain notes.
        Note note{1, !line.starts_with(PerhapsMark)};
        if (!note.isCertain) line.remove_prefix(PerhapsMark.size());
        if (const size_t times = line.find(TimesMark); times != line.npos) {
            // A number that can't be read counts as "many times".
            note.count = Text::ToInt(line.substr(times + TimesMark.size())).value_or(0);
            line = line.substr(0, times);
        } else if (line.ends_with(ManyMark)) {
            note.count = 0;
            line.remove_suffix(ManyMark.size());
        }
        chapter.notes[std::string(line)] = note;
    }
    const size_t count = record.ListPictures().size();
    // A record of notes alone has no sheet to look for.
    if (count == 0) return record;
    const auto sheet = Image::Decode(AsBytes(Files::Read(stem + ".jpg").value_or("")), problem);
    if (!sheet) return {};
    if (Vector2(sheet->GetWidth(), sheet->GetHeight()) != GetSheetSize(count)) {
        problem = "the pictures are of another screen, or of another run than the notes (after a merge: renew both)";
        return {};
    }
    record.CutSheet(*sheet);
    return record;
}

// The names are drawn by the painter and read back as an image. Only then are the pictures copied
// in, byte for byte, so that drawing can't alter their colours.
Image RunRecord::MakeSheet() const {
    const auto pictures = ListPictures();
    const Vector2 size = GetSheetSize(pictures.size());
    RenderTexture captions(int(size.x), int(size.y));
    captions.Clear({0.15f, 0.15f, 0.15f, 1.0f});
    Painter& painter = Painter::Get();
    painter.BeginPixels(size);
    NativeBrush brush(painter, size);
    constexpr float Letters = 8.0f;
    // The point given is the middle of the topmost pixel row in the strip above the picture.
    for (size_t i = 0; i < pictures.size(); ++i)
        brush.Write(brush.Arrange(pictures[i]->name, Letters, size.x), Letters,
                    FindPlace(i, pictures.size()) + Vector2(PictureWidth / 2, GetPictureHeight() + CaptionHeight - 1),
                    Color::White);
    // Has to come before the image is read, or the names might not be in it yet.
    painter.Finish();
    Image sheet = captions.ReadImage();
    for (size_t i = 0; i < pictures.size(); ++i) {
        const Vector2 place = FindPlace(i, pictures.size());
        Paste(sheet, pictures[i]->image, int(place.x), int(place.y));
    }
    return sheet;
}

void RunRecord::CutSheet(const Image& sheet) {
    const size_t count = ListPictures().size();
    // Runs on through all chapters, as the sheet doesn't begin anew with each. The count is that
    // of the whole record, since a picture's height on the sheet depends on the number of rows.
    size_t index = 0;
    for (Chapter& chapter : m_Chapters) {
        for (Picture& picture : chapter.pictures) {
            const Vector2 place = FindPlace(index++, count);
            picture.image = Cut(sheet, int(place.x), int(place.y), PictureWidth, GetPictureHeight());
        }
    }
}

// --- Another run

std::string RunRecord::Compare(const RunRecord& other, Image& pairs) const {
    // This record is the kept one and the other is the new run. An empty text at the end means
    // that they agree.
    std::string problems;
    const auto isCertain = [](const auto& note) { return note.second.isCertain; };
    // A chapter that holds nothing but uncertain notes may stay away without a word.
    for (const Chapter& chapter : m_Chapters)
        if (!other.FindChapter(chapter.name) &&
            (!chapter.pictures.empty() || std::ranges::any_of(chapter.notes, isCertain)))
            problems += chapter.name + " doesn't come any more.\n";
    for (const Chapter& now : other.m_Chapters) {
        const Chapter* before = FindChapter(now.name);
        if (!before) {
            problems += now.name + " is new.\n";
            continue;
        }
        std::string changes;
        for (const auto& [what, note] : before->notes) {
            if (IsUncertain(what)) continue;
            const auto found = now.notes.find(what);
            if (found == now.notes.end())
                changes += Text::Format("\n  missing: {0}", what);
            else if (note.count > 0 && note.count != found->second.count)
                changes += Text::Format("\n  {0}, not {1}: {2}", DescribeCount(found->second.count),
                                        DescribeCount(note.count), what);
        }
        for (const auto& [what, note] : now.notes)
            if (!before->notes.contains(what) && !IsUncertain(what)) changes += Text::Format("\n  new: {0}", what);
        for (const Picture& picture : now.pictures) {
            // Searched in the whole record, not just in this chapter, so a picture that comes in
            // another chapter is compared and not called new.
            const Picture* kept = FindPicture(picture.name);
            if (!kept) {
                changes += Text::Format("\n  a new picture: {0}", picture.name);
                continue;
            }
            const Likeness likeness = Hold(*kept, picture);
            if (likeness.IsSame()) continue;
            changes += Text::Format("\n  looks different: {0}", picture.name);
            // One more row below the earlier ones: the kept picture, the new one and the odd
            // pixels, from left to right. What pairs held before moves up by one picture, and must
            // be no wider than three. An image without rows is fine to begin with.
            Image longer(3 * PictureWidth, pairs.GetHeight() + GetPictureHeight());
            Paste(longer, pairs, 0, GetPictureHeight());
            Paste(longer, kept->image, 0, 0);
            Paste(longer, picture.image, PictureWidth, 0);
            Paste(longer, likeness.GetOddPixels(), 2 * PictureWidth, 0);
            pairs = std::move(longer);
        }
        for (const Picture& picture : before->pictures)
            if (!other.FindPicture(picture.name))
                changes += Text::Format("\n  missing: {0}{1}", PictureMark, picture.name);
        if (!changes.empty()) problems += Text::Format("{0}:{1}\n", now.name, changes);
    }
    return problems;
}

// Only loosens: no note becomes certain again and no square is steady again, so allowing several
// runs one after another gathers all their differences. Chapters that the other run lacks stay as
// they are.
void RunRecord::Allow(const RunRecord& other) {
    for (const Chapter& now : other.m_Chapters) {
        Chapter& chapter = GetChapter(now.name);
        for (auto& [what, note] : chapter.notes) {
            const auto found = now.notes.find(what);
            if (found == now.notes.end())
                note = {0, false};
            else if (found->second.count != note.count)
                note.count = 0;
        }
        // Notes that are already there keep their state; those seen for the first time come in as
        // uncertain, so a run without them passes too.
        for (const auto& [what, note] : now.notes)
            chapter.notes.try_emplace(what, Note{0, false});
        for (Picture& picture : chapter.pictures) {
            const Picture* seen = other.FindPicture(picture.name);
            if (!seen) continue;
            // Two rounds, each with a likeness made anew from the sets as they now are. What
            // differs while steady is first marked as moving; if the pictures still aren't the
            // same under that milder judgement, the squares that remain odd become unsure. If they
            // are the same at once, nothing is marked.
            for (auto* squares : {&picture.moving, &picture.unsure}) {
                const Likeness likeness = Hold(picture, *seen);
                for (int y = 0; y < GetPictureHeight() && !likeness.IsSame(); ++y)
                    for (int x = 0; x < PictureWidth; ++x)
                        if (IsOdd(likeness.GetOddPixels(), x, y)) squares->insert(NameSquare(x, y));
            }
            // Unsure wins in Hold anyway, so naming such a square twice would only lengthen the
            // notes.
            std::erase_if(picture.moving, [&](const auto& square) { return picture.unsure.contains(square); });
        }
    }
}

} // namespace Engine
