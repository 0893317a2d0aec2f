#pragma once
// Keeps everything at and below its object on another shader and in one colour, whatever others put there.
// Owned by the object that it stands on.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>

class ShaderSwitcher : public Engine::Component {
public:
    static void Describe(Engine::Class<ShaderSwitcher>& type);
    void SwitchShader();

protected:
    void OnStarted() override { SwitchShader(); }
    void OnLateUpdate() override;

private:
    std::string m_OriginalShaderName, m_NewShaderName;
    Engine::Color m_MainColor;
};
