#pragma once
// The mark that says "done": it shows for a moment, fades, and tells when it is gone. Whoever shows it owns it.

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

#include <memory>

class ZuvekSprite;
namespace Engine {
class AudioClip;
}

class Checkmark : public Engine::Component {
public:
    static void Describe(Engine::Class<Checkmark>& type);
    using OnCheckMarkDisappeared = Engine::Callback<>;

    static constexpr float SHOWING_TIME = 1.0f;
    static constexpr float FADE_TIME = 1.5f;

    // Shown again too early it begins anew, and the earlier callback is never called.
    void Show(OnCheckMarkDisappeared callback);
    void SetAlpha(float alpha);

protected:
    void OnUpdate() override;
    void OnDestroyed() override { m_OnCheckMarkDisappeared = nullptr; }

private:
    OnCheckMarkDisappeared m_OnCheckMarkDisappeared;
    Engine::Ref<ZuvekSprite> m_Sprite;
    std::shared_ptr<Engine::AudioClip> m_CheckmarkSFX;
    float m_Timer = 0.0f; // 0 before and after
    bool m_IsFading = false;
};
