#pragma once
// The name over a booth: a painted picture in the languages that have one, a text in all others.

#include "engine/scene/Component.h"

#include <string>
#include <vector>

class ZuvekSprite;
namespace Engine {
class TextMesh;
}

class StallTitleLocalization : public Engine::Component {
public:
    static void Describe(Engine::Class<StallTitleLocalization>& type);

protected:
    void OnCreated() override;

private:
    Engine::Ref<ZuvekSprite> m_Sprite;
    Engine::Ref<Engine::TextMesh> m_Text;
    std::vector<std::string> m_SpriteLanguages{"en"}; // exactly: "en-US" isn't one of them
};
