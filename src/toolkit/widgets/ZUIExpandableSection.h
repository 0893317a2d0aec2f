#pragma once
// A row that opens while its toggle is on; and what gives pictures over it the style's background colour.
// Owned by their scene objects. A subclass that overrides a hook calls its base's.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "toolkit/widgets/IZUIButton.h"
#include "toolkit/widgets/styles/IZUIStylable.h"

class SpriteSwapper;
class ZUIExpandableLayoutElement;
class ZUIImage;
class ZUIToggleButton;

class ZUIExpandableSection : public Engine::Component, public IZUIElement {
public:
    static void Describe(Engine::Class<ZUIExpandableSection>& type);

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;
    // What of its content must be in sight when it has opened, if it is too long for its list.
    virtual const Engine::SceneObject* FindMainPart() const { return nullptr; }

    Engine::Ref<ZUIExpandableLayoutElement> m_Expandable;
    Engine::Ref<ZUIToggleButton> m_Toggle;

private:
    void OnToggled(bool isOn);

    Engine::Ref<SpriteSwapper> m_StateIndicator;
    bool m_IsComingIntoSight = false, m_WasOpen = false; // its list follows it while it opens
};

class ZUIExpandableSectionOverlay : public Engine::Component, public IZUIStylable {
public:
    static void Describe(Engine::Class<ZUIExpandableSectionOverlay>& type);

    void SetStyle(const ZUIStylePointer& style) override;
    Engine::Color Color() const { return m_Color; }
    void SetColor(Engine::Color color);

private:
    std::vector<Engine::Ref<ZUIImage>> m_Images;
    Engine::Color m_Color;
};
