#pragma once
// A piece of a kabob. After the threading it gets marks on the grill, and then two canvases of its own, for glaze and
// sprinkles; their textures are only made then. The kabob leads it through all of that.

#include "techniques/threading/ThreadableObject.h"

class RevealingCanvas;
class SprinklesCanvas;
class ZuvekSprite;

class KabobThreadableObject : public NonRotatingThreadableObject {
public:
    static void Describe(Engine::Class<KabobThreadableObject>& type);

    void CloneStateTo(ITrayPiece& copy) const override;
    void SetTrayScale(Engine::Vector3 scale) override { m_TrayScale = scale; }
    // In a cell of the tray it keeps the size that it has there.
    void SetGameplayScale(float scale) override;

    // --- On the grill

    void SetCookThreshold(float threshold) { m_CookThreshold = threshold; } // above which it burns
    virtual void OnGrilling(float ratio);
    virtual void OnFlipping();
    virtual void OnFailing() {}
    virtual void OnReset();
    // It can be painted and eaten.
    virtual void OnGrillFinished();

protected:
    void OnCreated() override;

private:
    Engine::Ref<ZuvekSprite> m_BurnedAsset, m_GrilledAsset;
    Engine::Ref<RevealingCanvas> m_GlazeCanvas;
    Engine::Ref<SprinklesCanvas> m_SprinkleCanvas;
    float m_CookThreshold = 0.5f;
    Engine::Vector3 m_TrayScale{1, 1, 1};
};
