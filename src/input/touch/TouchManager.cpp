#include "input/touch/TouchManager.h"

#include "core/log/Vevovov.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "input/touch/GameCameras.h"
#include "native/Utils.h"

#include <algorithm>

using Engine::Ref;
using Engine::TouchPhase;

namespace {

template <class T>
bool Contains(const std::vector<Ref<T>>& list, const T& one) {
    return std::ranges::find(list, Ref<T>(const_cast<T*>(&one))) != list.end();
}
template <class T>
void Remove(std::vector<Ref<T>>& list, const T& one) {
    std::erase_if(list, [&](const Ref<T>& other) { return !other || other == &one; });
}

// At the end of this frame: nobody would hear of a new finger's end.
bool IsLeaving(const Engine::SceneObject* object) {
    while (object && !object->IsGoing())
        object = object->GetParent();
    return object;
}

// A handler that fails must not cost the others their touches.
template <class Call>
void Guard(const char* what, Call call) {
    try {
        call();
    } catch (...) {
        Engine::Log::CurrentException(std::string("A touch handler's ") + what);
    }
}

} // namespace

void TouchManager::Describe(Engine::Class<TouchManager>& type) {
    type.Base<SubjectObserver>().Field("cameras", &TouchManager::m_Cameras);
    type.Field("maxTouchesCount", &TouchManager::m_MaxTouchesCount).Field("readsMouse", &TouchManager::m_ReadsMouse);
    type.Field("defaultMouseId", &TouchManager::m_DefaultMouseId);
}

void TouchManager::Initialize() {
    SingletonComponent::Initialize();
    MakeRoomForTouches();
    Utils::SpinnerShown().Add(this, &TouchManager::OnSpinnerShown);
    if (Utils::IsSpinnerShown()) OnSpinnerShown(true);
    if (!m_Cameras.empty()) return;
    if (Engine::Camera* camera = GameCameras::GetMain()) AddCamera(*camera);
}

// The first finger of a run finds everything ready.
void TouchManager::MakeRoomForTouches() {
    constexpr size_t UsualHits = 32;
    for (int finger = 0; finger < m_MaxTouchesCount; ++finger)
        HitsOf(finger).reserve(UsualHits);
    m_RayHits.reserve(UsualHits);
    m_FlatHits.reserve(UsualHits);
    m_ActiveTouchHandlers.reserve(UsualHits);
    m_Fingers.reserve(size_t(m_MaxTouchesCount));
}

void TouchManager::Clear() {
    SingletonComponent::Clear();
    ClearTouchManager();
}

void TouchManager::ClearTouchManager() {
    m_TouchHandlers.clear();
    m_HandlersByOwner.clear();
    m_ActiveTouchHandlers.clear();
    m_ActiveTouchHandlersToRemove.clear();
    m_Fingers.clear();
}

void TouchManager::SetIsHandlingTouches(bool isHandlingTouches) {
    if (m_IsHandlingTouches && !isHandlingTouches) CancelAllTouches();
    m_IsHandlingTouches = isHandlingTouches;
}

// --- Handlers

TouchHandler* TouchManager::FindHandler(const Engine::SceneObject& owner) const {
    auto found = m_HandlersByOwner.find(&owner);
    TouchHandler* handler = found != m_HandlersByOwner.end() ? found->second.Get() : nullptr;
    return handler && handler->GetOwner() == &owner ? handler : nullptr; // else another object has its address now
}

bool TouchManager::AddTouchHandler(TouchHandler& handler) {
    Engine::SceneObject* owner = handler.GetOwner();
    if (!owner) return false;
    if (FindHandler(*owner)) {
        Vevovov::LogWarning(VEVOVOV_TAG, "Didn't add touch handler on scene object " + owner->GetName() +
                                             " since it was already registered!");
        return false;
    }
    std::erase_if(m_TouchHandlers, [](const Ref<TouchHandler>& one) { return !one; });
    std::erase_if(m_HandlersByOwner, [](const auto& entry) { return !entry.second; });
    m_TouchHandlers.push_back(&handler);
    m_HandlersByOwner[owner] = &handler;
    // It may have been taken out a moment ago, and goes on with the fingers that it held then. Older ones are lost.
    Remove(m_ActiveTouchHandlersToRemove, handler);
    if (!Contains(m_ActiveTouchHandlers, handler)) handler.ClearClaimedTouches();
    return true;
}

void TouchManager::RemoveTouchHandler(TouchHandler& handler) {
    if (!Contains(m_TouchHandlers, handler)) return;
    Remove(m_TouchHandlers, handler);
    std::erase_if(m_HandlersByOwner, [&](const auto& entry) { return !entry.second || entry.second == &handler; });
    if (Contains(m_ActiveTouchHandlers, handler)) m_ActiveTouchHandlersToRemove.push_back(&handler);
}

void TouchManager::CancelAllTouches() {
    m_Fingers.clear();
    const HandlerList handlers = m_TouchHandlers;
    for (const Ref<TouchHandler>& handler : handlers)
        if (handler && handler->GetOwner()) handler->CancelAllTouches();
}

void TouchManager::AddToAllowableTouches(TouchHandler& handler) {
    if (!Contains(m_AllowedTouchHandlers, handler)) m_AllowedTouchHandlers.push_back(&handler);
}
void TouchManager::RemoveFromAllowableTouches(TouchHandler& handler) {
    Remove(m_AllowedTouchHandlers, handler);
}

// --- Cameras

void TouchManager::AddCamera(Engine::Camera& camera) {
    if (!HasCamera(camera)) m_Cameras.push_back(&camera);
}
bool TouchManager::HasCamera(const Engine::Camera& camera) const {
    return Contains(m_Cameras, camera);
}
void TouchManager::RemoveCamera(const Engine::Camera& camera) {
    Remove(m_Cameras, camera);
}

bool TouchManager::IsTouchWithinCameraBounds(Engine::Vector2 position) const {
    return std::ranges::any_of(m_Cameras, [&](const Ref<Engine::Camera>& camera) {
        return camera && camera->GetPixelRect().Contains(position);
    });
}

// --- One frame

void TouchManager::OnUpdate() {
    if (m_IsHandlingTouches) UpdateTouchInput();
}

void TouchManager::UpdateTouchInput(TouchEvent (*modifier)(TouchEvent)) {
    auto handle = [&](const TouchEvent& evt) { HandleTouchEvent(modifier ? modifier(evt) : evt); };
    if (m_ReadsMouse) {
        handle(GetMouseTouchEvent());
    } else {
        const auto& touches = Engine::Input::GetTouches(); // stays as it is until the next frame
        // One of them may open a popup, which switches all off: a finger that landed beside it would never be let go.
        for (size_t i = 0; i < touches.size() && int(i) < m_MaxTouchesCount && m_IsHandlingTouches; ++i)
            handle(TouchToTouchEvent(touches[i]));
    }
    for (const Ref<TouchHandler>& handler : std::exchange(m_ActiveTouchHandlersToRemove, {}))
        if (handler) Remove(m_ActiveTouchHandlers, *handler);
}

TouchEvent TouchManager::TouchToTouchEvent(const Engine::Touch& touch) const {
    TouchPhase phase = touch.phase;
    if (phase == TouchPhase::Began && !IsTouchWithinCameraBounds(touch.position)) phase = TouchPhase::Canceled;
    if (phase != TouchPhase::Ended && touch.restTime > LongestTouch && KeepsOthersAway(touch.fingerId))
        phase = TouchPhase::Canceled;
    return {touch.fingerId, touch.position, touch.movement, touch.deltaTime, touch.tapCount, phase};
}

TouchEvent TouchManager::GetMouseTouchEvent() {
    const Engine::Vector2 position = Engine::Input::GetMousePosition();
    const double now = Engine::Time::Real();
    TouchEvent evt = {
        m_DefaultMouseId,    position, position - m_PreviousMousePosition, float(now - m_PreviousTouchTimestamp), 1,
        GetMouseTouchPhase()};
    m_PreviousTouchTimestamp = now;
    m_PreviousMousePosition = position;
    return evt;
}

TouchPhase TouchManager::GetMouseTouchPhase() const {
    const auto button = Engine::Key(int(Engine::Key::MouseLeft) + m_DefaultMouseId);
    const Engine::Vector2 position = Engine::Input::GetMousePosition();
    if (Engine::Input::WentDown(button))
        return IsTouchWithinCameraBounds(position) ? TouchPhase::Began : TouchPhase::Canceled;
    if (Engine::Input::WasReleased(button)) return TouchPhase::Ended;
    if (!Engine::Input::IsHeld(button)) return TouchPhase::Canceled;
    return position == m_PreviousMousePosition ? TouchPhase::Stationary : TouchPhase::Moved;
}

void TouchManager::HandleTouchEvent(const TouchEvent& evt) {
    HandleEvents(evt);
    if (evt.phase == TouchPhase::Stationary) return;
    if (evt.phase != TouchPhase::Moved) std::erase(m_Fingers, evt.fingerId);
    if (evt.phase == TouchPhase::Began) return Offer(evt);
    Deliver(evt);
    if (evt.phase == TouchPhase::Moved) OfferInPassing(evt);
}

void TouchManager::HandleEvents(const TouchEvent& evt) {
    Guard("listener", [&] {
        if (evt.phase == TouchPhase::Began) OnTouchBegan.Raise(evt);
        if (evt.phase == TouchPhase::Moved) OnTouchMoved.Raise(evt);
        if (evt.phase == TouchPhase::Ended) OnTouchEnded.Raise(evt);
    });
}

void TouchManager::Offer(const TouchEvent& evt) {
    m_Fingers.push_back(evt.fingerId);
    auto& hits = HitsOf(evt.fingerId);
    GetTouchHits(evt, hits);
    for (size_t i = 0; i < hits.size(); ++i) {
        if (!hits[i].ColliderTransform) continue;
        Ref<TouchHandler> handler = FindHandler(hits[i].ColliderTransform->GetObject());
        if (!handler) continue;
        const bool swallowsTouches = handler->SwallowsTouches();
        const bool isClaimed = OfferTo(*handler, evt);
        if (!m_IsHandlingTouches) return CancelAllTouches(); // it has opened a popup, or ended the step
        if (isClaimed && (handler ? handler->SwallowsTouches() : swallowsTouches)) break;
    }
}

bool TouchManager::OfferTo(TouchHandler& offered, const TouchEvent& evt) {
    if (offered.HasClaimed(evt.fingerId) || IsLeaving(offered.GetOwner())) return false;
    if (!m_AllowedTouchHandlers.empty() && !Contains(m_AllowedTouchHandlers, offered)) return false;
    const Ref<TouchHandler> handler = &offered;
    const Engine::SceneObject* owner = offered.GetOwner();
    bool isClaimed = false;
    Guard("begin", [&] { isClaimed = offered.TouchBegan(evt); });
    if (isClaimed && handler && FindHandler(*owner) == handler.Get()) { // else it has left meanwhile
        handler->Claim(evt);
        if (!Contains(m_ActiveTouchHandlers, *handler)) m_ActiveTouchHandlers.push_back(handler);
    }
    return isClaimed;
}

void TouchManager::OfferInPassing(TouchEvent evt) {
    const auto takesPassing = [](const Ref<TouchHandler>& one) { return one && one->TakesPassingTouches(); };
    if (std::ranges::find(m_Fingers, evt.fingerId) == m_Fingers.end() ||
        std::ranges::none_of(m_TouchHandlers, takesPassing))
        return;
    evt.phase = TouchPhase::Began;
    auto& hits = HitsOf(evt.fingerId);
    GetTouchHits(evt, hits);
    for (size_t i = 0; i < hits.size(); ++i) {
        if (!hits[i].ColliderTransform) continue;
        TouchHandler* handler = FindHandler(hits[i].ColliderTransform->GetObject());
        if (!handler || !CanPassTo(*handler, evt.fingerId)) continue;
        OfferTo(*handler, evt);
        if (!m_IsHandlingTouches) return CancelAllTouches();
    }
}

bool TouchManager::CanPassTo(const TouchHandler& handler, int fingerId) const {
    return handler.TakesPassingTouches() && std::ranges::none_of(m_ActiveTouchHandlers, [&](const auto& other) {
               return other && other->HasClaimed(fingerId) &&
                      (other->SwallowsTouches() || other->GetPriority() < handler.GetPriority());
           });
}

void TouchManager::Deliver(const TouchEvent& evt) {
    // Handlers come and go in the calls: the list is walked as it stands now, and those that are gone are passed over.
    for (size_t i = m_ActiveTouchHandlers.size(); i-- > 0;) {
        if (i >= m_ActiveTouchHandlers.size()) continue;
        Ref<TouchHandler> handler = m_ActiveTouchHandlers[i];
        if (!handler || !handler->GetOwner()) {
            m_ActiveTouchHandlers.erase(m_ActiveTouchHandlers.begin() + ptrdiff_t(i));
            continue;
        }
        if (!handler->HasClaimed(evt.fingerId)) continue;
        if (evt.phase == TouchPhase::Moved) {
            GetTouchHits(evt, HitsOf(evt.fingerId));
            Guard("move", [&] { handler->TouchMoved(evt); });
            continue;
        }
        if (evt.phase == TouchPhase::Ended)
            Guard("end", [&] { handler->TouchEnded(evt); });
        else
            Guard("cancel", [&] { handler->TouchCanceled(evt); });
        if (!handler) continue;
        handler->Release(evt.fingerId);
        if (handler->GetClaimedTouches().empty()) Remove(m_ActiveTouchHandlers, *handler);
    }
}

bool TouchManager::IsHeld(int fingerId) const {
    return std::ranges::any_of(m_ActiveTouchHandlers, [&](const auto& handler) {
        const Engine::SceneObject* owner = handler ? handler->GetOwner() : nullptr;
        return owner && owner->IsActive() && handler->SwallowsTouches() && !handler->OnlyBlocks() &&
               handler->HasClaimed(fingerId);
    });
}

bool TouchManager::KeepsOthersAway(int fingerId) const {
    return IsHeld(fingerId) || std::ranges::any_of(m_ActiveTouchHandlers, [&](const auto& handler) {
               return handler && !handler->HandlesMultipleTouch() && !handler->IsHeldForLong() &&
                      handler->HasClaimed(fingerId);
           });
}

float TouchManager::GetRestTime(int fingerId) {
    const auto& touches = Engine::Input::GetTouches();
    const auto touch = std::ranges::find(touches, fingerId, &Engine::Touch::fingerId);
    return touch == touches.end() ? 0.0f : touch->restTime;
}

bool TouchManager::HasMoved(int fingerId) {
    return std::ranges::any_of(Engine::Input::GetTouches(), [&](const Engine::Touch& touch) {
        return touch.fingerId == fingerId && touch.hasMoved;
    });
}

bool TouchManager::IsPlayerBusy() const {
    return std::ranges::any_of(Engine::Input::GetTouches(), [this](const Engine::Touch& touch) {
        return touch.restTime == 0.0f || (touch.restTime < LongestHold && IsHeld(touch.fingerId));
    });
}

// --- What lies under a finger

const std::vector<sTouchHit>* TouchManager::GetRaycastHitsList(int fingerId) const {
    for (const auto& [finger, hits] : m_PreviousTouchHits)
        if (finger == fingerId) return &hits;
    return nullptr;
}

const Engine::SceneObject* TouchManager::FindForgottenTouch() const {
    const auto& touches = Engine::Input::GetTouches();
    for (const Ref<TouchHandler>& handler : m_TouchHandlers) {
        if (!handler) continue;
        for (const TouchEvent& claim : handler->GetClaimedTouches())
            if (std::ranges::find(touches, claim.fingerId, &Engine::Touch::fingerId) == touches.end())
                return handler->GetOwner();
    }
    return nullptr;
}

std::vector<const TouchHandler*> TouchManager::FindHandlersAt(Engine::Vector2 position) {
    TouchEvent evt;
    evt.position = position;
    std::vector<sTouchHit> hits;
    GetTouchHits(evt, hits);
    std::vector<const TouchHandler*> handlers;
    for (const sTouchHit& hit : hits) {
        const TouchHandler* handler = FindHandler(hit.ColliderTransform->GetObject());
        if (m_AllowedTouchHandlers.empty() || Contains(m_AllowedTouchHandlers, *handler)) handlers.push_back(handler);
    }
    return handlers;
}

std::vector<sTouchHit>& TouchManager::HitsOf(int fingerId) {
    for (auto& [finger, hits] : m_PreviousTouchHits)
        if (finger == fingerId) return hits;
    return m_PreviousTouchHits.emplace_back(fingerId, std::vector<sTouchHit>()).second;
}

void TouchManager::AddHit(Engine::Collider& collider, float distance, int fingerId, std::vector<sTouchHit>& hits) {
    if (const TouchHandler* handler = FindHandler(collider.GetObject()))
        hits.push_back({&collider.GetTransform(), distance, fingerId, handler->GetPriority()});
}

void TouchManager::GetTouchHits(const TouchEvent& evt, std::vector<sTouchHit>& hits) {
    hits.clear();
    for (const Ref<Engine::Camera>& camera : m_Cameras) {
        if (!camera || !camera->GetObject().IsActive()) continue;
        m_RayHits.clear();
        m_FlatHits.clear();
        if (!camera->GetTargetTexture()) {
            const uint32_t layers = camera->GetCullingMask();
            Engine::Physics::FindOnRay(camera->ScreenToRay(evt.position), layers, m_RayHits);
            Engine::Physics::FindAtPoint(camera->ScreenToWorld(evt.position).XY(), layers, m_FlatHits);
        } else if (camera->IsOrthographic()) {
            Engine::Physics::FindOnRay(SimulateRenderTextureRay(*camera, evt.position), Engine::Layers::Everything,
                                       m_RayHits);
        }
        // A camera's ray begins where its sight does; counted from the camera itself, both kinds compare.
        const float start = camera->GetTargetTexture() ? 0.0f : camera->GetNearest();
        for (const Engine::RayHit& hit : m_RayHits)
            AddHit(*hit.collider, hit.distance + start, evt.fingerId, hits);
        const float depth = camera->GetTransform().GetPosition().z;
        for (Engine::Collider* collider : m_FlatHits)
            AddHit(*collider, collider->GetTransform().GetPosition().z - depth, evt.fingerId, hits);
    }
    // Among equals the one that was there first, so that a run can be repeated. There are few: no need for a buffer.
    for (size_t i = 1; i < hits.size(); ++i)
        std::rotate(std::upper_bound(hits.begin(), hits.begin() + ptrdiff_t(i), hits[i]), hits.begin() + ptrdiff_t(i),
                    hits.begin() + ptrdiff_t(i) + 1);
}

Engine::Ray TouchManager::SimulateRenderTextureRay(const Engine::Camera& camera, Engine::Vector2 position) const {
    const float width = float(Engine::Screen::GetWidth()), height = float(Engine::Screen::GetHeight());
    const float reach = 2.0f * camera.GetOrthographicSize();
    const Engine::Vector3 place((position.x / width - 0.5f) * reach * width / height,
                                (position.y / height - 0.5f) * reach);
    return {camera.GetTransform().ToWorld(place), camera.GetTransform().GetForward()};
}
