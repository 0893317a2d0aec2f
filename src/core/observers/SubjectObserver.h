#pragma once
// A component that is observed and observes: every screen, every manager of a scene.

#include "core/observers/Subject.h"

class SubjectObserver : public Subject, public IObserver {
public:
    static void Describe(Engine::Class<SubjectObserver>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override {}

protected:
    void OnStarted() override { RegisterSubjectsList(); }
    void OnDestroyed() override;
    virtual void RegisterSubjectsList();

    std::vector<Engine::Ref<Subject>> m_SubjectsList;
};
