/*
 * Connects dough, pin and rolling controller, and turns the controller's notices into sound,
 * prompts and the move to the next step. OnStepViewLoaded must find the dough before InitAppliance
 * runs, since that needs both dough and pin. The controller gets the dough at loading but the pin
 * only once it is displayed. All roll sounds share one tag, so at most one loop is managed at a
 * time.
 */
#include "steps/dough/RollingDoughStepView.h"

#include "audio/sound/AudioManager.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/RecipeManager.h"
#include "steps/dough/DoughSceneSetups.h"
#include "techniques/dough/RollableDough.h"
#include "techniques/dough/RollingController.h"
#include "techniques/dough/RollingPin.h"

using namespace Engine;

namespace {
// Playing, stopping and removing must use the same tag, or a loop would run on unreached.
constexpr std::string_view SoundTag = "Rolling";
}

void RollingDoughStepView::Describe(Class<RollingDoughStepView>& type) {
    // The controller is used without a null check, so the scene has to supply it. The sounds may
    // be left out.
    type.Base<BaseRecipeStepView>().Field("rollingController", &RollingDoughStepView::m_RollingController).Needed();
    type.Field("sfxRollStart", &RollingDoughStepView::m_SFXRollStart)
        .Field("sfxRollLoop", &RollingDoughStepView::m_SFXRollLoop)
        .Field("sfxRollEnd", &RollingDoughStepView::m_SFXRollEnd);
}

void RollingDoughStepView::OnStepViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnStepViewLoaded(parameters);
    if (!GetStep()) return;
    const std::string id = GetStep()->RetrieveComponentIDByTag(RollingDoughRecipeStep::ITEM_TAG);
    m_Dough = dynamic_cast<RollableDough*>(RecipeManager::Instance().GetRecipeItem(id));
    // Nothing is logged here: InitAppliance sees the missing dough, reports it and offers the Next
    // button.
    if (!m_Dough) return;
    const Transform& own = m_Dough->GetTransform();
    RegisterRecipeItem(*m_Dough, own.GetLocalPosition(), own.GetLocalScale(), true, true);
    m_RollingController->SetDessert(*m_Dough);
    m_RollingController->RegisterObserver(*this);
}

void RollingDoughStepView::InitAppliance(ApplianceTool* appliance) {
    // The appliance is hidden until DisplaySingleItem brings it in, and stays hidden if the set-up
    // turns out wrong.
    if (appliance) appliance->GetObject().SetActive(false);
    m_Pin = dynamic_cast<RollingPin*>(appliance);
    const auto* setup = dynamic_cast<RollingDoughSceneSetup*>(GetSceneSetup());
    if (m_Pin && m_Dough && setup) {
        RegisterRecipeItem(*m_Pin, setup->m_ToolAnchor->GetPosition(), m_Pin->GetTransform().GetLocalScale(), true,
                           true);
        m_Pin->RegisterObserver(*this);
        GetItemPositionner()->DisplaySingleItem(*m_Pin);
    } else {
        Log::Error("{0}: '{1}' must be a RollableDough, '{2}' a RollingPin, and the set-up a RollingDoughSceneSetup.",
                   GetStep()->Place(), GetStep()->RetrieveComponentIDByTag(RollingDoughRecipeStep::ITEM_TAG),
                   appliance ? appliance->ItemID() : "");
        ShowNextButton();
    }
    RecipeStepView::InitAppliance(appliance);
}

void RollingDoughStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    using enum RollingController::eRollingState;
    // The sender is compared as well, so that only the pin's own arrival hands it to the
    // controller.
    if (&subject == m_Pin.Get() && args == Value(RecipeItem::eItemState::DISPLAYED)) {
        m_RollingController->SetRollingPin(*m_Pin);
    } else if (args == Value(Rolling)) {
        PlayRollSFX();
        PausePrompt();
    } else if (args == Value(Stopped)) {
        StopRollSFX();
        ResumePrompt();
    } else if (args == Value(Completed)) {
        StopRollSFX();
        PausePrompt();
        // The step leads on without waiting for the Next button.
        OnNextStep();
    }
}

void RollingDoughStepView::OnNextStep() {
    RecipeStepView::OnNextStep();
    if (!m_Dough) return;
    // Both sections go back to full scale, whatever scale rolling left them at.
    m_Dough->TopSection().SetLocalScale({1, 1, 1});
    m_Dough->BottomSection().SetLocalScale({1, 1, 1});
}

void RollingDoughStepView::OnDestroyed() {
    // The loop belongs to the AudioManager, not to this view, so it would outlast the screen if it
    // were not removed.
    RemoveRollSFX();
    RecipeStepView::OnDestroyed();
}

// --- The sound

void RollingDoughStepView::PlayRollSFX() {
    // The loop clip decides: without it, the start and end clips are not played either.
    if (!m_SFXRollLoop) return;
    RemoveRollSFX(); // the last stroke's may not have ended
    AudioManager::Instance().PlayLoopingSFX(SoundTag, m_SFXRollStart, m_SFXRollLoop, m_SFXRollEnd, 1.0f, false);
}

void RollingDoughStepView::StopRollSFX() {
    if (AudioManager::Instance().IsLoopingSFXPlaying(SoundTag))
        AudioManager::Instance().StopLoopingSFX(SoundTag, false);
}

void RollingDoughStepView::RemoveRollSFX() {
    // On teardown the AudioManager may already be gone, so its instance is tested before it is
    // used.
    if (!AudioManager::IsInstanceNull() && AudioManager::Instance().IsLoopingSFXPlaying(SoundTag))
        AudioManager::Instance().RemoveLoopingSFX(SoundTag);
}
