#pragma once
// Makes the square cells of the grid beside it fill a parent's width, if the grid has a fixed number of columns.
// Owned by its scene object; while it is disabled the grid is as it was authored.

#include "engine/canvas/CanvasComponent.h"

namespace Engine {
class GridLayoutGroup;
}

class GridLayoutGroupScaler : public Engine::CanvasComponent {
public:
    static void Describe(Engine::Class<GridLayoutGroupScaler>& type);

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnRectChanged() override { UpdateCellSize(); }

private:
    void UpdateCellSize();

    Engine::Ref<Engine::RectTransform> m_ParentRectTransform;
    Engine::Ref<Engine::GridLayoutGroup> m_LayoutGroup;
    Engine::Vector2 m_InitialCellSize, m_InitialSpacing;
};
