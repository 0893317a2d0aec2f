#pragma once
// A freezer with a button to hold. The cold rises while it is held and falls twice as fast when it isn't; letting go
// inside the gauge's window wins, holding on ends in a block of ice. Its step owns it, and is told true or false.

#include "recipes/items/ApplianceTool.h"

#include <memory>

class FreezingItem;
class HintAnimation;
class UIButton;
namespace Engine {
class AudioClip;
class ClipPlayer;
class Collider;
class Renderer;
} // namespace Engine

class Freezer : public ApplianceTool {
public:
    static void Describe(Engine::Class<Freezer>& type);

    enum class FreezerState {
        NORMAL = 0,
        SUCCESS = 1,
        OVERFREEZING = 2, // lost; the cold goes on rising
        OVERFROZEN = 3,
        WAITING_FOR_RESET = 4,
        FINISHED = 5, // the praise is under way
        CHANGE_STEP = 6
    };

    static constexpr float FREEZE_SPEED_PER_UPDATE = 0.25f; // a second
    static constexpr float OK_STATE_START = 0.5f, FAIL_STATE_START = 0.74f;
    static constexpr const char* INSIDE_ANIMATION_NAME = "freeze";
    static constexpr const char* MINI_CHECKMARK_DING_SFX = "IG_SFX_Freezerding";
    static constexpr const char* SUCCESS_VO_REACTION_PATH = "General/Reactions/React_Reaction02";
    static constexpr const char* CHECKMARK_SUFFIX = "Freezer";

    Engine::Transform& DessertAnchor() const;
    Engine::Collider& DessertSpace() const; // what the thing must fit into
    FreezerState GetState() const { return m_FreezerState; }

    // When it is chosen, and after each reset.
    virtual void Init(Engine::SceneObject& dessert);
    void Reset() override;

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

    virtual void SpeedUp();
    virtual void SpeedDown();
    virtual void UpdateAnimations();
    virtual void UpdateMask();
    virtual void CreateIceBlock();
    virtual void UpdateFinishedState();
    virtual void OnCheckmarkDisappeared() { m_IsCheckmarkDisappeared = true; }
    virtual void OnVoReactionCompleted() { m_IsReactionVOCompleted = true; }
    virtual void End(bool success);

    float m_FreezeSpeedPerUpdate = FREEZE_SPEED_PER_UPDATE;

private:
    void UpdateLetGoHint();
    using Sound = std::shared_ptr<Engine::AudioClip>;

    void OnReleased();
    void Overfreeze();
    void Celebrate();
    void SetPlayable(bool isPlayable);
    void SetHumming(bool isHumming);

    Engine::Ref<Engine::Collider> m_DessertSpace;
    Engine::Ref<Engine::Transform> m_DessertAnchor;
    Engine::Ref<UIButton> m_Thermometer;
    Engine::Ref<Engine::Transform> m_Top, m_Bottom; // of the gauge
    Engine::Ref<Engine::Renderer> m_FrontRenderer;  // what fills it
    Engine::Ref<Engine::Renderer> m_MiniCheckmark_On;
    Engine::Ref<Engine::ClipPlayer> m_InsideAnimation; // stands where the cold is
    Engine::Ref<Engine::ClipPlayer> m_IceBlockAnimation;
    Engine::Ref<Engine::SceneObject> m_Hint; // awake while the button can be held
    Engine::Ref<HintAnimation> m_LetGoHint;  // runs while letting go would win
    bool m_IsTimeToLetGo = false;
    Sound m_FreezeUpSFX, m_FreezeDownSFX, m_FreezeFailSFX, m_TimerLoopSFX;
    float m_OkStateStart = OK_STATE_START, m_FailStateStart = FAIL_STATE_START;

    Engine::Ref<FreezingItem> m_Dessert; // if the thing inside shows the cold
    FreezerState m_FreezerState = FreezerState::NORMAL;
    float m_CurrentFreezeRatio = 0.0f;
    bool m_InitCalled = false, m_IsPressing = false, m_IsHumming = false;
    bool m_EndCalled = false, m_FreezeUpSFXIsPlaying = false, m_MiniCheckmarkDingSFXPlayed = false;
    bool m_IsCheckmarkDisappeared = false, m_IsReactionVOCompleted = false;
};

class BlasterFreezer : public Freezer {
public:
    static constexpr float ENHANCED_FREEZE_SPEED_PER_UPDATE = 0.45f;

    void Init(Engine::SceneObject& dessert) override;
};

// A thing whose looks change in a freezer: its clip stands where the cold is, and is at its end when the cold is right.
class FreezingItem : public RecipeItem {
public:
    static void Describe(Engine::Class<FreezingItem>& type);

    void ShowFrozen(float share);

private:
    Engine::Ref<Engine::ClipPlayer> m_FreezeAnimation;
};
