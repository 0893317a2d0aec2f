/*
 * Passes the engine slider's value changes on as ValueUpdated between enabling and disabling, and
 * swaps the sprites of its pictures.
 */
#include "toolkit/widgets/ZUISlider.h"

#include "engine/canvas/ImageGraphic.h"
#include "engine/data/Describe.h"

void ZUISlider::Describe(Engine::Class<ZUISlider>& type) {
    type.Base<Slider>().Field("background", &ZUISlider::m_Background);
    type.Field("handle", &ZUISlider::m_Handle).Field("fill", &ZUISlider::m_Fill);
}

void ZUISlider::OnEnabled() {
    // The base goes first, so a change it raises while enabling is not passed on.
    Slider::OnEnabled();
    ValueChanged.Add(this, &ZUISlider::OnValueChanged);
}

void ZUISlider::OnDisabled() {
    Slider::OnDisabled();
    ValueChanged.Remove(this, &ZUISlider::OnValueChanged);
}

void ZUISlider::SetImage(const Engine::Ref<Engine::ImageGraphic>& image,
                         const std::shared_ptr<Engine::Sprite>& sprite) {
    // A picture that was never assigned is passed over too.
    if (image && sprite) image->SetSprite(sprite);
}
