#pragma once
// Gives the grey sprite beside it the colour of what the player chose in an earlier step: the pieces of berry in a
// batter. It belongs to the item that shows them. Without a choice the sprite keeps its own colour.

#include "engine/scene/Component.h"

namespace Engine {
template <class T>
class Class;
}

class ChosenIngredientTint : public Engine::Component {
public:
    static void Describe(Engine::Class<ChosenIngredientTint>& type);

protected:
    void OnEnabled() override;
    void OnUpdate() override;

private:
    void Tint();

    std::string m_StepNickName;
    bool m_IsTinted = false;
};
