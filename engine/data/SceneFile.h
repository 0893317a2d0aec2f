#pragma once
// Reads authored scenes, templates and assets. What it makes is asleep: no hook but OnLoaded has run.
// Errors name file, line, element and field; the game logs them and goes on with the field's default.

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Asset;
class ClassInfo;
class Reading;
class SceneObject;
struct Authored;

class SceneFile {
public:
    static std::vector<std::unique_ptr<SceneObject>> ReadScene(const std::string& file);
    static std::unique_ptr<SceneObject> ReadTemplate(const std::string& file);
    static std::unique_ptr<Asset> ReadAsset(const std::string& file);
    // Reads a .scene, .template or .asset only to find its errors.
    static std::vector<std::string> Check(const std::string& file);

private:
    static std::unique_ptr<SceneObject> ReadRoot(Reading& reading);
    static std::unique_ptr<Asset> ReadAsset(Reading& reading);
    static std::unique_ptr<SceneObject> Build(Reading& reading, const Authored& element);
    static void Fill(Reading& reading, SceneObject& object, const Authored& element, bool isNew);
    static void ReadComponent(Reading& reading, SceneObject& object, const Authored& element, bool isNew);
    static void TellLoaded(SceneObject& object);
};

} // namespace Engine
