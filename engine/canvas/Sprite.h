#pragma once
// A picture, or a part of one, as the images of a canvas show it. Shared by them.
// The path of a picture gives one that shows the whole of it, a pixel for a unit, with the pivot in its middle.

#include "engine/base/Math.h"
#include "engine/resources/Resources.h"

#include <memory>
#include <string>

namespace Engine {

class Material;
class Texture;

class Sprite final : public Resource {
public:
    static const ResourceKind Kind;

    explicit Sprite(std::shared_ptr<Texture> texture, float pixelsPerUnit = 1.0f);
    // The part in pixels from the lower left corner, the pivot in shares of the part.
    Sprite(std::shared_ptr<Texture> texture, Rect part, Vector2 pivot, float pixelsPerUnit);

    const std::string& GetName() const { return m_Name; }
    void SetName(std::string_view name) { m_Name = name; }
    const std::shared_ptr<Texture>& GetTexture() const { return m_Texture; }
    Rect GetPart() const { return m_Part; }
    Vector2 GetPivot() const { return m_Pivot; }
    float GetPixelsPerUnit() const { return m_PixelsPerUnit; }
    Vector2 GetSize() const { return m_Part.Size() / m_PixelsPerUnit; }
    // The part in a texture that is 1 wide and high.
    Rect GetCoordinates() const;
    // For images that have none of their own.
    const std::shared_ptr<Material>& GetMaterial() const { return m_Material; }

private:
    std::string m_Name;
    std::shared_ptr<Texture> m_Texture;
    Rect m_Part;
    Vector2 m_Pivot;
    float m_PixelsPerUnit;
    std::shared_ptr<Material> m_Material;
};

} // namespace Engine
