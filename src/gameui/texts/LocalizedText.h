#pragma once
// A bounded text that shows a key's text in the player's language.

#include "gameui/texts/BoundedText.h"

class LocalizedText : public BoundedText {
public:
    static void Describe(Engine::Class<LocalizedText>& type);

    virtual void SetKey(std::string_view key);
    // For a key that has no text, from the next refresh on.
    void SetDefaultText(std::string text) { m_DefaultText = std::move(text); }
    // After the language has changed. Texts whose font changes with it do this by themselves (see LocalizedFontText).
    virtual void RefreshText();

protected:
    void OnStarted() override;

private:
    std::string m_DefaultText; // for a key that has no text
    std::string m_LocalizedKey;
};
