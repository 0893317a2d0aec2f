#pragma once
// The little show while an ingredient goes into a container: the prop turns in, adds, and turns back. It stands on the
// prop and moves no amounts itself: its owner does that between the start and the end of the adding phase.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Event.h"

#include <optional>
#include <string>

class Bowl;
class ZuvekSprite;
namespace Engine {
class ClipPlayer;
}

class IngredientAnimation : public SubjectObserver {
public:
    static void Describe(Engine::Class<IngredientAnimation>& type);

    enum class eAddIngredientState { NONE = 0, IDLE = 1, PREPARE_ADDING = 2, ADDING = 3, BACK_TO_IDLE = 4 };
    using OnAnimationDelegate = Engine::Event<>;

    // Owners listen from before the start until the sequence has ended.
    OnAnimationDelegate m_OnAnimationSequenceEnded;
    OnAnimationDelegate m_OnAddAnimationStarted;
    OnAnimationDelegate m_OnAddAnimationEnded;

    virtual void InitAnimatedIngredient(Bowl* bowl);
    virtual void StartAnimation() { UpdateToNextState(eAddIngredientState::IDLE); }
    // Cuts the show short, when the step ends.
    virtual void StopAnimation() {}
    // Asks the adding phase to end.
    virtual void StartNextAnimation() {}
    virtual void UpdateToNextState(eAddIngredientState nextState);

    eAddIngredientState AddIngredientState() const { return m_CurrentState; }
    // All is in. Until then the way back to idle is only a pause, and the sequence isn't over.
    bool IsAddingCompleted() const { return m_IsAddingCompleted; }
    void SetAddingCompleted(bool isCompleted) { m_IsAddingCompleted = isCompleted; }

protected:
    using Sprites = std::vector<Engine::Ref<ZuvekSprite>>;

    void OnStarted() override;
    void OnUpdate() override;

    virtual void OnStateChanged(eAddIngredientState previousState);
    virtual void OnAddAnimationStarted();
    virtual void OnAddAnimationEnded();
    virtual void OnAnimationSequenceEnded() { m_OnAnimationSequenceEnded.Raise(); }
    // A clip that the prop lacks is over at once. One that loops is never over.
    virtual void PlayAnimationClip(const std::string& animationName);
    virtual void OnAnimationClipEnd(const std::string& animationName);
    // Where a turn begins that reverses one which has played for so long.
    virtual float GetMirroredTime(float elapsed, float oldLength, float newLength) const { return newLength - elapsed; }

    // Turns back, if the prop is turning in or adding.
    void BreakOffAdding();
    Engine::ClipPlayer* GetAnimator();
    // The world's y of the liquid or powder that lies highest in the bowl. None unless the bowl is seen from the side.
    std::optional<float> FindSurfaceHeight() const;

    static Sprites FindSprites(const Engine::SceneObject& object);
    // One frame of what falls and fades: from that share of the way on, ever faster.
    static void FadeFalling(const Sprites& sprites, float progress, float fadeFrom);
    // Seconds. Without a speed there is no fall to wait for.
    static float GetFallTime(float height, float speed);

    std::string m_IdleAnimationName = "Idle";
    std::string m_InAnimationName = "IngredientTool_Rotate";
    std::string m_BackToIdleAnimationName = "IngredientTool_RotateBack";
    std::string m_AddAnimationName = "IngredientTool_Shake";
    eAddIngredientState m_CurrentState = eAddIngredientState::NONE;
    Engine::Ref<Engine::ClipPlayer> m_IngredientAnimator;
    bool m_CheckForAnimationClipEnd = false;
    std::string m_CurrentAnimationName; // empty: none
    Engine::Ref<Bowl> m_Bowl;

private:
    bool IsTurn(std::string_view name) const { return name == m_InAnimationName || name == m_BackToIdleAnimationName; }

    bool m_IsAddingCompleted = false;
};
