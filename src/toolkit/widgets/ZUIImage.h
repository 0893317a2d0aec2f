#pragma once
// The toolkit's pictures, and what gives one the style's colours. Owned by their scene objects.

#include "engine/canvas/ImageGraphic.h"
#include "toolkit/widgets/IZUIButton.h"
#include "toolkit/widgets/styles/IZUIStylable.h"

namespace Engine {
class Texture;
}

class ZUIImage : public Engine::ImageGraphic, public IZUIElement {
public:
    // Shows all of it, a unit for a pixel. None changes nothing.
    void SetTexture(const std::shared_ptr<Engine::Texture>& texture);
};

class ZUISliderHandle : public ZUIImage {};

// Grey art in the colours of the style.
class ZUIGrayscaleImage : public ZUIImage, public IZUIStylable {
public:
    void SetStyle(const ZUIStylePointer& style) override;
};

// Gives the picture beside it the style's background colour, and hides it while it is disabled itself.
class ZUIBackground : public Engine::Component, public IZUIElement, public IZUIStylable {
public:
    static void Describe(Engine::Class<ZUIBackground>& type);

    void SetStyle(const ZUIStylePointer& style) override;

protected:
    void OnCreated() override { SetStyle(m_Style); }
    void OnEnabled() override { UpdateImage(); }
    void OnDisabled() override { UpdateImage(); }

private:
    void UpdateImage();

    ZUIStylePointer m_Style;
};
