#pragma once
// Logs an operation of the catalogue whenever a button that it observes has fired. Placed in scenes.

#include "core/observers/SubjectObserver.h"

#include <string>

class TelemetryEventObserver : public SubjectObserver {
public:
    static void Describe(Engine::Class<TelemetryEventObserver>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

private:
    std::string m_TelemetryMethodName;
    std::string m_TelemetryParam; // empty: the operation takes none
    bool m_IsPaid = false;        // adds "_Paid" to the name
};
