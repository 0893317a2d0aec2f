/*
 * Keeps observers in the order they registered, each once, and calls them in that order; entries
 * whose object is gone are skipped.
 */
#include "core/observers/BaseSubject.h"

#include <algorithm>

BaseSubject::BaseSubject(ISubject& subject) : m_Subject(&subject) {}

void BaseSubject::RegisterObserver(IObserver& observer) {
    if (std::ranges::find(*m_ObserverList, Engine::Ref<IObserver>(&observer)) == m_ObserverList->end())
        m_ObserverList->emplace_back(&observer);
}

void BaseSubject::UnregisterObserver(IObserver& observer) {
    auto found = std::ranges::find(*m_ObserverList, Engine::Ref<IObserver>(&observer));
    if (found != m_ObserverList->end()) m_ObserverList->erase(found);
}

void BaseSubject::NotifyObservers(const Engine::Value& args) {
    // Local copies, since an observer may destroy this object during the pass; the loop must not
    // touch members.
    const auto observers = m_ObserverList;
    const auto subject = m_Subject;
    // Goes by index because a registration during the pass may move the vector's storage.
    for (size_t i = 0; i < observers->size() && subject; ++i)
        if (IObserver* observer = (*observers)[i].Get()) observer->OnNotify(*subject, args);
}
