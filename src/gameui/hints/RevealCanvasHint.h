#pragma once
// Fades the picture of its renderer in and out over a canvas, again and again: this is how it could look.
// The canvas owns it, and switches it on and off around the player's strokes.

#include "core/timing/Timer.h"
#include "engine/base/Math.h"
#include "engine/base/Probes.h"
#include "engine/scene/Component.h"

#include <memory>

namespace Engine {
class Material;
class Texture;
} // namespace Engine

class RevealCanvasHint : public Engine::Component, public Engine::ShownHint {
public:
    static void Describe(Engine::Class<RevealCanvasHint>& type);

    static constexpr float DEFAULT_FADE_IN_TIME = 1.0f;
    static constexpr float DEFAULT_FADE_OUT_TIME = 1.0f;
    static constexpr float DEFAULT_HINT_WAITING_TIME = 0.0f;

    // Whether the hint is on. One that is on already goes on as it is.
    bool IsHintActive() const { return m_IsActive; }
    void SetHintActive(bool isActive);
    virtual void StartHint();
    virtual void StopHint();
    // Only if its picture is dynamic.
    virtual void SetTexture(std::shared_ptr<Engine::Texture> mainTexture, Engine::Vector2 tiling);
    bool IsHintShown() const override { return m_IsActive; }

protected:
    void OnCreated() override;
    void OnUpdate() override;

    virtual void InitializeTimers();
    virtual void UpdateMaskAlpha(float alpha);
    virtual void FadeInHint();
    virtual void FadeOutHint();
    virtual void WaitingDone();
    virtual void FadeInDone() { m_HintFadeOutTimer.Start(); }
    virtual void FadeOutDone();

    Engine::Material* FindMaterial() const;
    Engine::Material* FindDynamicMaterial() const; // none unless its picture can be replaced

    std::string m_DynamicTextureName = "_MainTex";

private:
    void ShowRenderer(bool isShown);

    float m_FadeInDuration = DEFAULT_FADE_IN_TIME, m_FadeOutDuration = DEFAULT_FADE_OUT_TIME;
    float m_HintWaitingTime = DEFAULT_HINT_WAITING_TIME; // from a fade-out to the next fade-in
    float m_StartAlpha = 0.0f, m_EndAlpha = 1.0f;
    Timer m_HintFadeInTimer{0.0f}, m_HintFadeOutTimer{0.0f}, m_MaskHintWait{0.0f};
    bool m_IsActive = false;
    bool m_AreTimersInitialized = false;
    bool m_IsMainTextureDynamic = false;
};
