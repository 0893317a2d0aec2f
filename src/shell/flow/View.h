#pragma once
// The base of every screen: a component on the object at the top of its scene, which bears the scene's name.
// The flow manager leads it through its life and waits for each sequence to report its end, exactly once.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Value.h"

class TelemetryContext;
class ViewComponent;

class View : public SubjectObserver {
public:
    static void Describe(Engine::Class<View>& type);

    // Gaining focus passes through Opening, too.
    enum class eStateId { LOADED, OPENING, OPENED, CLOSING, CLOSED, FOCUS_LOSING, FOCUS_LOST };
    using Parameters = Engine::Table;

    eStateId State() const { return m_StateId; }
    const std::string& Key() const { return m_Key; }
    void SetKey(std::string_view key) { m_Key = key; }
    // What the view was told last; none for an unknown key.
    Engine::Value GetParameter(std::string_view parameterKey) const;
    // Where the player came from, and by which action.
    const std::string& FromViewKey() const { return m_FromViewKey; }
    const std::string& FromActionKey() const { return m_FromActionKey; }

    // While it loads after OnViewLoading, it isn't shown yet.
    bool IsLoading() const { return m_IsLoading; }
    void StartLoading() { m_IsLoading = true; }
    void StopLoading() { m_IsLoading = false; }

    // Called by the flow manager. Each one tells the observers and the components of the view.
    virtual bool HandlesQueuedActions() const { return true; }
    virtual void OnViewLoading(const Parameters& parameters);
    virtual void OnViewLoaded(const Parameters& parameters);
    virtual void OpenView(const Parameters& parameters);
    virtual void GainFocus(const Parameters& parameters);
    virtual void CloseView(const Parameters& parameters);
    virtual void LoseFocus(const Parameters& parameters);
    // An action led here while the view was on top already.
    virtual void HandleAction(std::string_view action, const Parameters& parameters);
    // Whoever says false keeps the player here.
    virtual bool OnTriggerAction(std::string_view action, const Parameters& parameters);

protected:
    void OnCreated() override;
    virtual bool InitialLoadingState() const { return false; }
    // For the view that comes next, while this one closes.
    void SetParameter(std::string_view parameterKey, Engine::Value value) {
        m_Parameters.Set(parameterKey, std::move(value));
    }

    // A screen with an animation overrides the start, and calls the end when the animation is over.
    virtual void StartOpeningSequence();
    virtual void StartFocusGainingSequence();
    virtual void StartClosingSequence();
    virtual void StartFocusLosingSequence();
    virtual void OnViewOpened();
    virtual void OnFocusGain();
    virtual void OnViewClosed();
    virtual void OnFocusLost();

private:
    void Enter(eStateId state);
    void Enter(eStateId state, const Parameters& parameters);
    template <class... Arguments, class... Given>
    void Forward(void (ViewComponent::*what)(Arguments...), const Given&... arguments);

    eStateId m_StateId = eStateId::CLOSED;
    Parameters m_Parameters;
    std::vector<Engine::Ref<ViewComponent>> m_ViewComponents;
    std::shared_ptr<TelemetryContext> m_TelemetryContext;
    std::string m_FromViewKey, m_FromActionKey, m_Key;
    bool m_IsLoading = false;
};
