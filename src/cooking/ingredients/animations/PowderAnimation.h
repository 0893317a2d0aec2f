#pragma once
// A bag that is shaken out: its clips, and a few puffs of powder, each with a sound. Their number holds for all its
// life.

#include "cooking/ingredients/animations/GenericDropIngredientAnimation.h"

#include <memory>

class SparkleManager;
namespace Engine {
class AudioClip;
}

class PowderAnimation : public GenericDropIngredientAnimation {
public:
    static void Describe(Engine::Class<PowderAnimation>& type);

protected:
    void OnUpdate() override;
    void OnAddAnimationStarted() override;
    void OnAddAnimationEnded() override;
    virtual void DropPowder();

private:
    float GetWait() const { return m_CurrentDropIndex == 0 ? m_FirstDropTime : m_TimeBetweenDrops; }

    std::shared_ptr<Engine::AudioClip> m_AddPowderSFX;
    float m_FirstDropTime = 0.0f, m_TimeBetweenDrops = 0.0f; // seconds
    int m_NbOfDrops = 1;
    Engine::Ref<SparkleManager> m_Sparkles;
    float m_Timer = 0.0f;
    bool m_IsPouring = false;
    int m_CurrentDropIndex = 0;
};
