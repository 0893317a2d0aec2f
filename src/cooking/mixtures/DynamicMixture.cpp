/*
 * Keeps a level, finds its place on walls carried into the world, and runs the pour. BeginPouring
 * plays the tipping clip. While it pours, each late update shows the level anew;
 * GetPositionAtRatio, asked by a subclass, tells whether it has reached the rim, and if so some
 * drains. When the clip ends the bowl tips back and then goes idle. The wall queries mostly read
 * what UpdateLines stored, so it must run after a move and before them.
 */
#include "cooking/mixtures/DynamicMixture.h"

#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void DynamicMixture::Describe(Class<DynamicMixture>& type) {
    type.Base<BowlContent>();
    type.Field("refPath", &DynamicMixture::m_RefPath).Needed();
    type.Field("facingPath", &DynamicMixture::m_FacingPath).Needed();
    type.Field("rotationComponent", &DynamicMixture::m_RotationComponent)
        .Field("pouringAnimation", &DynamicMixture::m_PouringAnimation)
        .Field("pouringInAnimation", &DynamicMixture::m_PouringInAnimation)
        .Field("pouringOutAnimation", &DynamicMixture::m_PouringOutAnimation)
        .Field("transferParticleSystem", &DynamicMixture::m_TransferParticleSystem)
        .Field("pausable", &DynamicMixture::m_Pausable)
        .Field("rotationSpeedWhileNotPouring", &DynamicMixture::m_RotationSpeedWhileNotPouring)
        .Field("pouringTilt", &DynamicMixture::m_PouringTilt)
        .Field("fillLiquidTreshold", &DynamicMixture::m_FillLiquidTreshold)
        .Field("liquidFullRatio", &DynamicMixture::m_LiquidFullRatio);
}

void DynamicMixture::OnCreated() {
    BowlContent::OnCreated();
    m_UniqueSegmentsOnRef = RetrieveUniqueSegments(m_RefPath);
    m_UniqueSegmentsOnFacingPath = RetrieveUniqueSegments(m_FacingPath);
    if (m_PouringTilt) m_PouringTilt->SetPouringItem(this);
    UpdateLines();
    // Measured once, in the world and after UpdateLines has placed the walls, so the bowl must
    // stand upright when it is created.
    m_BowlSideAngle = CalculateSideAngle();
    SetTransferParticleSystem(m_TransferParticleSystem.Get());
}

void DynamicMixture::OnLateUpdate() {
    // A paused pour falls through to the second branch, where the level is redrawn if the bowl was
    // moved but nothing drains.
    if (IsPouring() && !PauseManager::Instance().IsPaused())
        UpdatePouring();
    else if (GetTransform().GetVersion() != m_ShownVersion)
        RefreshMixture();
}

// --- Its level

void DynamicMixture::SetMixtureRatio(float ratio) {
    UpdateLines();
    m_RawMixRatio = ratio;
    // With a multiplier of 1.5, 0.4 is shown as 0.6 and 0.8 as a full 1. The raw ratio is kept
    // unclamped, so showing it again gives the same level.
    const float shown = Clamp01(ratio * m_RatioMultiplier);
    // The new level is in place before the observers hear of it, and a refresh that changes
    // nothing stays silent.
    if (std::exchange(m_CurrentMixRatio, shown) != shown) NotifyObservers(ePouringEvent::MIXTURE_RATIO_CHANGED);
}

void DynamicMixture::SetShownRatio(float ratio) {
    m_CurrentMixRatio = ratio;
    // Works the raw ratio back from the shown one; otherwise the next RefreshMixture would undo
    // what has drained.
    m_RawMixRatio = m_RatioMultiplier != 0.0f ? ratio / m_RatioMultiplier : 0.0f;
}

void DynamicMixture::Reset(float ratio) {
    // The level comes first, because PausePouring looks at it and can refuse while there is more
    // to pour.
    SetMixtureRatio(ratio);
    EnablePouring(false);
}

// --- Pouring

void DynamicMixture::EnablePouring(bool isEnabled) {
    if (!isEnabled) {
        // Switched off before the pause, since PausePouring brings the hint back for a tilt that
        // is active.
        if (m_PouringTilt) m_PouringTilt->SetActive(false);
        PausePouring();
        if (m_PouringTilt) m_PouringTilt->DestroyTilt();
    } else if (m_PouringTilt) {
        m_PouringTilt->SetActive(true);
        m_PouringTilt->ActivateHint();
    }
}

void DynamicMixture::BeginPouring() {
    if (m_PouringState == ePouringState::POURING_IN) return;
    PlayMirrored(m_PouringInAnimation, m_PouringOutAnimation);
    if (m_PouringTilt) m_PouringTilt->DisableHint();
    m_PouringState = ePouringState::POURING_IN;
    NotifyObservers(ePouringEvent::POURING_IN_STARTED);
}

void DynamicMixture::PausePouring() {
    if (m_PouringState != ePouringState::POURING_IN) return;
    const bool hasMore = m_CurrentMixRatio > m_MinimumMixtureRatio;
    const bool isNearlyDone = m_CurrentMixRatio < m_FillLiquidTreshold; // the last drops aren't left behind
    // Refusing leaves the state as it is, so the bowl tips on. With a threshold of 0.05 and a
    // minimum of 0, a pausable bowl stops at 0.3 but not at 0.04.
    if (hasMore && (!m_Pausable || isNearlyDone)) return;
    PlayMirrored(m_PouringOutAnimation, m_PouringInAnimation);
    SetStreaming(false);
    m_IsContentPouringOut = false;
    if (hasMore && m_PouringTilt && m_PouringTilt->IsActive()) m_PouringTilt->ActivateHint();
    m_PouringState = ePouringState::POURING_OUT;
    NotifyObservers(ePouringEvent::POURING_OUT_STARTED);
}

// The bowl turns round where it is.
void DynamicMixture::PlayMirrored(const std::string& clip, const std::string& opposite) {
    ClipState* state = m_PouringAnimation ? m_PouringAnimation->GetState(clip) : nullptr;
    // The caller changes the state all the same; UpdatePouring then finds no clip playing and
    // takes the step as finished.
    if (!state) return;
    // If the opposite clip is 0.5 s into its 2 s, this one starts at 1.5 s and the angle carries
    // over. That needs two clips that mirror each other and are equally long.
    if (m_PouringAnimation->IsPlaying(opposite))
        state->SetTime(state->GetLength() - m_PouringAnimation->GetCurrent()->GetTime());
    state->SetSpeed(m_RotationSpeedWhileNotPouring);
    m_PouringAnimation->Play(clip);
}

void DynamicMixture::UpdatePouring() {
    // Has to come first, as it settles for this frame's tilt whether content is pouring out.
    RefreshMixture();
    if (m_IsContentPouringOut)
        OnContentPouringOut();
    else
        DisableParticleEmission();

    const auto plays = [&](const std::string& clip) {
        return m_PouringAnimation && m_PouringAnimation->IsPlaying(clip);
    };
    if (m_PouringState == ePouringState::POURING_IN && !plays(m_PouringInAnimation)) {
        DrainTo(m_MinimumMixtureRatio); // fully tipped, the rest goes at once
        SetShownRatio(std::min(m_CurrentMixRatio, m_MinimumMixtureRatio));
        // The level is down at the minimum by now, so this pause isn't refused.
        PausePouring();
    } else if (m_PouringState == ePouringState::POURING_OUT && !plays(m_PouringOutAnimation)) {
        m_PouringState = ePouringState::IDLE;
        if (m_CurrentMixRatio <= m_MinimumMixtureRatio && m_PouringTilt) m_PouringTilt->SetActive(false);
    }
}

// A full bowl empties in about the time of its clip, which slows down for it.
void DynamicMixture::OnContentPouringOut() {
    ClipState* tipping = m_PouringAnimation ? m_PouringAnimation->GetState(m_PouringInAnimation) : nullptr;
    if (!tipping) return;
    tipping->SetSpeed(1.0f);
    // With a clip of 2.05 s and a threshold of 0.05, a frame of 0.02 s takes 0.01, and a full bowl
    // lasts 2 s. The clip must be longer than the threshold's number.
    DrainTo(m_CurrentMixRatio - Time::Delta() / (tipping->GetLength() - m_FillLiquidTreshold));
}

void DynamicMixture::DrainTo(float ratio) {
    ratio = Clamp01(std::max(ratio, m_MinimumMixtureRatio));
    // Draining never raises a level, and tells nobody when there is nothing to take.
    if (ratio >= m_CurrentMixRatio) return;
    SetShownRatio(ratio);
    NotifyObservers(ePouringEvent::POURING_MIXTURE_RATIO_CHANGED);
}

Vector2 DynamicMixture::GetPositionAtRatio(float ratio) {
    m_IsContentPouringOut =
        ratio >= 1.0f && m_PouringState == ePouringState::POURING_IN && m_CurrentMixRatio > m_MinimumMixtureRatio;
    if (m_IsContentPouringOut) m_ParticlePouringTimer = DEFAULT_STOP_POURING_TIME;
    // Below the rim the stream is left to the timer in DisableParticleEmission. At the rim but not
    // pouring, it stops at once.
    if (ratio >= 1.0f) SetStreaming(m_IsContentPouringOut);
    return GetPointOnWall(ratio);
}

// The stream doesn't flicker when the surface leaves the rim for a moment.
void DynamicMixture::DisableParticleEmission() {
    m_ParticlePouringTimer -= Time::Delta();
    if (m_ParticlePouringTimer <= 0.0f) SetStreaming(false);
}

void DynamicMixture::SetStreaming(bool isStreaming) {
    if (isStreaming && m_TransferParticleSystem && !m_TransferParticleSystem->IsPlaying())
        m_TransferParticleSystem->Play();
    // Stopping only ends the emission; the stream itself isn't told to stop.
    for (const auto& system : m_ParticleSystemChildren)
        if (system) system->SetEmitting(isStreaming);
}

void DynamicMixture::SetTransferParticleSystem(ParticleSystem* stream) {
    m_TransferParticleSystem = stream;
    m_ParticleSystemChildren.clear();
    // Without a stream the list stays empty, and SetStreaming then does nothing.
    if (!stream) return;
    for (ParticleSystem* system : stream->GetComponentsInChildren<ParticleSystem>(Inactive::Included))
        m_ParticleSystemChildren.emplace_back(system);
}

// --- Its walls

DynamicMixture::Segments DynamicMixture::RetrieveUniqueSegments(const std::vector<Vector2>& path) {
    constexpr float Vertical = std::numeric_limits<float>::max();
    Segments segments;
    float slopeBefore = 0.0f;
    for (size_t i = 1; i < path.size(); ++i) {
        const Vector2 piece = path[i] - path[i - 1];
        // Nearly upright pieces share one huge slope, which avoids a division by zero and lets
        // them join.
        const float slope = std::abs(piece.x) < UNIQUE_SLOPE_DIFFERENCE_PERMITTED ? Vertical : piece.y / piece.x;
        // The points (0,3), (1,2), (2,1), (2,0) give two lines, one from (0,3) to (2,1) and one
        // down to (2,0). Each piece is compared with the one before it, so a very gentle curve
        // becomes a single line. Fewer than two points give none.
        if (segments.empty() || std::abs(slope - slopeBefore) > UNIQUE_SLOPE_DIFFERENCE_PERMITTED)
            segments.emplace_back(path[i - 1], path[i]);
        else
            segments.back() = Line(segments.back().P1, path[i]);
        slopeBefore = slope;
    }
    return segments;
}

void DynamicMixture::UpdateLines() {
    const Transform& transform = GetTransform();
    const auto place = [&](const Segments& own, Segments& inWorld) {
        inWorld.clear();
        for (const Line& line : own)
            inWorld.emplace_back(transform.ToWorld(line.P1).XY(), transform.ToWorld(line.P2).XY());
    };
    place(m_UniqueSegmentsOnRef, m_UpdatedSegmentsRef);
    place(m_UniqueSegmentsOnFacingPath, m_UpdatedSegmentsFacingPath);
    // Tells OnLateUpdate that the bowl is shown as it stands; it refreshes only once the version
    // differs.
    m_ShownVersion = transform.GetVersion();
}

float DynamicMixture::GetTilt() const {
    return m_RotationComponent ? AngleBetween(0.0f, m_RotationComponent->GetLocalAngles().z) : 0.0f;
}

float DynamicMixture::CalculateSideAngle() const {
    if (m_UpdatedSegmentsRef.empty()) return 0.0f;
    // From the bottom to the rim, whatever lies between. Passing x before y measures from the
    // vertical: straight up gives 0, as far sideways as up gives 45.
    const Vector2 wall = m_UpdatedSegmentsRef.front().P1 - m_UpdatedSegmentsRef.back().P2;
    return std::abs(std::atan2(wall.x, wall.y)) * RadiansToDegrees;
}

float DynamicMixture::GetPathDistance(const Segments& segments) {
    float sum = 0.0f;
    for (const Line& segment : segments)
        sum += Distance(segment.P1, segment.P2);
    return sum;
}

Vector2 DynamicMixture::GetPointOnWall(float ratio) const {
    if (m_UpdatedSegmentsRef.empty()) return {};
    float remaining = Clamp01(ratio) * GetPathDistance(m_UpdatedSegmentsRef);
    // Goes from the bottom up, against the stored order. With 1 at the bottom and 3 above it, a
    // ratio of 0.5 leaves 2: the first piece uses 1, and the point lies a third up the second. A
    // piece without length is passed over, so nothing is divided by zero.
    for (auto segment = m_UpdatedSegmentsRef.rbegin(); segment != m_UpdatedSegmentsRef.rend(); ++segment) {
        const float length = Distance(segment->P1, segment->P2);
        if (remaining < length) return Lerp(segment->P2, segment->P1, remaining / length);
        remaining -= length;
    }
    return m_UpdatedSegmentsRef.front().P1;
}

bool DynamicMixture::IsWithinSegmentY(const Line& segment, float y) {
    // Some slack, so that a height right at a corner or an end isn't missed.
    constexpr float Rounding = 0.001f;
    return y >= std::min(segment.P1.y, segment.P2.y) - Rounding && y <= std::max(segment.P1.y, segment.P2.y) + Rounding;
}

const Line* DynamicMixture::FindSegment(const Segments& segments, float y) {
    // The piece nearest the rim wins when several have this height. The pointer leads into the
    // list passed in and holds until that list is rebuilt.
    const auto found =
        std::ranges::find_if(segments, [y](const Line& segment) { return IsWithinSegmentY(segment, y); });
    return found == segments.end() ? nullptr : &*found;
}

float DynamicMixture::GetXAt(const Line& segment, float y) {
    const float rise = segment.P2.y - segment.P1.y;
    // A level piece has no single x for its height, so the end nearer the rim is taken.
    return rise == 0.0f ? segment.P1.x : Lerp(segment.P1.x, segment.P2.x, (y - segment.P1.y) / rise);
}

std::optional<float> DynamicMixture::FindFacingX(float y) const {
    const Line* segment = FindSegment(m_UpdatedSegmentsFacingPath, y);
    return segment ? std::optional(GetXAt(*segment, y)) : std::nullopt;
}

Vector2 DynamicMixture::GetLowestPoint() const {
    // Placed with the transform as it is now, so it is right even before UpdateLines. It is the
    // pouring wall's bottom end, also when a tipped bowl has lower points.
    return m_UniqueSegmentsOnRef.empty() ? Vector2() : GetTransform().ToWorld(m_UniqueSegmentsOnRef.back().P2).XY();
}

Vector3 DynamicMixture::GetBottomPosition() const {
    return {GetLowestPoint(), GetTransform().GetPosition().z};
}

float DynamicMixture::GetBowlMinWidth() const {
    if (m_UpdatedSegmentsRef.empty()) return 0.0f;
    const Vector2 bottom = m_UpdatedSegmentsRef.back().P2;
    // If the other wall doesn't reach the bottom's height, the width is 0.
    return std::abs(FindFacingX(bottom.y).value_or(bottom.x) - bottom.x);
}
