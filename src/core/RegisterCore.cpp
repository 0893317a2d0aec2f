/*
 * Enters the core classes in the engine's class registry, each under a text name. The name is
 * given apart from the type, so renaming a class in C++ leaves its registered name as it was until
 * the text is changed as well. Subject, SceneObjectPoolTag and Loader have no include under their
 * own names here; their declarations arrive through the other headers, which matters when includes
 * are trimmed.
 */
#include "core/RegisterCore.h"

#include "core/loading/AutoLoader.h"
#include "core/timing/InterpolationAnimation.h"
#include "core/timing/InterpolationAnimationPauseHandler.h"
#include "core/observers/Observer.h"
#include "developer/PauseDemonstration.h"
#include "core/project/ProjectMetadata.h"
#include "core/loading/SceneObjectPool.h"
#include "core/observers/SubjectObserver.h"
#include "core/project/UniqueProjectIdentifier.h"
#include "core/timing/UpdateRunner.h"
#include "core/loading/ZuvekUnzipper.h"
#include "engine/data/Describe.h"

void RegisterCore() {
    Engine::ClassRegistry registry;
    registry.Add<Subject>("Subject");
    registry.Add<Observer>("Observer");
    registry.Add<SubjectObserver>("SubjectObserver");
    registry.Add<UpdateRunner>("UpdateRunner");
    registry.Add<InterpolationAnimation>("InterpolationAnimation");
    registry.Add<InterpolationAnimationPauseHandler>("InterpolationAnimationPauseHandler");
    registry.Add<SceneObjectPool>("SceneObjectPool");
    registry.Add<SceneObjectPoolTag>("SceneObjectPoolTag");
    registry.Add<PauseDemonstration>("PauseDemonstration");
    registry.Add<ProjectMetadata>("ProjectMetadata");
    registry.Add<UniqueProjectIdentifier>("UniqueProjectIdentifier");
    registry.Add<Loader>("Loader");
    registry.Add<AutoLoader>("AutoLoader");
    registry.Add<ZuvekUnzipper>("ZuvekUnzipper");
}
