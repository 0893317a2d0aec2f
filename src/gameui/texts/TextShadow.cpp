/*
 * Keeps a second text mesh in step with a text, once per late update. The shadow is made when it
 * is first wanted, then takes over text, character size and font, and is destroyed when it is
 * switched off or the text has no mesh.
 */
#include "gameui/texts/TextShadow.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/text/Font.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/scene/Transform.h"

using Engine::TextMesh;

template <class Text>
void TextShadow<Text>::Describe(Engine::Class<TextShadow>& type) {
    type.template Base<Text>().Field("enableShadow", &TextShadow::m_EnableShadow);
    type.Field("shadowOffset", &TextShadow::m_ShadowOffset).Field("shadowColor", &TextShadow::m_ShadowColor);
}

template <class Text>
void TextShadow<Text>::OnLateUpdate() {
    // The base class goes first, so the shadow copies what this frame really shows.
    Text::OnLateUpdate();
    const TextMesh* text = this->GetTextMesh();
    if (!m_EnableShadow || !text) {
        // The reference is emptied along with the destruction, so the next frame doesn't destroy
        // it again and a later switch-on makes a new one.
        if (m_Shadow) Engine::Destroy(&std::exchange(m_Shadow, nullptr)->GetObject());
        return;
    }
    if (!m_Shadow) MakeShadow();
    m_Shadow->SetText(text->GetText());
    if (m_Shadow->GetCharacterSize() != text->GetCharacterSize()) m_Shadow->SetCharacterSize(text->GetCharacterSize());
    m_Shadow->SetFont(text->GetFont());
}

template <class Text>
void TextShadow<Text>::MakeShadow() {
    Engine::SceneObject& object = this->GetObject();
    Engine::SceneObject& shadow = Engine::SceneObject::Create(object.GetName() + "_Shadow", &object);
    shadow.SetLayer(object.GetLayer());
    shadow.GetTransform().SetPosition(object.GetTransform().GetPosition() + m_ShadowOffset);
    m_Shadow = &shadow.AddComponent<TextMesh>();
    Engine::ClassOf<TextMesh>().CopyFields(*m_Shadow, *this->GetTextMesh(), {});
    // The colours are set after the copy, which could otherwise overwrite them with the text's
    // own.
    m_Shadow->SetColor(Engine::Color::White);
    if (Engine::Material* material = m_Shadow->GetMaterial()) material->SetColor(m_ShadowColor);
}

// The members are defined in this source file, so each kind of text that gets a shadow needs its
// line here to link.
template class TextShadow<BoundedText>;
template class TextShadow<LocalizedText>;
