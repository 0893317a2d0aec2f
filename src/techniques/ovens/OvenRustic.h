#pragma once
// The oven with bellows: each tap heats it, it cools by itself, and the player keeps it in the right heat long enough.
// The step's screen owns it. Observers hear each tap, each new state, and in the end a bool: whether it went well.

#include "recipes/items/ApplianceTool.h"

#include <memory>

class HintAnimation;
class OvenSmokeRustic;
class UIButton;
class ZuvekSprite;
namespace Engine {
class AudioClip;
class ClipPlayer;
class Collider;
class ParticleSystem;
class Renderer;
} // namespace Engine

class OvenRustic : public ApplianceTool {
public:
    static void Describe(Engine::Class<OvenRustic>& type);

    enum class eState { NORMAL = 0, OK, SUCCESS, GOING_OVER, OVER, WAITING_FOR_RESET, FINISHED, CHANGE_STEP };
    enum class eOvenAction { TAP = 0 };

    static constexpr float TEMPERATURE_SPEEDUP_PER_TAP = 0.1f;
    static constexpr float TEMPERATURE_SPEEDDOWN_PER_UPDATE = 0.17f; // a second
    static constexpr float OK_STATE_START = 0.5f, FAIL_STATE_START = 0.74f;
    static constexpr float TIME_TO_WIN_OR_FAIL = 0.7f;
    static constexpr float MIN_FILTER_ALPHA = 0.3f, MIN_SMOKE_ALPHA = 0.15f;
    static constexpr const char* BELLOW_ANIMATION_NAME = "play";
    static constexpr float BELLOW_ANIMATION_MULTIPLIER = 4.0f;
    static constexpr const char* MINI_CHECKMARK_DING_SFX = "IG_SFX_Freezerding";
    static constexpr const char* SUCCESS_VO_REACTION_PATH = "General/Reactions/React_Reaction02";
    static constexpr const char* CHECKMARK_SUFFIX = "Freezer";

    Engine::Collider& DessertSpace() const { return *m_DessertSpace; } // what a dish has to fit into
    Engine::Transform& DessertAnchor() const { return *m_DessertAnchor; }
    eState OvenState() const { return m_OvenState; }

    // The game begins; also after each reset.
    virtual void Init(RecipeItem* dessert);
    void Reset() override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

    virtual void SpeedUp();
    virtual void SpeedDown();
    virtual void UpdateState();
    using ApplianceTool::UpdateState;
    virtual void UpdateTimer();
    virtual void UpdateMoldRising();
    virtual void UpdateFinishedState();
    virtual void OnCheckmarkDisappeared() { m_IsCheckmarkDisappeared = true; }
    virtual void OnVoReactionCompleted() { m_IsReactionVOCompleted = true; }
    virtual void End(bool success);

    virtual void SetFilterAlpha();
    virtual void SetSmokeAlpha();
    virtual void SetMiniCheckMarkOnAlpha();
    virtual void UpdateMask();

    float m_TemperatureSpeedUpPerTap = TEMPERATURE_SPEEDUP_PER_TAP;

private:
    using Clip = std::shared_ptr<Engine::AudioClip>;

    bool IsPlaying() const;
    void OnTap();
    void UpdateGame();
    void Decide(eState outcome);
    void Celebrate();
    void SetLoopPlaying(bool isPlaying);

    Engine::Ref<Engine::Collider> m_DessertSpace;
    Engine::Ref<Engine::Transform> m_DessertAnchor, m_MeterTop, m_MeterBottom;
    Engine::Ref<UIButton> m_Tool;
    Engine::Ref<Engine::Renderer> m_FrontRenderer, m_MiniCheckmark_On;
    Engine::Ref<Engine::ClipPlayer> m_BellowAnimation;
    Engine::Ref<Engine::ClipPlayer> m_FailAnimation; // its first frame shows nothing
    Engine::Ref<Engine::ParticleSystem> m_BurstParticleSystem;
    Engine::Ref<ZuvekSprite> m_Filter;
    Engine::Ref<OvenSmokeRustic> m_OvenSmoke;
    Engine::Ref<HintAnimation> m_Hint; // shows while nobody taps
    Clip m_SpeedUpSFX, m_SpeedDownSFX, m_FailSFX, m_TimerLoopSFX;
    float m_TemperatureSpeedDownPerUpdate = TEMPERATURE_SPEEDDOWN_PER_UPDATE;
    float m_TimeToWinOrFail = TIME_TO_WIN_OR_FAIL;
    float m_OkStateStart = OK_STATE_START, m_FailStateStart = FAIL_STATE_START;
    float m_BellowAnimationMultiplier = BELLOW_ANIMATION_MULTIPLIER;

    Engine::Ref<RecipeItem> m_Dessert;
    eState m_OvenState = eState::NORMAL;
    eState m_InternalState = eState::NORMAL; // the last that observers were told
    float m_CurrentTemperatureRatio = 0.0f;
    float m_CurrentTimeInOKState = 0.0f, m_CurrentTimeInFailState = 0.0f; // each runs back outside of its state
    bool m_InitCalled = false, m_EndCalled = false;
    bool m_IsTapped = false, m_IsLoopPlaying = false, m_SpeedUpSFXIsPlaying = false;
    bool m_FailSFXPlayed = false, m_MiniCheckmarkDingSFXPlayed = false;
    bool m_IsCheckmarkDisappeared = false, m_IsReactionVOCompleted = false;
};

// Its bellows are stronger.
class ImprovedOvenRustic : public OvenRustic {
public:
    static constexpr float IMPROVED_SPEEDUP_PER_TAP = 0.17f;
    void Init(RecipeItem* dessert) override;
};

// The same game, with cold in place of heat.
class FreezerRustic : public OvenRustic {};

class ImprovedFreezerRustic : public FreezerRustic {
public:
    void Init(RecipeItem* dessert) override;
};
