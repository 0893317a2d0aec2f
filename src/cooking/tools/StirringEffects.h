#pragma once
// What stirring looks like round the tool: a hollow in the mixture, drops that fly off, beaters that whirl.
// It stands on a MixingTool and only watches it.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"

class MixingTool;
class ZuvekSprite;
namespace Engine {
class ClipPlayer;
class ParticleSystem;
} // namespace Engine

class StirringEffects : public SubjectObserver {
public:
    static void Describe(Engine::Class<StirringEffects>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void OnLateUpdate() override;

private:
    Engine::Color GetColor() const;
    void Splash();

    Engine::Ref<MixingTool> m_Tool;
    Engine::Ref<Engine::Transform> m_Handle;
    Engine::Ref<Engine::Transform> m_Surface; // kept level, where the handle meets the mixture
    std::vector<Engine::Ref<ZuvekSprite>> m_Hollow;
    float m_Lightness = 0.0f; // of hollow and drops, beyond the mixture's colour
    float m_FadeTime = 0.2f;  // of the hollow
    Engine::Ref<Engine::ParticleSystem> m_Drops;
    float m_DegreesForADrop = 50.0f;
    Engine::Ref<Engine::ClipPlayer> m_Motor; // plays while the tool is held

    float m_Shown = 0.0f;
    float m_AngleOfLastDrop = 0.0f;
};
