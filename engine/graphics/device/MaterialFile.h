#pragma once
// Reads authored materials. Errors name file, line and property; what is wrong keeps the shader's standard.

#include <memory>
#include <string>

namespace Engine {

class Material;
class Reading;
struct Authored;

class MaterialFile {
public:
    // None if the file can't be read or names no shader that exists.
    static std::shared_ptr<Material> Read(const std::string& file);
    // The same from an element inside another file.
    static std::shared_ptr<Material> Read(const Authored& element, Reading& reading);
};

} // namespace Engine
