#include "techniques/slush/SlushSweep.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/mixtures/DynamicMixture.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/DragHintAnimation.h"
#include "input/gestures/TouchableObject.h"

#include <algorithm>

using namespace Engine;

namespace {

constexpr float FullEnough = 0.0001f; // of the jar
constexpr float Reach = 90.0f;        // beside the machine, from where the jar goes up to it
constexpr float CarryingSpeed = 2600.0f;
constexpr float StreamBreaksAfter = 0.15f; // seconds

Vector3 MoveTowards(Vector3 from, Vector3 to, float step) {
    const float way = Distance(from, to);
    return way <= step ? to : Lerp(from, to, step / way);
}

} // namespace

void SlushSweep::Describe(Class<SlushSweep>& type) {
    type.Base<SubjectObserver>();
    type.Field("touchableObject", &SlushSweep::m_TouchableObject).Needed();
    type.Field("hint", &SlushSweep::m_Hint).Needed();
    type.Field("pouringSFXLoop", &SlushSweep::m_PouringSFXLoop).Field("tankFullSFX", &SlushSweep::m_TankFullSFX);
    type.Field("speed", &SlushSweep::m_Speed);
}

bool SlushSweep::Tank::IsFull() const {
    return missing <= FullEnough;
}

Vector3 SlushSweep::Tank::JarPlace() const {
    return bowl->TransferAnchor()->GetPosition();
}

void SlushSweep::OnCreated() {
    SubjectObserver::OnCreated();
    m_Jar = GetComponent<Bowl>();
    m_Mixture = GetComponentInChildren<DynamicMixture>(Inactive::Included);
    m_Mixture->RegisterObserver(*this);
    m_TouchableObject->RegisterObserver(*this);
}

void SlushSweep::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    if (m_IsSounding && !AudioManager::IsInstanceNull()) AudioManager::Instance().RemoveLoopingSFX(PouringSoundTag);
}

// --- For the step's screen

void SlushSweep::Begin(const Transform& home, const std::vector<Ref<Bowl>>& tanks) {
    m_Tanks.clear();
    m_Filling = nullptr;
    m_IsHeld = false;
    for (const auto& tank : tanks)
        m_Tanks.push_back({tank, 1.0f / float(tanks.size())});
    m_Content = m_Jar->CurrentIngredientsInBowl();
    m_Home = m_Goal = home.GetPosition();
    m_StartLevel = m_LastLevel = m_Mixture->CurrentMixtureRatio();
    m_Jar->SetTransfering(true);
    m_TouchableObject->SetActive(true);
    m_TouchableObject->SetDraggable(false); // it goes its own way
    m_Phase = Phase::Waiting;
    Probes::RegisterPhase(this, m_Phase, "Asleep Waiting Carried Pouring Done");
    ShowTheWay();
}

void SlushSweep::End() {
    if (m_Phase == Phase::Asleep) return;
    m_Phase = Phase::Asleep;
    m_Hint->StopAnimation();
    m_TouchableObject->SetActive(false);
    m_Mixture->PausePouring();
    m_Jar->SetTransfering(false);
    m_SinceLastDrop = StreamBreaksAfter;
    UpdateSound();
}

void SlushSweep::TakeBack() {
    m_Filling = nullptr;
    float poured = m_Tanks.empty() ? 0.0f : 1.0f;
    for (const Tank& tank : std::exchange(m_Tanks, {})) {
        if (tank.bowl) tank.bowl->ClearBowlContent();
        poured -= tank.missing;
    }
    for (const auto& [id, quantity] : m_Content)
        m_Jar->AddIngredient(id, quantity * poured, true);
}

// --- In the player's hand

void SlushSweep::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    if (m_Phase == Phase::Asleep || m_Phase == Phase::Done) return;
    using Touch = TouchableComponent::TouchableComponentState;
    if (args == Value(Touch::TouchBegan)) {
        m_IsHeld = true;
        m_TouchStart = m_TouchableObject->GetLastTouchWorldPosition();
        m_Hint->StopAnimation();
        NotifyObservers(eSweepEvent::Taken);
    } else if (args == Value(Touch::TouchMoved)) {
        m_Goal = m_TouchableObject->GetLastTouchWorldPosition() + m_TouchableObject->GetDraggingOffset();
        m_Goal.z = m_Tanks.front().JarPlace().z;
    } else if (args == Value(Touch::TouchEnded)) {
        OnLetGo();
    } else if (args == Value(DynamicMixture::ePouringEvent::POURING_MIXTURE_RATIO_CHANGED)) {
        OnLevelFallen();
    }
}

// A tap sends it on to the next tank.
void SlushSweep::OnLetGo() {
    constexpr float TapRadius = 24.0f;
    m_IsHeld = false;
    const bool isTap = Distance(m_TouchableObject->GetLastTouchWorldPosition(), m_TouchStart) < TapRadius;
    if (const Tank* next = isTap ? FindUnfilled(false) : nullptr)
        m_Goal = next->JarPlace();
    else if (!IsAboveMachine(m_Goal))
        m_Goal = m_Home;
}

void SlushSweep::OnUpdate() {
    if (m_Phase == Phase::Asleep || m_Phase == Phase::Done || PauseManager::Instance().IsPaused()) return;
    const Vector3 here = GetTransform().GetPosition();
    const bool isAbove = IsAboveMachine(m_Goal);
    Tank* stop = nullptr;
    Vector3 next = m_Goal;
    if (isAbove) {
        const Tank& wanted = FindNearest(m_Goal.x);
        stop = FindNextStop(here.x, wanted.JarPlace().x);
        next = (stop ? *stop : wanted).JarPlace();
    }
    GetTransform().SetPosition(MoveTowards(here, next, (isAbove ? m_Speed : CarryingSpeed) * Time::Delta()));

    // From one stop to the next it stays tipped.
    if (!stop)
        m_Mixture->PausePouring();
    else if (GetTransform().GetPosition() == next)
        PourInto(*stop);
    m_SinceLastDrop += Time::Delta();
    UpdateSound();
    UpdatePhase(stop != nullptr);
}

void SlushSweep::UpdatePhase(bool isPouring) {
    if (m_Phase == Phase::Done) return;
    const Phase before = std::exchange(m_Phase, isPouring  ? Phase::Pouring
                                                : m_IsHeld ? Phase::Carried
                                                           : Phase::Waiting);
    if (m_Phase != Phase::Waiting || before == Phase::Waiting) return;
    ShowTheWay();
    NotifyObservers(eSweepEvent::Waiting);
}

// Over all that is still to be filled.
void SlushSweep::ShowTheWay() {
    const Tank* farthest = FindUnfilled(true);
    if (!farthest) return;
    m_Hint->SetWay(GetTransform(), *farthest->bowl->TransferAnchor());
    m_Hint->StartAnimation();
}

const SlushSweep::Tank* SlushSweep::FindUnfilled(bool isFarthest) const {
    const auto way = [this](const Tank& tank) { return std::abs(tank.JarPlace().x - GetTransform().GetPosition().x); };
    const Tank* found = nullptr;
    for (const Tank& tank : m_Tanks)
        if (!tank.IsFull() && (!found || (way(tank) > way(*found)) == isFarthest)) found = &tank;
    return found;
}

// --- Above the machine

bool SlushSweep::IsAboveMachine(Vector3 place) const {
    return std::ranges::any_of(m_Tanks, [&](const Tank& tank) { return place.x < tank.JarPlace().x + Reach; });
}

SlushSweep::Tank& SlushSweep::FindNearest(float x) {
    return *std::ranges::min_element(m_Tanks, {}, [x](const Tank& tank) { return std::abs(tank.JarPlace().x - x); });
}

SlushSweep::Tank* SlushSweep::FindNextStop(float from, float to) {
    constexpr float Rounding = 0.5f;
    Tank* next = nullptr;
    for (Tank& tank : m_Tanks) {
        const float x = tank.JarPlace().x;
        if (tank.IsFull() || x < std::min(from, to) - Rounding || x > std::max(from, to) + Rounding) continue;
        if (!next || std::abs(x - from) < std::abs(next->JarPlace().x - from)) next = &tank;
    }
    return next;
}

// --- Pouring

void SlushSweep::PourInto(Tank& tank) {
    m_Filling = &tank;
    const bool isLast = std::ranges::count_if(m_Tanks, &Tank::IsFull) + 1 == std::ssize(m_Tanks);
    m_Mixture->SetMinimumMixtureRatio(isLast ? 0.0f : std::max(m_LastLevel - tank.missing * m_StartLevel, 0.0f));
    m_Mixture->BeginPouring();
    if (m_LastLevel <= m_Mixture->MinimumMixtureRatio()) OnLevelFallen(); // an empty jar never tells
}

// The last slice is all that is missing, however the frames fall.
void SlushSweep::OnLevelFallen() {
    if (!m_Filling || m_Filling->IsFull()) return;
    const float level = m_Mixture->CurrentMixtureRatio();
    const float share = level <= m_Mixture->MinimumMixtureRatio()
                            ? m_Filling->missing
                            : std::min((m_LastLevel - level) / m_StartLevel, m_Filling->missing);
    for (const auto& [id, quantity] : m_Content) {
        m_Filling->bowl->AddIngredient(id, quantity * share, true);
        m_Jar->AddIngredient(id, -quantity * share, true);
    }
    m_Filling->missing -= share;
    m_LastLevel = m_Mixture->CurrentMixtureRatio();
    m_SinceLastDrop = 0.0f;
    if (!m_Filling->IsFull()) return;
    const auto full = size_t(std::ranges::count_if(m_Tanks, &Tank::IsFull));
    if (full <= m_TankFullSFX.size()) AudioManager::Instance().PlaySFX(m_TankFullSFX[full - 1]);
    if (full < m_Tanks.size()) return;
    End();
    m_Phase = Phase::Done;
    NotifyObservers(eSweepEvent::Done);
}

void SlushSweep::UpdateSound() {
    const bool isHeard = m_SinceLastDrop < StreamBreaksAfter;
    if (!m_PouringSFXLoop || isHeard == std::exchange(m_IsSounding, isHeard)) return;
    AudioManager& audio = AudioManager::Instance();
    if (!isHeard) return audio.StopLoopingSFX(PouringSoundTag, true);
    audio.RemoveLoopingSFX(PouringSoundTag); // the last stream may still fade
    audio.PlayLoopingSFX(PouringSoundTag, m_PouringSFXLoop, 1.0f, false);
}
