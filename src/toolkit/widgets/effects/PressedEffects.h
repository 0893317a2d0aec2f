#pragma once
// What a button's picture does while a finger is on it. Owned by their scene objects.

#include "engine/base/Math.h"
#include "toolkit/widgets/effects/ZUIButtonEffect.h"

#include <memory>

class ZUIImage;
namespace Engine {
class Sprite;
}

// Lightens a picture that is black, and no other. Once it has, every release paints it black.
class PressedButtonEffect : public ZUIButtonEffect {
public:
    static void Describe(Engine::Class<PressedButtonEffect>& type);

protected:
    void OnButtonPressed(IZUIButton& button) override;
    void OnButtonReleased(IZUIButton& button) override;
    void OnButtonDeselected(IZUIButton& button) override { OnButtonReleased(button); }

private:
    Engine::Ref<ZUIImage> m_ZUIImage;
    Engine::Color m_HighlightedColor = Engine::Color::FromBytes(53, 53, 53);
    Engine::Color m_PreviousColor = Engine::Color::White;
};

// Shows another picture.
class PressedImageButtonEffect : public ZUIButtonEffect {
public:
    static void Describe(Engine::Class<PressedImageButtonEffect>& type);

protected:
    void OnCreated() override;
    void OnButtonPressed(IZUIButton& button) override;
    void OnButtonReleased(IZUIButton& button) override;
    void OnButtonDeselected(IZUIButton& button) override { OnButtonReleased(button); }

private:
    Engine::Ref<ZUIImage> m_Image;
    std::shared_ptr<Engine::Sprite> m_PressedImage, m_OriginalSprite;
};
