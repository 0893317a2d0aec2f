/*
 * Keeps a component's link to its view, and drops it on destruction so that CurrentView gives null
 * from then on.
 */
#include "shell/flow/ViewComponent.h"

#include "shell/flow/View.h"

View* ViewComponent::CurrentView() const {
    return m_View.Get();
}

void ViewComponent::SetCurrentView(View* view) {
    m_View = view;
}

void ViewComponent::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    m_View = nullptr;
}
