#pragma once
// A small bottle from which a few drops fall into the bowl, one by one and once. It makes the drops from a template.

#include "cooking/ingredients/animations/IngredientAnimation.h"
#include "engine/base/Math.h"

#include <memory>

namespace Engine {
class AudioClip;
}

class LiquidDropsAnimation : public IngredientAnimation {
public:
    static void Describe(Engine::Class<LiquidDropsAnimation>& type);

    static constexpr float MOVE_PIECE_ANIMTIME = 0.5f; // of one drop's fall

    void StartAnimation() override { UpdateToNextState(eAddIngredientState::PREPARE_ADDING); }
    void StopAnimation() override;
    void StartNextAnimation() override { BreakOffAdding(); }

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;
    void OnAddAnimationStarted() override;

    virtual void InitDrops();
    virtual void MoveDrops(Engine::SceneObject& drop, Engine::Vector3 targetPosition);
    virtual void MoveAnimEnded(Engine::SceneObject& drop);

private:
    Engine::Ref<Engine::SceneObject> m_DropsContainer;
    std::vector<std::shared_ptr<Engine::AudioClip>> m_DropsSFX; // one of them for each drop that lands
    int m_DropNb = 3;
    float m_DropFrequence = 0.25f; // seconds before each drop
    std::string m_Drops_Template_Path = "Templates/GameScene/Ingredients/OilDrop";
    bool m_IsDropping = false;
    float m_DropTimer = 0.0f;
    size_t m_CurrentDropIndex = 0;
    std::vector<Engine::Ref<Engine::SceneObject>> m_DropObjects;
};
