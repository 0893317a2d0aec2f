#pragma once
// A picture, or a part of one, as the images of a canvas show it. Shared by them.
// "Textures/Star" is a whole picture, a pixel for a unit; "SpriteCollections/Tray/Tray#Egg" is one of an atlas.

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

    // The whole texture, with the pivot in its middle.
    explicit Sprite(std::shared_ptr<Texture> texture, float pixelsPerUnit = 1.0f);

    struct Placement {
        Rect part;                 // of the texture, which is 1 wide and high
        Rect content{0, 0, 1, 1};  // what the part fills of the picture; clear edges may have been cut off
        Vector2 size;              // of the whole picture, in units
        Vector2 pivot{0.5f, 0.5f}; // in shares of it
    };
    // The material's main texture is what it shows.
    Sprite(std::string_view name, std::shared_ptr<Material> material, const Placement& placement);

    const std::string& GetName() const { return m_Name; }
    void SetName(std::string_view name) { m_Name = name; }
    const Placement& GetPlacement() const { return m_Placement; }
    Vector2 GetSize() const { return m_Placement.size; }
    const std::shared_ptr<Material>& GetMaterial() const { return m_Material; }

private:
    std::string m_Name;
    std::shared_ptr<Material> m_Material;
    Placement m_Placement;
};

} // namespace Engine
