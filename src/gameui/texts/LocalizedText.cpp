/*
 * Looks up the key's text at the start, for a new key and on each refresh, and passes it on to be
 * fitted.
 */
#include "gameui/texts/LocalizedText.h"

#include "engine/data/Describe.h"
#include "gameui/texts/LocalizedTextUtility.h"

void LocalizedText::Describe(Engine::Class<LocalizedText>& type) {
    type.Base<BoundedText>().Field("defaultText", &LocalizedText::m_DefaultText);
    type.Field("localizedKey", &LocalizedText::m_LocalizedKey);
}

void LocalizedText::OnStarted() {
    BoundedText::OnStarted();
    RefreshText();
}

void LocalizedText::SetKey(std::string_view key) {
    m_LocalizedKey = key;
    RefreshText();
}

void LocalizedText::RefreshText() {
    // The key is its own default here, so a missing text comes back as the key and is replaced by
    // the default text.
    const std::string text = LocalizedTextUtility::GetLocalizedText(m_LocalizedKey, m_LocalizedKey);
    UpdateText(text.empty() || text == m_LocalizedKey ? m_DefaultText : text);
}
