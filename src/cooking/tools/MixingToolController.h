#pragma once
// Looks after the tool in a mixing bowl: brings it in, lets the content follow the stirring, blows the bowl up when it
// is overdone and makes it whole again, and takes the tool out. It stands on the bowl; the step's screen observes it
// and hears the tool's events through it.

#include "cooking/tools/MixingEvent.h"
#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"

#include <array>
#include <memory>
#include <string>

class Bowl;
class Flash;
class MixingSceneSetup;
class MixingTool;
class ScalableMixture;
class Volume;
namespace Engine {
class AudioClip;
class ClipPlayer;
} // namespace Engine

class MixingToolController : public SubjectObserver {
public:
    static void Describe(Engine::Class<MixingToolController>& type);

    using eMixingEvent = ::eMixingEvent;

    static constexpr float TOOL_MOVEMENT_VELOCITY = 650.0f, TOOL_ROTATION_VELOCITY = 25.0f; // a second
    static constexpr float MIXING_TOOL_START_ANGLE = -15.0f;
    static constexpr const char* EXPLOSION_ANIMATION_NAME = "explosion";
    static constexpr float TIME_BETWEEN_FAIL_AND_RESET = 0.5f;
    static constexpr float SHAKE_AMPLITUDE_MODIFIER = 20.0f, SHAKE_SPEED_MODIFIER = 50.0f;

    // --- For the step's screen, in this order

    // As the bowl is now, it will be again after an explosion.
    virtual void Init(MixingTool* tool);
    virtual void MoveToolToBowl(MixingSceneSetup& sceneSetup);
    // Tells MixingToolRemoved when it is out.
    virtual void RemoveToolFromBowl();
    virtual void StopToolTween();
    // Destroys it.
    virtual void UnloadMixingTool();

    MixingTool* GetMixingTool() const { return m_MixingTool.Get(); }
    // None if the bowl's content is of a kind that can't be stirred.
    ScalableMixture* GetScalableMixture() const;
    float MixingRatio() const;
    bool ExplodesOnFail() const { return m_ExplosionOnFail; }
    // Of the liquid; without any, how large the mixed powder has become.
    float GetVolumeRatio() const;

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;

    virtual void PositionToolToBowlTop();
    virtual void OnToolPositionnedOverMixture();
    virtual void OnToolPositionnedInMixture();
    virtual void OnToolRemovedFromBowl();
    virtual Engine::Vector3 GetMixingToolDestinationInBowl(const MixingTool& tool) const;
    // The height below which the tool is hidden: when it will have arrived, and while it is stirred.
    virtual Engine::Vector3 GetMixingToolFadeAnchorDestinationInBowl(const MixingTool& tool) const;
    virtual Engine::Vector3 UpdateMixingToolFadeAnchor() const;

    virtual void ResetMixture();
    virtual void Reset();

    // One after the other, for as long as the player stirs.
    virtual void PlayRandomSFX();
    virtual void PlayNextRandomSFX();
    virtual void StopRandomSFX();

private:
    struct VolumeSnapshot {
        Engine::Ref<Volume> volume;
        bool isMixed = false;
        float ratio = 0.0f;
    };

    void MoveTool(Engine::Vector3 target, const char* onArrived);
    Engine::Vector3 GetSurfacePosition() const;
    void UpdateFadeAnchorOnTool();
    void OnMixing();
    void OnMixingEnd();
    void StopMixingSounds();
    void Shake();
    void StopShaking();
    void Explode();
    void OnPlayExplosionAnimation();
    void EndExplosion();

    float m_ToolMovementVelocity = TOOL_MOVEMENT_VELOCITY;
    bool m_ExplosionOnFail = false;
    Engine::Ref<Engine::ClipPlayer> m_ExplosionAnimation; // its object sleeps until then
    std::string m_ExplosionAnimationName = EXPLOSION_ANIMATION_NAME;
    std::shared_ptr<Engine::AudioClip> m_ExplosionSFX;
    float m_TimeBetweenFailAndReset = TIME_BETWEEN_FAIL_AND_RESET; // from the end of the clip
    Engine::Ref<Flash> m_FlashAnimation;
    std::shared_ptr<Engine::AudioClip> m_MixingSFX;
    std::vector<std::shared_ptr<Engine::AudioClip>> m_RandomSFX;

    Engine::Ref<MixingTool> m_MixingTool;
    Engine::Ref<Bowl> m_Bowl;
    Engine::Ref<MixingSceneSetup> m_SceneSetup;
    Engine::Ref<ScalableMixture> m_Mixture;
    bool m_PlayingRandomSFX = false;
    bool m_IsShaking = false;
    bool m_IsExploding = false;
    float m_ReplayabilityResetTimer = 0.0f;
    Engine::Vector3 m_InitialBowlPosition;
    std::array<VolumeSnapshot, 3> m_InitialVolumes; // liquid, powder, mixed powder
    Engine::Vector3 m_InitialMixedPowderLocalScale;
    std::vector<std::string> m_InitiallyWholeIngredients;
};
