#pragma once
// Knows which tray items are switched off from afar. Made on first use, kept for the whole run.

#include "core/singletons/Singleton.h"

#include <string_view>

class ActiveItemManagerConfiguration;

class ActiveItemManager : public Singleton<ActiveItemManager> {
public:
    // Loads the list, once; called at the start of the game.
    void Initialize() override;
    bool IsInactive(std::string_view itemName) const;

private:
    std::shared_ptr<ActiveItemManagerConfiguration> m_Configuration;
};
