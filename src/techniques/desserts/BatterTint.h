#pragma once
// Gives the grey or white picture beside it the colour that the player has dripped into the batter. It belongs to the
// item that shows it, and stays plain if nothing was dripped in.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {
template <class T>
class Class;
}

class BatterTint : public Engine::Component {
public:
    static void Describe(Engine::Class<BatterTint>& type);

protected:
    void OnEnabled() override;

private:
    std::string m_StepNickName; // of the step with the colourings
    Engine::Color m_PlainColor{1.0f, 0.91f, 0.7f};
    Engine::Color m_UndyedColor = Engine::Color::Clear; // if set, of what has no colouring in it at all
    float m_LightenAmount = 0.55f, m_DarkenAmount = 0.3f;
};
