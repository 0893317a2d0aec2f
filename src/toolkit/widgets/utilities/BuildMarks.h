#pragma once
// What shows only in some builds or on some devices. Decided once, when it is created; owned by its scene object.

#include "engine/scene/Component.h"

#include <memory>

class ZUIImage;
class ZUIText;
namespace Engine {
class Texture;
}

// The maker's other brand.
class ZuvekGamesImage : public Engine::Component {
public:
    static void Describe(Engine::Class<ZuvekGamesImage>& type);

protected:
    void OnCreated() override;

private:
    Engine::Ref<ZUIImage> m_Image;
    std::shared_ptr<Engine::Texture> m_Texture;
};

// A line on the maker's own test devices; elsewhere its object hides.
class InternalDeviceText : public Engine::Component {
public:
    static void Describe(Engine::Class<InternalDeviceText>& type);
    static constexpr const char* INTERNAL_DEVICE_INFO = "This is an internal device";

protected:
    void OnCreated() override;

private:
    Engine::Ref<ZUIText> m_Text;
};
