#include "core/RegisterCore.h"

#include "core/AutoLoader.h"
#include "core/InterpolationAnimation.h"
#include "core/InterpolationAnimationPauseHandler.h"
#include "core/Observer.h"
#include "core/PauseDemonstration.h"
#include "core/ProjectMetadata.h"
#include "core/SceneObjectPool.h"
#include "core/SubjectObserver.h"
#include "core/UniqueProjectIdentifier.h"
#include "core/UpdateRunner.h"
#include "core/ZuvekUnzipper.h"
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
