#pragma once
// What a played run looked and sounded like, chapter by chapter, and its two files: NAME.jpg with all pictures on one
// sheet, and NAME.notes, which a person can read. Made by the run's Keepsakes, or read to be compared.

#include "engine/graphics/device/Image.h"

#include <map>
#include <set>

namespace Engine {

class RunRecord {
public:
    static constexpr int PictureWidth = 160;
    static int GetPictureHeight(); // by the shape of the screen

    struct Picture {
        std::string name;
        Image image;
        // Squares that differ between two good runs, such as "c7": the third from the left, the seventh from the top.
        // In some, things stand elsewhere; in others, anything may be seen.
        std::set<std::string> moving, unsure;
    };
    struct Note {
        int count = 0;         // how often it came; 0 if that isn't certain
        bool isCertain = true; // else it may be missing
        friend bool operator==(const Note&, const Note&) = default;
    };
    struct Chapter {
        std::string name;
        std::vector<Picture> pictures;
        std::map<std::string, Note> notes;
    };

    // Makes it if it is new.
    Chapter& GetChapter(std::string_view name);
    size_t CountChapters() const { return m_Chapters.size(); }

    // None if it was never kept.
    static std::optional<RunRecord> Read(const std::string& stem, std::string& problem);
    bool Write(const std::string& stem) const;
    bool WriteNotes(const std::string& stem) const;

    // What is different in the other run, a line for each; empty if nothing is. Pictures that differ are put side by
    // side into the image: as they are here, as they are there, and where they differ.
    std::string Compare(const RunRecord& other, Image& pairs) const;
    // What the other run has otherwise is uncertain from now on.
    void Allow(const RunRecord& other);

private:
    const Chapter* FindChapter(std::string_view name) const;
    bool IsUncertain(const std::string& what) const;
    const Picture* FindPicture(std::string_view name) const;
    std::vector<const Picture*> ListPictures() const;
    Image MakeSheet() const;
    void CutSheet(const Image& sheet);

    std::vector<Chapter> m_Chapters;
};

} // namespace Engine
