// A short film as a list of pictures that move (docs/workshop.md): reads it and draws any of its frames.
#pragma once

#include "tools/workshop/pictures/AtlasMaker.h"
#include "tools/workshop/pictures/Surface.h"

#include <map>
#include <pugixml.hpp>
#include <string>
#include <vector>

namespace Workshop {

class Film {
public:
    static constexpr int Height = 720, FramesInSecond = 30;

    /** Sprites are named "ATLAS:SPRITE"; a name that is missing among them throws SourceError. */
    Film(const std::string& file, const std::string& text, const std::map<std::string, const SpriteSource*>& sprites);

    double Length() const { return m_Length; }
    /** What decides about the pictures, for the film's key: each once, in an order that hangs on the film alone. */
    std::vector<const SpriteSource*> Sprites() const;
    void LoadPictures(const AtlasMaker& maker);
    void DrawFrame(int frame, const std::filesystem::path& png) const;

private:
    /** A place on the screen in world units, y up, as in the game. */
    struct Pose {
        double x = 0, y = 0, scale = 1, scaleY = 1, angle = 0, alpha = 1;
    };
    struct Key {
        double at = 0;
        std::string ease;
        Pose pose;
    };
    struct Item {
        const SpriteSource* sprite = nullptr; ///< none for a group
        std::vector<Key> keys;
        double swing = 0, swingTime = 1, swingStart = 0; ///< degrees to each side, seconds there and back
        double from = 0, until = 1e9;
        std::vector<Item> items;
    };
    struct Loaded {
        AtlasMaker::Drawn drawn;
        Surface surface;
    };

    Item ReadItem(pugi::xml_node node, const std::map<std::string, const SpriteSource*>& sprites) const;
    static Pose ReadPose(pugi::xml_node node, Pose pose);
    static Pose FindPose(const Item& item, double time);
    static void CollectSprites(const Item& item, std::vector<const SpriteSource*>& sprites);
    void DrawItem(cairo_t* context, const Item& item, double time, double alpha) const;

    std::string m_File;
    int m_Width = 1280; ///< pixels
    double m_Length = 0;
    Item m_Root;
    std::map<const SpriteSource*, Loaded> m_Pictures;
};

} // namespace Workshop
