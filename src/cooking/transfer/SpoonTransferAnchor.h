#pragma once
// One spot of a plate or mould that takes a spoonful, and two ways to show that it has got it.
// It stands below its plate, which lists it.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>

class ZuvekSprite;
namespace Engine {
class ClipPlayer;
class Collider;
} // namespace Engine

class SpoonTransferAnchor : public Engine::Component {
public:
    static void Describe(Engine::Class<SpoonTransferAnchor>& type);

    // Whatever its depth. Never once the spot is filled.
    virtual bool IsToolInDraggingZone(Engine::Vector3 toolPosition) const;
    // From now on it counts as filled, though its spoonful is still on the way.
    virtual void OnDraggingZoneReached();
    virtual void OnTransferStarted() {}
    virtual void OnTransferCompleted() {}

    bool IsFilled() const;
    Engine::Vector3 GetTransferPosition() const; // where the spoon tips
    Engine::Vector3 GetBottomPosition() const;   // where the spoonful lands

private:
    Engine::Ref<Engine::Collider> m_DraggingZone;
    Engine::Ref<Engine::Transform> m_TransferAnchor, m_BottomAnchor;
};

// Plays a clip, once in its life.
class SpoonTransferAnchorAnimation : public SpoonTransferAnchor {
public:
    static void Describe(Engine::Class<SpoonTransferAnchorAnimation>& type);

    void OnTransferStarted() override;

protected:
    void OnCreated() override;

private:
    std::string m_AnimationName;
    Engine::Ref<Engine::ClipPlayer> m_Animation;
    bool m_AnimationPlayed = false;
};

// Shows a picture.
class SpoonTransferAnchorSprite : public SpoonTransferAnchor {
public:
    static void Describe(Engine::Class<SpoonTransferAnchorSprite>& type);

    void OnTransferStarted() override { ShowSprite(true); }

protected:
    void OnStarted() override { ShowSprite(false); }

private:
    void ShowSprite(bool isShown);

    Engine::Ref<ZuvekSprite> m_Sprite;
};
