/*
 * Fills the text meshes of a popup from its parameters when it is loaded. Each text is read, given
 * its line breaks, looked up if the popup is localized, and set on its mesh if it isn't empty.
 */
#include "gameui/panels/DialogView.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/graphics/text/TextMesh.h"
#include "gameui/texts/LocalizedTextUtility.h"

void DialogView::Describe(Engine::Class<DialogView>& type) {
    type.Base<View>().Field("title", &DialogView::m_Title).Field("message", &DialogView::m_Message);
    type.Field("singleMessage", &DialogView::m_SingleMessage);
    type.Field("yesButton", &DialogView::m_YesButton).Field("noButton", &DialogView::m_NoButton);
}

void DialogView::OnCreated() {
    View::OnCreated();
    // Clears what the scene had written there. SetText skips empty texts, so without this a
    // missing parameter would leave the old words on view.
    for (const auto& mesh : {m_Title, m_Message, m_SingleMessage, m_YesButton, m_NoButton})
        if (mesh) mesh->SetText("");
}

void DialogView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    const bool isLocalized = GetParameter("IS_LOCALIZED").Or(false);
    const auto read = [&](std::string_view key) {
        const std::string text = GetText(parameters, key);
        return isLocalized && !text.empty() ? LocalizedTextUtility::GetLocalizedText(text, text) : text;
    };
    const std::string title = read("TITLE"), message = read("MESSAGE");
    // True if exactly one of the two is given, so the sum below is just that one. With both or
    // neither, each goes to its own mesh.
    if (title.empty() != message.empty()) {
        SetText(m_SingleMessage.Get(), title + message);
    } else {
        SetText(m_Title.Get(), title);
        SetText(m_Message.Get(), message);
    }
    SetText(m_YesButton.Get(), read("YES_BUTTON"));
    SetText(m_NoButton.Get(), read("NO_BUTTON"));
}

std::string DialogView::GetText(const Parameters& parameters, std::string_view key) const {
    const Engine::Value* value = parameters.Find(key);
    // Turns a written backslash and n into a real line break. This happens before the lookup, so
    // it works on the key, not on the localized text.
    return value ? Engine::Text::Replaced(value->Or<std::string>(""), "\\n", "\n") : "";
}

void DialogView::SetText(Engine::TextMesh* mesh, std::string_view text) {
    if (mesh && !text.empty()) mesh->SetText(text);
}
