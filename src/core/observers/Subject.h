#pragma once
// A component that others observe: buttons, tools, controllers.
// It forgets its observers when it is destroyed.

#include "core/observers/BaseSubject.h"
#include "engine/scene/Component.h"

class Subject : public Engine::Component, public ISubject {
public:
    void RegisterObserver(IObserver& observer) override;
    void UnregisterObserver(IObserver& observer) override;
    void NotifyObservers(const Engine::Value& args) override;

protected:
    void OnDestroyed() override;

private:
    BaseSubject& GetBaseSubject();

    std::unique_ptr<BaseSubject> m_BaseSubject;
};
