#pragma once
// A shader together with its values: colours, numbers, textures by name. Shared by the renderers that show it.
// Names that the shader doesn't declare are ignored; a change of shader keeps the values that were set.
// A file says:  <Material shader="Scroll" _Color="#ffe0a0"><_SrcTex path="Pictures/Waves" wrap="Repeat"/></Material>

#include "engine/base/Math.h"
#include "engine/resources/Resources.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Reading;
class Shader;
class Texture;
struct Authored;

class Material : public Resource {
public:
    // A .material file, or a picture, which gives a material of the shader "Sprite" that shows it.
    static const ResourceKind Kind;
    // A material may also stand in the scene that uses it, as an element in place of a path.
    static std::shared_ptr<Material> ReadInPlace(const Authored& element, Reading& reading);

    static constexpr std::string_view MainColor = "_Color", MainTexture = "_MainTex";

    // Without a shader it draws nothing.
    explicit Material(std::shared_ptr<const Shader> shader = nullptr);

    const std::shared_ptr<const Shader>& GetShader() const { return m_Shader; }
    void SetShader(std::shared_ptr<const Shader> shader);
    // Empty without a shader.
    std::string_view GetShaderName() const;
    bool HasProperty(std::string_view name) const;

    // White for a colour that the shader lacks, else what the shader has as its standard.
    Color GetColor(std::string_view name = MainColor) const;
    void SetColor(std::string_view name, Color color);
    void SetColor(Color color) { SetColor(MainColor, color); }
    void SetAlpha(float alpha) { SetColor(GetColor().WithAlpha(alpha)); }

    float GetNumber(std::string_view name) const;
    void SetNumber(std::string_view name, float value);
    Vector4 GetVector(std::string_view name) const;
    void SetVector(std::string_view name, Vector4 value);
    void SetMatrix(std::string_view name, const Matrix& value);

    std::shared_ptr<Texture> GetTexture(std::string_view name = MainTexture) const;
    void SetTexture(std::string_view name, std::shared_ptr<Texture> texture);
    void SetTexture(std::shared_ptr<Texture> texture) { SetTexture(MainTexture, std::move(texture)); }
    Vector2 GetTextureScale(std::string_view name = MainTexture) const;
    void SetTextureScale(std::string_view name, Vector2 scale);
    Vector2 GetTextureOffset(std::string_view name = MainTexture) const;
    void SetTextureOffset(std::string_view name, Vector2 offset);

    bool HasKeyword(std::string_view name) const;
    void SetKeyword(std::string_view name, bool isOn);

    // Rises whenever what it draws may look different: by a value of its own, or by what is drawn into its textures.
    int64_t GetVersion() const;

    // Whether one renderer made it for itself alone.
    bool IsOwned() const { return m_IsOwned; }
    void SetOwned(bool isOwned) { m_IsOwned = isOwned; }

    // For the painter: what its vertices are multiplied by, and whether both draw the same but for that.
    Color GetTint() const;
    bool DrawsLike(const Material& other) const;
    bool Use(const float (&viewProjection)[16]) const;

private:
    struct Value {
        std::string name;
        float numbers[16]; // of a texture its scale and offset
        std::shared_ptr<Texture> texture;
    };
    const Value* Find(std::string_view name) const;
    void MarkChanged();
    // None if the shader doesn't declare it.
    Value* Change(std::string_view name);
    // The values in the order in which the shader wants them.
    void Arrange() const;

    std::shared_ptr<const Shader> m_Shader;
    std::vector<Value> m_Values;
    std::vector<std::string> m_Keywords;
    bool m_IsOwned = false;
    int64_t m_OwnVersion = 0;

    mutable bool m_IsArranged = false;
    mutable uint32_t m_KeywordBits = 0;
    mutable std::vector<float> m_Numbers;
    mutable std::vector<std::shared_ptr<Texture>> m_Textures;
};

} // namespace Engine
