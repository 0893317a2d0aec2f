/*
 * Three components take a style through the same SetStyle call, each holding references to the
 * widgets it colours and, for two of them, authored choices of what to apply. None stores the
 * style, so whoever hands it out must call again after a change.
 */
#pragma once
// Put a style on widgets that don't take one themselves. Owned by their scene objects; what is missing is passed over.

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"
#include "toolkit/widgets/styles/IZUIStylable.h"

// Names are enough for the references below; the source file includes the full types that it
// calls.
class ZUIButton;
class ZUIImage;
class ZUIText;
namespace Engine {
class Graphic;
}

class ButtonStyler : public Engine::Component, public IZUIStylable {
public:
    static void Describe(Engine::Class<ButtonStyler>& type);

    void SetStyle(const ZUIStylePointer& style) override;

protected:
    void OnLoaded() override; // where none is named, it is the button beside it

private:
    Engine::Ref<ZUIButton> m_Button;
    // These narrow what the button's own mask allows and can't widen it: without the background
    // flag neither has an effect.
    bool m_IsBackgroundStyled = true, m_IsForegroundStyled = true;
};

class GraphicColorStyler : public Engine::Component, public IZUIStylable {
public:
    static void Describe(Engine::Class<GraphicColorStyler>& type);

    enum class eColorType { DEFAULT, NEUTRAL, NEUTRAL_INVERTED, PRIMARY, PRIMARY_INVERTED, TEXT, TEXT_INVERTED };
    // Static, so a colour can be looked up for a style without a component or target.
    static Engine::Color GetColor(const ZUIStyleResource& style, eColorType type);

    void SetStyle(const ZUIStylePointer& style) override;

private:
    Engine::Ref<Engine::Graphic> m_Target;
    // Left unset, it gives the style's text colour.
    eColorType m_ColorType = eColorType::DEFAULT;
};

// The numbers must match the enumerators' positions, from DEFAULT at 0 to TEXT_INVERTED at 6. One
// inserted in the middle shifts all that follow it.
inline Engine::EnumMembers MembersOf(GraphicColorStyler::eColorType) {
    return {{"DEFAULT", 0},          {"NEUTRAL", 1}, {"NEUTRAL_INVERTED", 2}, {"PRIMARY", 3},
            {"PRIMARY_INVERTED", 4}, {"TEXT", 5},    {"TEXT_INVERTED", 6}};
}

class TextFieldStyler : public Engine::Component, public IZUIStylable {
public:
    static void Describe(Engine::Class<TextFieldStyler>& type);

    void SetStyle(const ZUIStylePointer& style) override;

private:
    Engine::Ref<ZUIImage> m_Background;
    Engine::Ref<ZUIText> m_Text;
};
