#include "techniques/slush/SlushBowl.h"

#include "cooking/bowls/BowlContentController.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "input/gestures/Shadow.h"
#include "techniques/slush/SlushMixture.h"

void SlushBowl::Describe(Engine::Class<SlushBowl>& type) {
    type.Base<GlassBowl>().Field("fillingSpeed", &SlushBowl::m_FillingSpeed);
}

SlushMixture& SlushBowl::GetMixture() const {
    auto* mixture = dynamic_cast<SlushMixture*>(m_BowlContentController->CurrentBowlContent());
    if (!mixture) throw std::bad_cast();
    return *mixture;
}

void SlushBowl::Fill(float ratio) {
    GetMixture().SetMixtureRatio(ratio);
}

void SlushBowl::Fill() {
    if (m_Ratio >= 1.0f) return;
    m_Ratio += m_FillingSpeed * Engine::Time::Delta();
    Fill(m_Ratio);
}

void SlushBowl::SetColor(Engine::Color color) {
    GetMixture().SetNextColor(color);
}

void SlushBowl::UpdateState(int) {
    if (Shadow* shadow = GetShadow()) shadow->GetObject().SetActive(true);
}
