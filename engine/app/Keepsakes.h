#pragma once
// What a played run looks and sounds like, kept beside its script: NAME.jpg has small pictures of the food and the
// tools at the end of each step, and of what the script looks at; NAME.notes names all that was heard and moved. A
// later run is held against both, or keeps them anew (--kept). Owned by the frame loop.

#include "engine/base/FrameSystem.h"
#include "engine/base/Happenings.h"
#include "engine/graphics/device/Image.h"

#include <set>

namespace Engine {

class Guide;

class Keepsakes final : public FrameSystem {
public:
    Keepsakes(const Guide& guide, const std::string& script);

    // Keeps the picture of this frame, which isn't drawn yet, as the player sees it.
    void Look(std::string name);

    // Writes both files.
    bool Renew() const;
    // What has changed since they were written; empty if nothing has, or if there are none. Pictures that differ are
    // saved side by side.
    std::string Compare() const;

    void BeginFrame() override;
    void EndFrame() override;

private:
    struct Picture {
        std::string name;
        Image image;
    };
    struct Chapter {
        std::string name;
        std::vector<Picture> pictures;
        std::set<std::string> notes;
    };

    Chapter& FindChapter(const std::string& name);
    void Note(Happening kind, std::string_view name, std::string_view owner);
    void Keep(Chapter& chapter, const std::string& name, const Image& image);
    std::vector<const Picture*> ListPictures() const;
    std::string WriteNotes() const;
    // Without the pictures themselves.
    static std::vector<Chapter> ReadNotes(std::string_view text);
    std::string CompareNotes(const std::vector<Chapter>& kept) const;
    std::string ComparePictures(const std::vector<Chapter>& kept, const Image& sheet) const;

    const Guide& m_Guide;
    std::string m_Stem; // of both files
    std::vector<Chapter> m_Chapters;
    std::string m_Wanted; // the picture that the script asked for in this frame
    std::string m_Played; // the chapter that was played in the frame before; empty between two
    std::string m_Ended;  // the one that ended in this frame
};

} // namespace Engine
