/*
 * Turns the news of pieces and laces into moves and into events of its own. A dragged piece opens
 * a gap on the closest lace, and its release inserts or discards it; a tapped one skips this and
 * comes in through AddThreadableObject. The closest lace is measured on the curves that
 * RebuildCurves makes, so these must be up to date. Fullness is told to observers only when it
 * changes. The kabob variant first takes pieces off to make room.
 */
#include "techniques/threading/ThreadController.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/geometry/CubicBezierCurve.h"
#include "techniques/threading/ThreadPath.h"
#include "techniques/threading/ThreadableObject.h"
#include "techniques/threading/ThreadingLace.h"

#include <algorithm>

using namespace Engine;
using PieceState = ThreadableObject::eThreadableObjectState;

static Vector2 PlaceOf(const ThreadableObject& piece) {
    return piece.GetTransform().GetPosition().XY();
}

static float ScaleOf(const ThreadingLace& lace) {
    return lace.GetTransform().GetScale().x;
}

void ThreadController::Describe(Class<ThreadController>& type) {
    type.Base<SubjectObserver>().Field("threadingLaces", &ThreadController::m_ThreadingLaces);
    type.Field("threadingLaceAnchor", &ThreadController::m_ThreadingLaceAnchor);
}

// --- Its laces

bool ThreadController::ThreadingLaceIsFull() const {
    // True without laces as well, so AddThreadableObject then discards the piece.
    return std::ranges::all_of(m_ThreadingLaces, [](const auto& lace) { return lace->ThreadingLaceFull(); });
}

bool ThreadController::AreAllThreadingLacesEmpty() const {
    return std::ranges::all_of(m_ThreadingLaces, [](const auto& lace) { return lace->NumThreadableObjects() == 0; });
}

ThreadingLace* ThreadController::FindClosestThreadingLace(Vector2 point) const {
    // Measured to the nearest point of each curve, not to the lace's own position.
    const auto closest = std::ranges::min_element(m_ThreadingLaces, {}, [&](const auto& lace) {
        return Distance(lace->GetThreadPath().Bezier().ClosestPointOnBezier(point), point);
    });
    return closest == m_ThreadingLaces.end() ? nullptr : closest->Get();
}

void ThreadController::AddThreadingLace(ThreadingLace& lace) {
    // A lace that is already listed is neither listed nor registered a second time.
    if (std::ranges::count(m_ThreadingLaces, Ref(&lace))) return;
    m_ThreadingLaces.emplace_back(&lace);
    lace.RegisterObserver(*this);
}

void ThreadController::ClearThreadingLaces() {
    // The list is emptied first, so whatever the unregistering sets off finds no laces here. A
    // lace may be gone by now, hence the check.
    for (const auto& lace : std::exchange(m_ThreadingLaces, {}))
        if (lace) lace->UnregisterObserver(*this);
}

void ThreadController::InitializeThreadingLaces() {
    RebuildCurves();
    for (const auto& lace : m_ThreadingLaces) {
        lace->GetThreadPath().SetId(THREAD_PATH_ID);
        lace->GetThreadPath().SetMaterial(THREAD_PATH_ID);
    }
}

void ThreadController::RebuildCurves() {
    for (const auto& lace : m_ThreadingLaces)
        lace->GetThreadPath().BuildBezier();
}

void ThreadController::SetMaxThreadableObjectWidth(float width) {
    for (const auto& lace : m_ThreadingLaces)
        lace->SetMaxThreadableObjectWidth(width);
}

void ThreadController::EnableAllThreadableObjects() {
    for (const auto& lace : m_ThreadingLaces)
        lace->EnableAllThreadableObjects();
}

void ThreadController::DisableAllThreadableObjects() {
    for (const auto& lace : m_ThreadingLaces)
        lace->DisableAllThreadableObjects();
}

void ThreadController::SendThreadingLaceState() {
    const bool isFull = ThreadingLaceIsFull();
    // Stores the new state and compares the old one. It starts as not full, so a first NOT_FULL
    // isn't told.
    if (std::exchange(m_ThreadingLaceWasPreviouslyFull, isFull) != isFull)
        NotifyObservers(isFull ? eThreadState::FULL : eThreadState::NOT_FULL);
}

// --- Pieces

void ThreadController::AddThreadableObject(ThreadableObject& piece) {
    const auto lace = std::ranges::find_if(m_ThreadingLaces, [](const auto& one) { return !one->ThreadingLaceFull(); });
    if (lace == m_ThreadingLaces.end()) return piece.Discard();
    piece.SetGameplayScale(ScaleOf(**lace));
    (*lace)->AddThreadableObject(piece, false);
    WelcomeIfNew(piece);
    m_OnThreadableObjectAdded.Raise(piece);
}

// The mark is cleared before the news goes out, so a piece counts as new once. False means that it
// was merely moved.
bool ThreadController::WelcomeIfNew(ThreadableObject& piece) {
    if (!piece.IsNewThreadableObject()) return false;
    piece.SetNewThreadableObject(false);
    NotifyObservers(eThreadEvents::NEW);
    return true;
}

void ThreadController::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    if (dynamic_cast<ThreadingLace*>(&subject)) return OnLaceNews(args);
    auto* piece = dynamic_cast<ThreadableObject*>(&subject);
    // News from a piece whose touch is off is ignored. Each missing step leaves a null, and the
    // chain ends without doing anything.
    const Table* news = piece && piece->IsTouchEnabled() ? args.Get<Table>() : nullptr;
    const Value* state = news ? news->Find(ThreadableObject::STATE_KEY) : nullptr;
    ThreadingLace* closest = state ? FindClosestThreadingLace(PlaceOf(*piece)) : nullptr;
    if (closest && *state == Value(PieceState::DRAGGING))
        OnPieceDragged(*piece, *closest);
    else if (closest && *state == Value(PieceState::IDLE))
        OnPieceReleased(*piece, *closest);
}

void ThreadController::OnPieceDragged(ThreadableObject& piece, ThreadingLace& closest) {
    piece.SetClosestThreadingLace(&closest);
    const bool isOver = closest.IsInSafeZone(PlaceOf(piece));
    // Closes the gaps that the piece has left behind on other laces, and on the closest one too if
    // it no longer hovers there.
    for (const auto& lace : m_ThreadingLaces)
        if (lace->IsShiftedFor(piece) && (!isOver || lace != &closest)) lace->RemoveShift();
    if (isOver) {
        piece.SetGameplayScale(ScaleOf(closest));
        closest.ShiftThreadableObjectsAtClosestOpening(piece);
    }
    SendThreadingLaceState();
}

void ThreadController::OnPieceReleased(ThreadableObject& piece, ThreadingLace& closest) {
    const auto holdsIt = [&](const auto& lace) { return lace->Holds(piece); };
    if (std::ranges::any_of(m_ThreadingLaces, holdsIt)) return; // it was only touched
    if (closest.IsInSafeZone(PlaceOf(piece))) {
        piece.SetGameplayScale(ScaleOf(closest));
        if (!closest.IsShiftedFor(piece)) { // another hand has the gap, or has closed it
            closest.RemoveShift();
            closest.ShiftThreadableObjectsAtClosestOpening(piece);
        }
        closest.InsertThreadableObject(piece);
        m_OnThreadableObjectAdded.Raise(piece);
        // A moved piece raises both events, so a count goes up and down by one and stays the same;
        // a new piece only raises the first.
        if (!WelcomeIfNew(piece)) m_OnThreadableObjectRemoved.Raise(piece);
    } else {
        // Stops listening first, so that nothing the piece tells while it is discarded comes back
        // here.
        piece.UnregisterObserver(*this);
        piece.Discard();
        m_OnThreadableObjectRemoved.Raise(piece);
        NotifyObservers(eThreadEvents::DELETED);
    }
}

void ThreadController::OnLaceNews(const Value& args) {
    using Slide = ThreadingLace::eThreadableObjectSlide;
    using News = ThreadingLace::eThreadableObjectEvents;
    if (args == Value(Slide::STARTED)) NotifyObservers(eThreadEvents::SLIDE_STARTED);
    if (args == Value(Slide::ENDED)) NotifyObservers(eThreadEvents::SLIDE_ENDED);
    // INSERTED stands for a piece that didn't slide; a slide is told by its start and end instead.
    if (args == Value(Slide::NO_SLIDE)) NotifyObservers(eThreadEvents::INSERTED);
    if (args == Value(News::SHIFTED)) NotifyObservers(eThreadEvents::SHIFTED);
    if (args == Value(News::DELETED)) NotifyObservers(eThreadEvents::DELETED);
    // NEW from a lace only leads to a check of the fullness, as WelcomeIfNew tells observers about
    // new pieces.
    if (args == Value(News::DELETED) || args == Value(News::NEW)) SendThreadingLaceState();
}

// --- On kabobs

void KabobSticksThreadController::Describe(Class<KabobSticksThreadController>& type) {
    type.Base<ThreadController>();
}

void KabobSticksThreadController::SetRoomForPiece(float width) {
    // A width of 40 on a lace of scale 0.5 asks for 40 * 0.5 * 0.5 = 10.
    for (const auto& lace : ThreadingLaces())
        lace->SetMaxThreadableObjectWidth(width * 0.5f * ScaleOf(*lace));
}

void KabobSticksThreadController::SetMaxThreadableObjectWidth(float width) {
    // Also remembers the width, so that AddThreadableObject can return to it.
    SetRoomForPiece(m_BiggestThreadableObject = width);
}

void KabobSticksThreadController::AddThreadableObject(ThreadableObject& piece) {
    // For now the room is measured by this very piece, not by the widest.
    SetRoomForPiece(piece.Width() * piece.GetScaleFactorOnDragged().x);
    // Only the last lace gives up pieces, one at a time, until some lace has room. The count ends
    // the loop when that lace has none left to give.
    while (!ThreadingLaces().empty() && ThreadingLaceIsFull() && ThreadingLaces().back()->NumThreadableObjects() > 0)
        ThreadingLaces().back()->RemoveLastThreadableObjectAdded();
    ThreadController::AddThreadableObject(piece);
    // Back to the usual width, which can change whether the laces count as full; so the state is
    // sent after this.
    SetRoomForPiece(m_BiggestThreadableObject);
    SendThreadingLaceState();
}
