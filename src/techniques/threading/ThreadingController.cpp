#include "techniques/threading/ThreadingController.h"

#include "audio/sound/AudioManager.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "gameui/hints/PulseHint.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "techniques/threading/ThreadableObject.h"

#include <algorithm>

using namespace Engine;

namespace {

ThreadableObject* FindPiece(const SceneObject* shown) {
    return shown ? shown->GetComponent<ThreadableObject>() : nullptr;
}

void Play(const std::shared_ptr<AudioClip>& clip) {
    if (clip) AudioManager::Instance().PlaySFX(clip);
}

} // namespace

void ThreadingController::Describe(Class<ThreadingController>& type) {
    using Self = ThreadingController;
    type.Base<ItemManager>()
        .Field("threadController", &Self::m_ThreadController)
        .Field("threadingLaceTemplatePath", &Self::m_ThreadingLaceTemplatePath)
        .Field("threadableObjectInsertedSFX", &Self::m_ThreadableObjectInsertedSFX)
        .Field("threadableObjectRemovedSFX", &Self::m_ThreadableObjectRemovedSFX)
        .Field("threadableObjectSlideEndSFX", &Self::m_ThreadableObjectSlideEndSFX)
        .Field("threadableObjectShiftSFX", &Self::m_ThreadableObjectShiftSFX)
        .Field("threadableObjectSlidingSFX", &Self::m_ThreadableObjectSlidingSFX);
}

// --- Its thread controller

void ThreadingController::OnStarted() {
    ItemManager::OnStarted();
    SetThreadController(m_ThreadController.Get());
    LoadThreadController(m_ThreadingLaceTemplatePath);
}

void ThreadingController::OnDestroyed() {
    ItemManager::OnDestroyed();
    UnloadThreadController();
}

void ThreadingController::SetThreadController(ThreadController* controller) {
    if (m_ThreadController) m_ThreadController->UnregisterObserver(*this);
    m_ThreadController = controller;
    if (controller) controller->RegisterObserver(*this);
}

void ThreadingController::LoadThreadController(const std::string& templatePath) {
    if (templatePath.empty() || m_ThreadController) return;
    const auto source = Resources::Load<Template>(templatePath);
    if (!source) return Log::Error("Failed to load template.");
    SceneObject& object = source->Make();
    SetThreadController(object.GetComponent<ThreadController>());
    if (m_ThreadController) return;
    Log::Error("Loaded template but failed to get ThreadControllerComponent.");
    Destroy(&object);
}

void ThreadingController::UnloadThreadController() {
    if (!m_ThreadController) return;
    m_ThreadController->UnregisterObserver(*this);
    Destroy(&std::exchange(m_ThreadController, nullptr)->GetObject());
}

void ThreadingController::CalculateMaxThreadableObjectWidth(const ScrollData& scrollData) {
    float widest = 0.0f;
    for (int i = 0; i < scrollData.CountItems(); ++i)
        if (const ScrollDataItem* entry = scrollData.GetItem(i))
            if (const ThreadableObject* piece = FindPiece(entry->GetToBeDisplayed()))
                widest = std::max(widest, piece->Width() * piece->GetScaleFactorOnDragged().x);
    SetMaxThreadableObjectWidth(widest);
}

void ThreadingController::SetMaxThreadableObjectWidth(float width) {
    if (m_ThreadController) m_ThreadController->SetMaxThreadableObjectWidth(width);
}

// --- The tray

void ThreadingController::TakeOver(ThreadableObject& piece) {
    piece.LeaveTray();
    piece.RegisterObserver(*m_ThreadController);
    piece.SetTouchEnabled(true);
}

void ThreadingController::OnItemTouchTap(ItemContainer& container) {
    m_OnItemTouchTap.Raise(container);
    const ThreadableObject* original = FindPiece(container.GetItem());
    if (!m_ThreadController || !original) return;
    for (PulseHint* hint : original->GetComponentsInChildren<PulseHint>(Inactive::Included))
        hint->StopPulsing(true, false, nullptr); // the copy must not take a throbbing size for its own
    ThreadableObject& piece = *FindPiece(&original->GetObject().Copy());
    piece.GetObject().SetName(original->GetObject().GetName());
    original->CloneStateTo(piece);
    TakeOver(piece);
    m_ThreadController->AddThreadableObject(piece);
}

void ThreadingController::OnItemTouchDrag(ItemContainer& container) {
    m_OnItemTouchDrag.Raise(container);
    if (!m_ThreadController || m_ThreadController->ThreadingLaces().empty()) return;
    auto pull = std::ranges::find(m_Pulls, Ref(&container), &Pull::cell);
    if (pull == m_Pulls.end()) {
        pull = m_Pulls.insert(pull, {&container, FindPiece(container.GetItem())});
        if (pull->piece) TakeOver(*pull->piece);
    }
    if (pull->piece) pull->piece->DragTo(container.GetCurrentTouchedPosition().XY());
}

void ThreadingController::OnItemTouchDrop(ItemContainer& container) {
    m_OnItemTouchDrop.Raise(container);
    if (!m_ThreadController) Destroy(&container.GetObject());
    EndPulls(&container);
}

// A cell also goes without a drop: with a canceled finger, or after the application's pause.
void ThreadingController::OnUpdate() {
    EndPulls(nullptr);
}

void ThreadingController::EndPulls(const ItemContainer* cell) {
    const auto findPull = [&] { return std::ranges::find(m_Pulls, cell, [](auto& pull) { return pull.cell.Get(); }); };
    for (auto pull = findPull(); pull != m_Pulls.end(); pull = findPull()) {
        const Ref<ThreadableObject> piece = pull->piece;
        m_Pulls.erase(pull);
        if (piece) piece->Release();
    }
}

void ThreadingController::ReleaseCarriedPieces() {
    while (!m_Pulls.empty())
        EndPulls(m_Pulls.back().cell.Get());
}

// --- Events and sounds

void ThreadingController::OnNotify(ISubject& subject, const Value& args) {
    ItemManager::OnNotify(subject, args);
    if (const auto* event = args.Get<ThreadController::eThreadEvents>()) HandleThreadingLaceEvent(*event);
    if (const auto* state = args.Get<ThreadController::eThreadState>()) HandleThreadState(*state);
}

void ThreadingController::HandleThreadState(ThreadController::eThreadState state) {
    (state == ThreadController::eThreadState::FULL ? m_OnThreadingLaceFull : m_OnThreadingLaceNotFull).Raise();
}

void ThreadingController::HandleThreadingLaceEvent(ThreadController::eThreadEvents event) {
    using enum ThreadController::eThreadEvents;
    switch (event) {
    case NEW:
        return m_OnThreadableObjectCreation.Raise();
    case DELETED:
        m_OnThreadableObjectDeletion.Raise();
        return Play(m_ThreadableObjectRemovedSFX);
    case INSERTED:
        m_OnThreadableObjectInsertion.Raise();
        return Play(m_ThreadableObjectInsertedSFX);
    case SHIFTED:
        m_OnThreadableObjectShifted.Raise();
        if (const int count = int(m_ThreadableObjectShiftSFX.size()))
            Play(m_ThreadableObjectShiftSFX[size_t(Random::Range(0, count))]);
        return;
    case SLIDE_STARTED:
        m_OnThreadableObjectSlideStarted.Raise();
        m_ThreadableObjectSlidingCoroutine.Stop();
        m_ThreadableObjectSlidingCoroutine = StoppableRoutine(*this, ThreadableObjectSlidingSFXCoroutine(), true);
        return;
    case SLIDE_ENDED:
        m_OnThreadableObjectSlideEnded.Raise();
        m_ThreadableObjectSlidingCoroutine.Stop();
        return Play(m_ThreadableObjectSlideEndSFX);
    }
}

Routine ThreadingController::ThreadableObjectSlidingSFXCoroutine() {
    for (const Clip& clip : m_ThreadableObjectSlidingSFX) {
        if (!clip) continue;
        Play(clip);
        co_await Seconds(clip->GetLength());
    }
}
