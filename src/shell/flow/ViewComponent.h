/*
 * Offers an empty hook for each step that a view forwards, so a derived component overrides only
 * what it needs. The view enters itself through SetCurrentView when it is created, before it
 * forwards anything.
 */
#pragma once
// The base of what serves a view inside its scene. Its view forwards every step of its life; each can refuse to leave.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Value.h"

class View;

class ViewComponent : public SubjectObserver {
public:
    using Parameters = Engine::Table;

    // Null until the view has collected its components, and again after this one is destroyed.
    View* CurrentView() const;
    void SetCurrentView(View* view);

    // Called even if another component has already refused, so an override must not take the call
    // as a sign that the player leaves.
    virtual bool OnTriggerAction(std::string_view action, const Parameters& parameters) { return true; }
    virtual void HandleAction(std::string_view action, const Parameters& parameters) {}
    virtual void OnViewLoading(const Parameters& parameters) {}
    virtual void OnViewLoaded(const Parameters& parameters) {}
    virtual void OpenView(const Parameters& parameters) {}
    virtual void GainFocus(const Parameters& parameters) {}
    virtual void CloseView(const Parameters& parameters) {}
    virtual void LoseFocus(const Parameters& parameters) {}
    // The view doesn't wait for these four: its own base sequence reports the end as soon as the
    // components have returned.
    virtual void StartOpeningSequence() {}
    virtual void StartFocusGainingSequence() {}
    virtual void StartClosingSequence() {}
    virtual void StartFocusLosingSequence() {}
    virtual void OnViewOpened() {}
    virtual void OnFocusGain() {}
    virtual void OnViewClosed() {}
    virtual void OnFocusLost() {}

protected:
    // An override must call this one, or the link to the view stays set.
    void OnDestroyed() override;

private:
    Engine::Ref<View> m_View;
};
