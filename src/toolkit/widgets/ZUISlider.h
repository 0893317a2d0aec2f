#pragma once
// The toolkit's slider, which also tells when a drag begins and ends. Owned by its scene object.

#include "engine/canvas/Slider.h"

namespace Engine {
class ImageGraphic;
}

class ZUISlider : public Engine::Slider {
public:
    static void Describe(Engine::Class<ZUISlider>& type);

    Engine::Event<const Engine::PointerEvent&> DragStarted, DragEnded;
    Engine::Event<float> ValueUpdated; // only while it is enabled

    // None leaves the picture as it is.
    void SetHandleImage(const std::shared_ptr<Engine::Sprite>& sprite) { SetImage(m_Handle, sprite); }
    void SetBackgroundImage(const std::shared_ptr<Engine::Sprite>& sprite) { SetImage(m_Background, sprite); }
    void SetFillImage(const std::shared_ptr<Engine::Sprite>& sprite) { SetImage(m_Fill, sprite); }

    void OnDragBegan(const Engine::PointerEvent& event) override { DragStarted.Raise(event); }
    void OnDragEnded(const Engine::PointerEvent& event) override { DragEnded.Raise(event); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    static void SetImage(const Engine::Ref<Engine::ImageGraphic>& image, const std::shared_ptr<Engine::Sprite>& sprite);
    void OnValueChanged(float value) { ValueUpdated.Raise(value); }

    Engine::Ref<Engine::ImageGraphic> m_Background, m_Handle, m_Fill;
};
