/*
 * Turns the XML of a clip into tracks and events. Read parses the file and ReadAll walks the tree:
 * objects nest and hand their path and ease down, and each attribute that can be played goes to
 * AddTrack, which finds the field's type and reads the keys with it. Mistakes are gathered in the
 * Reading, so one bad track doesn't stop the others; the public Read logs them, Check returns
 * them.
 */
#include "engine/animation/ClipFile.h"

#include "engine/animation/Clip.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/data/XmlNodes.h"

#include <algorithm>
#include <filesystem>

namespace Engine {

namespace {

template <class T>
T ReadAttribute(Reading& reading, pugi::xml_node node, const char* name, T value) {
    // A missing attribute leaves the value that was handed in, which is how defaults and inherited
    // eases come through.
    if (pugi::xml_attribute attribute = node.attribute(name))
        FieldTypeOf<T>().Read(&value, {attribute.value(), nullptr, node.offset_debug()}, reading);
    return value;
}

} // namespace

std::shared_ptr<Clip> ClipFile::Read(const std::string& file) {
    Reading reading(file, Resources::ReadFile(file).value_or(""), false);
    std::shared_ptr<Clip> clip = Read(file, reading);
    for (const std::string& error : reading.GetErrors())
        Log::Error("{0}", error);
    return clip;
}

std::vector<std::string> ClipFile::Check(const std::string& file) {
    Reading reading(file, Resources::ReadFile(file).value_or(""), true);
    Read(file, reading);
    return reading.GetErrors();
}

std::shared_ptr<Clip> ClipFile::Read(const std::string& file, Reading& reading) {
    pugi::xml_document document;
    // Broken XML is the one case without a clip; later errors still return what could be read.
    if (pugi::xml_parse_result result = document.load_file(file.c_str()); !result) {
        reading.Fail({{}, nullptr, result.offset}, std::string("broken XML: ") + result.description());
        return nullptr;
    }
    auto clip = std::make_shared<Clip>();
    clip->m_Name = std::filesystem::path(file).stem().string();
    ClipFile(reading, *clip).ReadAll(document.document_element());
    return clip;
}

void ClipFile::ReadAll(pugi::xml_node top) {
    const Ease ease = ReadAttribute(m_Reading, top, "ease", Ease::Linear);
    m_Clip.m_Loops = ReadAttribute(m_Reading, top, "loops", false);
    for (pugi::xml_node node : top.children()) {
        const std::string_view word = node.name();
        if (word == "Object")
            ReadObject(node, "", ease);
        else if (word == "Event")
            ReadEvent(node);
        else if (node.type() == pugi::node_element)
            m_Reading.Fail(AuthoredFrom(node), "a clip holds <Object> and <Event>");
    }
    // Without an attribute the clip is as long as its latest key: tracks that end at 0.8 and 1.2
    // give 1.2. Events don't count. The keys are never empty here, since AddTrack drops such
    // tracks.
    for (const Clip::Track& track : m_Clip.m_Tracks)
        m_Clip.m_Length = std::max(m_Clip.m_Length, track.keys.back().time);
    m_Clip.m_Length = ReadAttribute(m_Reading, top, "length", m_Clip.m_Length);
    // ClipPlayer::Pass goes through them in order; events of equal time keep the order of the
    // file.
    std::stable_sort(m_Clip.m_Events.begin(), m_Clip.m_Events.end(),
                     [](const Clip::Event& a, const Clip::Event& b) { return a.time < b.time; });
}

void ClipFile::ReadObject(pugi::xml_node node, const std::string& outer, Ease ease) {
    std::string path = outer;
    // "Lid" inside "Box" becomes "Box/Lid". An object without a name adds nothing, so a nameless
    // outermost one stands for the player's own object.
    if (pugi::xml_attribute name = node.attribute("name"))
        path += (path.empty() ? "" : "/") + std::string(name.value());
    // Its own ease replaces the inherited one, for its fields, its components and the objects
    // below.
    ease = ReadAttribute(m_Reading, node, "ease", ease);
    for (pugi::xml_attribute attribute : node.attributes()) {
        const std::string_view name = attribute.name();
        if (name == "position" || name == "rotation" || name == "scale")
            AddTrack(node, attribute.value(), path, "Transform", name, ease);
        else if (name == "active")
            AddTrack(node, attribute.value(), path, "", name, ease);
        else if (name != "name" && name != "ease")
            m_Reading.Fail({attribute.value(), nullptr, node.offset_debug()},
                           "an object's '" + std::string(name) +
                               "' can't be played; what can is: position, rotation, "
                               "scale, active, and the fields of its components");
    }
    for (pugi::xml_node child : node.children()) {
        if (std::string_view(child.name()) == "Object")
            ReadObject(child, path, ease);
        else if (child.type() == pugi::node_element)
            ReadComponent(child, path, ease);
    }
}

void ClipFile::ReadComponent(pugi::xml_node node, const std::string& path, Ease ease) {
    // A dot in the element's name stands for "::" in the class's: "Game.Door" is sought as
    // "Game::Door".
    for (pugi::xml_attribute attribute : node.attributes())
        AddTrack(node, attribute.value(), path, Text::Replaced(node.name(), ".", "::"), attribute.name(), ease);
}

void ClipFile::ReadEvent(pugi::xml_node node) {
    Clip::Event event;
    event.time = ReadAttribute(m_Reading, node, "time", 0.0f);
    event.method = node.attribute("method").value();
    event.text = node.attribute("text").value();
    if (event.method.empty())
        m_Reading.Fail(AuthoredFrom(node), "expected the attribute 'method'");
    else
        m_Clip.m_Events.push_back(std::move(event));
}

// Every return through Fail comes before the track is stored, so the clip gets it whole or not at
// all. Errors that type->Read reports don't end it: the key is still added.
void ClipFile::AddTrack(pugi::xml_node node, std::string_view text, const std::string& path,
                        const std::string& component, std::string_view name, Ease ease) {
    const Authored place = {text, nullptr, node.offset_debug()};
    Clip::Track track;
    track.path = path;
    track.ease = ease;
    // The switches "active" and "enabled" have no Field and are read as bool.
    const FieldType* type = &FieldTypeOf<bool>();
    if (component.empty()) {
        track.drives = Clip::Track::Drives::Active;
    } else {
        track.component = ClassRegistry::Find(component);
        if (!track.component || !track.component->DerivesFrom(ClassOf<Component>()))
            return m_Reading.Fail(AuthoredFrom(node), "there is no component of this name");
        if (name == "enabled") {
            track.drives = Clip::Track::Drives::Enabled;
        } else {
            track.field = track.component->FindField(name);
            if (!track.field) return m_Reading.Fail(place, component + " has no field '" + std::string(name) + "'");
            type = track.field->type;
        }
    }
    track.numberCount = type->CountNumbers();
    // A key has room for MostNumbers numbers; a type that counts none can't be blended.
    if (track.numberCount < 1 || track.numberCount > Clip::MostNumbers)
        return m_Reading.Fail(place,
                              "the field '" + std::string(name) + "' can't be played: it takes " + type->Describe());
    track.isSudden = type == &FieldTypeOf<bool>() || type == &FieldTypeOf<int>() || type == &FieldTypeOf<int64_t>();

    const bool isTransform = track.component && track.component == ClassRegistry::Find("Transform");
    for (std::string_view part : Text::Split(text, ';')) {
        if (Text::Trimmed(part).empty()) continue;
        const size_t colon = part.find(':');
        auto time = Text::ToFloat(Text::Trimmed(part.substr(0, colon)));
        if (colon == std::string_view::npos || !time || *time < 0.0f)
            return m_Reading.Fail(place, "expected values behind their times: \"0: …; 0.5: …\"");
        // Equal times are allowed and make a jump: with "0: 0; 1: 5; 1: 9" the value nears 5, and
        // is 9 from 1 on.
        if (!track.keys.empty() && *time < track.keys.back().time)
            return m_Reading.Fail(place, "the times must not run back");
        Clip::Track::Key key = {*time, {NAN, NAN, NAN, NAN}};
        const std::string_view value = Text::Trimmed(part.substr(colon + 1));
        auto single = isTransform ? Text::ToFloat(value) : std::nullopt;
        if (single && name == "rotation") { // as in scenes: in the plane of the screen
            // x and y stay NaN, so the object keeps its own.
            key.numbers[2] = *single;
        } else if (single && name == "scale") {
            key.numbers[0] = key.numbers[1] = key.numbers[2] = *single;
        } else {
            auto held = type->MakeValue();
            // The NaNs go in first, so that a number which the text leaves out comes back as NaN.
            // A bool or whole number can't hold one.
            if (!track.isSudden) type->SetNumbers(held.get(), key.numbers);
            type->Read(held.get(), {value, nullptr, place.offset}, m_Reading);
            type->GetNumbers(held.get(), key.numbers);
        }
        track.keys.push_back(key);
    }
    if (track.keys.empty()) return m_Reading.Fail(place, "expected values behind their times: \"0: …; 0.5: …\"");
    m_Clip.m_Tracks.push_back(std::move(track));
}

} // namespace Engine
