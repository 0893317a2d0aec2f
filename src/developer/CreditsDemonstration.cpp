/*
 * Sets up the cameras on creation, ahead of the start, which begins the credits with a callback
 * that raises the count the probe reads.
 */
#include "developer/CreditsDemonstration.h"

#include "engine/base/Probes.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "shell/cameras/CameraManager.h"
#include "shell/title/Credits.h"

void CreditsDemonstration::OnCreated() {
    CameraManager::Init();
}

void CreditsDemonstration::OnStarted() {
    Engine::Probes::Register("rounds", this, [this] { return Engine::Text::From(m_Rounds); });
    if (auto* credits = GetComponent<Credits>()) credits->StartCredits({this, [this] { ++m_Rounds; }});
}
