#pragma once
// What the more-apps button is doing, for whoever wants to know. Owned by the button.

#include "engine/base/Event.h"

class MoreAppsService {
public:
    enum class eMoreAppsButtonStatus {
        UNKOWN = 0,
        DISPLAYED = 1,
        HIDDEN = 2,
        WILL_DISPLAY = 3,
        SLIDING_OUT = 4,
        SLIDING_IN = 5,
        ACTIVE = 6,
        IN_ACTIVE = 7,
        INTERNAL_ERROR = 8,
        NO_APP_ICONS_FOUND = 9,
        SWITCH_ICON = 10 // the flip is at its narrowest
    };

    eMoreAppsButtonStatus CurrentStatus() const { return m_CurrentStatus; }
    void SetMoreAppsStatus(eMoreAppsButtonStatus status) { onMoreAppStatusChanged.Raise(m_CurrentStatus = status); }

    Engine::Event<eMoreAppsButtonStatus> onMoreAppStatusChanged;

private:
    eMoreAppsButtonStatus m_CurrentStatus = eMoreAppsButtonStatus::UNKOWN;
};
