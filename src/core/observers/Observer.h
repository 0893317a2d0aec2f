#pragma once
// A component that is told by the subjects listed in its scene. Those are its only wires; it registers when it starts.

#include "core/observers/ISubject.h"
#include "engine/scene/Component.h"

class Subject;

class Observer : public Engine::Component, public IObserver {
public:
    static void Describe(Engine::Class<Observer>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override {}

protected:
    void OnStarted() override { RegisterSubjectsList(); }
    void OnDestroyed() override { m_SubjectsList.clear(); }
    virtual void RegisterSubjectsList();

    std::vector<Engine::Ref<Subject>> m_SubjectsList;
};
