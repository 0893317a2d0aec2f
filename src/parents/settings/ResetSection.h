#pragma once
// The row that begins the game anew, shown only in a game that has a ResetHandler. Owned by its scene object.

#include "parents/settings/SettingsSection.h"

class ZUIButton;

class ResetSection : public SettingsSection {
public:
    static void Describe(Engine::Class<ResetSection>& type);

protected:
    bool IsSectionEnabled() const override;
    void RegisterDelegates() override;
    void UnregisterDelegates() override;

private:
    void OnResetButtonReleased(IZUIButton& button);

    Engine::Ref<ZUIButton> m_ResetButton;
};
