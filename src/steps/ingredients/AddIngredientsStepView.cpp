/*
 * Turns the ingredients of a step into props that the player brings to the bowl. Loading finds the
 * bowl, makes the props and adds what the step before handed over; the opening gives them their
 * anchors, and the start makes them active. From then on their notifications choose the prompt,
 * the hint and the phase. Each finished animation is counted against the list of props, and the
 * last one ends the step. Reset takes the added amounts out of the bowl and the totals again.
 */
#include "steps/ingredients/AddIngredientsStepView.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/ingredients/IngredientEgg.h"
#include "cooking/ingredients/TappableIngredientObject.h"
#include "cooking/ingredients/TiltableIngredientObject.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/DragHintAnimation.h"
#include "gameui/hints/InactivityManager.h"
#include "input/gestures/TouchableObject.h"
#include "input/touch/TouchManager.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;
using PropState = IngredientObject::eIngredientObjectState;

namespace {
constexpr std::string_view TiltPrompt = "TILT", TapPrompt = "TAPPABLE";
}

void AddIngredientsSceneSetup::Describe(Class<AddIngredientsSceneSetup>& type) {
    type.Base<SceneSetup>().Field("slideBowlInOut", &AddIngredientsSceneSetup::m_SlideBowlInOut);
    type.Field("bowlAnchor", &AddIngredientsSceneSetup::m_BowlAnchor).Needed();
    type.Field("ingredientAnchors", &AddIngredientsSceneSetup::m_IngredientAnchors).Needed();
}

void AddIngredientsStepView::Describe(Class<AddIngredientsStepView>& type) {
    type.Base<BaseRecipeStepView>()
        .Field("displayIngredientOnRight", &AddIngredientsStepView::m_DisplayIngredientOnRight)
        .Field("itemAnimationVelocity", &AddIngredientsStepView::m_ItemAnimationVelocity)
        .Field("bowl", &AddIngredientsStepView::m_Bowl)
        .Field("registerBowlAsRecipeItem", &AddIngredientsStepView::m_RegisterBowlAsRecipeItem)
        .Field("dragHint", &AddIngredientsStepView::m_DragHint);
}

// --- Loading

void AddIngredientsStepView::OnCreated() {
    RecipeStepView::OnCreated();
    GetItemPositionner()->SetItemMovementVelocity(m_ItemAnimationVelocity);
    Probes::RegisterPhase(this, m_Phase, "Staging Waiting Adding");
}

void AddIngredientsStepView::LoadStep() {
    RecipeStepView::LoadStep();
    // Must come before the props are made, as SetupIngredient hands the bowl to each of them.
    FindBowl();
    for (const auto& [id, entries] : GetRecipeStep()->ToAddIngredientsList())
        for (const RecipeIngredient& entry : entries)
            CreateIngredientFromXml(entry);
    LoadIngredientFromParameters();
}

void AddIngredientsStepView::FindBowl() {
    // A bowl set in the scene, or found earlier, is kept; otherwise the recipe's own is looked up.
    if (m_Bowl) return;
    m_Bowl = RecipeManager::Instance().GetRecipeItem<Bowl>(GetRecipeStep()->RecipeStepBowl(""),
                                                           BakingEnums::eComponentTypes::BOWL);
}

void AddIngredientsStepView::CreateIngredientFromXml(const RecipeIngredient& entry) {
    const auto amount = std::make_shared<RecipeIngredient>(entry);
    // Units become separate props, other amounts a single one: 3 units give three props, 200 of
    // another unit gives one.
    if (entry.QuantityUnit() == BakingEnums::eIngredientUnit::UNIT)
        UnitIngredientPositioner(amount);
    else
        LoadIngredients(amount);
}

void AddIngredientsStepView::UnitIngredientPositioner(const std::shared_ptr<RecipeIngredient>& amount) {
    // A part of a unit still gets its own prop: for 2.5, the indices 0, 1 and 2 pass and three are
    // made. Zero makes none. They share one amount object.
    for (int i = 0; float(i) < amount->Quantity(); ++i)
        LoadIngredients(amount);
}

// Returns null if the asset can't be loaded. Nothing is added to the list then, so the step
// doesn't wait for that ingredient.
IngredientObject* AddIngredientsStepView::LoadIngredients(const std::shared_ptr<RecipeIngredient>& amount,
                                                          bool isDynamic) {
    auto* prop = RecipeAssetsLoader::LoadAssetItem<IngredientObject>(amount->IngredientType(),
                                                                     GetRecipeStep()->IngredientTemplatePath());
    if (!prop) return nullptr;
    prop->InitIngredient(amount);
    prop->GetObject().SetParent(&GetObject(), Keep::Nothing);
    prop->GetObject().SetActive(false);
    SetupIngredient(*prop, isDynamic);
    return prop;
}

// Null if no ingredient was handed over or the parameter holds something of another type.
const RecipeIngredient* AddIngredientsStepView::FindHandedOver() const {
    const Value* given = GetRecipeStep()->StepParameters().Find("Ingredient");
    return given ? given->Get<RecipeIngredient>() : nullptr;
}

// What the player chose in the step before is still on the screen.
void AddIngredientsStepView::LoadIngredientFromParameters() {
    const RecipeIngredient* chosen = FindHandedOver();
    if (!chosen) return;
    RecipeManager& manager = RecipeManager::Instance();
    // A prop that the recipe still holds is taken over as it is; a new one is made only if there
    // is none.
    if (auto* kept =
            manager.GetRecipeItem<IngredientObject>(chosen->IngredientType(), BakingEnums::eComponentTypes::INGREDIENT))
        SetupIngredient(*kept, false);
    else
        LoadIngredients(std::make_shared<RecipeIngredient>(*chosen));
    // The choice isn't among the step's own entries, so it is listed and added to the totals here.
    // RemoveParameterIngredients undoes both.
    GetRecipeStep()->ListHandedOver(*chosen);
    GetRecipeStep()->AddToTotals(*chosen);
}

// Connects a prop with this screen, whether it is new or taken over. Its place in the list
// matters: the length decides when the step is finished, and the position decides its anchor.
void AddIngredientsStepView::SetupIngredient(IngredientObject& prop, bool isDynamic) {
    prop.SetIngredientParameters(m_Bowl.Get(), GetRecipeStep(), isDynamic);
    prop.SetActive(false);
    if (TouchableObject* touchable = prop.GetTouchableObject()) touchable->SetDraggable(true);
    prop.RegisterObserver(*this);
    // The handler is virtual, so a derived screen's version is the one that gets called.
    prop.m_OnAnimationOver.Add(this, &AddIngredientsStepView::OnIngredientAnimationOver);
    m_IngredientObjects.emplace_back(&prop);
}

// --- Opening

void AddIngredientsStepView::StartOpeningSequence() {
    // The items are registered before the base class starts the opening. Without a scene setup
    // none are registered here.
    if (const AddIngredientsSceneSetup* setup = CustomSceneSetup()) {
        for (size_t i = 0; i < m_IngredientObjects.size(); ++i)
            RegisterAt(*m_IngredientObjects[i], i);
        if (m_RegisterBowlAsRecipeItem && m_Bowl)
            RegisterRecipeItem(*m_Bowl, setup->m_BowlAnchor->GetPosition(), setup->m_BowlAnchor->GetLocalScale(), true,
                               setup->m_SlideBowlInOut);
    }
    RecipeStepView::StartOpeningSequence();
}

// Props beyond the last anchor share it: with 2 anchors, index 3 becomes min(3, 1) = 1. Without
// anchors the prop goes to the screen's own position. Both cases are logged, and the step goes on.
void AddIngredientsStepView::RegisterAt(IngredientObject& prop, size_t anchorIndex) {
    const AddIngredientsSceneSetup* setup = CustomSceneSetup();
    const size_t count = setup ? setup->m_IngredientAnchors.size() : 0;
    if (count == 0)
        Log::Warning("At least one ingredient anchor is required.");
    else if (anchorIndex >= count)
        Log::Warning("More recipe items than anchors! Using previous anchors.");
    const Transform& anchor =
        count == 0 ? GetTransform() : *setup->m_IngredientAnchors[std::min(anchorIndex, count - 1)];
    RegisterRecipeItem(prop, anchor.GetPosition(), anchor.GetLocalScale(), !m_DisplayIngredientOnRight, true);
}

void AddIngredientsStepView::OnDisplayCompleted() {
    // The list is shared between screens, so it is emptied before this step's props go in.
    InactivityManager::Instance().ClearList();
    for (const auto& prop : m_IngredientObjects)
        InactivityManager::Instance().AddInactivityObject(prop->GetObject());
    if (GetRecipeStep()) GetRecipeStep()->SetCurrentPromptKey(AddingPrompt);
    RecipeStepView::OnDisplayCompleted();
}

void AddIngredientsStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    InitIngredients();
    ResumePrompt();
    // Without a prop, or without a bowl, nothing could ever end it.
    if (m_IngredientObjects.empty() ? !GetTray() : !m_Bowl) ShowNextButton();
}

// The order counts. SendToBowl stops the inactivity objects, so they must have been started before
// it, and the hint comes last because it depends on the state the props are in by then.
void AddIngredientsStepView::InitIngredients() {
    InactivityManager::Instance().StartInactivityObject();
    SetIngredientsActive(true);
    for (const auto& prop : m_IngredientObjects)
        if (prop->MovesToAnchorOnStart()) SendToBowl(*prop);
    HintAtNextIngredient();
}

void AddIngredientsStepView::SetIngredientsActive(bool isActive) {
    for (const auto& prop : m_IngredientObjects)
        if (prop) prop->SetActive(isActive);
}

void AddIngredientsStepView::SendToBowl(IngredientObject& prop) {
    if (!m_Bowl) return;
    prop.MoveToAnchorPosition(m_Bowl->AddIngredientAnchor());
    InactivityManager::Instance().StopAllInactivityObjects();
}

// --- Playing

void AddIngredientsStepView::HintAtNextIngredient() {
    // The one that the player has in mind comes first: tapped just now, or chosen in the step before.
    const RecipeIngredient* chosen = FindHandedOver();
    // The tapped prop gets 2, one of the handed-over type 1, the others 0.
    const auto getRank = [&](const IngredientObject& prop) {
        return &prop == m_TappedIngredientObject ? 2 : chosen && prop.IngredientType() == chosen->IngredientType();
    };
    IngredientObject* next = nullptr;
    for (const auto& prop : m_IngredientObjects) {
        if (!prop) continue;
        // Taken from each prop first, so that the one shared hint ends up with a single owner.
        if (m_DragHint) prop->SetHintAnimation(nullptr);
        const PropState state = prop->CurrentState();
        const bool waits = state == PropState::IDLE || state == PropState::MOVE_BACK_TO_START_ANCHOR;
        // A later prop must rank higher to win, so equals keep the order of the list: of the ranks
        // 0, 1, 1 the second prop is chosen.
        if (waits && (!next || getRank(*prop) > getRank(*next))) next = prop.Get();
    }
    // Set before the tests below, because the phase must be right on screens without a drag hint
    // too.
    m_Phase = next ? Phase::Waiting : Phase::Staging;
    if (!m_DragHint) return;
    m_DragHint->StopAnimation();
    if (!next || !m_Bowl) return;
    // The hint leads to the bowl's dragging zone if it has one, otherwise to the bowl itself. The
    // prop then receives the hint.
    m_DragHint->SetWay(next->GetTransform(),
                       m_Bowl->DraggingZone() ? m_Bowl->DraggingZone()->GetTransform() : m_Bowl->GetTransform());
    next->SetHintAnimation(m_DragHint.Get());
}

void AddIngredientsStepView::OnNotify(ISubject& subject, const Value& args) {
    using Tap = TappableIngredientObject::eTappableIngredientAction;
    RecipeStepView::OnNotify(subject, args);
    auto* prop = dynamic_cast<IngredientObject*>(&subject);
    // While the step opens or closes, props still notify, but prompts and hints must stay as they
    // are.
    if (!prop || StepState() != eStepState::PLAYING) return;
    if (const auto* event = args.Get<IngredientObject::eIngredientObjectEvent>())
        OnIngredientEvent(*prop, *event);
    else if (args == Value(Tap::Tapped) || args == Value(IngredientEgg::eEggState::WAITING))
        Prompt(TapPrompt);
    else if (args == Value(IngredientEgg::eEggState::CRACKED))
        PausePrompt();
    else if (args == Value(Tap::AllIngredientTapped) && !AllIngredientsAdded())
        Prompt(AddingPrompt);
}

// Follows a prop from the drag to the end of its sequence. A drag silences the prompt and the
// hints; coming back or finishing brings them back through OnIngredientReleased.
void AddIngredientsStepView::OnIngredientEvent(IngredientObject& prop, IngredientObject::eIngredientObjectEvent event) {
    using enum IngredientObject::eIngredientObjectEvent;
    switch (event) {
    case DRAG_BEGAN:
        m_Phase = Phase::Adding;
        PausePrompt();
        if (prop.GetTouchableObject()->IsUniqueSelectable()) OnUniqueIngredientObjectDragged(prop);
        InactivityManager::Instance().StopAllInactivityObjects();
        if (m_DragHint) m_DragHint->StopAnimation();
        break;
    case DRAG_SUCCESSFUL:
        SendEvent("ON_INGREDIENT_READY_TO_POUR", &prop);
        // The next prompt depends on how the prop is emptied. Just the key is set here, so that
        // the voice for the added ingredient is started before the prompt resumes. A prop of
        // neither kind keeps the present key.
        if (dynamic_cast<TappableIngredientObject*>(&prop))
            GetRecipeStep()->SetCurrentPromptKey(TapPrompt);
        else if (dynamic_cast<TiltableIngredientObject*>(&prop))
            GetRecipeStep()->SetCurrentPromptKey(TiltPrompt);
        PlayCustomVO("INGREDIENT_ADDED");
        ResumePrompt();
        break;
    case BACK_TO_IDLE:
        ResumePrompt();
        OnIngredientReleased(prop);
        break;
    case SEQUENCE_FINISHED:
        // The prompt for adding makes sense only while another prop is left.
        if (!AllIngredientsAdded()) Prompt(AddingPrompt);
        OnIngredientReleased(prop);
        break;
    case POUR_INGREDIENT_START:
        PausePrompt();
        // Pouring also has to send the event, but adding without pouring doesn't pause the prompt.
        [[fallthrough]];
    case ADD_INGREDIENTS_START:
        SendEvent("ON_INGREDIENT_START_TO_POUR", &prop);
        break;
    case POUR_INGREDIENT_PAUSED:
        ResumePrompt();
        break;
    case TAPPED:
        // Remembered for HintAtNextIngredient, which prefers this prop while it waits.
        m_TappedIngredientObject = &prop;
        break;
    case DRAG_RELEASE_OUTSIDE_TARGET_ZONE:
        break;
    }
}

void AddIngredientsStepView::Prompt(std::string_view key) {
    GetRecipeStep()->SetCurrentPromptKey(key);
    ResumePrompt();
}

// Turns the other props off while this one is in use. OnIngredientReleased turns them on again.
void AddIngredientsStepView::OnUniqueIngredientObjectDragged(IngredientObject& prop) {
    m_UniqueSelectedIngredientObject = &prop;
    for (const auto& other : m_IngredientObjects)
        if (other && other != &prop) other->SetActive(false);
}

void AddIngredientsStepView::OnIngredientReleased(const IngredientObject& prop) {
    if (m_UniqueSelectedIngredientObject == &prop)
        for (const auto& other : m_IngredientObjects)
            if (other && other != &prop && other->CurrentState() != PropState::NONE) other->SetActive(true);
    HintAtNextIngredient();
}

// Missing props and those on their way out count as added. An empty list gives true.
bool AddIngredientsStepView::AllIngredientsAdded() const {
    return std::ranges::all_of(m_IngredientObjects, [](const auto& prop) {
        return !prop || prop->CurrentState() == PropState::NONE || prop->CurrentState() == PropState::EXIT;
    });
}

// Called once a prop's animation is over. Of three props, the first two are hidden singly and the
// others go on; at the third, 3 >= 3 holds and the step finishes, with no separate hiding.
void AddIngredientsStepView::OnIngredientAnimationOver(IngredientObject& prop) {
    InactivityManager::Instance().RemoveInactivityObject(prop.GetObject());
    if (++m_IngredientsHidden >= m_IngredientObjects.size()) {
        OnStepFinish();
        return;
    }
    InactivityManager::Instance().StartInactivityObject();
    GetItemPositionner()->HideSingleItem(prop);
    ResumePrompt();
}

void AddIngredientsStepView::OnApplicationFocus(bool hasFocus) {
    RecipeStepView::OnApplicationFocus(hasFocus);
    // Ends a drag that is under way, so that no prop stays held while the app is in the
    // background.
    if (!hasFocus) TouchManager::Instance().CancelAllTouches();
}

// --- Leaving

void AddIngredientsStepView::StartClosingSequence() {
    // The props are turned off before the closing begins, so they can't be used on their way out.
    SetIngredientsActive(false);
    RecipeStepView::StartClosingSequence();
}

void AddIngredientsStepView::OnDestroyed() {
    RecipeStepView::OnDestroyed();
    // The member is emptied before the first prop is destroyed, so nothing that runs meanwhile can
    // reach them through the list.
    for (const auto& prop : std::exchange(m_IngredientObjects, {}))
        if (prop) Destroy(&prop->GetObject());
}

void AddIngredientsStepView::Reset() {
    RecipeStepView::Reset();
    if (!GetRecipeStep()) return;
    RemoveIngredientsFromBowl();
    RemoveParameterIngredients();
}

// Adds the negative of what was added: 2 of an ingredient go out as -2. The list is cleared
// afterwards, so a second Reset takes nothing out twice.
void AddIngredientsStepView::RemoveIngredientsFromBowl() {
    FindBowl();
    if (m_Bowl)
        for (const auto& [id, added] : GetRecipeStep()->AddedIngredientsForInstruction())
            m_Bowl->AddIngredient(id, -added.Quantity(), false);
    GetRecipeStep()->ClearAddedIngredientsForInstruction();
}

void AddIngredientsStepView::RemoveParameterIngredients() {
    // Must come before the tint is updated, which would otherwise still reckon with the
    // handed-over amount.
    GetRecipeStep()->RemoveFromTotals();
    GetRecipeStep()->UnlistHandedOver();
    if (m_Bowl) m_Bowl->UpdateAverageTint(); // how full it looks depends on the totals
}
