#pragma once
// Finds a widget's neighbours by where they stand. Those that are switched off or take no part in navigation are passed
// over; of equally near ones the first counts; the answer may be none.

#include "engine/canvas/Selectable.h"

#include <span>

class SelectableExtensions {
public:
    using Selectable = Engine::Selectable;
    using Selectables = std::span<const Engine::Ref<Selectable>>;
    enum class eDirection { UP, DOWN, LEFT, RIGHT };

    static Selectable* FindNearestSelectable(const Selectable& selectable, Selectables otherSelectables);
    // Inside the wedge that opens by 45 degrees to both sides from the edge that faces there.
    static Selectable* FindNearestSelectable(const Selectable& selectable, Selectables otherSelectables,
                                             eDirection direction);

    // In degrees; clockwise counts as more.
    static float GetSignedAngle(Engine::Vector2 from, Engine::Vector2 to);
};
