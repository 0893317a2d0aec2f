#include "techniques/canvases/RevealingCanvas.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/RevealCanvasHint.h"
#include "graphics/drawing/CanvasEvaluation.h"
#include "input/touch/GameCameras.h"
#include "input/touch/TouchManager.h"

using Engine::Color;
using Engine::Vector2;

static constexpr size_t UsualTrail = 128; // points; a longer one makes room for itself

void RevealingCanvas::Describe(Engine::Class<RevealingCanvas>& type) {
    type.Base<TouchableCanvas>()
        .Field("renderOutline", &RevealingCanvas::m_RenderOutline)
        .Field("evaluation", &RevealingCanvas::m_Evaluation)
        .Field("hint", &RevealingCanvas::m_Hint)
        .Field("useMultiTouches", &RevealingCanvas::m_UseMultiTouches)
        .Field("gameplayScale", &RevealingCanvas::m_GameplayScale);
}

// --- Life

void RevealingCanvas::OnCreated() {
    TouchableCanvas::OnCreated();
    m_InlineColor = m_OutlineColor = GetBrushColor();
    m_Strokes.resize(size_t(std::max(TouchManager::Instance().GetMaxTouchesCount(), 1)));
    for (Stroke& stroke : m_Strokes)
        stroke.trail.reserve(UsualTrail);
}

void RevealingCanvas::OnStarted() {
    TouchableCanvas::OnStarted();
    GetTouchHandler()->SetHandleMultipleTouch(m_UseMultiTouches);
    GetTouchHandler()->SetTakesPassingTouches(true); // the tool may be taken beside the food
    if (m_Evaluation) m_Evaluation->RegisterObserver(*this);
}

void RevealingCanvas::OnDestroyed() {
    TouchableCanvas::OnDestroyed();
    if (m_Evaluation) m_Evaluation->UnregisterObserver(*this);
}

// --- What the step sets

void RevealingCanvas::GenerateCheckpoints() {
    if (m_Evaluation) m_Evaluation->GenerateCheckpoints();
}

bool RevealingCanvas::ShowsPaintAt(Vector2 place) const {
    return !m_Evaluation || m_Evaluation->IsInReach(place);
}

void RevealingCanvas::SetBrushScale(float inlineScale, float outlineScale) {
    m_OutlineBrushScale = ResizeBrushScale(outlineScale);
    // A share has no size: resized as well, it would swell with the canvas's sharpness and cover the outline.
    m_InlineBrushScale = m_RenderOutline ? m_OutlineBrushScale * inlineScale : ResizeBrushScale(inlineScale);
    Canvas::SetBrushScale(m_InlineBrushScale); // the first touch reaches as far as all others
}

void RevealingCanvas::SetColors(Color inlineColor, Color outlineColor) {
    m_InlineColor = inlineColor;
    m_OutlineColor = outlineColor;
}

float RevealingCanvas::ResizeBrushScale(float scale) const {
    const Engine::Vector3 size = m_Renderer ? m_Renderer->GetTransform().GetLocalScale() : Engine::Vector3();
    const float longerSide = std::max(std::abs(size.x), std::abs(size.y));
    return longerSide > 0.0f ? m_GameplayScale * float(m_CanvasSize) * scale / longerSide : 0.0f;
}

void RevealingCanvas::StartHint() {
    if (m_Hint) m_Hint->SetHintActive(true);
}

void RevealingCanvas::StopHint() {
    if (m_Hint) m_Hint->StopHint();
}

// --- Drawing

void RevealingCanvas::RenderLine(Vector2 start, Vector2 end) {
    if (!m_DrawnStroke) {
        const Vector2 line[] = {start, end};
        RenderStroke(line, 0);
        return;
    }
    std::vector<Vector2>& trail = m_DrawnStroke->trail;
    if (trail.empty()) trail.push_back(start);
    if (end != trail.back()) trail.push_back(end);
}

// The outline of the new piece lies across what the finger drew just before. That is filled in again, so that only the
// stroke's edges keep the outline's colour.
void RevealingCanvas::RenderStroke(std::span<const Vector2> points, size_t firstNew) {
    if (m_RenderOutline) {
        SetBrushColor(m_OutlineColor);
        Canvas::SetBrushScale(m_OutlineBrushScale);
        RenderPath(points.subspan(firstNew));
    }
    SetBrushColor(m_InlineColor);
    Canvas::SetBrushScale(m_InlineBrushScale);
    RenderPath(points);
}

void RevealingCanvas::RenderTrail(Stroke& stroke, size_t oldCount) {
    std::vector<Vector2>& trail = stroke.trail;
    if (trail.size() == oldCount) return;
    RenderStroke(trail, oldCount > 0 ? oldCount - 1 : 0);

    const bool hasOutline = m_RenderOutline && GetBrushTexture();
    const float reach = hasOutline ? float(GetBrushTexture()->GetWidth()) * m_OutlineBrushScale * 0.5f : 0.0f;
    size_t first = trail.size() - 1;
    for (float length = 0.0f; first > 0 && length < reach; --first)
        length += Distance(trail[first], trail[first - 1]);
    trail.erase(trail.begin(), trail.begin() + std::ptrdiff_t(first));
}

// --- Touches

RevealingCanvas::Stroke* RevealingCanvas::FindStroke(const TouchEvent& evt) {
    return evt.fingerId >= 0 && evt.fingerId < int(m_Strokes.size()) ? &m_Strokes[size_t(evt.fingerId)] : nullptr;
}

bool RevealingCanvas::OnTouchBegan(const TouchEvent& evt) {
    if (!IsPaintingEnabled()) return false;
    Stroke* stroke = m_DrawnStroke = FindStroke(evt);
    if (stroke) {
        stroke->trail.clear();
        stroke->lastTouchPosition = GameCameras::ToWorld(evt.position).XY();
    }
    const bool isClaimed = TouchableCanvas::OnTouchBegan(evt);
    m_DrawnStroke = nullptr;
    if (isClaimed && stroke) {
        RenderTrail(*stroke, 0);
        Evaluate(*stroke, evt);
    }
    return isClaimed && IsPaintingEnabled(); // this very touch may have finished the step
}

void RevealingCanvas::OnTouchMoved(const TouchEvent& evt) {
    Stroke* stroke = m_DrawnStroke = FindStroke(evt);
    if (!stroke) return;
    const size_t oldCount = stroke->trail.size();
    TouchableCanvas::OnTouchMoved(evt);
    m_DrawnStroke = nullptr;
    RenderTrail(*stroke, oldCount);
    if (!FindFinger(evt)->wasInsideTexture) stroke->trail.clear(); // it comes back somewhere else
    Evaluate(*stroke, evt);
}

void RevealingCanvas::Evaluate(Stroke& stroke, const TouchEvent& evt) {
    const Vector2 place = GameCameras::ToWorld(evt.position).XY();
    const Vector2 before = std::exchange(stroke.lastTouchPosition, place);
    if (m_Evaluation) m_Evaluation->TestHits(place, before);
}

void RevealingCanvas::OnNotify(ISubject& subject, const Engine::Value& args) {
    TouchableCanvas::OnNotify(subject, args);
    if (m_Evaluation && &subject == m_Evaluation.Get()) NotifyObservers(m_Evaluation.Get());
}

// --- Its kinds

void GreaseCanvas::Describe(Engine::Class<GreaseCanvas>& type) {
    type.Base<RevealingCanvas>();
}

void SmoothieIcingCanvas::Describe(Engine::Class<SmoothieIcingCanvas>& type) {
    type.Base<RevealingCanvas>().Field("icingOverlay", &SmoothieIcingCanvas::m_IcingOverlay);
}

void SmoothieIcingCanvas::OnStarted() {
    RevealingCanvas::OnStarted();
    if (Engine::Material* overlay = m_IcingOverlay ? m_IcingOverlay->GetMaterial() : nullptr)
        overlay->SetTexture("_MaskTex", GetCanvasTexture());
}
