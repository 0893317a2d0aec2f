#pragma once
// Gives the text mesh beside it the font of the player's language, and follows when he chooses another one. The text of
// a LocalizedText beside it changes with it.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "gameui/texts/FontSubstitution.h"

class Locale;

class LocalizedFontText : public Engine::Component {
public:
    static void Describe(Engine::Class<LocalizedFontText>& type);

    // The text in the present language, and with ForceRefresh its font as well.
    void Refresh();
    void ForceRefresh();
    // Only in a language that has a font of its own; the font's scale comes on top.
    void SetCharacterSize(float size);

protected:
    void OnCreated() override;

private:
    void Initialize();
    void UpdateFont();
    void OnLocaleUpdated(const Locale& locale) { ForceRefresh(); }
    const LocalizedFont* FindFont() const;

    Engine::Vector3 m_DefaultObjectScale{1, 1, 1};
    Engine::Vector3 m_OriginalPosition; // as the scene has it
    FontSubstitution m_Substitution;
    bool m_IsInitialized = false;
};
