#pragma once
// Reads authored scenes, templates and assets. What it makes is asleep: no hook but OnLoaded has run.
// Errors name file, line, element and field; the game logs them and goes on with the field's default.

#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Asset;
class ClassInfo;
class Component;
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

    // For the checker of the content: a scene or template as the game gets it, and where each thing is written.
    struct Origin {
        struct Given {
            std::string place, text;
        };
        std::string place;                                // "file:line" of the component's last element
        std::map<std::string, Given, std::less<>> fields; // those that are given a value
    };
    struct Examination {
        std::unique_ptr<SceneObject> root;
        std::vector<std::string> errors;
        std::map<const Component*, Origin> origins;
        std::set<std::string> templates; // the files of those that it uses
        int depth = 0;
    };
    static Examination Examine(const std::string& file);

private:
    static std::unique_ptr<SceneObject> ReadExamined(const std::string& file, Examination& examination);
    static std::unique_ptr<SceneObject> ReadRoot(Reading& reading, Examination* examination = nullptr);
    static std::unique_ptr<Asset> ReadAsset(Reading& reading);
    static std::unique_ptr<SceneObject> Build(Reading& reading, const Authored& element, Examination* examination);
    static void Fill(Reading& reading, SceneObject& object, const Authored& element, bool isNew,
                     Examination* examination);
    static void ReadComponent(Reading& reading, SceneObject& object, const Authored& element, bool isNew,
                              Examination* examination);
    static void TellLoaded(SceneObject& object);
};

} // namespace Engine
