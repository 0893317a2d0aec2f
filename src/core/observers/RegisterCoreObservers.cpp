/*
 * Makes the three observer components known to the engine by name; a further component of this
 * folder belongs here too.
 */
#include "core/observers/Observer.h"
#include "core/observers/Subject.h"
#include "core/observers/SubjectObserver.h"
#include "engine/data/Describe.h"

void RegisterCoreObservers() {
    Engine::ClassRegistry registry;
    registry.Add<Subject>("Subject");
    registry.Add<Observer>("Observer");
    registry.Add<SubjectObserver>("SubjectObserver");
}
