#include "steps/threading/ThreadingStepView.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/touch/TouchManager.h"
#include "input/trays/TrayController.h"
#include "input/trays/TrayDataController.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/threading/ThreadableObject.h"
#include "techniques/threading/ThreadingController.h"
#include "techniques/threading/ThreadingLace.h"

using namespace Engine;

void ThreadingSceneSetup::Describe(Class<ThreadingSceneSetup>& type) {
    type.Base<SceneSetup>().Field("skewerAnchor", &ThreadingSceneSetup::m_SkewerAnchor).Needed();
}

void ThreadingStepView::Describe(Class<ThreadingStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("hint", &ThreadingStepView::m_Hint);
    type.Field("hintEnd", &ThreadingStepView::m_HintEnd);
}

ScrollItemController* ThreadingStepView::GetCarousel() const {
    return GetTray() ? GetTray()->GetTrayDataController()->GetScrollItemController() : nullptr;
}

// --- Setting up

void ThreadingStepView::OnStepViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnStepViewLoaded(parameters);
    const std::string id =
        GetStep() ? GetStep()->RetrieveComponentIDByTag(ThreadingRecipeStep::SKEWER_RECIPE_ITEM_TAG) : "";
    RecipeItem* skewer = id.empty() ? nullptr : RecipeManager::Instance().GetRecipeItem(id);
    const auto* setup = dynamic_cast<ThreadingSceneSetup*>(GetSceneSetup());
    if (!skewer || !setup) return;
    RegisterRecipeItem(*skewer, setup->SkewerAnchor().GetPosition(), setup->SkewerAnchor().GetLocalScale(), true, true);
    m_ThreadingController = skewer->GetComponent<ThreadingController>();
    m_ThreadController = skewer->GetComponent<ThreadController>();
    if (m_ThreadingController) m_ThreadingController->SetThreadController(m_ThreadController.Get());
}

void ThreadingStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    if (!GetStep()) return;
    ScrollItemController* carousel = GetCarousel();
    if (!m_ThreadingController || !m_ThreadController || !carousel || !carousel->GetScrollData()) {
        Log::Error("{0}: it takes a skewer with both threading controllers, and a tray.", GetStep()->Place());
        return ShowNextButton();
    }
    m_IsThreading = true;
    GetTray()->OpenTray();
    m_ThreadController->RebuildCurves();
    carousel->RegisterObserver(*m_ThreadingController);
    RegisterDelegates();
    m_ThreadingController->CalculateMaxThreadableObjectWidth(*carousel->GetScrollData());
    OnSticksChanged();
}

// They end with this screen.
void ThreadingStepView::RegisterDelegates() {
    using Self = ThreadingStepView;
    m_ThreadingController->m_OnThreadingLaceFull.Add(this, &Self::OnSticksChanged);
    m_ThreadingController->m_OnThreadingLaceNotFull.Add(this, &Self::OnSticksChanged);
    m_ThreadController->m_OnThreadableObjectAdded.Add(this, &Self::OnPieceMoved);
    m_ThreadController->m_OnThreadableObjectRemoved.Add(this, &Self::OnPieceMoved);
}

// --- Threading

void ThreadingStepView::OnSticksChanged() {
    if (!m_IsThreading) return;
    CountPieces();
    UpdateNextButtonState();
    ResumePrompt();
}

void ThreadingStepView::CountPieces() {
    OrderedMap<float> threaded;
    for (const auto& lace : m_ThreadController->ThreadingLaces())
        for (const ThreadableObject* piece : lace->ThreadableObjectsList()) {
            const float* count = threaded.Find(piece->ItemId());
            threaded.Set(piece->ItemId(), count ? *count + 1.0f : 1.0f);
        }
    const OrderedMap<float> counted = GetStep()->AddedItems();
    const auto surplus = [](float count, const float* other) { return count - (other ? *other : 0.0f); };
    for (const auto& [id, count] : counted)
        if (const float gone = surplus(count, threaded.Find(id)); gone > 0.0f) RemoveItem(id, gone);
    for (const auto& [id, count] : threaded)
        if (const float come = surplus(count, counted.Find(id)); come > 0.0f) AddItem(id, come);
}

void ThreadingStepView::UpdateNextButtonState() {
    const bool isFull = m_ThreadController->ThreadingLaceIsFull();
    isFull ? ShowNextButton() : HideNextButton();
    if (const char* prompt = isFull ? FULL_VO_KEY : THREAD_VO_KEY; GetStep()->CurrentPromptKey() != prompt)
        GetStep()->SetCurrentPromptKey(prompt);
    if (m_Hint) m_Hint->SetActive(!isFull);
    for (const auto& lace : m_ThreadController->ThreadingLaces())
        if (m_HintEnd && !lace->ThreadingLaceFull())
            m_HintEnd->SetPosition({lace->ThreadingLaceCenter(), m_HintEnd->GetPosition().z});
    if (isFull && !std::exchange(m_HasBeenFull, true)) PlayCustomVO(FULL_VO_KEY);
}

// --- Going on

// Before the farewell: what the end's actions collect must be what stays.
void ThreadingStepView::OnStepFinish() {
    StopThreading();
    RecipeStepView::OnStepFinish();
}

void ThreadingStepView::OnStepChanged() {
    StopThreading();
    RecipeStepView::OnStepChanged();
}

void ThreadingStepView::StopThreading() {
    if (!m_IsThreading) return;
    TouchManager::Instance().CancelAllTouches(); // another finger may still hold a piece
    m_ThreadingController->ReleaseCarriedPieces();
    m_IsThreading = false;
    GetCarousel()->UnregisterObserver(*m_ThreadingController);
    GetTray()->CloseTray();
    if (m_Hint) m_Hint->SetActive(false);
    for (const auto& lace : m_ThreadController->ThreadingLaces()) {
        lace->CenterThreadableObjects(); // the curves don't go along when the sticks slide away
        for (ThreadableObject* piece : lace->ThreadableObjectsList())
            piece->DisableTouchableComponent();
    }
}
