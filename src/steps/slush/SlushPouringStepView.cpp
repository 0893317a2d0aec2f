#include "steps/slush/SlushPouringStepView.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/slush/SlushBowl.h"
#include "techniques/slush/SlushMachineBowl.h"
#include "techniques/slush/SlushMachineController.h"

using namespace Engine;

void SlushPouringSceneSetup::Describe(Class<SlushPouringSceneSetup>& type) {
    type.Base<SceneSetup>().Field("glassAnchor", &SlushPouringSceneSetup::m_GlassAnchor).Needed();
}

void SlushPouringStepView::Describe(Class<SlushPouringStepView>& type) {
    using Self = SlushPouringStepView;
    type.Base<BaseRecipeStepView>().Field("timeBeforeGoingToNextStep", &Self::m_TimeBeforeGoingToNextStep);
    type.Field("slushMachineController", &Self::m_SlushMachineController).Needed();
    type.Field("slushMachineAnchor", &Self::m_SlushMachineAnchor).Needed();
}

void SlushPouringStepView::OnStepViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnStepViewLoaded(parameters);
    if (!GetStep()) return;
    constexpr auto Bowls = BakingEnums::eComponentTypes::BOWL;
    const RecipeManager& manager = RecipeManager::Instance();
    m_SlushBowl = manager.GetRecipeItem<SlushBowl>(GetStep()->RecipeStepBowl(""), Bowls);
    m_SlushMachineBowl = manager.GetRecipeItem<SlushMachineBowl>(SlushMachineBowl::RecipeID, Bowls);

    const auto stage = [&](RecipeItem* item, const Transform& anchor) {
        if (item) RegisterRecipeItem(*item, anchor.GetPosition(), anchor.GetLocalScale(), true, true);
    };
    if (const auto* setup = dynamic_cast<SlushPouringSceneSetup*>(GetSceneSetup()))
        stage(m_SlushBowl.Get(), *setup->m_GlassAnchor);
    stage(m_SlushMachineBowl.Get(), *m_SlushMachineAnchor);
}

void SlushPouringStepView::OnDisplayCompleted() {
    RecipeStepView::OnDisplayCompleted();
    if (m_SlushMachineBowl) {
        UnregisterRecipeItem(*m_SlushMachineBowl);
        RecipeManager::Instance().DestroyItem(*m_SlushMachineBowl);
    }
    m_SlushMachineController->GetObject().SetActive(true);
    if (m_SlushBowl) {
        m_SlushMachineController->Init(*m_SlushBowl);
        return;
    }
    Log::Error("{0}: the step's first bowl is no SlushBowl.", GetStep()->Place());
    ShowNextButton();
}

void SlushPouringStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (args != Value(SlushMachineController::eSlushEvent::GlassFull)) return;
    PausePrompt();
    m_Ending = StoppableRoutine(*this, OnGlassFull(), true);
}

Routine SlushPouringStepView::OnGlassFull() {
    co_await Seconds(m_TimeBeforeGoingToNextStep);
    OnStepFinish();
}

void SlushPouringStepView::OnNextStep() {
    if (m_SlushBowl) m_SlushBowl->Fill(1.0f);
    // It belongs to the scene, and would vanish with it: as one of the step's things it slides off first.
    if (auto* machine = m_SlushMachineController->GetComponent<RecipeItem>())
        RegisterRecipeItem(*machine, m_SlushMachineAnchor->GetPosition(), m_SlushMachineAnchor->GetLocalScale(), true,
                           true);
    RecipeStepView::OnNextStep();
}
