/*
 * Runs the cutting as a state machine, driven in turn by touches and by glides that arrive. A drag
 * takes a cutter from IDLE to DRAGGING, and a drop on the dough raises it over a zone, where it
 * waits for a push. The push cuts, the cutter rises again and glides on, until m_ZonesToCut is
 * empty and the step finishes. The zone in hand is the front of that list, so GetCutZone needs at
 * least one zone left.
 */
#include "steps/dough/CutDoughStepView.h"

#include "audio/sound/AudioManager.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "input/gestures/TouchController.h"
#include "input/touch/TouchManager.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/RecipeManager.h"
#include "steps/dough/DoughSceneSetups.h"
#include "techniques/cutting/CutZone.h"
#include "techniques/cutting/CuttableDough.h"
#include "techniques/dough/DoughCutterTool.h"

using namespace Engine;
using enum CutDoughStepView::eCutDoughState;

void CutDoughStepView::Describe(Class<CutDoughStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("sfxCutDough", &CutDoughStepView::m_SFXCutDough);
}

// --- Opening

void CutDoughStepView::OnStepViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnStepViewLoaded(parameters);
    if (!GetStep()) return;
    const std::string id = GetStep()->RetrieveComponentIDByTag(CutDoughRecipeStep::ITEM_TAG);
    auto* dough = dynamic_cast<CuttableDough*>(RecipeManager::Instance().GetRecipeItem(id));
    const auto* setup = dynamic_cast<CutDoughSceneSetup*>(GetSceneSetup());
    // A return here leaves m_Tools empty, which OnStepStarted answers with the Next button.
    if (!dough || dough->CutZones().empty() || !setup) {
        Log::Error("{0}: '{1}' must be a CuttableDough with zones, and the set-up a CutDoughSceneSetup.",
                   GetStep()->Place(), id);
        return;
    }
    m_Dessert = dough;
    // This is a working copy that gets reordered and shortened. The dough's own list keeps its
    // order, which OnMoveToBottomAnchor relies on for numbering.
    m_ZonesToCut = dough->CutZones();
    PlaceCutters(*setup);
    RegisterRecipeItem(*dough, setup->m_DessertAnchor->GetPosition(), setup->m_DessertAnchor->GetLocalScale(), true,
                       true);
}

void CutDoughStepView::PlaceCutters(const CutDoughSceneSetup& setup) {
    const std::vector<ApplianceTool*> tools = GetStep()->GetToolsInStep();
    // Spare anchors do no harm, but with too few no cutter is placed at all.
    if (setup.m_ToolAnchors.size() < tools.size()) {
        Log::Error("The number of tool anchors does not correspond with the number of tools in this step.");
        return;
    }
    for (size_t i = 0; i < tools.size(); ++i) {
        auto* touch = tools[i]->GetComponent<TouchController>();
        if (!touch || !dynamic_cast<DoughCutterTool*>(tools[i])) {
            Log::Error("{0}: '{1}' must be a DoughCutterTool with a TouchController.", GetStep()->Place(),
                       tools[i]->ItemID());
            // A rejected tool still uses up its index: if the second of three fails, the third
            // stands at the third anchor, not the second.
            continue;
        }
        const Transform& anchor = *setup.m_ToolAnchors[i];
        RegisterRecipeItem(*tools[i], anchor.GetPosition(), anchor.GetLocalScale(), false, true);
        touch->RegisterObserver(*this);
        m_Tools.emplace_back(touch);
    }
    SetToolsActive(false); // until they have arrived
}

void CutDoughStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    if (m_Tools.empty()) {
        ShowNextButton();
        return;
    }
    // The names stand in the order of eCutDoughState's values, 0 to 6, so a new state needs its
    // name at the same place.
    Probes::RegisterPhase(this, m_CurrentState, "Idle Dragging Rising Raised Pressing MovingBack MovingOn");
    SetToolsActive(true);
    GetCutZone().SetState(CutZone::eStates::IDLE);
}

// Switches each placed cutter except the exempt one, which keeps whatever state it has.
void CutDoughStepView::SetToolsActive(bool status, const TouchController* exempt) {
    for (const auto& tool : m_Tools)
        if (tool.Get() != exempt) tool->SetActive(status);
}

// --- Under the finger

void CutDoughStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    auto* cutter = dynamic_cast<TouchController*>(&subject);
    if (!cutter || StepState() != eStepState::PLAYING) return;
    using enum TouchableComponent::TouchableComponentState;
    if (args == Value(TouchBegan))
        OnTouchBegan(*cutter);
    else if (args == Value(TouchMoved))
        OnTouchMoved();
    else if (args == Value(TouchEnded))
        OnTouchEnd();
}

void CutDoughStepView::OnTouchBegan(TouchController& cutter) {
    PausePrompt();
    // A raised cutter is touched in WAITING_FOR_ACTION; it pauses the prompt too, but keeps its
    // selection and start position.
    if (m_CurrentState != IDLE) return;
    m_CurrentState = DRAGGING;
    // Taps count towards one cutter only, so changing to another starts the count afresh.
    if (m_SelectedTool != &cutter) m_TapHop.Forget();
    m_SelectedTool = &cutter;
    m_DoughCutterTool = cutter.GetComponent<DoughCutterTool>();
    m_ToolStartPosition = m_DoughCutterTool->DisplayPosition();
    // The other cutters are switched off, so a second finger cannot take one up during the drag.
    SetToolsActive(false, &cutter);
    RecipeManager::Instance().PersistentParameters().Set(DoughCutterTool::SHAPE_RECIPE_PARAMETER_KEY,
                                                         m_DoughCutterTool->ShapeId());
}

void CutDoughStepView::OnUpdate() {
    RecipeStepView::OnUpdate();
    if (m_CurrentState != DRAGGING) return;
    m_Pace.Update(m_SelectedTool->GetTransform().GetPosition().XY());
    // Slowing down over the dough is enough to drop the cutter there; the finger need not lift.
    if (m_Pace.IsSlow()) DropOnDough();
}

void CutDoughStepView::DropOnDough() {
    // Outside the zone nothing changes and the drag goes on; OnTouchEnd sees from the unchanged
    // state that the drop failed.
    if (!IsInDraggingZone()) return;
    ChooseNearestZone();
    OnDraggedInsideZone();
}

void CutDoughStepView::ChooseNearestZone() {
    const Vector2 place = m_SelectedTool->GetTransform().GetPosition().XY();
    // Hints stop on the old front zone before the swap, since afterwards GetCutZone may mean
    // another one.
    GetCutZone().StopHints();
    // Swapping keeps every zone in the list but not their order: with A, B, C and C nearest, it
    // becomes C, B, A.
    std::iter_swap(m_ZonesToCut.begin(), std::ranges::min_element(m_ZonesToCut, {}, [&](const auto& zone) {
                       return Distance(zone->GetTransform().GetPosition().XY(), place);
                   }));
}

void CutDoughStepView::OnTouchMoved() {
    if (m_CurrentState == WAITING_FOR_ACTION && IsAtSwipingPoint()) OnSwipedInsideZone();
}

void CutDoughStepView::OnTouchEnd() {
    m_CurrentState == DRAGGING ? DropOnDough() : OnTouchMoved(); // the last move is told before it is made
    // If the drop or push has just succeeded, Glide has set a moving state and there is nothing
    // left to do. What remains is a cutter let go off the dough, or a raised one not pushed far
    // enough.
    if (m_CurrentState != DRAGGING && m_CurrentState != WAITING_FOR_ACTION) return;
    const bool isRaised = m_CurrentState == WAITING_FOR_ACTION;
    const Vector3 home = isRaised ? GetCutZone().UpPosition() : m_ToolStartPosition;
    const Callback<SceneObject&> goHome(this, isRaised ? &CutDoughStepView::Rise : &CutDoughStepView::MoveBackToStart);
    SceneObject& cutter = m_SelectedTool->GetObject();
    if (!TapHop::IsTap(cutter.GetTransform().GetPosition().XY(), home.XY()))
        goHome(cutter);
    else if (!m_TapHop.CountTap())
        Glide(isRaised ? MOVING_TO_TOP_ANCHOR : MOVING_BACK_TO_START,
              home + Vector3(0.0f, isRaised ? -TapHop::Height : TapHop::Height, 0.0f), goHome);
    else if (isRaised)
        OnSwipedInsideZone();
    else
        OnDraggedInsideZone();
}

bool CutDoughStepView::IsInDraggingZone() const {
    const Bounds zone = GetCutZone().DraggingZone()->GetBounds();
    // The point borrows the zone's own depth, so only x and y decide.
    return zone.Contains({m_SelectedTool->GetComponent<Collider>()->GetBounds().center.XY(), zone.center.z});
}

// Or past it: a quick swipe leaps.
bool CutDoughStepView::IsAtSwipingPoint() const {
    // The collider's lower edge is measured, not its centre: with DownPosition at y -100, an edge
    // at -100 or -130 counts, one at -90 does not.
    return m_SelectedTool->GetComponent<Collider>()->GetBounds().Min().y <= GetCutZone().DownPosition().y;
}

// The choice is final.
void CutDoughStepView::OnDraggedInsideZone() {
    for (const auto& tool : m_Tools)
        if (tool != m_SelectedTool) GetItemPositionner()->HideSingleItem(*tool->GetComponent<DoughCutterTool>());
    // The cutter is added once in the step, because a raised cutter does not go back to DRAGGING.
    AddItem(m_DoughCutterTool->ItemID(), 1.0f);
    m_TapHop.Forget();
    Rise(m_SelectedTool->GetObject());
}

void CutDoughStepView::OnSwipedInsideZone() {
    // The sound comes before m_NumberOfCuts grows, so the first cut plays clip 0.
    PlayCutDoughSFX();
    GetCutZone().SetState(CutZone::eStates::CUT);
    m_TapHop.Forget();
    Glide(MOVING_TO_BOTTOM_ANCHOR, GetCutZone().DownPosition(), {this, &CutDoughStepView::OnMoveToBottomAnchor});
}

void CutDoughStepView::PlayCutDoughSFX() {
    // With three clips, cuts 0, 1, 2 and 3 play clips 0, 1, 2 and 2. The check for an empty list
    // also keeps size() - 1 from wrapping round.
    if (!m_SFXCutDough.empty())
        AudioManager::Instance().PlaySFX(m_SFXCutDough[std::min(m_SFXCutDough.size() - 1, m_NumberOfCuts)]);
}

// --- By itself

void CutDoughStepView::Glide(eCutDoughState state, Vector3 target, Callback<SceneObject&> onArrived,
                             InterpolationAnimation::EaseInOutType ease) {
    // The state is set before the touches are cancelled, so a TouchEnded that arrives because of
    // it finds a moving state and is ignored.
    m_CurrentState = state;
    SetToolsActive(false);
    TouchManager::Instance().CancelAllTouches();
    const Transform& cutter = m_SelectedTool->GetTransform();
    // Time follows from the distance in x and y, which keeps the speed constant: 200 units at 400
    // a second take half a second.
    const float seconds = Distance(cutter.GetPosition().XY(), target.XY()) / TWEEN_SPEED;
    auto& glide = InterpolationAnimation::InterpolateObject(
        cutter.GetObject(), target, cutter.GetAngles(), cutter.GetLocalScale(), seconds, ease, std::move(onArrived));
    glide.SetLocal(false);
    glide.StartAnimation();
}

void CutDoughStepView::MoveBackToStart(SceneObject&) {
    Glide(MOVING_BACK_TO_START, m_ToolStartPosition, {this, &CutDoughStepView::OnMovedBackToStart},
          InterpolationAnimation::EaseInOutType::QuadEaseOut);
}

void CutDoughStepView::Rise(SceneObject&) {
    Glide(MOVING_TO_TOP_ANCHOR, GetCutZone().UpPosition(), {this, &CutDoughStepView::OnMoveToTopAnchor});
}

void CutDoughStepView::OnMovedBackToStart(SceneObject&) {
    m_CurrentState = IDLE;
    SetToolsActive(true);
    ResumePrompt();
}

void CutDoughStepView::OnMoveToTopAnchor(SceneObject&) {
    m_CurrentState = WAITING_FOR_ACTION;
    GetCutZone().SetState(CutZone::eStates::BELOW_CUTTER);
    // From here the cutter can only be pushed or lifted, so it stays over its zone.
    m_SelectedTool->GetTouchBehaviour().SetLockAxis(TouchBehaviour::eAxis::Y_ONLY);
    m_SelectedTool->SetActive(true);
    GetStep()->SetCurrentPromptKey("Push");
    ResumePrompt();
}

void CutDoughStepView::OnMoveToBottomAnchor(SceneObject&) {
    // The raised position is read before the erase: afterwards the front is the next zone, or
    // there is none at all after the last cut.
    const Vector3 raised = GetCutZone().UpPosition();
    const auto& zones = m_Dessert->CutZones();
    const auto cut = std::ranges::find(zones, m_ZonesToCut.front());
    // The number passed is the zone's place in the dough's own list, counted from 1, whatever the
    // order of cutting. The dough's third zone gives 3 even when it is cut first.
    m_Dessert->CutShape(m_DoughCutterTool->ShapeId(), int(cut - zones.begin()) + 1);
    m_ZonesToCut.erase(m_ZonesToCut.begin());
    ++m_NumberOfCuts;
    Glide(MOVING_TO_TOP_ANCHOR, raised, {this, &CutDoughStepView::OnMoveBackToTopAnchor});
}

void CutDoughStepView::OnMoveBackToTopAnchor(SceneObject&) {
    if (!m_ZonesToCut.empty()) {
        // The cutter first rose above the old zone, so this glide carries it across at the raised
        // position rather than through the dough.
        Glide(MOVING_TO_NEXT_CUT_ZONE, GetCutZone().UpPosition(), {this, &CutDoughStepView::OnMoveToTopAnchor});
        return;
    }
    m_CurrentState = IDLE;
    OnStepFinish();
    PausePrompt();
}

void CutDoughStepView::OnStepFinish() {
    // The cutter is reported only if one was taken up and the step is still PLAYING, which is
    // asked before the base class finishes it.
    if (m_DoughCutterTool && StepState() == eStepState::PLAYING)
        GetStep()->NotifyTelemetry(TELEMETRY_SELECTED_CUTTER, m_DoughCutterTool->ItemID());
    RecipeStepView::OnStepFinish();
}
