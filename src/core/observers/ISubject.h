#pragma once
// How objects of the game tell each other what happens: a subject notifies its observers with any value.
// Who observes implements IObserver and is an Engine::Object; nobody owns anybody by this.

namespace Engine {
class Value;
}
class ISubject;

class IObserver {
public:
    virtual ~IObserver() = default;
    virtual void OnNotify(ISubject& subject, const Engine::Value& args) = 0;
};

class ISubject {
public:
    virtual ~ISubject() = default;
    virtual void RegisterObserver(IObserver& observer) = 0;
    virtual void UnregisterObserver(IObserver& observer) = 0;
    virtual void NotifyObservers(const Engine::Value& args) = 0;
};
