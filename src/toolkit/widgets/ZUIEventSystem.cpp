/*
 * Turns a drag threshold given in inches into the engine's own units once, when the screen starts,
 * and sets or clears what is selected. Without a canvas and its camera the engine's threshold
 * stays as it was.
 */
#include "toolkit/widgets/ZUIEventSystem.h"

#include "engine/canvas/Canvas.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "toolkit/widgets/utilities/PlatformUtility.h"

using Engine::Screen;

void ZUIEventSystem::Describe(Engine::Class<ZUIEventSystem>& type) {
    type.Base<EventSystem>().Field("canvas", &ZUIEventSystem::m_Canvas);
    type.Field("thresholdInches", &ZUIEventSystem::m_ThresholdInches);
}

void ZUIEventSystem::SetSelectedObject(Engine::SceneObject* object) {
    if (EventSystem* events = GetCurrent()) events->SetSelected(object);
}

void ZUIEventSystem::OnStarted() {
    constexpr float DesktopDensity = 96.0f;
    if (!m_Canvas || !m_Canvas->GetCamera()) return;
    // 1920 pixels at a density of 480 are 4 inches. A threshold of 0.5 inches is an eighth of
    // that, so an orthographic size of 800 gives 100.
    const float inches =
        float(Screen::GetHeight()) / (Screen::IsDensityKnown() ? Screen::GetDensity() : DesktopDensity);
    SetDragThreshold(int(m_Canvas->GetCamera()->GetOrthographicSize() * (m_ThresholdInches / inches)));
}

void InitializeFirstSelected::OnCreated() {
    auto* events = GetComponent<Engine::EventSystem>();
    if (!events || PlatformUtility::GetTargetPlatform() == RuntimePlatform::tvOS) return;
    events->SetFirstSelected(nullptr);
    events->SetSelected(nullptr);
}
