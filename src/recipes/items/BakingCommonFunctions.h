#pragma once
// Shows the mark that a step is done, one at a time. Made when it is first asked for; it goes when the recipe ends,
// with a mark that still shows.

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "native/INativePopupListener.h"

class Checkmark;

class BakingCommonFunctions : public Engine::Component, public INativePopupListener {
public:
    static void Describe(Engine::Class<BakingCommonFunctions>& type);
    using OnCheckMarkDisappeared = Engine::Callback<>;

    static BakingCommonFunctions& Instance();
    static bool IsInstanceNull(); // never makes one

    // The callback is called when the mark is gone, at once if there is none to show; never if another one takes its
    // place. The suffix chooses another look: "Freezer".
    void ShowCheckmark(Engine::Vector3 position, OnCheckMarkDisappeared onCheckMarkDisappeared,
                       std::string_view templateSuffix = {});

    void OnNativePopupCancel(const std::string& buttonIndex) override { m_IsShowingDownloadFailedPopup = false; }
    void OnNativePopupOtherButton(const std::string& buttonIndex) override {}

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnCheckmarkDisappeared();

    OnCheckMarkDisappeared m_OnCheckMarkDisappeared;
    bool m_IsShowingDownloadFailedPopup = false;
    Engine::Ref<Checkmark> m_Checkmark;
};
