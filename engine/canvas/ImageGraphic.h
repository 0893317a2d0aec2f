#pragma once
// A picture on a canvas, stretched to its rectangle or fitted into it; without one, a plain area of its colour.
// Owned by its scene object.

#include "engine/canvas/Graphic.h"

namespace Engine {

class Sprite;

class ImageGraphic : public Graphic {
public:
    static void Describe(Class<ImageGraphic>& type);

    const std::shared_ptr<Sprite>& GetSprite() const { return m_Sprite; }
    void SetSprite(std::shared_ptr<Sprite> sprite);
    // Shown in place of the sprite until it is taken back with none.
    void SetOverrideSprite(std::shared_ptr<Sprite> sprite);
    bool PreservesAspect() const { return m_PreservesAspect; }
    void SetPreserveAspect(bool preservesAspect);
    // So much of the picture keeps its size at the left, bottom, right and top; only the rest is stretched.
    Vector4 GetBorders() const { return m_Borders; }
    void SetBorders(Vector4 borders);

protected:
    void BuildShape(std::vector<Piece>& pieces) override;
    std::shared_ptr<Material> GetPictureMaterial() override;
    LayoutWishes GetLayoutWishes(Axis axis) const override; // the picture's size, or that of its borders

private:
    const std::shared_ptr<Sprite>& GetShownSprite() const { return m_OverrideSprite ? m_OverrideSprite : m_Sprite; }
    void MarkSpriteChanged();

    std::shared_ptr<Sprite> m_Sprite, m_OverrideSprite;
    bool m_PreservesAspect = false;
    Vector4 m_Borders;
};

} // namespace Engine
