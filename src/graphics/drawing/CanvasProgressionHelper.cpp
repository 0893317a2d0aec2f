/*
 * Sets up the evaluation of a painted canvas and later covers a second canvas with brush lines.
 * Initialize hands the evaluation its settings, gives the second canvas the properties of the
 * first and clears it. InitiateCanvasAutofill then works out the size and step of the sweep, draws
 * it through SimulateDrawing, and fades the result in if the clearing colour was fully clear. The
 * zone variant repeats the sweep for each green value that the evaluation has gathered, so the
 * checkpoints have to be generated before.
 */
#include "graphics/drawing/CanvasProgressionHelper.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "graphics/drawing/ZoneCanvas.h"
#include "graphics/drawing/ZoneCanvasEvaluation.h"

using Engine::Vector2;

void CanvasProgressionHelper::Describe(Engine::Class<CanvasProgressionHelper>& type) {
    type.Field("autofillCanvas", &CanvasProgressionHelper::m_AutofillCanvas);
}

CanvasEvaluation* CanvasProgressionHelper::GetEvaluation() const {
    // Looked up at the first call and kept; as long as none is found, each call searches again.
    if (!m_CanvasEvaluation) m_CanvasEvaluation = GetComponent<CanvasEvaluation>();
    return m_CanvasEvaluation.Get();
}

Canvas* CanvasProgressionHelper::GetEvaluationCanvas() const {
    const CanvasEvaluation* evaluation = GetEvaluation();
    return evaluation ? evaluation->GetCanvas() : nullptr;
}

void CanvasProgressionHelper::Initialize(Engine::Color defaultAutofillColor, float completionRatio,
                                         bool forceTestCheckpoints, bool generateCheckpoints) {
    if (CanvasEvaluation* evaluation = GetEvaluation()) {
        evaluation->SetCompleteRatio(completionRatio);
        evaluation->SetForceTestHits(forceTestCheckpoints);
        if (generateCheckpoints) evaluation->GenerateReadableTextureCheckpoints();
    }
    m_DefaultAutofillCanvasTransparency = defaultAutofillColor.a;
    if (!m_AutofillCanvas) return;
    if (const Canvas* original = GetEvaluationCanvas()) m_AutofillCanvas->ApplyCanvasProperties(*original);
    m_AutofillCanvas->Clear(defaultAutofillColor);
}

// Keeps the ratio and the hit setting that the evaluation already has. Without an evaluation
// nothing happens at all, and the second canvas isn't cleared either.
void CanvasProgressionHelper::Initialize(Engine::Color defaultAutofillColor, bool generateCheckpoints) {
    if (const CanvasEvaluation* evaluation = GetEvaluation())
        Initialize(defaultAutofillColor, evaluation->GetCompleteRatio(), evaluation->IsForcingTestHits(),
                   generateCheckpoints);
}

void CanvasProgressionHelper::InitiateCanvasAutofill() {
    if (!m_AutofillCanvas) return;
    // Has to come before the sweep, because FillCanvas reads the size and the increment that are
    // set here.
    InitializeAutofillValues();
    SimulateDrawing();
    if (m_DefaultAutofillCanvasTransparency == 0.0f) StartRoutine(FadeIn());
}

void CanvasProgressionHelper::InitializeAutofillValues() {
    const Canvas* painted = GetEvaluationCanvas();
    m_AutofillSize = painted && painted->GetCanvasTexture() ? painted->GetCanvasTexture()->GetSize() : Vector2();
    const auto& brush = m_AutofillCanvas->GetBrushTexture();
    const float width = brush ? m_AutofillCanvas->GetBrushScale() * float(brush->GetWidth()) : 0.0f;
    // A brush 40 pixels wide at scale 0.5 paints 20 pixels, so the step is 12 and neighbouring
    // lines overlap. The minimum of 1 also serves a canvas without a brush: with a step of 0 the
    // cursors would stand still and the sweep would never end.
    m_AutofillIncrement = std::max(1.0f, width * AUTOFILL_INCREMENT_OVERLAP);
}

// Two cursors leave the lower left corner, one along the lower and right border, the other along the left and upper
// one. The lines between them sweep the canvas as far as the corner where they meet.
void CanvasProgressionHelper::FillCanvas() {
    struct Cursor {
        Vector2 position;
        bool goesRight;
    } cursors[] = {{{}, true}, {{}, false}};
    // On a canvas of 10 by 10 with a step of 4, the first cursor goes to (4, 0), (8, 0) and then,
    // as 12 is too far, to (10, 4), from where it climbs. What is left over at a corner is
    // dropped, and the turn costs no extra step.
    auto advance = [this](Cursor& cursor) {
        float& along = cursor.goesRight ? cursor.position.x : cursor.position.y;
        float& across = cursor.goesRight ? cursor.position.y : cursor.position.x;
        const float most = cursor.goesRight ? m_AutofillSize.x : m_AutofillSize.y;
        along += m_AutofillIncrement;
        if (along <= most) return;
        along = most;
        across += m_AutofillIncrement;
        cursor.goesRight = !cursor.goesRight;
    };
    m_AutofillCanvas->RenderLine({}, {});
    for (int moved = 0;; moved = 1 - moved) {
        advance(cursors[moved]);
        const Vector2 place = cursors[moved].position;
        m_AutofillCanvas->RenderLine(cursors[1 - moved].position, place);
        // A size of zero ends here after the first move.
        if (place.x >= m_AutofillSize.x && place.y >= m_AutofillSize.y) return;
    }
}

Engine::Routine CanvasProgressionHelper::FadeIn() {
    // The renderer is looked up for each change, since the canvas may be gone after a wait.
    auto setAlpha = [this](float alpha) {
        Engine::Renderer* renderer = m_AutofillCanvas ? m_AutofillCanvas->GetRenderer() : nullptr;
        if (Engine::Material* material = renderer ? renderer->GetMaterial() : nullptr) material->SetAlpha(alpha);
    };
    const float from = m_DefaultAutofillCanvasTransparency;
    setAlpha(from);
    for (float time = 0.0f; time <= FADE_TIME; time += Engine::Time::Delta()) {
        co_await Engine::NextFrame();
        setAlpha(Engine::Lerp(from, 1.0f, time / FADE_TIME));
    }
    // The loop seldom ends exactly at FADE_TIME: with frames of 0.05 it sets 0, 0.42 and 0.83 of
    // the way, then stops at 0.15.
    setAlpha(1.0f);
}

void ZoneCanvasProgressionHelper::Describe(Engine::Class<ZoneCanvasProgressionHelper>& type) {
    type.Base<CanvasProgressionHelper>();
}

void ZoneCanvasProgressionHelper::SimulateDrawing() {
    auto* canvas = dynamic_cast<ZoneCanvas*>(GetAutofillCanvas());
    const auto* evaluation = dynamic_cast<const ZoneCanvasEvaluation*>(GetEvaluation());
    // Without zones to go by, one plain sweep has to do.
    if (!canvas || !evaluation || evaluation->GetAllZoneGreenValues().empty()) {
        FillCanvas();
        return;
    }
    for (float zone : evaluation->GetAllZoneGreenValues()) {
        canvas->SelectZone(zone);
        FillCanvas();
    }
}
