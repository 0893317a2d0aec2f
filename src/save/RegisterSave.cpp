#include "save/RegisterSave.h"

#include "engine/data/Describe.h"
#include "save/CloudSyncListener.h"
#include "save/SaveManager.h"
#include "save/SaveManagerConfiguration.h"
#include "save/SaveManagerInitializer.h"
#include "save/TimeServerSettings.h"
#include "save/ValidatedTime.h"
#include "save/ValidatedTimeConfiguration.h"
#include "save/ValidatedTimeDebugGUI.h"

void RegisterSave() {
    Engine::ClassRegistry registry;
    registry.Add<CloudSyncListener>("CloudSyncListener");
    registry.Add<SaveManager>("SaveManager");
    registry.Add<SaveManagerConfiguration>("SaveManagerConfiguration");
    registry.Add<SaveManagerSettings>("SaveManagerSettings");
    registry.Add<SaveManagerInitializer>("SaveManagerInitializer");
    registry.Add<TimeServerSettings>("TimeServerSettings");
    registry.Add<ValidatedTime>("ValidatedTime");
    registry.Add<ValidatedTimeDebugGUI>("ValidatedTimeDebugGUI");
    registry.Add<ValidatedTimeConfiguration>("ValidatedTimeConfiguration");
}
