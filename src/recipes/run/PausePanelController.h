#pragma once
// The corner with the pause button that step screens slide in and out. It lives below the recipe manager while a recipe
// is played.

#include "core/timing/InterpolationAnimation.h"

#include <vector>

class LocalizedText;
namespace Engine {
class BoxCollider;
}

class PausePanelController : public Engine::Component {
public:
    static constexpr float SLIDE_DURATION = 0.3f;
    static constexpr Engine::Vector3 SLIDE_OFFSET{0.0f, 200.0f, 0.0f}; // from where it is shown to where it is hidden

    static PausePanelController& Instance();
    static bool IsInstanceNull(); // never makes one

    bool IsHidden() const; // or on its way
    void Show();
    void Hide();
    void HideImmediately();
    void UpdateLocalizedText();
    // Its next Show makes a new one.
    void UnloadPausePanel();

protected:
    void OnCreated() override { LoadPanelContainer(); }
    void OnDestroyed() override;

    virtual void LoadPanelContainer();

private:
    static Engine::Ref<PausePanelController>& GetInstance();
    void SlideTo(Engine::Vector3 position);
    void OnSlideEnded(Engine::SceneObject& container);
    void EnableButton(bool isEnabled);

    std::vector<Engine::Ref<LocalizedText>> m_LocalizedText;
    Engine::Vector3 m_DefaultPosition; // where it is shown
    Engine::Ref<InterpolationAnimation> m_Animation;
    Engine::Ref<Engine::BoxCollider> m_PauseButtonCollider;
    Engine::Ref<Engine::SceneObject> m_PausePanelContainer;
};
