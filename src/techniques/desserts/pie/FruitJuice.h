#pragma once
// The juice of a pie: gives the white picture beside it the colour of what was poured over the fruit, or else of the
// fruit that was cut first. It belongs to the item that shows it. Before a fruit is cut, the picture keeps its colour.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class FruitJuice : public Engine::Component {
public:
    static constexpr const char* FlavorStepNickname = "FlavorStep";

    // The mean of green and orange fruit would be mud.
    static std::optional<Engine::Color> GetJuiceColor();

protected:
    void OnEnabled() override { Tint(); }
    void OnUpdate() override;

private:
    void Tint();

    bool m_IsTinted = false;
};
