#include "developer/CreditsDemonstration.h"
#include "developer/DrawingDemonstration.h"
#include "developer/PauseDemonstration.h"
#include "developer/PodiumDemonstration.h"
#include "developer/SpeechDemonstration.h"
#include "developer/TrayDemonstration.h"
#include "developer/WidgetsDemonstration.h"
#include "engine/data/Describe.h"

void RegisterDeveloper() {
    Engine::ClassRegistry registry;
    registry.Add<SpeechDemonstration>("SpeechDemonstration");
    registry.Add<PauseDemonstration>("PauseDemonstration");
    registry.Add<PodiumDemonstration>("PodiumDemonstration");
    registry.Add<DrawingDemonstration>("DrawingDemonstration");
    registry.Add<TrayDemonstration>("TrayDemonstration");
    registry.Add<CreditsDemonstration>("CreditsDemonstration");
    registry.Add<WidgetsDemonstration>("WidgetsDemonstration");
}
