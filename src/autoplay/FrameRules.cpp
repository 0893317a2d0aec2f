#include "autoplay/FrameRules.h"

#include "audio/sound/AudioManager.h"
#include "cooking/ingredients/IngredientObject.h"
#include "core/pause/PauseManager.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Probes.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/input/Input.h"
#include "engine/phone/NativeLayer.h"
#include "engine/scene/World.h"
#include "input/dragout/DraggableItemContainer.h"
#include "input/touch/TouchManager.h"
#include "orders/stickers/Sticker.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/View.h"
#include "techniques/canvases/RevealingTool.h"
#include "techniques/threading/ThreadableObject.h"

using namespace Engine;

namespace {

constexpr const char *PauseView = "PAUSE_POPUP", *RibbonView = "RIBBON_POPUP";
// Seconds. What a finger has begun is over by then: a panel's way out, a glide home, a jar that pours on.
constexpr float LongestPress = 1.5f, LongestGlide = 3.0f, LongestNoise = 6.0f;
constexpr float LongestHold = 2.0f, LongestChange = 12.0f;

// These go on without a finger; and a friend who has drunk too quickly shivers for a while.
bool IsMachine(std::string_view noise) {
    constexpr std::string_view Machines[] = {"OvenLoop", "OvenFanLoop", "TickTockLoop", "FireLoop", "ShiverLoop"};
    return std::ranges::find(Machines, noise) != std::end(Machines);
}

// What goes on until somebody stops it. Empty if all is quiet.
std::string FindLastingNoise() {
    if (AudioManager::IsInstanceNull()) return {};
    for (const auto* source :
         AudioManager::Instance().GetObject().GetComponentsInChildren<AudioSource>(Inactive::LeftOut))
        if (source->IsPlaying() && source->IsLooping() && source->GetVolume() > 0.0f && source->GetClip() &&
            source->GetClip()->GetName().ends_with("Loop"))
            return source->GetClip()->GetName();
    return {};
}

template <class T, class Test>
const SceneObject* FindOne(Test isIt) {
    for (const T* one : Scenes::FindAll<T>())
        if (isIt(*one)) return &one->GetObject();
    return nullptr;
}

// Whoever thinks that a finger carries it.
const SceneObject* FindInTheAir() {
    if (const auto* tool = FindOne<RevealingTool>([](const auto& one) { return one.IsDragging(); })) return tool;
    if (const auto* cell = FindOne<DraggableItemContainer>([](const auto& one) { return one.IsDragging(); }))
        return cell;
    if (const auto* piece = FindOne<ThreadableObject>(
            [](const auto& one) { return one.State() == ThreadableObject::eThreadableObjectState::DRAGGING; }))
        return piece;
    return FindOne<IngredientObject>(
        [](const auto& one) { return one.CurrentState() == IngredientObject::eIngredientObjectState::DRAGGED; });
}

// As a piece or a sticker is while it hangs on a finger.
bool IsHalfTransparent(const Component& thing) {
    const auto renderers = thing.GetComponentsInChildren<Renderer>(Inactive::LeftOut);
    return !renderers.empty() && std::ranges::all_of(renderers, [](const Renderer* renderer) {
        const float alpha = renderer->GetSharedMaterial() ? renderer->GetSharedMaterial()->GetColor().a : 1.0f;
        return alpha > 0.1f && alpha < 0.9f;
    });
}

} // namespace

void FrameRules::Check() {
    if (FlowManager::IsInstanceNull() || !m_Fault.empty()) return;
    TakeNotes();
    for (std::string fault :
         {FindForgottenFinger(), FindStepThatEndedInPause(), FindWhatCoversPause(), FindPopupThatClosedItself(),
          FindLostHold(), FindEndlessChange(), FindNoise(), FindWhatHangs()})
        if (m_Fault.empty() && !fault.empty())
            m_Fault = Text::Format("{0} (at {1} s on {2}),", fault, int(Time::Real()), Probes::Read("views"));
}

void FrameRules::TakeNotes() {
    const bool isTilted = std::abs(Input::GetAcceleration().x) > 0.1f;
    const bool isTouched = !Input::GetTouches().empty() || Input::WentDown(Key::Back) || isTilted;
    const bool isChanging = FlowManager::Instance().IsBusy() && !NativeLayer::GetTop();
    const bool isPaused = PauseManager::Instance().IsPaused();
    if (isTouched)
        m_Untouched = 0.0f;
    else if (!isChanging) // which may hold up what the finger has begun
        m_Untouched += Time::UnscaledDelta();
    m_ChangingFor = isChanging && !isPaused ? m_ChangingFor + Time::UnscaledDelta() : 0.0f;
}

std::string FrameRules::FindForgottenFinger() const {
    const SceneObject* owner = TouchManager::Instance().FindForgottenTouch();
    return owner ? owner->GetPath() + " still holds a finger that has gone" : "";
}

std::string FrameRules::FindStepThatEndedInPause() {
    const bool isPaused = PauseManager::Instance().IsPaused();
    const RecipeStep* step =
        RecipeManager::IsInstanceNull() ? nullptr : RecipeManager::Instance().GetCurrentRecipeStep();
    const RecipeStep* before = std::exchange(m_PausedStep, isPaused ? step : nullptr);
    return isPaused && before && step && step != before ? "A step ended during the pause" : "";
}

std::string FrameRules::FindWhatCoversPause() const {
    const FlowManager& flow = FlowManager::Instance();
    if (!flow.IsViewOnTheStack(PauseView)) return {};
    if (flow.CurrentView()->Key() != PauseView) return flow.CurrentView()->Key() + " came over the open pause";
    const bool isOpen = flow.CurrentView()->State() == View::eStateId::OPENED;
    return isOpen && NativeLayer::GetTop() ? "Something of the phone came over the open pause" : "";
}

// The ribbon is meant to go by itself.
std::string FrameRules::FindPopupThatClosedItself() {
    const FlowManager& flow = FlowManager::Instance();
    const View* view = flow.IsPopupOpen() ? flow.CurrentView() : nullptr;
    const std::string before =
        std::exchange(m_OpenPopup, view && view->State() == View::eStateId::OPENED ? view->Key() : "");
    const bool hasClosed = !before.empty() && m_OpenPopup.empty() && !(view && view->Key() != before);
    return hasClosed && before != RibbonView && IsLeftAlone(LongestPress) ? before + " closed by itself" : "";
}

std::string FrameRules::FindLostHold() {
    const bool isCovered =
        FlowManager::Instance().IsBusy() || FlowManager::Instance().IsPopupOpen() || NativeLayer::GetTop();
    const std::string held = isCovered ? "nothing" : Probes::Read("held");
    m_HeldFor = held == "nothing" ? 0.0f : m_HeldFor + Time::UnscaledDelta();
    return m_HeldFor > LongestHold ? "Nothing lies over the game, but this is switched off: " + held : "";
}

std::string FrameRules::FindEndlessChange() const {
    return m_ChangingFor > LongestChange ? "The screens don't come to the end of their change" : "";
}

std::string FrameRules::FindNoise() const {
    const bool isAtFair = Probes::Has("view", "MAIN_MENU");
    if (!isAtFair && (!IsLeftAlone(LongestNoise) || PauseManager::Instance().IsPaused())) return {};
    const std::string noise = FindLastingNoise();
    if (noise.empty() || (!isAtFair && IsMachine(noise))) return {};
    return noise + (isAtFair ? " goes on over the fair" : " goes on without a finger");
}

std::string FrameRules::FindWhatHangs() const {
    if (!IsLeftAlone(LongestGlide) || FlowManager::Instance().IsPopupOpen()) return {};
    if (const SceneObject* carried = FindInTheAir())
        return carried->GetPath() + " still hangs on a finger that has gone";
    const SceneObject* faint = FindOne<ThreadableObject>(IsHalfTransparent);
    if (!faint) faint = FindOne<Sticker>(IsHalfTransparent);
    return faint ? faint->GetPath() + " stays half transparent" : "";
}
