/*
 * Lets a fixed stock of drops fall from a bottle into the bowl. The drops are made hidden at the
 * start; the adding phase sets them going, each update lets go those that are due, and an
 * interpolation carries each one down and reports back when it has landed. Once the last is let
 * go, the bottle turns back. A drop is hidden after its fall and destroyed only with the bottle.
 */
#include "cooking/ingredients/animations/LiquidDropsAnimation.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/mixtures/BowlContent.h"
#include "core/pause/PauseManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void LiquidDropsAnimation::Describe(Class<LiquidDropsAnimation>& type) {
    type.Base<IngredientAnimation>();
    // InitDrops makes the drops below this object, so it has to be set.
    type.Field("dropsContainer", &LiquidDropsAnimation::m_DropsContainer).Needed();
    type.Field("dropsSFX", &LiquidDropsAnimation::m_DropsSFX);
    type.Field("dropNb", &LiquidDropsAnimation::m_DropNb);
    type.Field("dropFrequence", &LiquidDropsAnimation::m_DropFrequence);
    type.Field("dropsTemplatePath", &LiquidDropsAnimation::m_Drops_Template_Path);
}

void LiquidDropsAnimation::OnStarted() {
    IngredientAnimation::OnStarted();
    InitDrops();
}

void LiquidDropsAnimation::InitDrops() {
    const auto found = Resources::Load<Template>(m_Drops_Template_Path);
    if (!found) {
        // The list stays empty then, and the first unpaused update of the adding phase finds
        // nothing left to drop and turns back.
        Log::Error("{0}: there is no template '{1}' for its drops.", GetObject().GetPath(), m_Drops_Template_Path);
        return;
    }
    for (int i = 0; i < m_DropNb; ++i) {
        SceneObject& drop = found->Make(m_DropsContainer.Get());
        drop.GetTransform().SetLocalPosition({});
        drop.SetActive(false);
        m_DropObjects.emplace_back(&drop);
    }
}

void LiquidDropsAnimation::OnDestroyed() {
    IngredientAnimation::OnDestroyed();
    // The list is emptied before the first drop is destroyed, so nothing that runs meanwhile finds
    // a destroyed drop in it.
    for (const auto& drop : std::exchange(m_DropObjects, {}))
        Destroy(drop.Get());
}

void LiquidDropsAnimation::OnAddAnimationStarted() {
    IngredientAnimation::OnAddAnimationStarted();
    m_IsDropping = true;
}

void LiquidDropsAnimation::StopAnimation() {
    // No further drop is let go. One that is already falling keeps its interpolation.
    m_IsDropping = false;
    BreakOffAdding();
}

void LiquidDropsAnimation::OnUpdate() {
    IngredientAnimation::OnUpdate();
    if (PauseManager::Instance().IsPaused() || !m_IsDropping) return;
    // What is left on the timer counts for the next drop: with 0.25 between drops, a timer at 0.6
    // lets two go and keeps 0.1. The index bounds the loop, so a frequence of zero lets all go at
    // once.
    while (m_CurrentDropIndex < m_DropObjects.size() && m_DropTimer >= m_DropFrequence) {
        m_DropTimer -= m_DropFrequence;
        MoveDrops(*m_DropObjects[m_CurrentDropIndex++],
                  m_Bowl->GetBowlContentController()->CurrentBowlContent()->GetTransform().GetPosition());
    }
    m_DropTimer += Time::Delta();
    if (m_CurrentDropIndex < m_DropObjects.size()) return;
    // The last drop is still falling while the bottle turns back. The index isn't set back, so a
    // later adding phase has no drops left.
    m_IsDropping = false;
    BreakOffAdding();
}

void LiquidDropsAnimation::MoveDrops(SceneObject& drop, Vector3 targetPosition) {
    drop.SetActive(true);
    drop.GetTransform().SetAngles({});
    // The drop keeps its own x; only y and z come from the bowl's content.
    targetPosition.x = drop.GetTransform().GetPosition().x;
    auto& fall = InterpolationAnimation::InterpolateObject(
        drop, targetPosition, {}, GetTransform().GetLocalScale(), MOVE_PIECE_ANIMTIME,
        InterpolationAnimation::EaseInOutType::Quad, {this, &LiquidDropsAnimation::MoveAnimEnded});
    // The target is a place in the world, not below the container, and the interpolation must know
    // that before it starts.
    fall.SetLocal(false);
    fall.StartAnimation();
}

void LiquidDropsAnimation::MoveAnimEnded(SceneObject& drop) {
    if (!m_DropsSFX.empty())
        AudioManager::Instance().PlaySFXatVolume(m_DropsSFX[size_t(Random::Range(0, int(m_DropsSFX.size())))], 1.0f);
    drop.SetActive(false);
}
