#pragma once
// How a material's pixels are made: one small GLSL file of "Shaders/", named by its path, with its properties declared
// at its top. Shared by all materials that use it.

#include "engine/base/Math.h"
#include "engine/resources/Resources.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Texture;

class Shader : public Resource {
public:
    static const ResourceKind Kind;

    enum class Type {
        Number,
        Color,
        Tint, // a colour that is multiplied into the vertices, so that materials may differ in it and still draw as one
        Vector,
        Matrix,
        Texture
    };
    struct Property {
        std::string name;
        Type type;
        float standard[4]; // what a material has that never set it
        int offset;        // its place among the numbers, or among the textures
    };

    // None if there is no shader of this name.
    static std::shared_ptr<Shader> Find(std::string_view name);
    // None for a text that can't be used, with the line and the reason in error.
    static std::shared_ptr<Shader> Parse(std::string source, std::string& error);
    ~Shader() override;

    // Its path below "Shaders/".
    std::string_view GetName() const;
    const std::vector<Property>& GetProperties() const { return m_Properties; }
    const Property* FindProperty(std::string_view name) const;
    // The bit of a keyword that this shader knows; 0 for others.
    uint32_t FindKeyword(std::string_view name) const;

    int CountNumbers() const { return m_NumberCount; }
    int CountTextures() const { return m_TextureCount; }

    // For the painter. The numbers and textures are those of a material, in the order of the properties; each texture
    // has its scale and offset behind the numbers. False without a device, or if the file doesn't compile.
    bool Use(uint32_t keywords, const float (&viewProjection)[16], std::span<const float> numbers,
             std::span<const std::shared_ptr<Texture>> textures) const;

private:
    struct Program {
        uint32_t keywords;
        uint32_t context;
        unsigned handle; // 0 if it doesn't compile
        int viewProjection;
        std::vector<int> places; // of each property; a texture's scale and offset
    };

    bool ParseProperty(std::string_view line);
    const Program& FindProgram(uint32_t keywords) const;
    Program Compile(uint32_t keywords) const;
    std::string WriteVertexStage() const;
    std::string WriteFragmentStage(uint32_t keywords) const;

    std::string m_Source;
    std::vector<Property> m_Properties;
    std::vector<std::string> m_Keywords;
    int m_NumberCount = 0, m_TextureCount = 0;
    int m_SourceBlend = -1, m_DestinationBlend = -1; // where the numbers hold them, if a material may choose
    mutable std::vector<Program> m_Programs;
};

} // namespace Engine
