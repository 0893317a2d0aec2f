#pragma once
// Covers the screen while one view goes and the next is loaded. This one shows and hides at once.
// Made and asked by the flow manager, which waits as long as it is busy.

#include "engine/base/Event.h"
#include "engine/base/Value.h"
#include "engine/scene/Component.h"

class LoadingScreen : public Engine::Component {
public:
    static void Describe(Engine::Class<LoadingScreen>& type);

    // Each callback comes once, when it is shown or hidden. The parameters are those of the action on the way.
    virtual void Show(Engine::Callback<> show, const Engine::Table& flowParameters);
    virtual void Hide(Engine::Callback<> hide);
    virtual bool IsBusy() const { return m_IsBusy; }
    // Then the next change makes a new one.
    bool DestroyOnHidden() const { return m_DestroyOnHidden; }

protected:
    void OnDestroyed() override;

    virtual void StartShowSequence() { OnShown(); }
    virtual void StartHideSequence() { OnHidden(); }
    // The ends of the two sequences.
    virtual void OnShown();
    virtual void OnHidden();

    bool m_DestroyOnHidden = false;
    bool m_DeactivateAfterLoading = true;
    bool m_IsBusy = false;
    Engine::Table m_FlowParameters;

private:
    Engine::Event<> m_ShowDelegate, m_HideDelegate;
};
