#include "steps/blending/BlendStepView.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/tools/blenders/BlenderBase.h"
#include "cooking/tools/blenders/BlenderContentController.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

namespace {
constexpr float MountingSeconds = 1.0f;
constexpr float LidLift = 50.0f;
} // namespace

void BlendSceneSetup::Describe(Class<BlendSceneSetup>& type) {
    type.Base<SceneSetup>()
        .Field("bowlAnchor", &BlendSceneSetup::m_BowlAnchor)
        .Field("moveBlenderBaseFromLeftSide", &BlendSceneSetup::m_MoveBlenderBaseFromLeftSide);
}

void BlendStepView::Describe(Class<BlendStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("blenderBaseAnchor", &BlendStepView::m_BlenderBaseAnchor).Needed();
    type.Field("mountedSFX", &BlendStepView::m_MountedSFX);
}

BlenderContentController* BlendStepView::GetJarContent() const {
    return m_Blender ? m_Blender->GetComponent<BlenderContentController>() : nullptr;
}

bool BlendStepView::IsBaseFromLeftSide() const {
    const auto* setup = dynamic_cast<BlendSceneSetup*>(GetSceneSetup());
    return !setup || setup->m_MoveBlenderBaseFromLeftSide;
}

// --- Opening

void BlendStepView::OnStepViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnStepViewLoaded(parameters);
    if (!GetStep()) return;
    m_Blender = RecipeManager::Instance().GetRecipeItem<Bowl>(GetStep()->RecipeStepBowl(""),
                                                              BakingEnums::eComponentTypes::BOWL);
    if (!m_Blender) return;
    const auto* setup = dynamic_cast<BlendSceneSetup*>(GetSceneSetup());
    const Transform& place = setup && setup->m_BowlAnchor ? *setup->m_BowlAnchor : m_Blender->GetTransform();
    RegisterRecipeItem(*m_Blender, place.GetPosition(), place.GetLocalScale(), !IsBaseFromLeftSide(), true);
}

void BlendStepView::InitAppliance(ApplianceTool* appliance) {
    auto* base = dynamic_cast<BlenderBase*>(appliance);
    if (base && GetJarContent()) {
        GetJarContent()->ResetBlendingStep();
        StageBase(*base);
    } else {
        Log::Error("{0}: {1}", GetStep()->Place(),
                   base ? "its bowl has no BlenderContentController." : "m_CurrentBlenderBase is null.");
        if (appliance) appliance->GetObject().SetActive(false);
        ShowNextButton();
    }
    RecipeStepView::InitAppliance(appliance);
}

void BlendStepView::StageBase(BlenderBase& base) {
    m_CurrentBlenderBase = &base;
    base.RegisterObserver(*this);
    GetStep()->SetCurrentPromptKey(base.GetClass().GetName());
    base.EnableAppliance(false);
    base.GetObject().SetActive(false);
    if (SceneObject* lid = base.BlenderCap()) {
        lid->SetActive(GetRecipeStep()->HasLid());
        lid->GetTransform().SetPosition(base.CapAnchor().GetPosition() + Vector3(0.0f, LidLift, 0.0f));
    }
    RegisterRecipeItem(base, m_BlenderBaseAnchor->GetPosition(), m_BlenderBaseAnchor->GetLocalScale(),
                       IsBaseFromLeftSide(), true);
    GetItemPositionner()->DisplaySingleItem(base);
}

void BlendStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (&subject != m_CurrentBlenderBase.Get() || StepState() != eStepState::PLAYING) return;
    using enum BlenderBase::eState;
    if (args == Value(IDLE))
        MountBlenderOnBase();
    else if (args == Value(SUCCESS))
        OnSuccess();
    else if (args == Value(FAILED))
        SendEvent(FailedEvent);
}

// --- Jar and lid

void BlendStepView::Glide(SceneObject& object, Vector3 place, Callback<SceneObject&> onArrived) {
    m_MountBlenderOnBaseAnimation = &InterpolationAnimation::InterpolateObject(
        object, place, {}, object.GetTransform().GetLocalScale(), MountingSeconds,
        InterpolationAnimation::EaseInOutType::Quad, std::move(onArrived));
    m_MountBlenderOnBaseAnimation->SetLocal(false);
    m_MountBlenderOnBaseAnimation->StartAnimation();
}

void BlendStepView::MountBlenderOnBase() {
    PausePrompt();
    m_Blender->DesactivateShadow();
    Glide(m_Blender->GetObject(), m_CurrentBlenderBase->BlenderAnchor().GetPosition(),
          {this, &BlendStepView::OnMountCompleted});
}

void BlendStepView::OnMountCompleted(SceneObject& jar) {
    if (!std::exchange(m_IsMounted, true)) { // so that it shakes with the blender
        m_BlenderOriginalParent = jar.GetParent();
        jar.SetParent(&m_CurrentBlenderBase->BlenderAnchor().GetObject(), Keep::World);
        jar.GetTransform().SetLocalPosition({});
    }
    if (SceneObject* lid = GetRecipeStep()->HasLid() ? m_CurrentBlenderBase->BlenderCap() : nullptr)
        Glide(*lid, m_CurrentBlenderBase->CapAnchor().GetPosition(), {this, &BlendStepView::OnReadyToBlend});
    else
        OnReadyToBlend(jar);
}

void BlendStepView::OnReadyToBlend(SceneObject&) {
    if (m_MountedSFX) AudioManager::Instance().PlaySFX(m_MountedSFX);
    m_CurrentBlenderBase->EnableAppliance(true);
    ResumePrompt();
}

// While it blends, "hold it" could come just when the player must let go.
bool BlendStepView::PlayPromptVO(std::string_view promptVOKey) {
    return m_CurrentBlenderBase && m_CurrentBlenderBase->GetCurrentState() == BlenderBase::eState::IDLE &&
           RecipeStepView::PlayPromptVO(promptVOKey);
}

void BlendStepView::StopMounting() {
    if (m_MountBlenderOnBaseAnimation) m_MountBlenderOnBaseAnimation->StopAnimation(false);
}

// The blender goes with this screen; the jar is the recipe's.
void BlendStepView::UnmountJar() {
    StopMounting();
    if (std::exchange(m_IsMounted, false) && m_Blender)
        m_Blender->GetObject().SetParent(m_BlenderOriginalParent.Get(), Keep::World);
}

// --- Closing

void BlendStepView::OnSuccess() {
    SendEvent(SuccessEvent);
    PausePrompt();
    m_CurrentBlenderBase->EnableAppliance(false);
    OnStepFinish();
}

void BlendStepView::OnStepChanged() {
    RecipeStepView::OnStepChanged();
    StopMounting();
    if (m_CurrentBlenderBase) m_CurrentBlenderBase->Reset(); // blades that run on would stir up what has settled
    if (BlenderContentController* content = GetJarContent()) content->OnStepChanged();
}

void BlendStepView::OnPreviousStep() {
    RecipeStepView::OnPreviousStep();
    if (BlenderContentController* content = GetJarContent()) content->ResetBlendingStep();
}

void BlendStepView::StartClosingSequence() {
    UnmountJar();
    RecipeStepView::StartClosingSequence();
}

void BlendStepView::OnDestroyed() {
    if (m_CurrentBlenderBase) m_CurrentBlenderBase->UnregisterObserver(*this);
    RecipeStepView::OnDestroyed();
}
