#pragma once
// A component that hears how the phone's popup was answered: by the number of the button, as text.
// Its class lists both methods under these names.

#include <string>

class INativePopupListener {
public:
    virtual ~INativePopupListener() = default;
    virtual void OnNativePopupCancel(const std::string& buttonIndex) = 0;
    virtual void OnNativePopupOtherButton(const std::string& buttonIndex) = 0;
};
