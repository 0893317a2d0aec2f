#pragma once
// The hint of a kabob's sprinkle canvas, whose icing lies shifted sideways in its texture.

#include "gameui/hints/RevealCanvasHint.h"

class KabobCanvasSprinkleHint : public RevealCanvasHint {
public:
    static void Describe(Engine::Class<KabobCanvasSprinkleHint>& type);

    void SetTexture(std::shared_ptr<Engine::Texture> mainTexture, Engine::Vector2 tiling) override;
    // The main picture shows whole again.
    virtual void ResetMainTextureProperties();
};
