#pragma once
// A screen that asks the phone for the camera, and explains that around the phone's own question. It closes with any
// answer.

#include "shell/flow/View.h"

namespace Engine {
class BoxCollider;
}

class PermissionsGuide : public View {
public:
    static void Describe(Engine::Class<PermissionsGuide>& type);

    void OnViewLoaded(const Parameters& parameters) override;
    virtual void RequestMicPermission();

protected:
    void OnViewOpened() override;
    virtual void OnPermissionsComplete();

private:
    void PlaceTexts();
    void PlaceArrow();

    Engine::Ref<Engine::SceneObject> m_Arrow; // points up
    Engine::Ref<Engine::BoxCollider> m_TopText, m_LeftText, m_RightText, m_BottomText;
};
