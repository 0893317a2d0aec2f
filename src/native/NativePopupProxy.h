#pragma once
// A question on the phone's own layer, above everything that the game draws. It works before any scene is loaded.
// Stands on a scene object of its own, which goes when a button was pressed.

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "native/INativePopupListener.h"

#include <map>
#include <optional>
#include <string>

namespace Engine {
template <class T>
class Class;
}

class NativePopupProxy : public Engine::Component, public INativePopupListener {
public:
    static void Describe(Engine::Class<NativePopupProxy>& type);

    std::string Title;
    std::string Message;
    bool IsCancellable = false; // whether it can be closed without a button

    // Button 0 is the one that cancels; without it the popup doesn't show.
    void SetButton(int index, std::string_view text, Engine::Callback<> action);
    void Show();

    void OnNativePopupCancel(const std::string& buttonIndex) override;
    void OnNativePopupOtherButton(const std::string& buttonIndex) override;
    void OnButtonPressed(int index);

private:
    struct Button {
        std::string text;
        Engine::Callback<> action;
    };
    void OnButtonPressed(const std::string& index);

    std::map<int, Button> m_ButtonsByIndex;
};
