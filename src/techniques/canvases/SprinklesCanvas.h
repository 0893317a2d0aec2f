#pragma once
// The surface on which fingers strew sprinkles: one stamp where they land, and another for each stretch that they
// travel. Its material shows them only where an icing canvas is painted. Owned by its scene object.

#include "graphics/drawing/TouchableCanvas.h"

class RevealCanvasHint;
class RevealingCanvas;

class SprinklesCanvas : public TouchableCanvas {
public:
    static void Describe(Engine::Class<SprinklesCanvas>& type);
    static constexpr float TOUCH_THRESHOLD = 10.0f;

    // Takes the icing as its mask, and shows: until then its renderer may be off, which saves time.
    virtual void Initialize();
    virtual void SetIcingTexture(const std::shared_ptr<Engine::Texture>& icingTexture, Engine::Vector2 textureScale);
    // Units of the world for each pixel of the brush.
    void SetPixelPerfectBrushScale(float brushScale);

    bool ShowsPaintAt(Engine::Vector2 place) const override;
    RevealCanvasHint* Hint() const { return m_Hint.Get(); }
    void StartHint();
    void StopHint();

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    static constexpr const char* IcingTexture = "_IcingTex";

    void OnStarted() override;

private:
    float m_TouchThreshold = TOUCH_THRESHOLD; // canvas pixels from stamp to stamp
    bool m_EnabledOnLowEndDevices = true;
    bool m_UseMultiTouches = true;
    Engine::Ref<RevealCanvasHint> m_Hint;
    bool m_HideHintOnTouch = true;
    bool m_ShowHintOnTouchEnd = false;
    Engine::Ref<RevealingCanvas> m_IcingCanvas;
    float m_GameplayScale = 1.0f;

    float m_DistanceSinceLastRender = 0.0f;
};

// On a piece of a kabob, whose glaze may be mirrored.
class KabobSprinkleCanvas : public SprinklesCanvas {
public:
    static void Describe(Engine::Class<KabobSprinkleCanvas>& type);

    void SetIcingTexture(const std::shared_ptr<Engine::Texture>& icingTexture, Engine::Vector2 textureScale) override;
};
