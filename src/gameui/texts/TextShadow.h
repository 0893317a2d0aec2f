#pragma once
// A bounded text with a drop shadow: a second text mesh behind it, which follows what the first one shows. The shadow
// is its child.

#include "gameui/texts/LocalizedText.h"

template <class Text>
class TextShadow : public Text {
public:
    static void Describe(Engine::Class<TextShadow>& type);

    void EnableShadow(bool isEnabled) { m_EnableShadow = isEnabled; }

protected:
    void OnLateUpdate() override;

private:
    void MakeShadow();

    bool m_EnableShadow = false;
    Engine::Vector3 m_ShadowOffset; // in the world
    Engine::Color m_ShadowColor = Engine::Color::Black;
    Engine::Ref<Engine::TextMesh> m_Shadow;
};

using BoundedTextShadow = TextShadow<BoundedText>;
using LocalizedTextShadow = TextShadow<LocalizedText>;
