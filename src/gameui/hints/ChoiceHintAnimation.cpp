#include "gameui/hints/ChoiceHintAnimation.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void ChoiceHintAnimation::Describe(Engine::Class<ChoiceHintAnimation>& type) {
    type.Base<PulsingHintAnimation>();
}

void ChoiceHintAnimation::SetChoices(std::vector<Engine::Ref<Engine::Transform>> choices) {
    m_Choices = std::move(choices);
    PointAt(0);
}

// Only a showing that nobody disturbed leads on: a finger that follows it must find it where it was.
void ChoiceHintAnimation::OnAnimationComplete() {
    PulsingHintAnimation::OnAnimationComplete();
    if (!m_Choices.empty()) PointAt((m_Choice + 1) % m_Choices.size());
}

void ChoiceHintAnimation::PointAt(size_t choice) {
    m_Choice = choice;
    if (choice >= m_Choices.size() || !m_Choices[choice]) return;
    const Engine::Vector3 place = m_Choices[choice]->GetPosition();
    GetTransform().SetPosition({place.x, place.y, GetTransform().GetPosition().z});
}
