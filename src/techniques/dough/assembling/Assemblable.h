#pragma once
// Stands on the loose top layer of a dish, and recognises the flick that puts it in its place. Observers hear of it
// once, without an argument, until it is reset.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Event.h"
#include "engine/base/Math.h"

class TouchableObject;

class Assemblable : public SubjectObserver {
public:
    static void Describe(Engine::Class<Assemblable>& type);

    enum class eMoveDirection { UP = 0, DOWN = 1 };
    static constexpr float MOVE_DISTANCE_THRESHOLD = 10.0f; // beyond half of the layer's thinnest side

    Engine::Event<> m_OnMissed; // a touch that was no such flick has ended

    virtual void Reset() { m_IsAssembling = false; }
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    virtual void OnTouchBegan(Engine::Vector3 position) { m_LastTouchedPosition = position; }
    virtual void OnTouchEnded(Engine::Vector3 position);

private:
    Engine::Ref<TouchableObject> m_touchableObject;
    eMoveDirection m_MoveDirection = eMoveDirection::DOWN;

    Engine::Vector3 m_LastTouchedPosition;
    bool m_IsAssembling = false;
    float m_MinDessertPartExtents = 0.0f;
};
