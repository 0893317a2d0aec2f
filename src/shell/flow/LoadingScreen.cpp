/*
 * Show and Hide collect callbacks, mark the screen busy and start a sequence, whose end in OnShown
 * or OnHidden raises them.
 */
#include "shell/flow/LoadingScreen.h"

#include "engine/data/Describe.h"

void LoadingScreen::Describe(Engine::Class<LoadingScreen>& type) {
    type.Field("destroyOnHidden", &LoadingScreen::m_DestroyOnHidden)
        .Field("deactivateAfterLoading", &LoadingScreen::m_DeactivateAfterLoading);
}

void LoadingScreen::Show(Engine::Callback<> show, const Engine::Table& flowParameters) {
    m_FlowParameters = flowParameters;
    m_ShowDelegate.Add(std::move(show));
    GetObject().SetActive(true);
    // Set before the sequence starts, which may end within the call and clear it.
    m_IsBusy = true;
    StartShowSequence();
}

void LoadingScreen::Hide(Engine::Callback<> hide) {
    m_HideDelegate.Add(std::move(hide));
    m_IsBusy = true;
    StartHideSequence();
}

void LoadingScreen::OnShown() {
    m_IsBusy = false;
    // Emptied before raising, so a callback added meanwhile waits for the next end.
    std::exchange(m_ShowDelegate, {}).Raise();
}

void LoadingScreen::OnHidden() {
    std::exchange(m_HideDelegate, {}).Raise();
    // Still busy while the callbacks run, unlike in OnShown.
    m_IsBusy = false;
    if (m_DeactivateAfterLoading) GetObject().SetActive(false);
    if (m_DestroyOnHidden) Engine::Destroy(&GetObject());
}

void LoadingScreen::OnDestroyed() {
    m_ShowDelegate.Clear();
    m_HideDelegate.Clear();
}
