/*
 * Copies the rules of one place from its JSON table into the fields.
 */
#include "promo/crosspromo/CrossPromoLocation.h"

#include "promo/TableReader.h"

CrossPromoLocation::CrossPromoLocation(const Engine::Table* json) {
    // Without a table the defaults of the class stand: an enabled place with an opening frequency
    // of 2 and no limits per run.
    if (!json) return;
    const TableReader read{*json};
    read("Enabled", m_Enabled);
    read("SkipUntilSessionCount", m_SkipUntilSessionCount);
    read("FrequencyCountType", m_FrequencyCountType);
    read("TrayClosedUntilCount", m_TrayClosedUntilCount);
    read("TrayOpenFrequency", m_TrayOpenFrequency);
    read("MaxCountTrayOpenPerSession", m_MaxCountOpen);
    read("MaxCountTrayAvailablePerSession", m_MaxCountAvailable);
    read("AllowTrayToClose", m_AllowTrayToClose);
    read("TrayOrientation", m_TrayOrientation);
}
