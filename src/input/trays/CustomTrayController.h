#pragma once
// The game's own tray: it speaks the names of tapped entries, and begins with what a special order asks for.

#include "input/trays/TrayController.h"

class CustomTrayController : public TrayController {
public:
    static void Describe(Engine::Class<CustomTrayController>& type);

protected:
    void InitTray() override;
    void OnItemTouchTap(ItemContainer& container) override;

private:
    void PlayVoiceover(const std::string& itemId);
};
