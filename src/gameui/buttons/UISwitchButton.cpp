/*
 * Flips m_ButtonOn after the base class has handled the press, then activates the object that
 * matches and deactivates the other. Either object may be missing.
 */
#include "gameui/buttons/UISwitchButton.h"

#include "engine/data/Describe.h"

void UISwitchButton::Describe(Engine::Class<UISwitchButton>& type) {
    type.Base<UIButton>().Field("buttonOffObject", &UISwitchButton::m_ButtonOffObject);
    type.Field("buttonOnObject", &UISwitchButton::m_ButtonOnObject).Field("buttonOn", &UISwitchButton::m_ButtonOn);
}

void UISwitchButton::OnButtonFire() {
    UIButton::OnButtonFire();
    m_ButtonOn = !m_ButtonOn;
    if (m_ButtonOnObject) m_ButtonOnObject->SetActive(m_ButtonOn);
    if (m_ButtonOffObject) m_ButtonOffObject->SetActive(!m_ButtonOn);
}
