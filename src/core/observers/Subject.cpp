/*
 * Hands every call on to a BaseSubject that is made at first use and names this component as the
 * sender.
 */
#include "core/observers/Subject.h"

BaseSubject& Subject::GetBaseSubject() {
    if (!m_BaseSubject) m_BaseSubject = std::make_unique<BaseSubject>(*this);
    return *m_BaseSubject;
}

void Subject::RegisterObserver(IObserver& observer) {
    GetBaseSubject().RegisterObserver(observer);
}

void Subject::UnregisterObserver(IObserver& observer) {
    GetBaseSubject().UnregisterObserver(observer);
}

void Subject::NotifyObservers(const Engine::Value& args) {
    GetBaseSubject().NotifyObservers(args);
}

void Subject::OnDestroyed() {
    // Using the subject after this would make a new, empty list.
    m_BaseSubject.reset();
}
