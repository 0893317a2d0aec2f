#pragma once
// What the game's button beside it does to an object while it is held: it squashes it, and may nudge it.
// Owned by their scene objects; they listen also while they are disabled.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class UIButtonEffect : public Engine::Component {
public:
    static void Describe(Engine::Class<UIButtonEffect>& type);

    virtual void OnButtonCancel() = 0; // also when the finger slides off
    virtual void OnButtonDown() = 0;
    virtual void OnButtonFire() = 0;
    virtual void OnButtonUp() = 0;

protected:
    void OnCreated() override;
    Engine::Transform& GetTarget() const;

private:
    Engine::Ref<Engine::SceneObject> m_SceneObjectToEffect; // its own, unless one is named
};

class UIButtonScaleEffect : public UIButtonEffect {
public:
    static void Describe(Engine::Class<UIButtonScaleEffect>& type);

    void ResetSize() { OnButtonUp(); }
    void OnButtonCancel() override { OnButtonUp(); }
    void OnButtonDown() override;
    void OnButtonFire() override { OnButtonUp(); }
    void OnButtonUp() override;

protected:
    void OnCreated() override;

private:
    Engine::Vector3 m_DownScale{1.0f, 1.0f, 1.0f};
    bool m_UseScaleByFactor = false;
    float m_ScaleByFactor = 1.0f;
    Engine::Vector3 m_InitialScale{1.0f, 1.0f, 1.0f};
};

class UIButtonScaleAndOffsetEffect : public UIButtonScaleEffect {
public:
    static void Describe(Engine::Class<UIButtonScaleAndOffsetEffect>& type);

    void OnButtonDown() override;
    void OnButtonUp() override;

protected:
    void OnCreated() override;

private:
    Engine::Vector3 m_Offset, m_InitialPosition;
};
