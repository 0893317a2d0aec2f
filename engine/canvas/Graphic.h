#pragma once
// The base of what a canvas shows. It has two colours: its own, and a tint on top of it that can fade.
// Owned by its scene object, drawn by its canvas.

#include "engine/base/Math.h"
#include "engine/canvas/CanvasComponent.h"
#include "engine/canvas/CanvasUpdates.h"

#include <memory>
#include <vector>

namespace Engine {

class Camera;
class Canvas;
class Material;
class Painter;
struct CanvasSurroundings;
template <class T>
class Class;

class Graphic : public CanvasComponent, public CanvasElement {
public:
    static void Describe(Class<Graphic>& type);

    Color GetColor() const { return m_Color; }
    void SetColor(Color color) { m_Color = color; }
    Color GetTint() const;
    // From the present tint, at once for 0 seconds. Without alpha, the tint keeps the one it has.
    void FadeTint(Color color, float seconds, bool ignoreTimeScale, bool withAlpha);

    // None: the picture's own.
    const std::shared_ptr<Material>& GetMaterial() const { return m_Material; }
    void SetMaterial(std::shared_ptr<Material> material);
    // Whether fingers hit it, or what lies behind.
    bool ReceivesHits() const { return m_ReceivesHits; }
    void SetReceivesHits(bool receivesHits) { m_ReceivesHits = receivesHits; }

    // The canvas that shows it; none outside of one.
    Canvas* GetCanvas() const;
    // Its rectangle with the borders moved to whole pixels of the canvas's camera.
    Rect GetPixelRect() const;

    // For the canvas.
    void Draw(Painter& painter, const Camera& camera, const CanvasSurroundings& surroundings);
    // A rectangle of its own space, and the part of the texture that it shows.
    struct Piece {
        Rect place, picture;
    };
    const std::vector<Piece>& GetPieces() const { return m_Pieces; }
    std::shared_ptr<Material> GetDrawnMaterial() const { return m_DrawnMaterial; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnRectChanged() override { MarkShapeChanged(); }

    // What it looks like is made anew before the next drawing.
    void MarkShapeChanged();
    virtual void BuildShape(std::vector<Piece>& pieces) = 0;
    // What its pieces are parts of. None shows plain areas.
    virtual std::shared_ptr<Material> GetPictureMaterial() = 0;
    // Called each time before it is drawn, for what depends on the camera.
    virtual void Prepare(const Camera& camera, std::vector<Piece>& pieces) {}

private:
    void Rebuild(RebuildPhase phase) override;
    const Material& ChooseMaterial(const CanvasSurroundings& surroundings);

    struct Fade {
        Color from = Color::White, to = Color::White;
        double start = 0.0;
        float seconds = 0.0f;
        bool ignoresTimeScale = false;
    };

    Color m_Color = Color::White;
    Fade m_Tint;
    bool m_ReceivesHits = true;
    std::shared_ptr<Material> m_Material, m_DrawnMaterial, m_MaskedMaterial;
    std::vector<Piece> m_Pieces;
};

} // namespace Engine
