#include "core/RegisterCore.h"

#include "core/Observer.h"
#include "core/SubjectObserver.h"
#include "core/UpdateRunner.h"
#include "engine/data/Describe.h"

void RegisterCore() {
    Engine::ClassRegistry registry;
    registry.Add<Subject>("Subject");
    registry.Add<Observer>("Observer");
    registry.Add<SubjectObserver>("SubjectObserver");
    registry.Add<UpdateRunner>("UpdateRunner");
}
