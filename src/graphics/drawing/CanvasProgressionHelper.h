#pragma once
// Finishes a painting for the player: it sweeps a second canvas, which lies over the first one, and fades it in.
// Stands beside the first canvas's evaluation.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class Canvas;
class CanvasEvaluation;

class CanvasProgressionHelper : public Engine::Component {
public:
    static constexpr float AUTOFILL_INCREMENT_OVERLAP = 0.6f, FADE_TIME = 0.12f;
    static void Describe(Engine::Class<CanvasProgressionHelper>& type);

    CanvasEvaluation* GetEvaluation() const;
    Canvas* GetEvaluationCanvas() const;
    Canvas* GetAutofillCanvas() const { return m_AutofillCanvas.Get(); }

    // The second canvas becomes a twin of the first, filled with this colour. A clear one is faded in when it is swept.
    virtual void Initialize(Engine::Color defaultAutofillColor, float completionRatio, bool forceTestCheckpoints,
                            bool generateCheckpoints);
    virtual void Initialize(Engine::Color defaultAutofillColor, bool generateCheckpoints);
    void InitiateCanvasAutofill();

protected:
    virtual void InitializeAutofillValues();
    virtual void SimulateDrawing() { FillCanvas(); }
    void FillCanvas();

private:
    Engine::Routine FadeIn();

    Engine::Ref<Canvas> m_AutofillCanvas;
    mutable Engine::Ref<CanvasEvaluation> m_CanvasEvaluation;
    float m_DefaultAutofillCanvasTransparency = 0.0f;
    float m_AutofillIncrement = 1.0f; // canvas pixels between two sweeps
    Engine::Vector2 m_AutofillSize;
};

// The same for a colouring picture, zone by zone.
class ZoneCanvasProgressionHelper : public CanvasProgressionHelper {
public:
    static void Describe(Engine::Class<ZoneCanvasProgressionHelper>& type);

protected:
    void SimulateDrawing() override;
};
