#pragma once
// The surface of a dish on which fingers spread a covering: butter, icing, glaze. Owned by its scene object.
// Its observers get the states of its touches, and its evaluation whenever that has news.

#include "graphics/drawing/TouchableCanvas.h"

class CanvasEvaluation;
class RevealCanvasHint;

class RevealingCanvas : public TouchableCanvas {
public:
    static void Describe(Engine::Class<RevealingCanvas>& type);

    CanvasEvaluation* Evaluation() const { return m_Evaluation.Get(); } // none: nobody judges it
    void GenerateCheckpoints();
    bool ShowsPaintAt(Engine::Vector2 place) const override;

    // For the strokes to come. With an outline, the inline scale is a share of the outline's.
    void SetBrushScale(float inlineScale, float outlineScale);
    virtual void SetColors(Engine::Color inlineColor, Engine::Color outlineColor);
    // From units of the dish for each pixel of the brush to pixels of the canvas.
    virtual float ResizeBrushScale(float scale) const;

    virtual void StartHint();
    virtual void StopHint();

    void RenderLine(Engine::Vector2 start, Engine::Vector2 end) override;
    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;

private:
    struct Stroke {
        Engine::Vector2 lastTouchPosition;  // in the world
        std::vector<Engine::Vector2> trail; // its latest pixels, as far back as a new outline can reach
    };

    Stroke* FindStroke(const TouchEvent& evt);
    void RenderStroke(std::span<const Engine::Vector2> points, size_t firstNew);
    // What a move has added to it, all at once.
    void RenderTrail(Stroke& stroke, size_t oldCount);
    void Evaluate(Stroke& stroke, const TouchEvent& evt);

    bool m_RenderOutline = true;
    Engine::Ref<CanvasEvaluation> m_Evaluation;
    Engine::Ref<RevealCanvasHint> m_Hint;
    bool m_UseMultiTouches = true;
    float m_GameplayScale = 1.0f;

    Engine::Color m_InlineColor, m_OutlineColor;
    float m_InlineBrushScale = 0.5f, m_OutlineBrushScale = 1.0f;
    std::vector<Stroke> m_Strokes;   // by finger id
    Stroke* m_DrawnStroke = nullptr; // while the lines of a finger's move are collected
};

// A pan or a mould that is rubbed with butter.
class GreaseCanvas : public RevealingCanvas {
public:
    static void Describe(Engine::Class<GreaseCanvas>& type);
};

// The cream on a drink: a second picture shows where this one is painted.
class SmoothieIcingCanvas : public RevealingCanvas {
public:
    static void Describe(Engine::Class<SmoothieIcingCanvas>& type);

protected:
    void OnStarted() override;

private:
    Engine::Ref<Engine::Renderer> m_IcingOverlay;
};
