/*
 * Enters the developers' components in the engine's class registry, first the demonstrations and
 * small tests, then the tools for ads. A string is given apart from the type, so renaming a class
 * in C++ leaves its registered name as it was until the string is changed too.
 */
#include "developer/CloudStorageDebugButtons.h"
#include "developer/CreditsDemonstration.h"
#include "developer/DrawingDemonstration.h"
#include "developer/PauseDemonstration.h"
#include "developer/SceneObjectPoolTest.h"
#include "developer/SpeechDemonstration.h"
#include "developer/TrayDemonstration.h"
#include "developer/WidgetsDemonstration.h"
#include "developer/ads/AdsDebugManager.h"
#include "developer/ads/AdsDebugUI.h"
#include "developer/ads/AdsDebuggerInitializer.h"
#include "developer/ads/ModeSelection.h"
#include "developer/ads/ZuvekS3Demo.h"
#include "engine/data/Describe.h"

void RegisterDeveloper() {
    Engine::ClassRegistry registry;
    registry.Add<SpeechDemonstration>("SpeechDemonstration");
    registry.Add<PauseDemonstration>("PauseDemonstration");
    registry.Add<DrawingDemonstration>("DrawingDemonstration");
    registry.Add<TrayDemonstration>("TrayDemonstration");
    registry.Add<CreditsDemonstration>("CreditsDemonstration");
    registry.Add<WidgetsDemonstration>("WidgetsDemonstration");
    registry.Add<SceneObjectPoolTest>("SceneObjectPoolTest");
    registry.Add<CloudStorageDebugButtons>("CloudStorageDebugButtons");

    // BaseUI, BaseDebuggerUI and QAMainPanel have no header of their own name in the list above;
    // they come in through the others, so take care when removing an include.
    registry.Add<AdsDebuggerInitializer>("AdsDebuggerInitializer");
    registry.Add<AdsDebugManager>("AdsDebugManager");
    registry.Add<ModeSelection>("ModeSelection");
    registry.Add<ZuvekS3Demo>("ZuvekS3Demo");
    registry.Add<BaseUI>("BaseUI");
    registry.Add<BaseDebuggerUI>("BaseDebuggerUI");
    registry.Add<QAMainPanel>("QAMainPanel");
    registry.Add<AdsDebugUI>("AdsDebugUI");
}
