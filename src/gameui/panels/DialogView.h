#pragma once
// A popup of sprites that asks a question: "TITLE", "MESSAGE", "YES_BUTTON" and "NO_BUTTON" are its parameters, which
// are keys of texts if "IS_LOCALIZED" is true. What its buttons do, its scene says.

#include "shell/flow/View.h"

namespace Engine {
class TextMesh;
}

class DialogView : public View {
public:
    static void Describe(Engine::Class<DialogView>& type);

    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnCreated() override;

    virtual std::string GetText(const Parameters& parameters, std::string_view key) const;
    // An empty text changes nothing.
    virtual void SetText(Engine::TextMesh* mesh, std::string_view text);

private:
    Engine::Ref<Engine::TextMesh> m_Title, m_Message;
    Engine::Ref<Engine::TextMesh> m_SingleMessage; // in their place, if only one of the two is given
    Engine::Ref<Engine::TextMesh> m_YesButton, m_NoButton;
};
