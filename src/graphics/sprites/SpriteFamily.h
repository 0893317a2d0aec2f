#pragma once
// Lets one template serve for several things that are built alike: the pictures below it that bear the model's name are
// exchanged for those of this family. "SweetFruitPie_Awning" becomes "RainbowSlush_Awning".

#include "engine/scene/Component.h"

#include <string>

class ZuvekSprite;
namespace Engine {
template <class T>
class Class;
}

class SpriteFamily : public Engine::Component {
public:
    static void Describe(Engine::Class<SpriteFamily>& type);

    void SetFamilyName(std::string_view name);
    // Shows the picture of this name; if the sprite belongs to a family, all its pictures change with it.
    static void Switch(ZuvekSprite& sprite, std::string_view name);

protected:
    void OnCreated() override;

private:
    std::string m_Model, m_FamilyName;
};
