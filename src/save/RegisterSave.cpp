/*
 * Adds the save classes, those of the clock among them, to the engine's class registry. Each text
 * is a literal of its own: renaming a class in C++ doesn't change it, so a lookup by the old name
 * goes on working until the text is changed too.
 */
#include "engine/data/Describe.h"
#include "save/CloudSyncListener.h"
#include "save/SaveManager.h"
#include "save/SaveManagerConfiguration.h"
#include "save/SaveManagerInitializer.h"
#include "save/clock/TimeServerSettings.h"
#include "save/clock/ValidatedTime.h"
#include "save/clock/ValidatedTimeConfiguration.h"
#include "save/clock/ValidatedTimeDebugGUI.h"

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
