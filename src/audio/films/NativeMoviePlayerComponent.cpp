/*
 * Handles taps and buttons during a film. A tap beside the button shows or hides it, or ends the
 * film if there is no button; a fired button arrives through OnNotify, where one variant skips the
 * film and the other runs the game's own action. The base class holds the tap registration, the
 * collider and the button's visibility, and the variants build on these. Taps arrive only after
 * Setup has registered the component.
 */
#include "audio/films/NativeMoviePlayerComponent.h"

#include "audio/films/NativeMoviePlayer.h"
#include "audio/films/NativeMoviePlayerSkipButton.h"
#include "audio/films/NativeMoviePlayerView.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Scene.h"
#include "gameui/buttons/UIButton.h"
#include "shell/cameras/CameraManager.h"

void NativeMoviePlayerComponent::Describe(Engine::Class<NativeMoviePlayerComponent>& type) {
    using Self = NativeMoviePlayerComponent;
    type.Base<Observer>().Field("button", &Self::m_Button).Field("touchPriority", &Self::m_TouchPriority);
    type.Field("isButtonAlwaysVisible", &Self::m_IsButtonAlwaysVisible);
    type.Field("showButtonAtStart", &Self::m_ShowButtonAtStart);
}

void NativeMoviePlayerComponent::Setup() {
    // A repeated call keeps the first registration.
    if (m_TappableComponent) return;
    m_TappableComponent = std::make_unique<TappableComponent>(*this);
    m_TappableComponent->RegisterTouchComponent(m_TouchPriority);
}

void NativeMoviePlayerComponent::OnStarted() {
    Observer::OnStarted();
    ResizeCollider();
    SetButtonVisiblility(m_ShowButtonAtStart);
}

void NativeMoviePlayerComponent::OnUpdate() {
    // Set again in each frame, so the button returns even if something else hid it.
    if (m_IsButtonAlwaysVisible) SetButtonVisiblility(true);
}

void NativeMoviePlayerComponent::OnDestroyed() {
    Observer::OnDestroyed();
    // It was built with a reference to this component, so it has to go first.
    m_TappableComponent.reset();
}

void NativeMoviePlayerComponent::InitSkipButton() {
    // A button of another kind fails the cast and is left as it is.
    if (auto* skip = dynamic_cast<NativeMoviePlayerSkipButton*>(m_Button.Get())) skip->Init(m_IsButtonAlwaysVisible);
}

void NativeMoviePlayerComponent::ResizeCollider() {
    // Covers the screen's width and height in pixels, so that taps beside the button are caught
    // too.
    if (auto* collider = GetComponent<Engine::BoxCollider>())
        collider->SetSize({float(Engine::Screen::GetWidth()), float(Engine::Screen::GetHeight()), 1.0f});
}

void NativeMoviePlayerComponent::SetButtonVisiblility(bool state) {
    if (m_Button) m_Button->GetObject().SetActive(state);
}

bool NativeMoviePlayerComponent::IsFired(const ISubject& subject, const Engine::Value& args) const {
    return m_Button && m_Button->IsFired(subject, args);
}

bool NativeMoviePlayerComponent::OnTapped(const TouchEvent&) {
    // Taps count only while this component is enabled and a film's view is the current one.
    if (!IsEnabled() || !NativeMoviePlayer::IsPlaying()) return false;
    // OnTappedBesideButton is reached only with a button, which is why it and its override use
    // m_Button without asking.
    if (m_Button)
        OnTappedBesideButton();
    else
        NativeMoviePlayer::Stop(true);
    return true;
}

void NativeMoviePlayerComponent::OnTappedBesideButton() {
    // An always visible button isn't toggled, as OnUpdate would show it again anyway.
    if (!m_IsButtonAlwaysVisible) SetButtonVisiblility(!m_Button->GetObject().IsActiveSelf());
}

// --- Skipping

void NativeMoviePlayerSkipComponent::Describe(Engine::Class<NativeMoviePlayerSkipComponent>& type) {
    using Self = NativeMoviePlayerSkipComponent;
    type.Base<NativeMoviePlayerComponent>().Field("useSkipButton", &Self::m_UseSkipButton);
    type.Field("useFullScreenTransparentButton", &Self::m_UseFullScreenTransparentButton);
    type.Field("landscapeButtonAnchor", &Self::m_LandscapeButtonAnchor);
    type.Field("portraitButtonAnchor", &Self::m_PortraitButtonAnchor).Field("skipTimer", &Self::m_SkipTimer);
}

void NativeMoviePlayerSkipComponent::OnStarted() {
    NativeMoviePlayerComponent::OnStarted();
    const Engine::Camera* camera = CameraManager::Instance().GUICamera();
    // Aspect is width by height: 1080 by 1920 gives 0.5625 and is portrait. A square screen, or a
    // missing camera, counts as landscape.
    const bool isPortrait = camera && camera->GetAspect() < 1.0f;
    const auto& anchor = isPortrait ? m_PortraitButtonAnchor : m_LandscapeButtonAnchor;
    // Keeping the local placement moves the button along with its new anchor.
    if (m_Button && anchor) m_Button->GetObject().SetParent(anchor.Get(), Engine::Keep::Local);
}

void NativeMoviePlayerSkipComponent::OnUpdate() {
    NativeMoviePlayerComponent::OnUpdate();
    m_SkipTimer -= Engine::Time::Delta();
}

void NativeMoviePlayerSkipComponent::Skip() {
    // The timer counts down past zero and isn't set again. With 2 seconds, skipping is refused
    // until more than 2 seconds of frames have passed; exactly zero still refuses.
    if (m_SkipTimer >= 0.0f) return;
    // The screen is found by its object's name, which must therefore stay equal to MODULE_KEY.
    if (Engine::SceneObject* screen = Engine::Scenes::FindObject(NativeMoviePlayer::MODULE_KEY))
        screen->SendMessage("OnMovieSkipped", {});
    else
        Engine::Log::Error("No object '{0}' was found to tell that the film is skipped.",
                           NativeMoviePlayer::MODULE_KEY);
}

void NativeMoviePlayerSkipComponent::OnNotify(ISubject& subject, const Engine::Value& args) {
    if (IsFired(subject, args)) Skip();
}

void NativeMoviePlayerSkipComponent::OnTappedBesideButton() {
    // With both flags set, the first tap shows a hidden button and the next one skips. Without
    // useSkipButton the first tap skips, and without the full-screen flag taps only toggle the
    // button.
    if (m_UseFullScreenTransparentButton && (!m_UseSkipButton || m_Button->GetObject().IsActiveSelf()))
        Skip();
    else
        NativeMoviePlayerComponent::OnTappedBesideButton();
}

// --- The game's own button

void NativeMoviePlayerActionComponent::Describe(Engine::Class<NativeMoviePlayerActionComponent>& type) {
    type.Base<NativeMoviePlayerComponent>();
}

void NativeMoviePlayerActionComponent::OnNotify(ISubject& subject, const Engine::Value& args) {
    if (!IsFired(subject, args)) return;
    // Hidden before the action runs, so that it can't be pressed again meanwhile.
    if (!m_IsButtonAlwaysVisible) SetButtonVisiblility(false);
    // The first pair of brackets fetches the view's callback, the second calls it.
    NativeMoviePlayerView::OnActionButtonFire()();
}
