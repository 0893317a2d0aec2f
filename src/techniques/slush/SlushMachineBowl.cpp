#include "techniques/slush/SlushMachineBowl.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

using Engine::Vector3;

void SlushMachineBowl::Describe(Engine::Class<SlushMachineBowl>& type) {
    type.Base<Bowl>().Field("slushBowls", &SlushMachineBowl::m_SlushBowls).Needed();
}

void SlushMachineBowl::OnCreated() {
    Bowl::OnCreated();
    SetAddIngredientAnchor(GetSlushBowl().AddIngredientAnchor());
}

void SlushMachineBowl::SetBowlIndex(size_t index) {
    m_SlushBowlIndex = index;
    SetAddIngredientAnchor(GetSlushBowl().AddIngredientAnchor());
}

void SlushMachineBowl::IncrementBowlIndex() {
    SetBowlIndex((m_SlushBowlIndex + 1) % m_SlushBowls.size());
}

void SlushMachineBowl::ReturnToStep(int stepIndex) {
    if (const auto found = m_BowlIndexOfStep.find(stepIndex); found != m_BowlIndexOfStep.end())
        SetBowlIndex(found->second);
}

Vector3 SlushMachineBowl::ContainerOffset(Vector3 scale) const {
    const Vector3 tank = GetTransform().ToLocal(GetSlushBowl().GetTransform().GetPosition());
    return {-tank.x * scale.x, -tank.y * scale.y, -tank.z * scale.z};
}
