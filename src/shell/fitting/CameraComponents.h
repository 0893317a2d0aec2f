#pragma once
// Small components that connect cameras, canvases and scenes with the camera manager.

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

// Registers the camera beside it under a name, as long as it is there.
class ManagedCamera : public Engine::Component {
public:
    static void Describe(Engine::Class<ManagedCamera>& type);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    std::string m_CameraName;
};

// Lets fingers reach what the camera beside it shows.
class CameraSetup : public Engine::Component {
public:
    static void Describe(Engine::Class<CameraSetup>& type);

protected:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    bool m_AddToTouchManager = false;
};

enum class eCameraTypes { MAIN, GUI };
inline Engine::EnumMembers MembersOf(eCameraTypes) {
    return {{"MAIN", 0}, {"GUI", 1}};
}

// Lets one of the game's two cameras show the canvas beside it.
class ZuvekUICanvasSetup : public Engine::Component {
public:
    static void Describe(Engine::Class<ZuvekUICanvasSetup>& type);

protected:
    void OnEnabled() override;

private:
    eCameraTypes m_CameraToAttachTo = eCameraTypes::MAIN;
};

// For scenes that are drawn by a camera of their own: the game's main camera rests meanwhile.
class GameScene : public Engine::Component {
protected:
    void OnCreated() override;
    void OnDestroyed() override;
};
