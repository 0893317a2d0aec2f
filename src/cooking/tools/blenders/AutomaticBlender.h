#pragma once
// A blender that runs for as long as its button is held. Its step's screen owns it.

#include "cooking/tools/blenders/BlenderBase.h"

class UIButton;

class AutomaticBlender : public BlenderBase {
public:
    static void Describe(Engine::Class<AutomaticBlender>& type);

    void EnableAppliance(bool isEnabled) override;
    void Reset() override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Engine::Ref<UIButton> m_BlendingButton;
};
