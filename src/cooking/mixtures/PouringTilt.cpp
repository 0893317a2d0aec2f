/*
 * Turns the sideways pull on the device, or a press of the button, into calls on the item that
 * pours. SetPouringItem and SetActive have to come first, since OnUpdate does nothing without
 * them; ActivateHint makes the hint and the button. OnUpdate reads the button's ButtonFired flag
 * and, once it is set, no longer pauses the pour when the device is level.
 */
#include "cooking/mixtures/PouringTilt.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/input/Input.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/TiltHint.h"

using namespace Engine;

void PouringTilt::Describe(Class<PouringTilt>& type) {
    type.Field("tiltContainer", &PouringTilt::m_TiltContainer).Field("oneTimePour", &PouringTilt::m_OneTimePour);
}

void PouringTilt::SetActive(bool isActive) {
    // Going from on to off hides hint and button; a repeated call changes nothing.
    if (std::exchange(m_IsActive, isActive) && !isActive) {
        DisableHint();
        EnableTiltButton(false);
    }
}

void PouringTilt::OnUpdate() {
    if (!m_IsActive || !m_PouringItem || PauseManager::Instance().IsPaused()) return;
    // With the device at rest, a pull of 0.4 is a tilt of about 24 degrees, whose sine is 0.41.
    if (Input::GetAcceleration().x <= POURING_TILT_TRIGGER) {
        m_PouringItem->BeginPouring();
        EnableTiltButton(false);
    } else if (!m_OneTimePour && m_TiltButton && !m_TiltButton->ButtonFired()) {
        m_PouringItem->PausePouring();
        // m_IsActive is asked again in case the call above has switched this off: the button must
        // then stay hidden.
        EnableTiltButton(m_IsActive);
    }
}

void PouringTilt::ActivateHint() {
    // If the template fails to load, the object stays null and the next call tries again.
    if (!m_TiltHintObject) CreateHintAndButton();
    if (m_TiltHint) m_TiltHint->StartAnimation();
}

void PouringTilt::CreateHintAndButton() {
    const auto hint = Resources::Load<Template>(TILT_TEMPLATE_PATH);
    if (!hint) {
        Log::Error("Failed to load template: {0}", TILT_TEMPLATE_PATH);
        return;
    }
    m_TiltHintObject = &hint->Make();
    m_TiltHint = m_TiltHintObject->GetComponentInChildren<TiltHint>(Inactive::Included);
    if (m_TiltHint) m_TiltHint->GetTransform().SetPosition({0.0f, 0.0f, m_TiltHint->GetTransform().GetPosition().z});

    if (!m_TiltContainer) return;
    m_TiltContainerObject = &m_TiltContainer->Make();
    Transform& container = m_TiltContainerObject->GetTransform();
    container.SetPosition({GetTransform().GetPosition().XY(), container.GetPosition().z});
    m_TiltButton = m_TiltContainerObject->GetComponentInChildren<TiltButton>(Inactive::Included);
    if (m_TiltButton) m_TiltButton->SetPouringTilt(this);
    if (!m_OneTimePour) EnableTiltButton(false); // the next update shows it, now that it lies in its place
}

void PouringTilt::DisableHint() {
    if (m_TiltHint) m_TiltHint->StopAnimation();
}

void PouringTilt::EnableTiltButton(bool isEnabled) {
    if (m_TiltButton) m_TiltButton->GetObject().SetActive(isEnabled);
}

void PouringTilt::DestroyTilt() {
    Destroy(std::exchange(m_TiltHintObject, nullptr).Get());
    Destroy(std::exchange(m_TiltContainerObject, nullptr).Get());
    m_TiltHint = nullptr;
    m_TiltButton = nullptr;
}

void TiltButton::OnButtonFire() {
    ActionUIButton::OnButtonFire();
    IPouring* item = m_PouringTilt && m_PouringTilt->IsActive() ? m_PouringTilt->PouringItem() : nullptr;
    if (!item || item->IsPouring()) return;
    // Without this flag, the next update with a level device would pause a pour that is not a
    // one-time one.
    m_ButtonFired = true;
    item->BeginPouring();
    GetObject().SetActive(false); // it has nothing left to do
}
