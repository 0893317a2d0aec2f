#pragma once
// The sign on the curtain: the dish whose kitchen opens behind it, by the picture of the recipe's name. On all other
// ways, and for a recipe without a picture, it shows the one it was authored with. Part of the loading screen.

#include "engine/scene/Component.h"

#include <string>

class ZuvekSprite;
namespace Engine {
template <class T>
class Class;
}

class CurtainSign : public Engine::Component {
public:
    static void Describe(Engine::Class<CurtainSign>& type);

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    Engine::Ref<ZuvekSprite> m_Picture;
    std::string m_NeutralPicture;
};
