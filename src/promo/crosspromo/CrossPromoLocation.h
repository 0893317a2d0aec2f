#pragma once
// A place in the game where the tray may appear, and the rules by which it opens there. Made by the configuration at
// each load; the controller keeps the one that is enabled.

#include "engine/base/Value.h"
#include "engine/data/FieldType.h"

class CrossPromoLocation {
public:
    enum class FrequencyType { LAUNCHES = 0, GAME_LOOPS = 1 }; // which of the installation's counters
    enum class eScreenPosition { BOTTOM = 0, TOP = 1 };

    explicit CrossPromoLocation(const Engine::Table* json = nullptr);

    bool Enabled() const { return m_Enabled; }
    int SkipUntilSessionCount() const { return m_SkipUntilSessionCount; }
    FrequencyType FrequencyCountType() const { return m_FrequencyCountType; }
    int TrayClosedUntilCount() const { return m_TrayClosedUntilCount; }
    int TrayOpenFrequency() const { return m_TrayOpenFrequency; } // 0: it never starts open
    int MaxCountOpen() const { return m_MaxCountOpen; }           // in one run; 0: no limit
    int MaxCountAvailable() const { return m_MaxCountAvailable; }
    bool AllowTrayToClose() const { return m_AllowTrayToClose; }
    eScreenPosition TrayOrientation() const { return m_TrayOrientation; }

    bool TrayIsAvailable() const {
        return m_MaxCountAvailable == 0 || CurrentCountTrayWasAvailable < m_MaxCountAvailable;
    }
    bool TrayCanStartOpen() const { return m_MaxCountOpen == 0 || CurrentCountTrayStartedOpen < m_MaxCountOpen; }

    // Of this run; never saved.
    int CurrentCountTrayStartedOpen = 0, CurrentCountTrayWasAvailable = 0;

private:
    bool m_Enabled = true;
    int m_SkipUntilSessionCount = 0;
    FrequencyType m_FrequencyCountType = FrequencyType::LAUNCHES;
    int m_TrayClosedUntilCount = 1, m_TrayOpenFrequency = 2;
    int m_MaxCountOpen = 0, m_MaxCountAvailable = 0;
    bool m_AllowTrayToClose = true;
    eScreenPosition m_TrayOrientation = eScreenPosition::BOTTOM;
};

inline Engine::EnumMembers MembersOf(CrossPromoLocation::FrequencyType) {
    return {{"LAUNCHES", 0}, {"GAME_LOOPS", 1}};
}
inline Engine::EnumMembers MembersOf(CrossPromoLocation::eScreenPosition) {
    return {{"BOTTOM", 0}, {"TOP", 1}};
}
