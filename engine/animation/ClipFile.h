#pragma once
// Reads authored clips. Errors name file, line and field; the tracks that are right are kept.

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace pugi {
class xml_node;
}

namespace Engine {

class Clip;
class Reading;
enum class Ease;

class ClipFile {
public:
    // None if the file can't be read at all.
    static std::shared_ptr<Clip> Read(const std::string& file);
    // Reads it only to find its errors.
    static std::vector<std::string> Check(const std::string& file);

private:
    ClipFile(Reading& reading, Clip& clip) : m_Reading(reading), m_Clip(clip) {}
    static std::shared_ptr<Clip> Read(const std::string& file, Reading& reading);
    void ReadAll(pugi::xml_node top);
    void ReadObject(pugi::xml_node node, const std::string& path, Ease ease);
    void ReadComponent(pugi::xml_node node, const std::string& path, Ease ease);
    void ReadEvent(pugi::xml_node node);
    void AddTrack(pugi::xml_node node, std::string_view text, const std::string& path, const std::string& component,
                  std::string_view field, Ease ease);

    Reading& m_Reading;
    Clip& m_Clip;
};

} // namespace Engine
