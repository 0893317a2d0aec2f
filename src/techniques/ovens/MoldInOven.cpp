#include "techniques/ovens/MoldInOven.h"

#include "cooking/bowls/BowlContentController.h"
#include "cooking/mixtures/ScalableMixtureInOven.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"

void MoldInOven::Describe(Engine::Class<MoldInOven>& type) {
    type.Base<Bowl>()
        .Field("defaultColor", &MoldInOven::m_DefaultColor)
        .Field("useDefaultColor", &MoldInOven::m_UseDefaultColor)
        .Field("riseTime", &MoldInOven::m_RiseTime);
}

// None until it has been awake.
ScalableMixtureInOven* MoldInOven::GetBatter() const {
    if (!m_BowlContentController) return nullptr;
    return dynamic_cast<ScalableMixtureInOven*>(m_BowlContentController->CurrentBowlContent());
}

void MoldInOven::UpdateRise(float ratio) {
    if (ratio <= m_CurrentRatio) return;
    m_CurrentRatio = ratio;
    if (m_RiseTime <= 0.0f) ShowRise(ratio);
}

void MoldInOven::OnUpdate() {
    Bowl::OnUpdate();
    if (m_ShownRatio < m_CurrentRatio)
        ShowRise(std::min(m_ShownRatio + Engine::Time::Delta() / m_RiseTime, m_CurrentRatio));
}

void MoldInOven::ShowRise(float ratio) {
    m_ShownRatio = ratio;
    if (auto* batter = GetBatter()) batter->UpdateRising(ratio);
}

void MoldInOven::SetColor(Engine::Color newColor, float changeTime) {
    if (auto* batter = GetBatter()) batter->SetColor(newColor, changeTime);
}

void MoldInOven::ResetColor() {
    if (auto* batter = GetBatter()) batter->ResetColor();
}

void MoldInOven::CopyContentFrom(const Bowl& source) {
    Bowl::CopyContentFrom(source);
    if (auto* batter = GetBatter()) batter->CopyPowderVolumeToRisingVolume();
}

Engine::Color MoldInOven::GetAverageTint() const {
    return m_UseDefaultColor && FoodColoringIngredients().IsEmpty() ? m_DefaultColor : Bowl::GetAverageTint();
}

void MoldInOven::Reset() {
    Bowl::Reset();
    m_CurrentRatio = 0.0f;
    ShowRise(0.0f);
}
