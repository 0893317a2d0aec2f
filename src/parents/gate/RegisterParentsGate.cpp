/*
 * Adds the gate's scene classes to the engine's class registry, each under a text name. The names
 * are separate from the C++ ones, so renaming a class in code leaves its registered name as it
 * was.
 */
#include "engine/data/Describe.h"
#include "parents/gate/AccessCodeAgeGate.h"
#include "parents/gate/AgeGateConfiguration.h"
#include "parents/gate/AgeGateKeypad.h"
#include "parents/gate/AgeGateLabels.h"
#include "parents/gate/AgeGateNavigationLayout.h"
#include "parents/gate/AgeGatePermissionsUIButton.h"
#include "parents/gate/AgeGateViewUI.h"
#include "parents/gate/MixedAudienceAgeGate.h"
#include "parents/gate/PermissionsGuide.h"
#include "parents/gate/legacy/LegacyAgeGateParts.h"
#include "parents/gate/legacy/LegacyAgeGateViews.h"

// BirthYearChallenge and MixedAudienceChallenge aren't among these: they are plain objects, built
// with arguments and without a Describe. AgeGate is added besides MixedAudienceAgeGate, which
// names it as its base. Its definition comes in through the header of that derived class.
void RegisterParentsGate() {
    Engine::ClassRegistry registry;
    registry.Add<AgeGate>("AgeGate");
    registry.Add<MixedAudienceAgeGate>("MixedAudienceAgeGate");
    registry.Add<AgeGateView>("AgeGateView");
    registry.Add<AgeGateConfiguration>("AgeGateConfiguration");
    registry.Add<AccessCodeAgeGate>("AccessCodeAgeGate");
    registry.Add<AgeGateKeypad>("AgeGateKeypad");
    registry.Add<AgeGateKeypadButton>("AgeGateKeypadButton");
    registry.Add<AgeGateLabels>("AgeGateLabels");
    registry.Add<AgeGateViewUI>("AgeGateViewUI");
    registry.Add<AgeGateNavigationLayout>("AgeGateNavigationLayout");
    registry.Add<AgeGateEventSystemInitializer>("AgeGateEventSystemInitializer");
    registry.Add<AgeGatePermissionsUIButton>("AgeGatePermissionsUIButton");
    registry.Add<PermissionsGuide>("PermissionsGuide");
    registry.Add<LegacyAgeGateKeypad>("LegacyAgeGateKeypad");
    registry.Add<LegacyAgeGateLabels>("LegacyAgeGateLabels");
    registry.Add<LegacyAgeGateViewUI>("LegacyAgeGateViewUI");
    // Two classes are called AgeGateView. This one is registered with its namespaces, as the short
    // name is already taken above.
    registry.Add<Legacy::Views::AgeGateView>("Legacy.Views.AgeGateView");
    registry.Add<NumberAgeGateView>("NumberAgeGateView");
    registry.Add<BirthYearAgeGateView>("BirthYearAgeGateView");
    registry.Add<MultiplicationAgeGateView>("MultiplicationAgeGateView");
    registry.Add<SequenceAgeGateView>("SequenceAgeGateView");
    registry.Add<YearsAgeOldGateView>("YearsAgeOldGateView");
}
