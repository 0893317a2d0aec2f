/*
 * Leads one straight cut by cropping two layers along a single world axis, through bounds set in
 * their materials. While the section is enabled, an arrow runs along the hint path and the line
 * layer grows with it. After Init the knife's events crop the overlay and put the hint off until
 * the knife has been quiet for a while. TargetReached hides the overlay, may shift the slice and
 * is passed on to the section's observers. The sections share one arrow: StartHint takes it over,
 * and the other methods leave it alone unless it lies below their own section.
 */
#include "techniques/cutting/SliceSection.h"

#include "core/pause/PauseManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "graphics/geometry/WaypointPath.h"
#include "techniques/cutting/CuttingTool.h"

using namespace Engine;

namespace {

constexpr const char* WidthShader = "Zuvek Studios/Generic Clip Width Color";
constexpr const char* HeightShader = "Zuvek Studios/Generic Clip Height Color";
// lowest(), because min() of a float is the smallest positive normal value and not the most
// negative one.
constexpr float Lowest = std::numeric_limits<float>::lowest(), Highest = std::numeric_limits<float>::max();

// One for all sections.
Static<Ref<SceneObject>> s_HintArrow;

// Materials may name the same bound differently: the first name is used if the material has it,
// otherwise the second, unchecked. A missing layer or material is skipped.
void SetBound(Renderer* layer, const char* name, const char* otherName, float value) {
    if (Material* material = layer ? layer->GetMaterial() : nullptr)
        material->SetNumber(material->HasProperty(name) ? name : otherName, value);
}

void ShowBetween(Renderer* layer, float lower, float upper) {
    SetBound(layer, "_PositionMin", "_PositionBottom", lower);
    SetBound(layer, "_PositionMax", "_PositionTop", upper);
}

} // namespace

void SliceSection::Describe(Class<SliceSection>& type) {
    type.Base<SubjectObserver>();
    type.Field("startTip", &SliceSection::m_StartTip).Needed();
    type.Field("endTip", &SliceSection::m_EndTip).Needed();
    type.Field("lineLayer", &SliceSection::m_LineLayer).Needed();
    type.Field("depthTransform", &SliceSection::m_DepthTransform).Needed();
    // These may stay empty: SetBound passes over a missing layer, MoveCutSection over a missing
    // piece or clip.
    type.Field("overlayLayer", &SliceSection::m_OverlayLayer)
        .Field("slicePiece", &SliceSection::m_SlicePiece)
        .Field("cutAnimation", &SliceSection::m_CutAnimation)
        .Field("bladeWidth", &SliceSection::m_BladeWidth)
        .Field("isHorizontal", &SliceSection::m_IsHorizontal)
        .Field("moveOnCut", &SliceSection::m_MoveOnCut)
        .Field("cutDisplacement", &SliceSection::m_CutDisplacement);
}

void SliceSection::OnCreated() {
    m_HintPath = GetComponentInChildren<WaypointPath>(Inactive::Included);
    SetClipTransform();
    if (Material* line = m_LineLayer->GetMaterial())
        line->SetShader(Shader::Find(m_IsHorizontal ? WidthShader : HeightShader));
}

void SliceSection::OnStarted() {
    SubjectObserver::OnStarted();
    Reset();
}

void SliceSection::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    if (m_CuttingTool) m_CuttingTool->UnregisterObserver(*this);
    if (m_DisplacementAnimation) m_DisplacementAnimation->StopAnimation(false);
}

float SliceSection::GetCoordinate(const Transform& transform) const {
    return m_IsHorizontal ? transform.GetPosition().x : transform.GetPosition().y;
}

Vector3 SliceSection::GetEndPosition() const {
    return m_EndTip->GetPosition();
}

float SliceSection::GetDepth() const {
    return m_DepthTransform->GetPosition().z;
}

// Sorts the tips by coordinate, so that bounds run from lower to upper whichever way the cut goes.
// A cut from y = 200 down to y = 50 has its end tip as m_MinTip. This is done once, at creation,
// and Reset relies on it; the tips may move later but mustn't change their order.
void SliceSection::SetClipTransform() {
    const bool isRising = GetCoordinate(*m_StartTip) < GetCoordinate(*m_EndTip);
    m_MinTip = isRising ? m_StartTip : m_EndTip;
    m_MaxTip = isRising ? m_EndTip : m_StartTip;
}

void SliceSection::Reset() {
    ShowBetween(m_OverlayLayer.Get(), GetCoordinate(*m_MinTip), GetCoordinate(*m_MaxTip));
}

// --- The cut

void SliceSection::Init(CuttingTool& cuttingTool) {
    m_CuttingTool = &cuttingTool;
    cuttingTool.SetTouchable(true);
    cuttingTool.RegisterObserver(*this);
}

// Enabling only starts the hint; the knife is bound by Init. Enabling twice starts the hint again
// from its first node.
void SliceSection::SetIsEnabled(bool isEnabled) {
    m_IsEnabled = isEnabled;
    if (isEnabled) {
        StartHint();
        return;
    }
    if (m_CuttingTool) m_CuttingTool->UnregisterObserver(*this);
    m_CuttingTool = nullptr;
    StopHint();
}

void SliceSection::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    const auto* event = args.Get<CuttingTool::eCuttingEvents>();
    if (!event || !m_CuttingTool) return;
    // Leaves at once: the observers may have disabled the section by then, and a hint waiting anew
    // would come back on a finished cut.
    if (*event == CuttingTool::eCuttingEvents::TargetReached) return OnSliceSectionFinished();
    if (*event == CuttingTool::eCuttingEvents::ToolMoved) OnToolMoved();
    // Whatever else the knife tells, the hint waits anew: also for a finger that only rests on it.
    StopHint();
    // Must follow StopHint, which clears the flag that is set here.
    RestartHint();
}

// Keeps the part still ahead of the knife. With tips at 0 and 100, the knife at 40 and a blade
// width of 5, a horizontal cut shows 45 to 105, a vertical one -5 to 35.
void SliceSection::UpdateClipping() {
    const float knife = GetCoordinate(m_CuttingTool->GetTransform());
    if (m_IsHorizontal)
        ShowBetween(m_OverlayLayer.Get(), knife + m_BladeWidth, GetCoordinate(*m_MaxTip) + m_BladeWidth);
    else
        ShowBetween(m_OverlayLayer.Get(), GetCoordinate(*m_MinTip) - m_BladeWidth, knife - m_BladeWidth);
}

// An upper bound at the lowest float leaves nothing between the two, wherever the knife has
// stopped.
void SliceSection::AutoCompleteSliceSection() {
    SetBound(m_OverlayLayer.Get(), "_PositionMax", "_PositionTop", Lowest);
}

// The observers are told last, because the sequence answers by disabling this section and sending
// the knife on.
void SliceSection::OnSliceSectionFinished() {
    AutoCompleteSliceSection();
    if (m_MoveOnCut) MoveCutSection();
    StopHint();
    NotifyObservers({});
}

// The clip plays even without a slice piece. The goal is reckoned from where the piece stands now,
// so a second call would push it further.
void SliceSection::MoveCutSection() {
    if (m_CutAnimation) m_CutAnimation->Play();
    if (!m_SlicePiece) return;
    const Transform& piece = m_SlicePiece->GetTransform();
    m_DisplacementAnimation = &InterpolationAnimation::InterpolateObject(
        *m_SlicePiece, piece.GetPosition() + m_CutDisplacement, piece.GetLocalAngles(), piece.GetLocalScale(),
        CUT_DISPLACEMENT_TIME, InterpolationAnimation::EaseInOutType::Quad, {});
    m_DisplacementAnimation->SetLocal(false);
    m_DisplacementAnimation->StartAnimation();
}

// --- The hint

SceneObject* SliceSection::FindOwnHintArrow() const {
    // The parent tells whose arrow it is. Without this check, a section being disabled would hide
    // the arrow that another one has just started, as when the sequence's Reset enables its first
    // section and then disables the rest.
    SceneObject* arrow = s_HintArrow->Get();
    return arrow && arrow->GetParent() == &GetObject() ? arrow : nullptr;
}

// The arrow lies below the section that showed it last, and goes with it.
void SliceSection::StartHint() {
    m_LineLayer->GetObject().SetActive(true);
    m_IsRestartingTimer = false;
    if (!m_HintPath) return;
    // Read anew at each start, since these are world positions and the food may have moved.
    m_HintNodes = m_HintPath->GetWorldSpaceNodes();
    if (!*s_HintArrow) {
        const auto found = Resources::Load<Template>(HINT_ARROW_PATH);
        if (!found) {
            // The restart flag is already cleared, so this is logged once for each start and not
            // in each frame.
            Log::Error(Text::Format("Hint arrow template ({0}) is null.", HINT_ARROW_PATH));
            return;
        }
        *s_HintArrow = &found->Make(&GetObject());
    }
    SceneObject& arrow = **s_HintArrow;
    arrow.SetParent(&GetObject(), Keep::Local);
    arrow.SetActive(true);
    m_HintDistance = 0.0f;
    MoveHintArrow(arrow.GetTransform());
}

// Uses up the distance leg by leg. With legs of 100 and 150, a distance of 130 leaves 30 for the
// second leg; beyond 250 the loop runs out and OnHintCompleted sends the arrow back to the
// beginning. Fewer than two nodes end there at once.
void SliceSection::MoveHintArrow(Transform& arrow) {
    float distance = m_HintDistance;
    for (size_t i = 1; i < m_HintNodes.size(); ++i) {
        const Vector3 way = m_HintNodes[i] - m_HintNodes[i - 1];
        if (distance <= way.Length()) {
            arrow.SetPosition(m_HintNodes[i - 1] + way.Normalized() * distance);
            arrow.SetUp(way);
            OnHintUpdated();
            return;
        }
        distance -= way.Length();
    }
    OnHintCompleted();
}

void SliceSection::OnHintUpdated() {
    const SceneObject* arrow = FindOwnHintArrow();
    if (!arrow) return;
    const float reached = GetCoordinate(arrow->GetTransform());
    // Shows what lies behind the arrow: all below it on a rising cut, all above it on a falling
    // one.
    if (m_MinTip == m_StartTip)
        ShowBetween(m_LineLayer.Get(), Lowest, reached);
    else
        ShowBetween(m_LineLayer.Get(), reached, Highest);
}

void SliceSection::RestartHint() {
    m_HintTimer = 0.0f;
    m_IsRestartingTimer = true;
}

void SliceSection::OnUpdate() {
    // A pause holds both the arrow and the waiting time, which then go on from where they were.
    if (PauseManager::Instance().IsPaused()) return;
    if (SceneObject* arrow = FindOwnHintArrow(); arrow && arrow->IsActiveSelf()) {
        m_HintDistance += HINT_VELOCITY * Time::Delta();
        MoveHintArrow(arrow->GetTransform());
    }
    if (!m_IsRestartingTimer) return;
    m_HintTimer += Time::Delta();
    // StartHint clears the restart flag, so this happens once for each wait.
    if (m_HintTimer >= HINT_RESET_TIME) StartHint();
}

void SliceSection::StopHint() {
    m_LineLayer->GetObject().SetActive(false);
    m_IsRestartingTimer = false;
    if (SceneObject* arrow = FindOwnHintArrow()) arrow->SetActive(false);
}
