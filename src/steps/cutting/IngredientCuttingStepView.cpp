/*
 * Runs the cutting step as a state machine: UpdateToNextState asks GetNextState what follows
 * m_CurrentState, and OnStateChanged starts the work of that phase. Phases end through the
 * player's choice, the knife's animation, or notices from the board, the bowl, the falling food
 * and the slicing sequence, and these lead back to UpdateToNextState. A turn chooses a food, cuts
 * it, returns the knife, clears the board, drops the pieces if there is a bowl, and brings the
 * empty board back. The step's list of added ingredients decides when the turns end, and it is
 * what Reset takes back.
 */
#include "steps/cutting/IngredientCuttingStepView.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/ingredients/DroppableIngredient.h"
#include "cooking/mixtures/BowlContent.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/hints/HintAnimation.h"
#include "graphics/effects/Afterimage.h"
#include "input/scrolling/ItemContainer.h"
#include "input/trays/TrayController.h"
#include "native/HardwareManager.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/PausePanelController.h"
#include "recipes/run/RecipeManager.h"
#include "shell/cameras/CameraManager.h"
#include "steps/cutting/IngredientCuttingSceneSetup.h"
#include "techniques/cutting/CuttingTool.h"
#include "techniques/cutting/SlicingSequence.h"

using namespace Engine;
using enum IngredientCuttingStepView::eCuttingIngredientState;

namespace {
constexpr float ToolReturnTime = 0.5f; // seconds
constexpr const char* PhoneCuttablePath = "IngredientObject/CuttableIPhone";
} // namespace

void IngredientCuttingStepView::Describe(Class<IngredientCuttingStepView>& type) {
    // Neither field is marked as needed, so either may be null; the code tests both before use.
    type.Base<BaseRecipeStepView>()
        .Field("chooseHint", &IngredientCuttingStepView::m_ChooseHint)
        .Field("dropSFX", &IngredientCuttingStepView::m_DropSFX);
}

IngredientCuttingSceneSetup* IngredientCuttingStepView::CustomSceneSetup() const {
    return dynamic_cast<IngredientCuttingSceneSetup*>(GetSceneSetup());
}

// Tries each component id as a bowl and takes the first that resolves. Null is an ordinary answer:
// the step then runs without DROPPING.
Bowl* IngredientCuttingStepView::FindBowl() const {
    for (const auto& [id, tag] : GetStep()->StepComponents())
        if (auto* bowl = RecipeManager::Instance().GetRecipeItem<Bowl>(id, BakingEnums::eComponentTypes::BOWL))
            return bowl;
    return nullptr;
}

// --- The screen's life

void IngredientCuttingStepView::OnCreated() {
    RecipeStepView::OnCreated();
    // The names stand in the order of the enum's numbers, not of a turn: 2 is BoardComing, 3
    // BoardGoing, 4 Cutting. A new state needs its name at the matching place.
    Probes::RegisterPhase(this, m_CurrentState,
                          "None Choosing BoardComing BoardGoing Cutting KnifeGoing Dropping Sliding Exit");
}

void IngredientCuttingStepView::LoadStep() {
    RecipeStepView::LoadStep();
    m_Bowl = FindBowl();
    if (m_Bowl) {
        m_Bowl->RegisterObserver(*this);
        GetItemPositionner()->HideSingleItem(*m_Bowl);
    }
    // Without the set-up the board stays null. InitAppliance then stops the turn before it reaches
    // a phase that uses the board.
    if (const auto* setup = CustomSceneSetup()) m_CuttingBoard = &setup->CuttingBoard();
}

void IngredientCuttingStepView::LoadTray() {
    RecipeStepView::LoadTray();
    if (GetTray()) GetTray()->SetTrayListener(this);
}

// The bowl is registered after the opening, so that it stays outside until there is something for it.
void IngredientCuttingStepView::StartOpeningSequence() {
    const auto* setup = CustomSceneSetup();
    if (setup) {
        const Transform& anchor = setup->CuttingBoardAnchor();
        RegisterRecipeItem(*m_CuttingBoard, anchor.GetPosition(), anchor.GetLocalScale(), false, true);
        m_CuttingBoard->RegisterObserver(*this);
    }
    RecipeStepView::StartOpeningSequence();
    if (setup && m_Bowl)
        RegisterRecipeItem(*m_Bowl, setup->BowlAnchor().GetPosition(), setup->BowlAnchor().GetLocalScale(), true, true);
}

void IngredientCuttingStepView::OnViewOpened() {
    // Cleared before the base runs, because here the knife is loaded by OnIngredientCreated, once
    // there is a food to cut.
    m_LoadApplianceOnViewOpened = false;
    RecipeStepView::OnViewOpened();
}

void IngredientCuttingStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    if (!GetStep()) return;
    // Set by hand, as GetNextState would lead from NONE to TRANSITION_TO_CUTTING and bring in a
    // board that belongs to the opening already.
    m_CurrentState = CHOOSING_INGREDIENT;
    OnStateChanged(NONE);
}

void IngredientCuttingStepView::OnDestroyed() {
    if (m_Bowl) m_Bowl->UnregisterObserver(*this);
    // The animation holds a callback into this view, so it must not run on after the view is gone.
    if (m_CurrentAnimation) m_CurrentAnimation->StopAnimation(false);
    RecipeStepView::OnDestroyed();
}

// --- From one phase of a turn to the next

void IngredientCuttingStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (StepState() != eStepState::PLAYING) return;
    // DISPLAYED counts only in the phase that waits for it: the board's in TRANSITION_TO_CUTTING,
    // the bowl's in CUTTABLE_GOING_OUT. At other times it leaves the state alone.
    const bool isDisplayed = args == Value(RecipeItem::eItemState::DISPLAYED);
    if (&subject == m_CuttingBoard.Get()) {
        if (args == Value(RecipeItem::eItemState::HIDDEN))
            OnCuttingBoardHidden();
        else if (isDisplayed && m_CurrentState == TRANSITION_TO_CUTTING)
            UpdateToNextState();
    } else if (&subject == m_Bowl.Get()) {
        if (isDisplayed && m_CurrentState == CUTTABLE_GOING_OUT) OnBowlDisplayed();
    } else if (&subject == m_DroppableIngredient.Get()) {
        // Whatever the falling food reports is taken as its landing; args is not looked at.
        // OnDropCompleted stops observing it, so that a further notice can't advance the turn
        // twice.
        OnDropCompleted();
    } else if (args == Value(SlicingSequence::eSlicingEvent::SEQUENCE_FINISHED)) {
        UpdateToNextState();
    }
}

// Works out the follower without changing anything. With a bowl, no sliding and room for more, a
// turn runs CHOOSING_INGREDIENT, CUTTING, MOVE_TOOL_TO_ANCHOR, CUTTABLE_GOING_OUT, DROPPING,
// TRANSITION_TO_CUTTING and round again.
IngredientCuttingStepView::eCuttingIngredientState IngredientCuttingStepView::GetNextState() const {
    switch (m_CurrentState) {
    case NONE:
        return TRANSITION_TO_CUTTING;
    case TRANSITION_TO_CUTTING:
        return CHOOSING_INGREDIENT;
    case CHOOSING_INGREDIENT:
        return CUTTING;
    case CUTTING:
        return MOVE_TOOL_TO_ANCHOR;
    case MOVE_TOOL_TO_ANCHOR:
        // A step that both slides and drops takes the dropping way; SLIDING needs WillSlide alone.
        return GetRecipeStep()->WillSlide() && !GetRecipeStep()->WillDrop() ? SLIDING : CUTTABLE_GOING_OUT;
    case CUTTABLE_GOING_OUT:
        // Without a bowl the food was counted in CuttablesGoingOut already, so the limit can be
        // tested right away.
        if (m_Bowl) return DROPPING;
        [[fallthrough]];
    case DROPPING:
    case SLIDING:
        // This relies on AddIngredient having run in the phase that is being left. With a limit of
        // 3, the third food must be in the count here to give EXIT.
        return MaxIngredientReached() ? EXIT : TRANSITION_TO_CUTTING;
    case EXIT:
        break;
    }
    return EXIT;
}

void IngredientCuttingStepView::UpdateToNextState() {
    // The new state is stored before OnStateChanged runs, because a handler may end its phase at
    // once and call back in here, as DropIngredientIntoBowl does when nothing falls. EXIT follows
    // itself, so further calls there start nothing.
    const auto previous = std::exchange(m_CurrentState, GetNextState());
    if (previous != m_CurrentState) OnStateChanged(previous);
}

void IngredientCuttingStepView::OnStateChanged(eCuttingIngredientState previousState) {
    switch (m_CurrentState) {
    case CHOOSING_INGREDIENT:
        return StartChooseIngredientSequence();
    case CUTTING:
        return StartCuttingSequence();
    case MOVE_TOOL_TO_ANCHOR:
        return MoveToolBackToAnchor();
    case CUTTABLE_GOING_OUT:
        return CuttablesGoingOut();
    case DROPPING:
        return DropIngredientIntoBowl();
    case SLIDING:
        return SlideIngredient();
    case TRANSITION_TO_CUTTING:
        return TransitionToCutting();
    case EXIT:
        if (previousState != DROPPING) UnregisterRecipeItem(*m_CuttingBoard); // it has gone already
        return OnStepFinish();
    case NONE:
        return;
    }
}

// --- Choosing

void IngredientCuttingStepView::StartChooseIngredientSequence() {
    IngredientCuttingRecipeStep& step = *GetRecipeStep();
    // Lets CreateCuttableIngredient accept a food again; until the next turn gets here, a choice
    // once made blocks others.
    m_CurrentIngredientChosen = false;
    if (GetTray()) GetTray()->OpenTray();
    if (step.AddedIngredients().IsEmpty()) {
        HideNextButton();
    } else {
        SendEvent(EVENT_ITEM_ADDED);
        // Next is offered from the second turn on if the player has a say in the number: with 1 to
        // 3 foods it appears after the first, with 3 to 3 it stays hidden and MaxIngredientReached
        // ends the step.
        if (step.MaxNbIngredientsToAdd() == step.NoLimit || step.MinNbIngredientsToAdd() < step.MaxNbIngredientsToAdd())
            ShowNextButton();
    }
    // Must follow the choice above, since it reads whether the button is active.
    if (m_ChooseHint && !GetNextButton()->GetObject().IsActive()) m_ChooseHint->StartAnimation();
    step.SetCurrentPromptKey("CHOOSE");
    ResumePrompt();
}

void IngredientCuttingStepView::OnItemTouchTap(ItemContainer& container) {
    CreateCuttableIngredient(container.GetItemId());
}

void IngredientCuttingStepView::OnItemTouchDrop(ItemContainer& container) {
    CreateCuttableIngredient(container.GetItemId());
}

void IngredientCuttingStepView::CreateCuttableIngredient(const std::string& ingredient) {
    // A second tap, or a drop right after a tap, must not put another food on the board. The flag
    // is set only after a successful load, so a failed one leaves the tray usable.
    if (m_CurrentIngredientChosen || StepState() != eStepState::PLAYING) return;
    m_CuttingSequence = LoadCuttableIngredient(ingredient);
    if (!m_CuttingSequence) return; // the log has it; the player may choose another
    m_CurrentIngredient = ingredient;
    m_CurrentIngredientChosen = true;
    const auto* setup = CustomSceneSetup();
    m_CuttingSequence->GetObject().SetParent(setup ? &setup->IngredientAnchor().GetObject() : &GetObject(),
                                             Keep::Local);
    // The offset is relative to the ingredient anchor, so the parent has to be set first.
    m_CuttingSequence->GetTransform().SetLocalPosition(m_CuttingSequence->PositionOffset());
    Afterimage::LeaveOf(m_CuttingSequence->GetObject());
    OnIngredientCreated();
}

SlicingSequence* IngredientCuttingStepView::LoadCuttableIngredient(const std::string& ingredient) {
    return RecipeAssetsLoader::LoadAssetItem<SlicingSequence>(ingredient, IngredientCuttingRecipeStep::CuttablePath);
}

void IngredientCuttingStepView::OnIngredientCreated() {
    const IngredientCuttingRecipeStep& step = *GetRecipeStep();
    HideNextButton();
    PausePrompt();
    if (m_ChooseHint) m_ChooseHint->StopAnimation();
    if (GetTray()) GetTray()->CloseTray();
    // The knife is kept for the whole step. Later turns find it here and go straight to CUTTING,
    // while on the first turn InitAppliance makes that move.
    if (m_CuttingTool)
        UpdateToNextState();
    else if (step.Appliances().size() > 1)
        LoadApplianceMenu();
    else
        InitAppliance(step.Appliances().empty() ? nullptr : LoadApplianceTool(step.Appliances().front()));
    // The calls above may already have started CUTTING, so listeners can get EVENT_SLICING before
    // this event.
    SendEvent(EVENT_INGREDIENT_SELECTED, m_CurrentIngredient);
    // This food is not in the list until AddIngredient runs, hence the + 1: with two entries so
    // far it reports INGREDIENT_SELECTED_3.
    step.NotifyTelemetry("INGREDIENT_SELECTED_" + std::to_string(step.AddedIngredients().Size() + 1),
                         m_CurrentIngredient);
}

void IngredientCuttingStepView::InitAppliance(ApplianceTool* appliance) {
    if (PausePanelController::Instance().IsHidden()) PausePanelController::Instance().Show();
    // The cast yields null for a missing appliance as well as for one that isn't a CuttingTool, so
    // both end in the error below, where Next gives the player a way on.
    m_CuttingTool = dynamic_cast<CuttingTool*>(appliance);
    const auto* setup = CustomSceneSetup();
    if (!m_CuttingTool || !setup) {
        Log::Error(Text::Format("{0}: cutting needs a knife, and a set-up with a board.", GetStep()->Place()));
        ShowNextButton();
        return;
    }
    m_CuttingTool->GetObject().SetParent(&setup->ToolAnchor().GetObject(), Keep::Local);
    m_CuttingTool->GetTransform().SetLocalPosition({});
    m_CuttingTool->SetTouchable(false);
    UpdateToNextState();
}

// --- Cutting

void IngredientCuttingStepView::StartCuttingSequence() {
    SendEvent(EVENT_SLICING);
    // Observed before the tool is handed over, so that the end of the sequence can't be missed.
    m_CuttingSequence->RegisterObserver(*this);
    m_CuttingTool->GetObject().SetActive(true);
    m_CuttingSequence->SetTool(*m_CuttingTool);
    GetStep()->SetCurrentPromptKey("SLICE");
    ResumePrompt();
}

void IngredientCuttingStepView::MoveToolBackToAnchor() {
    PausePrompt();
    const Transform& knife = m_CuttingTool->GetTransform();
    // The target angles and scale are the knife's own present ones, so only its position changes
    // during the move.
    m_CurrentAnimation = &InterpolationAnimation::InterpolateObject(
        m_CuttingTool->GetObject(), CustomSceneSetup()->ToolAnchor().GetPosition(), knife.GetAngles(),
        knife.GetLocalScale(), ToolReturnTime, InterpolationAnimation::EaseInOutType::Quad,
        {this, &IngredientCuttingStepView::OnToolBackToAnchor});
    // The target was read as a world position, so the animation must not treat it as local to the
    // knife's parent.
    m_CurrentAnimation->SetLocal(false);
    m_CurrentAnimation->StartAnimation();
}

void IngredientCuttingStepView::OnToolBackToAnchor(SceneObject& cuttingTool) {
    // Keep::World leaves the knife where the animation put it. Under the anchor it is also outside
    // the food's hierarchy, which ClearBoard destroys.
    cuttingTool.SetParent(&CustomSceneSetup()->ToolAnchor().GetObject(), Keep::World);
    UpdateToNextState();
}

// --- Off the board. What goes into a bowl is counted as it drops, all else as it leaves.

void IngredientCuttingStepView::CuttablesGoingOut() {
    m_CuttingTool->EnableAppliance(false);
    if (m_Bowl)
        GetItemPositionner()->DisplaySingleItem(*m_Bowl);
    else
        AddIngredient();
    GetItemPositionner()->HideSingleItem(*m_CuttingBoard);
}

void IngredientCuttingStepView::SlideIngredient() {
    AddIngredient();
    GetItemPositionner()->HideSingleItem(*m_CuttingBoard);
}

void IngredientCuttingStepView::OnCuttingBoardHidden() {
    ClearBoard();
    // With a bowl this only clears the board, because the bowl's DISPLAYED notice ends the phase.
    // Advancing here too would move the turn on twice.
    if (m_CurrentState == SLIDING || (m_CurrentState == CUTTABLE_GOING_OUT && !m_Bowl)) UpdateToNextState();
}

void IngredientCuttingStepView::ClearBoard() {
    if (m_CuttingSequence) DestroyNow(&m_CuttingSequence->GetObject());
}

void IngredientCuttingStepView::DropIngredientIntoBowl() {
    // OnDropCompleted leaves the landed food in place, so the one from the turn before is removed
    // here.
    if (m_DroppableIngredient) Destroy(&m_DroppableIngredient->GetObject());
    SendEvent(EVENT_FRUIT_DROPPED);
    const BowlContentController* controller = m_Bowl->GetBowlContentController();
    const BowlContent* content = controller ? controller->CurrentBowlContent() : nullptr;
    // Without content in the bowl there is no place to aim at, so nothing is loaded; the food is
    // still counted below.
    m_DroppableIngredient = content ? LoadDroppable(m_CurrentIngredient) : nullptr;
    if (m_DroppableIngredient) {
        m_DroppableIngredient->GetObject().SetParent(&GetObject(), Keep::World);
        // The food starts above the content, at the bowl's depth. Orthographic size is half the
        // height of the view, so with the camera at y 0 and a size of 5 it starts at the upper
        // edge, y 5.
        m_DroppableIngredient->GetTransform().SetPosition(
            {content->GetTransform().GetPosition().x, CameraManager::Instance().MainCamera()->GetOrthographicSize(),
             m_Bowl->GetTransform().GetPosition().z});
        m_DroppableIngredient->Init(controller->GetBottomPosition(), controller->GetBowlMinWidth());
        m_DroppableIngredient->RegisterObserver(*this);
        m_DroppableIngredient->StartDropping();
        if (m_DropSFX) AudioManager::Instance().PlaySFX(m_DropSFX);
    }
    // Has to come before OnDropCompleted, which moves to the next state and so asks
    // MaxIngredientReached.
    AddIngredient();
    if (!m_DroppableIngredient) OnDropCompleted(); // there is nothing to wait for
}

DroppableIngredient* IngredientCuttingStepView::LoadDroppable(const std::string& ingredient) {
    return RecipeAssetsLoader::LoadAssetItem<DroppableIngredient>(ingredient, GetRecipeStep()->DroppablePath());
}

void IngredientCuttingStepView::OnDropCompleted() {
    if (m_DroppableIngredient) m_DroppableIngredient->UnregisterObserver(*this);
    UpdateToNextState();
}

void IngredientCuttingStepView::AddIngredient() {
    using enum BakingEnums::eIngredientUnit;
    IngredientCuttingRecipeStep& step = *GetRecipeStep();
    RecipeManager::Instance().AddIngredientToRecipe(m_CurrentIngredient, 1.0f, UNIT);
    if (m_Bowl) m_Bowl->AddIngredient(m_CurrentIngredient, 1.0f, false);
    // RemoveIngredientsFromBowl and RemoveIngredientsFromRecipe undo the turn from this record, so
    // its id and quantity must match what the recipe and the bowl were given above.
    step.AddIngredientsForStep(m_CurrentIngredient, 1.0f, UNIT);
    if (step.AddIngredientsToStep()) AddItem(m_CurrentIngredient, 1.0f);
    step.NotifyTelemetry("INGREDIENT_CUT_COMPLETED_" + std::to_string(step.AddedIngredients().Size()));
}

// Adds up quantities, not entries: one food with quantity 2 and another with 1 make 3, which meets
// a limit of 3. With NoLimit it stays false, and the player ends the step with Next.
bool IngredientCuttingStepView::MaxIngredientReached() const {
    const IngredientCuttingRecipeStep& step = *GetRecipeStep();
    int count = 0;
    for (const auto& [id, ingredient] : step.AddedIngredients())
        count += int(ingredient.Quantity());
    return step.MaxNbIngredientsToAdd() != step.NoLimit && count >= step.MaxNbIngredientsToAdd();
}

void IngredientCuttingStepView::TransitionToCutting() {
    ClearBoard(); // after a short shower it may turn back before it was out of sight
    HideNextButton();
    if (GetTray()) GetTray()->CloseTray();
    if (m_Bowl) GetItemPositionner()->HideSingleItem(*m_Bowl);
    // The phase lasts until the board reports DISPLAYED to OnNotify; then the next choice begins
    // and the tray opens.
    GetItemPositionner()->DisplaySingleItem(*m_CuttingBoard);
}

// --- Going back

void IngredientCuttingStepView::Reset() {
    RecipeStepView::Reset();
    // The bowl comes first, since RemoveIngredientsFromRecipe clears the list that both of them
    // read.
    RemoveIngredientsFromBowl();
    RemoveIngredientsFromRecipe();
}

void IngredientCuttingStepView::RemoveIngredientsFromBowl() {
    // Looks the bowl up anew, so this doesn't depend on LoadStep having filled m_Bowl. The
    // negative quantity takes back what AddIngredient put in.
    if (Bowl* bowl = FindBowl())
        for (const auto& [id, ingredient] : GetRecipeStep()->AddedIngredients())
            bowl->AddIngredient(id, -ingredient.Quantity(), false);
}

void IngredientCuttingStepView::RemoveIngredientsFromRecipe() {
    for (const auto& [id, ingredient] : GetRecipeStep()->AddedIngredients())
        RecipeManager::Instance().RemoveIngredientFromRecipe(id, ingredient.Quantity());
    // Cleared only after the loop has read it; a second Reset then finds nothing to subtract.
    GetRecipeStep()->ClearAddedIngredients();
}

// --- On phones

void TavrinIngredientCuttingStepView::Describe(Class<TavrinIngredientCuttingStepView>& type) {
    type.Base<IngredientCuttingStepView>();
}

SlicingSequence* TavrinIngredientCuttingStepView::LoadCuttableIngredient(const std::string& ingredient) {
    const std::string path = std::string(RecipeAssetsLoader::TEMPLATES_PATH) + PhoneCuttablePath + "/" + ingredient;
    // The full path serves only to test that a phone template exists. A food without one falls
    // through to the common template, so the phone folder need not hold them all.
    if (HardwareManager::Instance().IsIPhoneOrIPod() && Resources::Load<Template>(path))
        return RecipeAssetsLoader::LoadAssetItem<SlicingSequence>(ingredient, PhoneCuttablePath);
    return IngredientCuttingStepView::LoadCuttableIngredient(ingredient);
}
