#include "steps/canvases/RevealingSceneSetup.h"

#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"

void RevealingSceneSetup::Describe(Engine::Class<RevealingSceneSetup>& type) {
    type.Base<SceneSetup>();
    type.Field("toolAnchor", &RevealingSceneSetup::m_ToolAnchor).Needed();
    type.Field("recipeItemAnchor", &RevealingSceneSetup::m_RecipeItemAnchor).Needed();
    type.Field("applianceButtonsAnchor", &RevealingSceneSetup::m_ApplianceButtonsAnchor);
}

void IcingSceneSetup::Describe(Engine::Class<IcingSceneSetup>& type) {
    type.Base<RevealingSceneSetup>();
}

void GreaseSceneSetup::Describe(Engine::Class<GreaseSceneSetup>& type) {
    type.Base<RevealingSceneSetup>();
}

void FryGreaseSceneSetup::Describe(Engine::Class<FryGreaseSceneSetup>& type) {
    type.Base<GreaseSceneSetup>();
    type.Field("backgroundToolAnchor", &FryGreaseSceneSetup::m_BackgroundToolAnchor).Needed();
}
