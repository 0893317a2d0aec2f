#pragma once
// A list of observers with the subject in whose name they are notified. Owned by that subject, or a subject itself.

#include "core/observers/ISubject.h"
#include "engine/base/Object.h"

#include <memory>

class BaseSubject : public Engine::Object, public ISubject {
public:
    BaseSubject() : BaseSubject(*this) {}
    explicit BaseSubject(ISubject& subject);

    // Twice counts once.
    void RegisterObserver(IObserver& observer) override;
    void UnregisterObserver(IObserver& observer) override;
    // The list is live: an observer that is added meanwhile is told too, and one that removes itself makes the next one
    // miss this notification. Ends early if the subject goes.
    void NotifyObservers(const Engine::Value& args) override;

private:
    using ObserverList = std::vector<Engine::Ref<IObserver>>;

    Engine::Ref<ISubject> m_Subject;
    std::shared_ptr<ObserverList> m_ObserverList = std::make_shared<ObserverList>(); // a pass may outlive this
};
