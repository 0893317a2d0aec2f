#pragma once
// Begins the recipe whose name a button of the plain menu bears. It goes with that menu when the fair is built.

#include "core/SubjectObserver.h"

class PlainBooths : public SubjectObserver {
public:
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
};
