#include "config/ActiveItemManager.h"

#include "config/ActiveItemManagerConfiguration.h"

#include <algorithm>

void ActiveItemManager::Initialize() {
    if (m_Configuration) return;
    m_Configuration = DynamicConfiguration::Create<ActiveItemManagerConfiguration>();
    m_Configuration->Load();
}

bool ActiveItemManager::IsInactive(std::string_view itemName) const {
    if (!m_Configuration) return false;
    const auto& items = m_Configuration->InactiveItems();
    return std::find(items.begin(), items.end(), itemName) != items.end();
}
