/*
 * Stages the pie in LoadStep, hands it to the crimp mechanic in OnViewOpened, and finishes the
 * step when the mechanic reports STEP_COMPLETED. m_Dessert links the two stages: it stays null if
 * loading fails.
 */
#include "steps/dough/CrimpDoughStepView.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/RecipeManager.h"
#include "steps/dough/DoughSceneSetups.h"
#include "techniques/dough/CrimpMechanic.h"

using namespace Engine;

void CrimpDoughStepView::Describe(Class<CrimpDoughStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("crimpMechanic", &CrimpDoughStepView::m_CrimpMechanic).Needed();
}

void CrimpDoughStepView::LoadStep() {
    RecipeStepView::LoadStep();
    const std::string id = GetStep()->RetrieveComponentIDByTag(CrimpDoughRecipeStep::ITEM_TAG);
    RecipeItem* pie = RecipeManager::Instance().GetRecipeItem(id);
    // Both casts and lookups are settled before anything is registered, so a failed load leaves no
    // half-staged pie and no observer behind.
    const auto* setup = dynamic_cast<CrimpDoughSceneSetup*>(GetSceneSetup());
    if (!pie || !setup) {
        Log::Error("{0}: '{1}' must be a pie to crimp, and the set-up a CrimpDoughSceneSetup.", GetStep()->Place(), id);
        return;
    }
    m_Dessert = pie;
    m_CrimpMechanic->RegisterObserver(*this);
    const Transform& anchor = *setup->m_DessertAnchor;
    pie->GetTransform().SetLocalScale(anchor.GetLocalScale());
    RegisterRecipeItem(*pie, anchor.GetPosition(), anchor.GetLocalScale(), true, true);
}

void CrimpDoughStepView::OnViewOpened() {
    RecipeStepView::OnViewOpened();
    // Without a pie there is nothing to crimp and no completion to wait for, so the Next button is
    // the way out.
    if (!m_Dessert) {
        ShowNextButton();
        return;
    }
    // The mechanic gets its pie before it begins.
    m_CrimpMechanic->SetDessert(*m_Dessert);
    m_CrimpMechanic->Begin();
}

void CrimpDoughStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (args == Value(CrimpMechanic::events::STEP_COMPLETED)) OnStepFinish();
}
