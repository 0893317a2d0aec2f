#pragma once
// What the game itself lays over a film: an area as large as the screen that takes taps, and a button that comes and
// goes with them. The phone's player covers it while it shows buttons of its own.

#include "core/observers/Observer.h"
#include "input/touch/TappableComponent.h"

#include <memory>

class UIButton;

class NativeMoviePlayerComponent : public Observer, public ITappable {
public:
    static void Describe(Engine::Class<NativeMoviePlayerComponent>& type);

    // True claims the finger: only while a film plays.
    bool OnTapped(const TouchEvent& evt) override;
    void InitSkipButton();

protected:
    void OnCreated() override { Setup(); }
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;
    // The tap, once it is known that a film plays and that there is a button.
    virtual void OnTappedBesideButton();
    bool IsFired(const ISubject& subject, const Engine::Value& args) const;

    void Setup();
    void ResizeCollider();
    void SetButtonVisiblility(bool state);

    Engine::Ref<UIButton> m_Button;
    bool m_IsButtonAlwaysVisible = false;

private:
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Lowest;
    bool m_ShowButtonAtStart = false;
    std::unique_ptr<TappableComponent> m_TappableComponent;
};

// Ends the film.
class NativeMoviePlayerSkipComponent : public NativeMoviePlayerComponent {
public:
    static void Describe(Engine::Class<NativeMoviePlayerSkipComponent>& type);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    // Not before its time has come.
    void Skip();

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnTappedBesideButton() override;

private:
    bool m_UseSkipButton = true;
    bool m_UseFullScreenTransparentButton = false; // a tap anywhere skips
    Engine::Ref<Engine::SceneObject> m_LandscapeButtonAnchor, m_PortraitButtonAnchor;
    float m_SkipTimer = 0.0f; // seconds that are left
};

// Does what the game has asked for; see NativeMoviePlayerView::OnActionButtonFire.
class NativeMoviePlayerActionComponent : public NativeMoviePlayerComponent {
public:
    static void Describe(Engine::Class<NativeMoviePlayerActionComponent>& type);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;
};
