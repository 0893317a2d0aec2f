#pragma once
// Small components that scenes use directly. Each acts on the object that it stands on.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>

// Repeats a texture along the longer side so that it keeps its proportions, once, when it is created.
class RendererRatioToUV : public Engine::Component {
public:
    static void Describe(Engine::Class<RendererRatioToUV>& type);
    void ApplyTiling();

protected:
    void OnCreated() override { ApplyTiling(); }

private:
    std::string m_TexturePropertyName = "_MainTex";
    bool m_UseScaleInsteadOfBounds = false;
};

// Keeps everything at and below its object on another shader and in one colour, whatever others put there.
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

// How many frames a second the game reaches, now and on average, in the developers' overlay.
class ShowFPS : public Engine::Component {
public:
    static constexpr float UPDATE_INTERVAL = 0.5f;
    static void Describe(Engine::Class<ShowFPS>& type);
    const std::string& GetOutputText() const { return m_OutputText; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;

private:
    void Draw();

    bool m_ShowFPS = true;
    float m_TimeLeft = UPDATE_INTERVAL;
    float m_AccumulatedTime = 0.0f, m_TotalAccumulated = 0.0f; // sums of frame rates
    int m_Frames = 0, m_TotalFrames = 0;
    std::string m_OutputText;
};

// Notes and guides of a scene's author: its object is gone as soon as the game runs.
class EditorOnly : public Engine::Component {
protected:
    void OnCreated() override;
};
