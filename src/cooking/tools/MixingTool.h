#pragma once
// A whisk or spoon that the player stirs round a bowl: it sums up the angle that its handle sweeps, either way round,
// and tells when that is enough, or far too much. The bowl's MixingToolController brings it in and takes it out.

#include "cooking/tools/MixingEvent.h"
#include "recipes/items/ApplianceTool.h"

#include <memory>

class HintAnimation;
class ScalableMixture;
class TouchableObject;
class Volume;
class ZuvekSprite;
namespace Engine {
class AudioClip;
class Renderer;
class Shader;
} // namespace Engine

class MixingTool : public ApplianceTool {
public:
    static void Describe(Engine::Class<MixingTool>& type);

    static constexpr float MAX_TILTING_ANGLE = -20.0f;
    // It leans most so far inside the mixture's edge; smaller mixtures count as that large.
    static constexpr float MAX_MIXING_MOVEMENT_THRESHOLD = 60.0f, MIN_MIXING_MOVEMENT_THRESHOLD = 100.0f;
    // Unless the configuration says otherwise: ten turns, and six more.
    static constexpr float DefaultCompletionAngle = 3600.0f, DefaultExtraAngle = 2160.0f;

    // --- Progress, in degrees

    float MixedRatio() const { return Engine::Clamp01(m_TotalAngle / m_DegreesAmountCompletion); }
    float TotalAngle() const { return m_TotalAngle; }
    float DegreesAmountCompletion() const { return m_DegreesAmountCompletion; }
    void SetDegreesAmountCompletion(float degrees); // only above 0
    float ExtraDegreesForExplosion() const { return m_ExtraDegreesForExplosion; }
    bool ExplosionOnFail() const { return m_ExplosionOnFail; }
    void SetExplosionOnFail(bool explodes) { m_ExplosionOnFail = explodes; }

    // --- For the controller

    ScalableMixture* GetScalableMixture() const { return m_Mixture.Get(); }
    void SetScalableMixture(ScalableMixture* mixture);
    // The middle of its level is what the handle circles round.
    void SetMixtureVolume(Volume* volume);
    Engine::Transform* GetAssetFadeAnchor() const { return m_AssetFadeAnchor.Get(); }
    void SetAssetFadeAnchor(Engine::Transform* anchor);
    bool IsInsideBowl() const { return m_IsInsideBowl; }
    void SetInsideBowl(bool isInside) { m_IsInsideBowl = isInside; }
    Engine::Vector3 GetMixingOffset() const { return m_MixingOffset; }
    bool UsesFading() const { return m_UseFading; }
    // So deep it stands in a full bowl.
    float GetFadingStartHeight() const;
    virtual Engine::Vector3 ToolBottomPosition() const;

    void EnableAppliance(bool isEnabled) override;
    void Reset() override;
    void OnStepChange() override;
    bool IsReadyToExit() const override { return !m_IsInsideBowl; }
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnLateUpdate() override;

    virtual void OnToolTouchBegan();
    virtual void OnToolTouchMoved();
    virtual void OnToolTouchEnded();
    // Of a point, as seen from the mixture's middle.
    virtual float GetAngle(Engine::Vector3 point) const;
    virtual Engine::Vector3 GetDirection(Engine::Vector3 point) const;
    virtual void ApplyShader();
    virtual void AddTotalAngle(float angle);
    virtual void OnMixing(float deltaAngle, float deltaTime);
    virtual void TiltHandle(); // further out it leans more

    // The handle stays in the mixture, and what it has swept is mixed. False if it hasn't turned.
    bool FollowHandle();
    // The angle counts, and the mixture swirls.
    void Stir(float deltaAngle, float deltaTime);

private:
    Engine::Transform& GetHandle() const;
    void TakeToFingerInMixture();
    void KeepHandleInside(float angle);

    Engine::Vector3 m_MixingOffset; // z: in front of the mixture. x and y: the way out of the bowl
    float m_OffSetFromBorder = 0.0f;
    float m_AssetFadeDistance = 0.0f;
    bool m_UseFading = true;
    Engine::Ref<HintAnimation> m_HintAnimation;
    Engine::Ref<TouchableObject> m_TouchableObject;
    Engine::Ref<ZuvekSprite> m_ToolSprite; // it and what is below it sink into the mixture
    Engine::Ref<Engine::Transform> m_FadingStartAnchor;
    std::shared_ptr<Engine::AudioClip> m_MixingStartSFX, m_MixingMoveSFX;
    bool m_ExplosionOnFail = false;
    bool m_MixOnMovement = true;
    bool m_Tilt = true;

    std::shared_ptr<const Engine::Shader> m_MixtureShaderClipping;
    std::vector<Engine::Renderer*> m_ClippedRenderers; // the tool's own
    Engine::Ref<ScalableMixture> m_Mixture;
    Engine::Ref<Volume> m_MixtureVolume;
    Engine::Ref<Engine::Transform> m_AssetFadeAnchor;
    Engine::Vector3 m_HandleRestPosition, m_HandleRestAngles;
    float m_DegreesAmountCompletion = DefaultCompletionAngle, m_ExtraDegreesForExplosion = DefaultExtraAngle;
    float m_TotalAngle = 0.0f, m_LastAngle = 0.0f;
    float m_MaxMixingDistance = 0.0f;
    bool m_IsExploding = false;
    bool m_IsInsideBowl = false;
};
