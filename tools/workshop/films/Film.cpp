/*
 * Reads a film's XML into a tree of items and paints single frames of it with cairo. The
 * constructor builds the tree and turns down faulty input. LoadPictures must run before DrawFrame,
 * which looks up the sprites in m_Pictures. For a frame, DrawItem walks down the tree, gets an
 * item's pose at that time from FindPose, paints its sprite and then its children inside the same
 * transformation. DrawFrame changes no member, which MakeFilm relies on when it draws frames in
 * parallel.
 */
#include "tools/workshop/films/Film.h"

#include "tools/workshop/base/SourceError.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Workshop {

namespace {

constexpr double WorldHeight = 768;

// Maps the share of time between two keys, 0 to 1, to the share of the way. A name not listed
// here, the empty one included, gets the soft start and stop of the last line.
double Ease(const std::string& name, double t) {
    if (name == "linear") return t;
    if (name == "pop") { // shoots a little past its goal and comes back
        const double s = t - 1;
        // Gives 0 at t = 0 and 1 at t = 1, with a peak of about 1.1 near t = 0.58.
        return 1 + s * s * (2.7 * s + 1.7);
    }
    if (name == "fall") { // lands and bounces once
        if (t < .7) return t * t / .49;
        // Runs from -1 to 1 while t goes from .7 to 1, so the value leaves 1, dips to .88 at t =
        // .85 and is back at 1.
        const double s = (t - .85) / .15;
        return 1 - .12 * (1 - s * s);
    }
    return t * t * (3 - 2 * t);
}

} // namespace

Film::Film(const std::string& file, const std::string& text, const std::map<std::string, const SpriteSource*>& sprites)
    : m_File(file) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
    if (!result) throw SourceError(file + ": " + result.description());
    const pugi::xml_node root = document.document_element();
    m_Length = root.attribute("seconds").as_double();
    if (m_Length <= 0) throw SourceError(file + ": <film seconds=\"…\"> is needed.");
    m_Width = root.attribute("width").as_int(m_Width);
    // The film is encoded as yuv420p, which halves the colour planes and so needs even sides.
    if (m_Width < Height || m_Width % 2 != 0) throw SourceError(file + ": the width must be even, and at least 720.");
    // The document element is an item too, so a pose or keys on it move the whole picture.
    m_Root = ReadItem(root, sprites);
}

Film::Item Film::ReadItem(pugi::xml_node node, const std::map<std::string, const SpriteSource*>& sprites) const {
    Item item;
    if (const pugi::xml_attribute name = node.attribute("sprite")) {
        const auto sprite = sprites.find(name.value());
        if (sprite == sprites.end())
            throw SourceError(m_File + ": there is no sprite \"" + name.value() + "\". Write it as ATLAS:NAME.");
        item.sprite = sprite->second;
    }
    const Pose base = ReadPose(node, {});
    // Each key starts from the pose before it and names only what changes: an item with x="10", a
    // key with y="5" and a key with x="20" pass through (10, 5) and (20, 5).
    for (const pugi::xml_node key : node.children("key"))
        item.keys.push_back({key.attribute("at").as_double(), key.attribute("ease").value(),
                             ReadPose(key, item.keys.empty() ? base : item.keys.back().pose)});
    // FindPose reads a key without asking whether there is one, so the list must never stay empty.
    if (item.keys.empty()) item.keys.push_back({0, "", base});
    item.swing = node.attribute("swing").as_double();
    item.swingTime = node.attribute("swingTime").as_double(1);
    item.from = node.attribute("from").as_double();
    item.until = node.attribute("until").as_double(1e9);
    // Any element other than a key becomes an item, whatever its name; without a sprite it is a
    // group.
    for (const pugi::xml_node child : node.children())
        if (std::string_view(child.name()) != "key" && child.type() == pugi::node_element)
            item.items.push_back(ReadItem(child, sprites));
    return item;
}

Film::Pose Film::ReadPose(pugi::xml_node node, Pose pose) {
    pose.x = node.attribute("x").as_double(pose.x);
    pose.y = node.attribute("y").as_double(pose.y);
    // Sets both directions and so must come before scaleY: scale="2" scaleY="1" gives 2 and 1.
    if (const pugi::xml_attribute scale = node.attribute("scale")) pose.scale = pose.scaleY = scale.as_double();
    pose.scaleY = node.attribute("scaleY").as_double(pose.scaleY);
    pose.angle = node.attribute("angle").as_double(pose.angle);
    pose.alpha = node.attribute("alpha").as_double(pose.alpha);
    return pose;
}

// Expects the keys in order of time. Before the first key its pose holds, and after the last key
// the last pose.
Film::Pose Film::FindPose(const Item& item, double time) {
    size_t next = 0;
    while (next < item.keys.size() && item.keys[next].at <= time)
        ++next;
    Pose pose = item.keys[next == 0 ? 0 : next - 1].pose;
    if (next > 0 && next < item.keys.size()) {
        const Key &a = item.keys[next - 1], &b = item.keys[next];
        // The easing belongs to the key being approached. With keys at 1 and 3 and time 2, t is .5
        // before easing. b.at lies after time and a.at doesn't, so the divisor is above zero.
        const double t = Ease(b.ease, (time - a.at) / (b.at - a.at));
        const auto mix = [&](double Pose::* value) {
            pose.*value = a.pose.*value + (b.pose.*value - a.pose.*value) * t;
        };
        for (double Pose::* value : {&Pose::x, &Pose::y, &Pose::scale, &Pose::scaleY, &Pose::angle, &Pose::alpha})
            mix(value);
    }
    // A swing of 10 with a swingTime of 2 adds 10 degrees at half a second and takes off 10 at one
    // and a half.
    if (item.swing != 0) pose.angle += item.swing * std::sin(2 * std::numbers::pi * time / item.swingTime);
    return pose;
}

std::vector<const SpriteSource*> Film::Sprites() const {
    std::vector<const SpriteSource*> sprites;
    CollectSprites(m_Root, sprites);
    return sprites;
}

void Film::CollectSprites(const Item& item, std::vector<const SpriteSource*>& sprites) {
    // Keeps the order of first appearance in the tree. Sorting by pointer would change from run to
    // run, and the film's key with it.
    if (item.sprite && !std::ranges::count(sprites, item.sprite)) sprites.push_back(item.sprite);
    for (const Item& child : item.items)
        CollectSprites(child, sprites);
}

void Film::LoadPictures(const AtlasMaker& maker) {
    for (const SpriteSource* sprite : Sprites()) {
        Loaded& loaded = m_Pictures[sprite];
        loaded.drawn = maker.Load(*sprite);
        loaded.surface = MakeSurface(loaded.drawn.picture);
    }
}

void Film::DrawFrame(int frame, const std::filesystem::path& png) const {
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_RGB24, m_Width, Height);
    cairo_t* context = cairo_create(surface);
    cairo_translate(context, m_Width / 2.0, Height / 2.0);
    // Shrinks 768 world units to 720 pixels, a factor of .9375, around the middle set above; y =
    // 384 thus lies on the upper edge.
    cairo_scale(context, Height / WorldHeight, Height / WorldHeight);
    // Without the cast, frame 45 would fall at second 1 instead of 1.5.
    DrawItem(context, m_Root, double(frame) / FramesInSecond, 1);
    cairo_destroy(context);
    const cairo_status_t status = cairo_surface_write_to_png(surface, png.c_str());
    cairo_surface_destroy(surface);
    if (status != CAIRO_STATUS_SUCCESS) throw SourceError(png.string() + ": " + cairo_status_to_string(status));
}

void Film::DrawItem(cairo_t* context, const Item& item, double time, double alpha) const {
    const Pose pose = FindPose(item, time);
    // Easing with "pop" can carry alpha past 1, hence the clamp. A parent's alpha multiplies into
    // its children's.
    alpha *= std::clamp(pose.alpha, 0.0, 1.0);
    // Leaves out the children as well. A scale of zero would give cairo a matrix it can't invert,
    // and the context would draw nothing more.
    if (time < item.from || time >= item.until || alpha <= 0 || std::abs(pose.scale) < 1e-3 ||
        std::abs(pose.scaleY) < 1e-3)
        return;
    cairo_save(context);
    // Cairo's y points down, so y and the angle change sign; positive angles turn
    // counterclockwise.
    cairo_translate(context, pose.x, -pose.y);
    cairo_rotate(context, -pose.angle * std::numbers::pi / 180);
    cairo_scale(context, pose.scale, pose.scaleY);
    if (item.sprite) {
        const Loaded& loaded = m_Pictures.at(item.sprite);
        const double density = AtlasMaker::DensityOf(*item.sprite);
        // The scale for the picture's density must not reach the children.
        cairo_save(context);
        cairo_scale(context, 1 / density, 1 / density);
        // Puts the pivot on the item's origin. With density 2, pivot 50, box 10 and drawn.x 0, the
        // picture starts at -80 pixels, which is -40 world units.
        cairo_set_source_surface(context, loaded.surface.get(),
                                 loaded.drawn.x - (item.sprite->pivot[0] - item.sprite->box[0]) * density,
                                 loaded.drawn.y - (item.sprite->pivot[1] - item.sprite->box[1]) * density);
        cairo_pattern_set_filter(cairo_get_source(context), CAIRO_FILTER_GOOD);
        cairo_paint_with_alpha(context, alpha);
        cairo_restore(context);
    }
    for (const Item& child : item.items)
        DrawItem(context, child, time, alpha);
    cairo_restore(context);
}

} // namespace Workshop
