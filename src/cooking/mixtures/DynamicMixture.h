#pragma once
// The content of a bowl or glass seen from the side: a level that climbs the inner wall as it fills and as the bowl
// tips. Where it reaches the rim it runs out. Subclasses draw it; the bowl's transfer listens to it and moves the
// amounts.

#include "cooking/mixtures/BowlContent.h"
#include "cooking/mixtures/PouringTilt.h"
#include "graphics/geometry/Line.h"

namespace Engine {
class ClipPlayer;
class ParticleSystem;
} // namespace Engine

class DynamicMixture : public BowlContent, public IPouring {
public:
    static void Describe(Engine::Class<DynamicMixture>& type);

    enum class ePouringState { IDLE = 0, POURING_IN = 1, POURING_OUT = 2 }; // it tips, it tips back
    // What its observers are told. The last: some has run out.
    enum class ePouringEvent {
        POURING_IN_STARTED = 0,
        POURING_OUT_STARTED = 1,
        MIXTURE_RATIO_CHANGED = 2,
        POURING_MIXTURE_RATIO_CHANGED = 3
    };

    static constexpr float UNIQUE_SLOPE_DIFFERENCE_PERMITTED = 0.01f;
    static constexpr float ROTATION_SPEED_WHEN_NOT_POURING = 4.0f;
    static constexpr float LIQUID_FILL_TRESHOLD = 0.05f;
    static constexpr float FULL_BOWL_RATIO = 0.8f;
    static constexpr float DEFAULT_STOP_POURING_TIME = 0.1f;

    // --- Its level

    float CurrentMixtureRatio() const { return m_CurrentMixRatio; } // as it is shown: with the multiplier
    virtual void SetMixtureRatio(float ratio);
    // How much of the wall a full bowl covers while it stands upright.
    float LiquidFullRatio() const { return m_LiquidFullRatio; }
    void SetLiquidFullRatio(float ratio) { m_LiquidFullRatio = ratio; }
    using BowlContent::Reset;
    virtual void Reset(float ratio); // and it no longer pours

    // --- Pouring

    // Where a pour ends.
    float MinimumMixtureRatio() const { return m_MinimumMixtureRatio; }
    void SetMinimumMixtureRatio(float ratio) { m_MinimumMixtureRatio = ratio; }
    // Whether the player can tip it.
    virtual void EnablePouring(bool isEnabled);
    void BeginPouring() override;
    void PausePouring() override;
    bool IsPouring() const override { return m_PouringState != ePouringState::IDLE; }
    ePouringState PouringState() const { return m_PouringState; }
    void SetTransferParticleSystem(Engine::ParticleSystem* stream);

    // --- Its walls, in the world

    Engine::Vector2 GetLowestPoint() const;
    Engine::Vector3 GetBottomPosition() const override;
    float GetBowlMinWidth() const override;
    // Degrees towards the side on which it pours, in (-180, 180].
    float GetTilt() const;

protected:
    using Segments = std::vector<Line>; // from the rim down

    void OnCreated() override;
    void OnLateUpdate() override;

    // Shows the same level anew, after the bowl has moved.
    virtual void RefreshMixture() { SetMixtureRatio(m_RawMixRatio); }
    virtual void UpdatePouring();
    virtual void OnContentPouringOut();
    virtual void DisableParticleEmission();

    virtual void UpdateLines();
    // On the wall over which it pours, from 0 at the bottom to 1 at the rim.
    Engine::Vector2 GetPointOnWall(float ratio) const;
    // The same for the liquid's surface: at the rim the stream starts.
    virtual Engine::Vector2 GetPositionAtRatio(float ratio);
    // Where the other wall has this height; none if it doesn't reach it.
    std::optional<float> FindFacingX(float y) const;
    virtual float CalculateSideAngle() const;
    static Segments RetrieveUniqueSegments(const std::vector<Engine::Vector2>& path);
    static const Line* FindSegment(const Segments& segments, float y);
    static bool IsWithinSegmentY(const Line& segment, float y);
    static float GetXAt(const Line& segment, float y);
    static float GetPathDistance(const Segments& segments);

    Engine::Ref<Engine::Transform> m_RotationComponent;
    Engine::Ref<Engine::ParticleSystem> m_TransferParticleSystem;
    float m_FillLiquidTreshold = LIQUID_FILL_TRESHOLD; // so little counts as empty
    float m_LiquidFullRatio = FULL_BOWL_RATIO;

    float m_CurrentMixRatio = 0.0f;
    float m_RawMixRatio = 0.0f;   // without the multiplier
    float m_BowlSideAngle = 0.0f; // of the wall over which it pours, from the vertical
    Segments m_UpdatedSegmentsRef, m_UpdatedSegmentsFacingPath;
    std::vector<Engine::Ref<Engine::ParticleSystem>> m_ParticleSystemChildren; // the stream and all below it

private:
    void PlayMirrored(const std::string& clip, const std::string& opposite);
    void DrainTo(float ratio);
    void SetShownRatio(float ratio);
    void SetStreaming(bool isStreaming);

    Engine::Ref<Engine::ClipPlayer> m_PouringAnimation;
    std::string m_PouringInAnimation, m_PouringOutAnimation;
    bool m_Pausable = true;
    float m_RotationSpeedWhileNotPouring = ROTATION_SPEED_WHEN_NOT_POURING;
    Engine::Ref<PouringTilt> m_PouringTilt;
    // The inner walls in this object's space, each from its rim to the bottom: the one over which it pours, and the
    // other.
    std::vector<Engine::Vector2> m_RefPath, m_FacingPath;

    Segments m_UniqueSegmentsOnRef, m_UniqueSegmentsOnFacingPath;
    uint32_t m_ShownVersion = 0; // of its transform
    float m_MinimumMixtureRatio = 0.0f;
    ePouringState m_PouringState = ePouringState::IDLE;
    bool m_IsContentPouringOut = false;
    float m_ParticlePouringTimer = 0.0f;
};

// A level of which nothing is drawn.
class DynamicSolidMixture : public DynamicMixture {};
