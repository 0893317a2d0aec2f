#include "steps/serving/DrinkStepView.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/bowls/GlassBowl.h"
#include "cooking/mixtures/DynamicMixture.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/hints/HintAnimation.h"
#include "input/gestures/TouchableObject.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/StepCheck.h"
#include "steps/serving/EatSceneSetup.h"
#include "techniques/canvases/eating/EatingCanvas.h"

using namespace Engine;
using TouchState = TouchableComponent::TouchableComponentState;

static constexpr const char* DrinkingTag = "Drinking";

void DrinkRecipeStep::Check(StepCheck& check) const {
    EatRecipeStep::Check(check);
    check.NeedsComponent(BakingEnums::eComponentTypes::BOWL);
}

void DrinkStepView::Describe(Class<DrinkStepView>& type) {
    using Self = DrinkStepView;
    type.Base<EatStepView>().Field("drinkSpeed", &Self::m_DrinkSpeed).Field("drinkHint", &Self::m_DrinkHint);
    type.Field("loopSFXStart", &Self::m_LoopSFXStart).Field("loopSFXLoop", &Self::m_LoopSFXLoop);
    type.Field("loopSFXEnd", &Self::m_LoopSFXEnd).Field("slurpSFX", &Self::m_SlurpSFX);
}

// --- Opening

void DrinkStepView::LoadStep() {
    EatStepView::LoadStep();
    m_Glass = RecipeManager::Instance().GetRecipeItem<GlassBowl>(GetStep()->RecipeStepBowl(""),
                                                                 BakingEnums::eComponentTypes::BOWL);
    const BowlContentController* content = m_Glass ? m_Glass->GetBowlContentController() : nullptr;
    m_Mixture = content ? dynamic_cast<DynamicMixture*>(content->CurrentBowlContent()) : nullptr;
    if (!m_Mixture) throw std::bad_cast();
    if (const SceneObject* icing = m_Glass->Icing())
        for (MeshRenderer* renderer : icing->GetComponentsInChildren<MeshRenderer>(Inactive::LeftOut))
            m_IcingRenderers.emplace_back(renderer);
    auto& step = dynamic_cast<DrinkRecipeStep&>(*GetStep());
    const bool comesBack = GetParameter("STEP_NAVIGATION_KEY") == Value("PREVIOUS_STEP");
    if (!comesBack) step.SetServedRatio(m_Mixture->CurrentMixtureRatio());
    m_StartRatio = step.ServedRatio();
    if (comesBack) FillGlass();
    Probes::Register("drink", this, [this] {
        return m_DrinkIsFinished ? "Empty" : m_Mixture->CurrentMixtureRatio() < m_StartRatio ? "Begun" : "Full";
    });
}

void DrinkStepView::RegisterRecipeItemWithSceneSetup() {
    const SceneObject* anchor = CustomSceneSetup() ? CustomSceneSetup()->DessertAnchor() : nullptr;
    if (!m_RecipeItem || !anchor) return;
    const Transform& place = anchor->GetTransform();
    RegisterRecipeItem(*m_RecipeItem, place.GetPosition(), place.GetLocalScale(), true, true);
}

void DrinkStepView::OnStepStarted() {
    EatStepView::OnStepStarted();
    for (SceneObject* object : Scenes::FindAllByTag(DRINK_OBJECT_TAG)) {
        auto* straw = object->GetComponent<TouchableObject>();
        if (!straw) continue;
        straw->SetActive(true);
        straw->RegisterObserver(*this);
        m_Drinkables.emplace_back(straw);
    }
    if (m_Drinkables.empty())
        ShowNextButton(); // no sip will ever bring it
    else if (m_DrinkHint)
        m_DrinkHint->StartAnimation();
}

// --- Drinking

void DrinkStepView::OnNotify(ISubject& subject, const Value& args) {
    EatStepView::OnNotify(subject, args); // which also brings Next at the first touch
    if (m_ResetButton->IsFired(subject, args)) ResetDrink();
    if (!dynamic_cast<TouchableObject*>(&subject)) return;
    if (args == Value(TouchState::TouchBegan))
        OnDrinkingElementTouched();
    else if (args == Value(TouchState::TouchEnded))
        OnDrinkingElementReleased();
}

void DrinkStepView::OnDrinkingElementTouched() {
    if (m_DrinkIsFinished) return;
    m_IsDrinking = true;
    if (m_LoopSFXLoop) {
        AudioManager::Instance().RemoveLoopingSFX(DrinkingTag); // the last sip may still be ending
        AudioManager::Instance().PlayLoopingSFX(DrinkingTag, m_LoopSFXStart, m_LoopSFXLoop, m_LoopSFXEnd, 1.0f, false);
    }
    if (m_DrinkHint) m_DrinkHint->StopAnimation();
    PausePrompt();
}

void DrinkStepView::OnDrinkingElementReleased() {
    // The finger that has the glass filled again lies on the straw too.
    if (std::exchange(m_IsDrinking, false)) m_TimeLeftDrinking = m_TimeDrinking;
    StopDrinkingSound();
    if (StepState() != eStepState::PLAYING) return;
    if (m_DrinkHint && !m_DrinkIsFinished) m_DrinkHint->StartAnimation();
    ResumePrompt();
}

void DrinkStepView::StopDrinkingSound() {
    if (m_LoopSFXLoop) AudioManager::Instance().StopLoopingSFX(DrinkingTag, false);
}

void DrinkStepView::OnUpdate() {
    EatStepView::OnUpdate();
    if (PauseManager::Instance().IsPaused() || (!m_IsDrinking && m_TimeLeftDrinking <= 0.0f)) return;
    m_TimeLeftDrinking -= Time::Delta();
    Drink();
}

void DrinkStepView::Drink() {
    if (m_DrinkIsFinished || !m_Mixture) return;
    const float ratio = m_Mixture->CurrentMixtureRatio() - m_DrinkSpeed * Time::Delta();
    m_Mixture->SetMixtureRatio(ratio);
    if (ratio <= RATIO_FOR_ICING_TO_DISSAPEAR) SetIcingAlpha(ratio / RATIO_FOR_ICING_TO_DISSAPEAR);
    if (m_Mixture->CurrentMixtureRatio() <= RATIO_TO_CONSIDER_FINISHED) OnDrinkingFinished();
}

// What lies on the cream goes with it, or it would hang in the air.
void DrinkStepView::SetIcingAlpha(float alpha) {
    m_Canvas->GetRenderer()->GetMaterial()->SetAlpha(alpha);
    for (const auto& renderer : m_IcingRenderers)
        if (Material* material = renderer ? renderer->GetMaterial() : nullptr) material->SetAlpha(alpha);
}

void DrinkStepView::OnDrinkingFinished() {
    m_DrinkIsFinished = true;
    SetIcingAlpha(0.0f);
    StopDrinkingSound();
    if (m_DrinkHint) m_DrinkHint->StopAnimation();
    if (m_SlurpSFX && !std::exchange(m_SlurpSFXPlayed, true)) AudioManager::Instance().PlaySFX(m_SlurpSFX);
    m_ResetTimer = WAIT_TIME_BEFORE_SHOWING_RESET_BUTTON;
}

// --- Once more

void DrinkStepView::OnEatingCompleted() {
    m_Canvas->Disable();
}

void DrinkStepView::ShowResetButton() {
    EatStepView::ShowResetButton();
    m_Canvas->Disable();
}

void DrinkStepView::ResetDrink() {
    m_DrinkIsFinished = m_IsDrinking = false;
    m_TimeLeftDrinking = 0.0f;
    HideResetButton();
    FillGlass();
    if (m_DrinkHint) m_DrinkHint->StartAnimation();
    ResumePrompt();
}

void DrinkStepView::FillGlass() {
    m_Mixture->Reset(m_StartRatio);
    SetIcingAlpha(1.0f);
}

// --- Leaving

void DrinkStepView::OnNextStep() {
    if (m_Glass) UnregisterRecipeItem(*m_Glass); // it stays where it is
    EatStepView::OnNextStep();
}

void DrinkStepView::OnPreviousStep() {
    EatStepView::OnPreviousStep();
    FillGlass();
}

void DrinkStepView::OnStepChanged() {
    EatStepView::OnStepChanged();
    m_IsDrinking = false;
    StopDrinkingSound();
    if (m_DrinkHint) m_DrinkHint->StopAnimation();
    for (const auto& straw : m_Drinkables)
        if (straw) straw->SetActive(false);
}

void DrinkStepView::OnDestroyed() {
    EatStepView::OnDestroyed();
    if (m_LoopSFXLoop && !AudioManager::IsInstanceNull()) AudioManager::Instance().RemoveLoopingSFX(DrinkingTag);
    for (const auto& straw : std::exchange(m_Drinkables, {}))
        if (straw) straw->UnregisterObserver(*this);
}
