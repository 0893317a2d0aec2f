#include "autoplay/Follower.h"

#include "core/pause/PauseManager.h"
#include "engine/app/Application.h"
#include "engine/app/Guide.h"
#include "engine/app/OnScreen.h"
#include "engine/app/Toddler.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/input/InputFeed.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/hints/TiltHint.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

namespace {

constexpr const char *PauseView = "PAUSE_POPUP", *MessageView = "MESSAGE_BOX";
constexpr int64_t FirstFinger = 2000, SecondFinger = 2001;
constexpr double LongestStandstill = 150.0; // seconds, without any pause
constexpr int MostRounds = 6;               // of a hand that pumps
constexpr float LongestGlide = 128.0f;      // units, of a hand in one frame

float GetAlpha(const ZuvekSprite& hand) {
    const auto& material = hand.GetMeshRenderer().GetSharedMaterial();
    return hand.GetAlpha() * (material ? material->GetColor().a : 1.0f);
}

// A hand that taps is drawn smaller then, one that carries bends its finger, and one that only glides is always down.
bool IsPressed(const ZuvekSprite& hand) {
    const std::string& kind = hand.GetObject().GetParent()->GetName();
    if (kind == "Gesture") return hand.GetTransform().GetLocalScale().x < 0.91f;
    if (kind == "Items") return hand.GetCurrentSprite() == "HandDown";
    return GetAlpha(hand) > 0.5f;
}

bool IsOnNextButton(const ZuvekSprite& hand) {
    return hand.GetComponentInParents<UIButton>(Inactive::LeftOut) != nullptr;
}

// The one that it looks at already, unless another one shows the way on.
const ZuvekSprite* FindHand(const ZuvekSprite* present) {
    const ZuvekSprite* found = nullptr;
    for (const ZuvekSprite* sprite : Scenes::FindAll<ZuvekSprite>()) {
        if (!sprite->GetObject().GetName().starts_with("Hand") || !sprite->GetCurrentSprite().starts_with("Hand"))
            continue;
        if (!sprite->IsActiveAndEnabled() || GetAlpha(*sprite) < 0.02f) continue;
        if (IsOnNextButton(*sprite)) return sprite;
        if (!found || sprite == present) found = sprite;
    }
    return found;
}

// Over the dish, and without a hint.
bool IsPopupOpen() {
    return Probes::Has("view", PauseView) || Probes::Has("view", MessageView);
}

bool IsTiltShown() {
    const auto hints = Scenes::FindAll<TiltHint>();
    return std::ranges::any_of(hints, [](const TiltHint* hint) { return hint->IsHintShown(); });
}

} // namespace

Follower::Follower(const Guide& guide, float betweenInterruptions, float secondsOfTwoHands)
    : m_Guide(guide), m_BetweenInterruptions(betweenInterruptions), m_SecondFinger(SecondFinger),
      m_SecondsOfTwoHands(secondsOfTwoHands), m_TwoHands(guide) {}

void Follower::BeginFrame() {
    if (Log::CountErrors() > 0) return Fail("The follower met an error");
    if (const std::string fault = m_Guide.GetFault(); !fault.empty()) return Fail(fault);
    WatchProgress();
    m_SecondFinger.Move();
    if (std::exchange(m_IsAway, false)) Toddler::SetAway(false);
    const bool isTurnOfTwoHands = IsTurnOfTwoHands();
    const float seconds = isTurnOfTwoHands ? 8.0f : m_BetweenInterruptions; // two hands are interrupted in any case
    if (IsPopupOpen())
        LeavePopup();
    else if (seconds > 0.0f)
        Interrupt(seconds);
    const bool canTouch = m_Guide.IsTakingTouches() && !PauseManager::Instance().IsPaused(); // else a hand stands still
    if (!canTouch || isTurnOfTwoHands) LetGo();
    if (!canTouch || !isTurnOfTwoHands) m_TwoHands.LetGo();
    if (!canTouch) return;
    if (isTurnOfTwoHands)
        m_TwoHands.Play();
    else if (m_IsCopying)
        Copy();
    else
        Watch();
}

// Wherever it comes for the first time.
bool Follower::IsTurnOfTwoHands() {
    if (m_SecondsOfTwoHands == 0.0f || IsPopupOpen()) return false;
    if (m_KnownPlaces.insert(m_Guide.GetProgress()).second) m_TwoHandsUntil = Time::Real() + m_SecondsOfTwoHands;
    return Time::Real() < m_TwoHandsUntil;
}

void Follower::Watch() {
    const ZuvekSprite* hand = FindHand(m_Hand.Get());
    const Camera* camera = hand ? FindCameraOf(hand->GetObject()) : nullptr;
    const Vector2 place = camera ? camera->WorldToScreen(hand->GetTransform().GetPosition()).XY() : Vector2();
    if (IsTiltShown()) InputFeed::Tilt(-1.0f);
    if (hand) InputFeed::Tilt(0.0f); // it shows something else now
    // Some begin anew without ever going.
    const bool hasJumped = camera && !m_Sights.empty() &&
                           Distance(m_Sights.back().place, place) > LongestGlide * camera->GetPixelsPerUnit();
    if (m_Hand != hand || hasJumped) {
        m_IsCopying = m_HasSeenAll && std::ranges::any_of(m_Sights, &Sight::isPressed);
        if (m_IsCopying) return;
        m_Sights.clear();
    }
    // A hand that is faint at first sight has just come, even if nobody looked before.
    if (!hand || hasJumped || (m_Sights.empty() && GetAlpha(*hand) < 0.6f)) m_HasSeenAll = true;
    m_Hand = hand;
    if (hand) m_Sights.push_back({place, IsPressed(*hand)});
}

void Follower::Copy() {
    if (m_Next == m_Sights.size() && IsPumping() && ++m_Rounds < MostRounds) m_Next = 0;
    if (m_Next == m_Sights.size()) return LetGo();
    const Sight sight = m_Sights[m_Next++];
    m_Place = KeepOnScreen(sight.place);
    if (sight.isPressed && std::exchange(m_IsDown, true))
        InputFeed::MoveFinger(FirstFinger, m_Place);
    else if (sight.isPressed)
        InputFeed::PressFinger(FirstFinger, m_Place);
    else if (std::exchange(m_IsDown, false))
        InputFeed::LiftFinger(FirstFinger);
}

// Three taps say: on and on.
bool Follower::IsPumping() const {
    int presses = 0;
    for (size_t i = 1; i < m_Sights.size(); ++i)
        presses += m_Sights[i].isPressed && !m_Sights[i - 1].isPressed;
    return presses >= 3;
}

void Follower::LetGo() {
    if (std::exchange(m_IsDown, false)) InputFeed::LiftFinger(FirstFinger);
    m_Sights.clear();
    m_Next = 0;
    m_Rounds = 0;
    m_Hand = nullptr;
    m_IsCopying = m_HasSeenAll = false; // the next hand may be in the midst of its movement
}

// --- What comes in between

void Follower::Interrupt(float onAverage) {
    // Then it must find the way by itself.
    const bool isLate = Time::Real() - m_LastProgress > LongestStandstill / 2;
    if (isLate || m_SecondFinger.IsBusy() || !Toddler::HappensEvery(onAverage)) return;
    const Vector2 anywhere{Random::Range(0.0f, float(Screen::GetWidth())),
                           Random::Range(0.0f, float(Screen::GetHeight()))};
    switch (Random::Range(0, 5)) {
    case 0:
        return Toddler::PressBack();
    case 1:
        return Tap("Corner/Pause");
    case 2:
        return m_SecondFinger.Add(Stroke::Rest(m_IsDown ? m_Place : anywhere, Random::Range(0.1f, 4.0f)));
    case 3:
        return m_SecondFinger.Add(Stroke::Along({m_Place, anywhere}, Random::Range(0.1f, 2.0f)));
    default:
        LetGo();
        Toddler::SetAway(m_IsAway = true);
    }
}

void Follower::LeavePopup() {
    // Then a script has opened it, and closes it, too.
    if (m_BetweenInterruptions == 0.0f && m_SecondsOfTwoHands == 0.0f) return;
    if (m_SecondFinger.IsBusy() || !Toddler::HappensEvery(2.0f)) return;
    const int way = Random::Range(0, 3);
    if (way == 0) return Toddler::PressBack();
    if (way == 1) return Tap("Panel/Play");
    m_SecondFinger.Add(Stroke::Tap({0.04f * Screen::GetWidth(), 0.1f * Screen::GetHeight()})); // beside the panel
}

void Follower::Tap(const char* button) {
    const SceneObject* found = Scenes::FindObject(button);
    if (const auto point = found ? FindTouchPoint(*found, m_Guide) : std::nullopt)
        m_SecondFinger.Add(Stroke::Tap(*point));
}

// --- Getting on

void Follower::WatchProgress() {
    if (const std::string order = Probes::Read("order"); !order.empty()) m_Order = order;
    if (IsPopupOpen()) m_LastProgress += Time::UnscaledDelta();
    if (std::string step = Probes::Read("step"); !step.empty() && step != m_Step) {
        const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
        m_IsLastStep = recipe && Text::ToInt(step) == recipe->NbRecipeSteps();
        m_Step = std::move(step);
        m_LastProgress = Time::Real();
    }
    const bool isBack = m_Guide.IsAtHome() && !m_Step.empty();
    if (Time::Real() - m_LastProgress > LongestStandstill)
        Fail("No hint leads on");
    else if (isBack && !m_IsLastStep)
        Fail("The dish was left halfway");
    else if (isBack && m_SecondsOfTwoHands == 0.0f && m_Order.find('+') != std::string::npos)
        Fail("The hints didn't win the order " + m_Order);
    else if (isBack)
        Application::Quit();
}

void Follower::Fail(const std::string& why) {
    Application::Fail(
        Text::Format("{0} after {1} seconds, in step {2}.\n  {3}", why, int(Time::Real()), m_Step, Probes::ReadAll()));
}
