/*
 * Sets the size of a box collider from the screen's pixels once, on creation; a later change of
 * the screen is not followed.
 */
#include "shell/fitting/ResizeColliderToScreen.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"
#include "engine/physics/BoxCollider.h"

void ResizeColliderToScreen::Describe(Engine::Class<ResizeColliderToScreen>& type) {
    type.Field("colliderToResize", &ResizeColliderToScreen::m_ColliderToResize);
}

void ResizeColliderToScreen::OnCreated() {
    if (!m_ColliderToResize) {
        Engine::Log::Warning(
            "No collider attached to the ResizeColliderToScreen component. Removing this component from {0}",
            GetObject().GetName());
        // Without a collider the component has nothing to do, so it removes itself and leaves the
        // object in place.
        Engine::Destroy(this);
        return;
    }
    // The depth is the collider's own; only width and height are replaced.
    m_ColliderToResize->SetSize(
        {float(Engine::Screen::GetWidth()), float(Engine::Screen::GetHeight()), m_ColliderToResize->GetSize().z});
}
