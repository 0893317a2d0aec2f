#pragma once
// Lets one template serve for several things that are built alike: the pictures below it that bear the model's name are
// exchanged for those of this family. "SweetFruitPie_Awning" becomes "RainbowSlush_Awning".

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
template <class T>
class Class;
}

class SpriteFamily : public Engine::Component {
public:
    static void Describe(Engine::Class<SpriteFamily>& type);

protected:
    void OnCreated() override;

private:
    std::string m_Model, m_FamilyName;
};
