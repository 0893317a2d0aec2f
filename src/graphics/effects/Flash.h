#pragma once
// Covers the screen for a moment, so that things can change places behind it, and tells when that moment is.
// Owned by its scene object; what it fades is any renderer with a colour.

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

namespace Engine {
class Renderer;
}

class Flash : public Engine::Component {
public:
    static constexpr float TIME_FLASH_IN = 0.5f, TIME_FLASH_OUT = 1.0f;
    enum class eState { IDLE, FLASH_IN, FLASH_OUT };
    using OnStateCompleted = Engine::Callback<>;

    static void Describe(Engine::Class<Flash>& type);

    // Also anew in the midst of another one, whose callbacks are then forgotten.
    virtual void Play(OnStateCompleted onFlashInComplete = {}, OnStateCompleted onFlashOutComplete = {});
    // Hidden at once; nobody is called.
    virtual void Stop();
    virtual void SetAlpha(float alpha);
    eState GetCurrentState() const { return m_CurrentState; }

    // The peak: all is covered. Then the end.
    virtual void OnFlashInCompleted();
    virtual void OnFlashOutCompleted();

protected:
    void OnUpdate() override;

private:
    Engine::Ref<Engine::Renderer> m_FlashAsset;
    float m_TimeFlashIn = TIME_FLASH_IN, m_TimeFlashOut = TIME_FLASH_OUT;
    OnStateCompleted m_OnFlashInCompleted, m_OnFlashOutCompleted;
    float m_Timer = 0.0f; // what is left of the present state
    eState m_CurrentState = eState::IDLE;
};
