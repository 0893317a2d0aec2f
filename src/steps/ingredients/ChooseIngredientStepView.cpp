/*
 * Shows a prop for each ingredient that could be loaded and turns the first press on one into the
 * choice. LoadStep makes the props and then lays a button over each, numbered by its place in the
 * list, so that a press leads back to its prop. OnNotify stores that prop and calls OnNextStep,
 * which hands it to RecipeManager and passes its RecipeIngredient on to the next step. From then
 * on m_ChoosenIngredient marks the one prop that this view must not destroy.
 */
#include "steps/ingredients/ChooseIngredientStepView.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/ingredients/IngredientObject.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/hints/HintAnimation.h"
#include "gameui/hints/InactivityManager.h"
#include "input/gestures/TouchableObject.h"
#include "input/trays/TraySources.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/RecipeManager.h"
#include "shell/flow/FlowManager.h"

using namespace Engine;

void ChooseIngredientSceneSetup::Describe(Class<ChooseIngredientSceneSetup>& type) {
    type.Base<SceneSetup>().Field("bowlAnchor", &ChooseIngredientSceneSetup::m_BowlAnchor);
    type.Field("ingredientAnchors", &ChooseIngredientSceneSetup::m_IngredientAnchors).Needed();
}

void ChooseIngredientStepView::Describe(Class<ChooseIngredientStepView>& type) {
    type.Base<BaseRecipeStepView>()
        .Field("displayIngredientOnRight", &ChooseIngredientStepView::m_DisplayIngredientOnRight)
        .Field("hint", &ChooseIngredientStepView::m_Hint)
        .Field("choiceSFX", &ChooseIngredientStepView::m_ChoiceSFX);
}

// --- Loading

void ChooseIngredientStepView::OnCreated() {
    RecipeStepView::OnCreated();
    GetItemPositionner()->SetItemMovementVelocity(ITEM_ANIMATION_VELOCITY);
}

void ChooseIngredientStepView::LoadStep() {
    RecipeStepView::LoadStep();
    m_Bowl = RecipeManager::Instance().GetRecipeItem<Bowl>(GetRecipeStep()->RecipeStepBowl(""),
                                                           BakingEnums::eComponentTypes::BOWL);
    for (const auto& [id, amount] : GetRecipeStep()->ToChooseIngredientsList())
        CreateIngredient(amount);
    // Comes after the loop because each button is made as a child of a prop that must already
    // exist.
    CreateSelectors();
}

void ChooseIngredientStepView::CreateIngredient(const RecipeIngredient& amount) {
    auto* prop = RecipeAssetsLoader::LoadAssetItem<IngredientObject>(amount.IngredientType());
    // An ingredient whose prop does not load is left out, so the indexes used below count props
    // and not lines of the recipe.
    if (!prop) return;
    prop->InitIngredient(std::make_shared<RecipeIngredient>(amount));
    prop->SetActive(false);
    prop->GetTouchableObject()->SetDraggable(false);
    prop->GetObject().SetActive(false);
    m_IngredientObjects.emplace_back(prop);
}

void ChooseIngredientStepView::CreateSelectors() {
    for (const auto& prop : m_IngredientObjects) {
        const TouchableObject& touchable = *prop->GetTouchableObject();
        SceneObject& selector = SceneObject::Create("SelectionButton", &touchable.GetObject());
        selector.GetTransform().SetLocalPosition({0.0f, 0.0f, -1.0f});
        auto& box = selector.AddComponent<BoxCollider>();
        // The button copies the prop's own touch box so that it answers where the prop is touched.
        // Without such a box the new one keeps its default size and centre.
        if (const auto* own = touchable.GetComponent<BoxCollider>()) {
            box.SetSize(own->GetSize());
            box.SetCenter(own->GetCenter());
        }
        auto& button = selector.AddComponent<UIButton>();
        // The id is the button's index in m_UIButtons and also that of its prop, since the loop
        // adds one button for each prop in order. At the third prop the list holds two buttons, so
        // the id is 2 and OnNotify reads m_IngredientObjects[2].
        button.SetUIButtonID(int(m_UIButtons.size()));
        button.SetTouchPriority(touchable.GetTouchPriority());
        button.RegisterObserver(*this);
        m_UIButtons.emplace_back(&button);
    }
}

void ChooseIngredientStepView::StartOpeningSequence() {
    if (const ChooseIngredientSceneSetup* setup = CustomSceneSetup()) {
        const auto& anchors = setup->m_IngredientAnchors;
        if (m_IngredientObjects.size() > anchors.size())
            Log::Error("{0}: offers more than its screen has places for.", GetRecipeStep()->Place());
        // Props and anchors are paired by index up to the end of the shorter list. With four props
        // and three anchors, the error above is logged and the fourth prop is not registered.
        for (size_t i = 0; i < std::min(m_IngredientObjects.size(), anchors.size()); ++i)
            RegisterRecipeItem(*m_IngredientObjects[i], anchors[i]->GetPosition(), anchors[i]->GetLocalScale(),
                               !m_DisplayIngredientOnRight, true);
        if (m_Bowl && setup->m_BowlAnchor)
            RegisterRecipeItem(*m_Bowl, setup->m_BowlAnchor->GetPosition(), setup->m_BowlAnchor->GetLocalScale(), true,
                               true);
    }
    RecipeStepView::StartOpeningSequence();
}

// --- Choosing

void ChooseIngredientStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    // The manager is shared with other screens, so its list is emptied before this screen's props
    // go in.
    InactivityManager::Instance().ClearList();
    for (const auto& prop : m_IngredientObjects)
        InactivityManager::Instance().AddInactivityObject(prop->GetObject());
    InactivityManager::Instance().StartInactivityObject();
    // With nothing to choose, no press could end the step, so the next button offers the way out.
    if (m_IngredientObjects.empty())
        ShowNextButton();
    else if (m_Hint)
        StartHint();
}

// On what a friend wishes for, if he does.
void ChooseIngredientStepView::StartHint() {
    const auto* order = CoreServices::Get<ITrayOrder>();
    const auto wishes = order ? order->FindRequestsAccomplishable() : std::vector<ITrayRequest*>();
    Transform& hint = m_Hint->GetTransform();
    // Only x and y are taken from the prop that matches the first wish, so the hint keeps its own
    // depth. With no order, no wish or no matching prop, it plays where it already stands.
    for (const auto& prop : m_IngredientObjects)
        if (!wishes.empty() && prop->IngredientType() == wishes.front()->GetValue())
            hint.SetPosition({prop->GetTransform().GetPosition().XY(), hint.GetPosition().z});
    m_Hint->StartAnimation();
}

void ChooseIngredientStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    // OnNextStep sets GOING_TO_NEXT once a choice is made, so a later press ends here and cannot
    // change it.
    if (StepState() != eStepState::PLAYING || FlowManager::Instance().IsBusy()) return;
    const auto pressed =
        std::ranges::find_if(m_UIButtons, [&](const auto& button) { return button->IsDown(subject, args); });
    if (pressed == m_UIButtons.end()) return;
    m_ChoosenIngredient = m_IngredientObjects[size_t((*pressed)->GetUIButtonID())];
    if (m_ChoiceSFX) AudioManager::Instance().PlaySFX(m_ChoiceSFX);
    AddItem(m_ChoosenIngredient->IngredientType(), 1.0f); // a friend may have wished for it
    OnNextStep();
}

void ChooseIngredientStepView::OnNextStep() {
    if (m_Hint) m_Hint->StopAnimation();
    // Without a choice the base class moves on as usual. With one, the rest of this method takes
    // the place of the base call, because the ingredient has to travel with GoToNextStep.
    if (!m_ChoosenIngredient) {
        RecipeStepView::OnNextStep();
        return;
    }
    OnStepChanged();
    RecipeManager::Instance().AddPersistantIngredient(m_ChoosenIngredient->IngredientType(), *m_ChoosenIngredient);
    PrepareChoosenIngredient();
    SetStepState(eStepState::GOING_TO_NEXT);
    RecipeManager::Instance().GoToNextStep({{"Ingredient", m_ChoosenIngredient->GetRecipeIngredient()}});
}

void ChooseIngredientStepView::PrepareChoosenIngredient() {
    // Loose from its parent and unregistered, the prop no longer takes part in the closing of this
    // screen. Keep::World holds it where the player saw it.
    m_ChoosenIngredient->GetObject().SetParent(nullptr, Keep::World);
    UnregisterRecipeItem(*m_ChoosenIngredient);
}

// --- Leaving

void ChooseIngredientStepView::OnViewClosed() {
    RecipeStepView::OnViewClosed();
    OnLoadSelectionButtons();
}

void ChooseIngredientStepView::OnLoadSelectionButtons() {
    // The list is emptied before the buttons are destroyed, so a second call finds nothing to do.
    for (const auto& button : std::exchange(m_UIButtons, {}))
        if (button) Destroy(&button->GetObject());
}

void ChooseIngredientStepView::Reset() {
    if (m_ChoosenIngredient) m_ChoosenIngredient->SetMovesToAnchorOnStart(false);
    RecipeStepView::Reset();
}

void ChooseIngredientStepView::OnDestroyed() {
    RecipeStepView::OnDestroyed();
    // The chosen prop is spared because the next step goes on using it. If nothing was chosen, all
    // the props that still exist are destroyed.
    for (const auto& prop : std::exchange(m_IngredientObjects, {}))
        if (prop && prop != m_ChoosenIngredient) Destroy(&prop->GetObject());
}
