/*
 * Keeps one controller that loads the pause button's container, slides it between its shown and
 * hidden places, and refreshes its texts. The container comes in hidden; Show and Hide each start
 * a slide, and OnSlideEnded decides from the place reached whether the button can be pressed. The
 * default position is the shared reference: hiding adds an offset to it, and IsHidden compares
 * against it. Unloading drops the container, and the next Show loads it again.
 */
#include "recipes/run/PausePanelController.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/data/Template.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "gameui/texts/LocalizedFontText.h"
#include "gameui/texts/LocalizedText.h"
#include "recipes/run/RecipeManager.h"

using Engine::SceneObject;
using Engine::Scenes;
using Engine::Vector3;

namespace {
constexpr const char* Name = "PausePanelController";
constexpr const char* ContainerName = "PausePanelContainer";
constexpr const char* ContainerTemplate = "Templates/GameScene/PausePanelContainer";
} // namespace

Engine::Ref<PausePanelController>& PausePanelController::GetInstance() {
    static Engine::Static<Engine::Ref<PausePanelController>> instance;
    return *instance;
}

bool PausePanelController::IsInstanceNull() {
    return !GetInstance();
}

PausePanelController& PausePanelController::Instance() {
    if (IsInstanceNull()) {
        // An object of that name in the scene is reused before a new one is made. Either way it
        // ends up below the recipe manager, which must be available by then.
        SceneObject* object = Scenes::FindObject(Name);
        if (!object) object = &SceneObject::Create(Name);
        GetInstance() = &object->GetOrAddComponent<PausePanelController>();
        object->SetParent(&RecipeManager::Instance().GetObject(), Engine::Keep::World);
    }
    return *GetInstance();
}

void PausePanelController::OnDestroyed() {
    // Only the registered controller clears the reference, so the end of another one doesn't drop
    // it.
    if (GetInstance() == this) GetInstance() = nullptr;
    Engine::Destroy(m_PausePanelContainer.Get());
}

void PausePanelController::LoadPanelContainer() {
    m_PausePanelContainer = Scenes::FindObject(ContainerName);
    if (!m_PausePanelContainer)
        if (const auto container = Engine::Resources::Load<Engine::Template>(ContainerTemplate)) {
            m_PausePanelContainer = &container->Make(&GetObject());
            // Named so that a later FindObject finds this container instead of making a second
            // one.
            m_PausePanelContainer->SetName(ContainerName);
        }
    if (!m_PausePanelContainer) return;
    // Must be read before HideImmediately moves the container. Shown at (10, 20, 0), it hides at
    // (10, 220, 0).
    m_DefaultPosition = m_PausePanelContainer->GetTransform().GetLocalPosition();
    for (auto* text : m_PausePanelContainer->GetComponentsInChildren<LocalizedText>(Engine::Inactive::LeftOut))
        m_LocalizedText.emplace_back(text);
    if (!m_PauseButtonCollider)
        m_PauseButtonCollider =
            m_PausePanelContainer->GetComponentInChildren<Engine::BoxCollider>(Engine::Inactive::LeftOut);
    HideImmediately();
}

void PausePanelController::UnloadPausePanel() {
    m_PauseButtonCollider = nullptr;
    m_LocalizedText.clear();
    if (!m_PausePanelContainer) return;
    m_PausePanelContainer->SetActive(false); // nobody finds it any more
    Engine::Destroy(std::exchange(m_PausePanelContainer, nullptr).Get());
}

// --- Sliding

bool PausePanelController::IsHidden() const {
    // Anything but the exact default position counts as hidden, and a container that isn't loaded
    // doesn't.
    return m_PausePanelContainer && m_PausePanelContainer->GetTransform().GetLocalPosition() != m_DefaultPosition;
}

void PausePanelController::Show() {
    if (!m_PausePanelContainer) LoadPanelContainer();
    if (!m_PausePanelContainer) return Engine::Log::Error("m_PausePanelContainer is null.");
    // The button isn't enabled here but in OnSlideEnded, once the container has arrived.
    SlideTo(m_DefaultPosition);
}

void PausePanelController::Hide() {
    if (!m_PausePanelContainer) return;
    // Disabled before the slide starts, so that it can't be pressed on its way out.
    EnableButton(false);
    SlideTo(m_DefaultPosition + SLIDE_OFFSET);
}

void PausePanelController::HideImmediately() {
    if (!m_PausePanelContainer) return;
    // A slide still running would go on moving the container after it is placed below.
    if (m_Animation) std::exchange(m_Animation, nullptr)->StopAnimation(false);
    EnableButton(false);
    m_PausePanelContainer->GetTransform().SetLocalPosition(m_DefaultPosition + SLIDE_OFFSET);
}

void PausePanelController::SlideTo(Vector3 position) {
    // One slide at a time: the old one is dropped before the new one starts from wherever the
    // container is now. The member is emptied first, so nothing reached from StopAnimation finds
    // the old slide there.
    if (m_Animation) std::exchange(m_Animation, nullptr)->StopAnimation(false);
    const Engine::Transform& transform = m_PausePanelContainer->GetTransform();
    m_Animation = &InterpolationAnimation::InterpolateObject(
        *m_PausePanelContainer, position, transform.GetLocalAngles(), transform.GetLocalScale(), SLIDE_DURATION,
        InterpolationAnimation::EaseInOutType::Quad, {this, &PausePanelController::OnSlideEnded});
    m_Animation->StartAnimation();
}

void PausePanelController::OnSlideEnded(SceneObject&) {
    m_Animation = nullptr;
    // After Show the container stands at its default position and the button is enabled; after
    // Hide it is 200 off and the button stays disabled.
    EnableButton(!IsHidden());
}

void PausePanelController::EnableButton(bool isEnabled) {
    if (m_PauseButtonCollider) m_PauseButtonCollider->SetEnabled(isEnabled);
}

void PausePanelController::UpdateLocalizedText() {
    for (const auto& text : m_LocalizedText) {
        if (!text) continue;
        // A text with a font component is refreshed through that component instead of directly.
        if (auto* font = text->GetComponent<LocalizedFontText>())
            font->ForceRefresh();
        else
            text->RefreshText();
    }
}
