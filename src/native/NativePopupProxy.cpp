/*
 * Keeps the popup's buttons by number, sends their texts to the phone and runs the action of the
 * one that was pressed. SetButton has to come before Show, which reads the texts once. The answer
 * comes back as text, is turned into a number and looked up in the same map.
 */
#include "native/NativePopupProxy.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "native/Utils.h"

#include <stdexcept>

void NativePopupProxy::Describe(Engine::Class<NativePopupProxy>& type) {
    type.Method("OnNativePopupCancel", &NativePopupProxy::OnNativePopupCancel)
        .Method("OnNativePopupOtherButton", &NativePopupProxy::OnNativePopupOtherButton);
}

void NativePopupProxy::SetButton(int index, std::string_view text, Engine::Callback<> action) {
    if (index < 0) throw std::out_of_range("index");
    m_ButtonsByIndex[index] = {std::string(text), std::move(action)};
}

void NativePopupProxy::Show() {
    auto cancel = m_ButtonsByIndex.find(0);
    if (cancel == m_ButtonsByIndex.end()) return;
    std::vector<std::string> others;
    // The map is sorted by number, so buttons set as 2, 0, 1 give the titles of 1 and 2 in that
    // order.
    for (const auto& [index, button] : m_ButtonsByIndex)
        if (index != 0) others.push_back(button.text);
    Utils::ShowNativePopup(Title, Message, cancel->second.text, others, &GetObject(), IsCancellable);
}

void NativePopupProxy::OnNativePopupCancel(const std::string& buttonIndex) {
    OnButtonPressed(buttonIndex);
}
void NativePopupProxy::OnNativePopupOtherButton(const std::string& buttonIndex) {
    OnButtonPressed(buttonIndex);
}

void NativePopupProxy::OnButtonPressed(const std::string& index) {
    // The test is whether there is a number at all, so "0" goes through; other text is ignored.
    if (auto number = Engine::Text::ToInt(Engine::Text::Trimmed(index))) OnButtonPressed(*number);
}

void NativePopupProxy::OnButtonPressed(int index) {
    if (index < 0) throw std::out_of_range("index");
    auto pressed = m_ButtonsByIndex.find(index);
    if (pressed == m_ButtonsByIndex.end()) return;
    Engine::Destroy(&GetObject()); // at the end of the frame, whatever the action does
    // Copied out of the map, so that the action may replace this very button while it runs.
    const Engine::Callback<> action = pressed->second.action;
    action();
}
