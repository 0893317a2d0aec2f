/*
 * Takes one knife through a list of sections, with m_CurrentIndex as the only record of progress.
 * SetTool starts a round: a tween carries the knife to the section's start tip, its completion
 * callback binds knife and section and starts the cut, and the section's notification moves the
 * index on. Then the next tween begins, or the observers hear that the sequence is finished. Reset
 * drops the knife, so SetTool has to be called again before anything moves.
 */
#include "techniques/cutting/SlicingSequence.h"

#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/touch/TouchManager.h"
#include "techniques/cutting/CuttingTool.h"
#include "techniques/cutting/SliceSection.h"

using namespace Engine;

void SlicingSequence::Describe(Class<SlicingSequence>& type) {
    type.Base<SubjectObserver>();
    type.Field("sliceSections", &SlicingSequence::m_SliceSections).Needed();
    // The tween calls the completion method by this string, so it must match the one passed in
    // AppendToolToSliceSection.
    type.Field("horizontalAngle", &SlicingSequence::m_HorizontalAngle)
        .Field("verticalAngle", &SlicingSequence::m_VerticalAngle)
        .Field("positionOffset", &SlicingSequence::m_PositionOffset)
        .Method("OnAppendToolToSliceSectionCompleted", &SlicingSequence::OnAppendToolToSliceSectionCompleted);
}

SliceSection* SlicingSequence::CurrentSliceSection() const {
    return IsSequenceDone() ? nullptr : m_SliceSections[m_CurrentIndex].Get();
}

// At index 0 this is the first section itself. Once three sections are cut the index is 3, and the
// last one is returned.
SliceSection* SlicingSequence::PreviousSliceSection() const {
    return m_SliceSections.empty() ? nullptr : m_SliceSections[m_CurrentIndex > 0 ? m_CurrentIndex - 1 : 0].Get();
}

// Sections before m_CurrentIndex are already cut and stay untouched. An empty list counts as done
// and is reported at once.
void SlicingSequence::SetTool(CuttingTool& cuttingTool) {
    m_CuttingTool = &cuttingTool;
    for (size_t i = m_CurrentIndex; i < m_SliceSections.size(); ++i) {
        m_SliceSections[i]->RegisterObserver(*this);
        m_SliceSections[i]->Reset(); // marks are bounded in the world, and the food may have slid in since
    }
    if (IsSequenceDone())
        OnSlicingSequenceDone();
    else
        AppendToolToSliceSection();
}

// Only the first section is left enabled, so its hint shows before a knife has been set.
void SlicingSequence::Reset() {
    for (const auto& section : m_SliceSections) {
        section->SetIsEnabled(section == m_SliceSections.front());
        section->Reset();
    }
    m_CurrentIndex = 0;
    m_CuttingTool = nullptr;
    m_CurrentTip = nullptr;
}

void SlicingSequence::Disable() {
    for (const auto& section : m_SliceSections)
        section->SetIsEnabled(false);
}

// --- To the next cut

void SlicingSequence::AppendToolToSliceSection() {
    // Needs a sequence that isn't done, since CurrentSliceSection is null afterwards; both callers
    // check this first.
    AppendToolToSliceSection(*CurrentSliceSection(), {}, "OnAppendToolToSliceSectionCompleted", "", true);
}

void SlicingSequence::AppendToolToSliceSection(SliceSection& sliceSection, Vector3 positionOffset,
                                               const std::string& completedCallback, const std::string& updatedCallback,
                                               bool repositionAtTheEnd) {
    if (!m_CuttingTool) return;
    m_CuttingTool->SetTouchable(true);
    SceneObject& knife = m_CuttingTool->GetObject();
    m_CurrentTip = &sliceSection.CurrentTip();
    // With repositioning, a knife at z = -50 flies to a tip at (120, 80, 5) by way of (120, 80,
    // -50), and gets its z of 5 on arrival. Otherwise it heads for the section's own depth. The
    // offset's z is added in either case.
    const float depth = repositionAtTheEnd ? knife.GetTransform().GetPosition().z : sliceSection.GetDepth();
    Tweens::Move(knife, {.position = Vector3(m_CurrentTip->GetPosition().XY(), depth) + positionOffset,
                         .time = APPEND_KNIFE_TO_SLICER_DURATION,
                         .easeType = Ease::QuadInOut,
                         .onComplete = completedCallback,
                         .onCompleteTarget = &GetObject(),
                         .onCompleteParams = &knife,
                         .onUpdate = updatedCallback,
                         .onUpdateTarget = &GetObject(),
                         .onUpdateParams = &knife});
    Tweens::Rotate(knife, {.rotation = {0.0f, 0.0f, sliceSection.IsHorizontal() ? m_HorizontalAngle : m_VerticalAngle},
                           .time = APPEND_KNIFE_TO_SLICER_DURATION,
                           .easeType = Ease::QuadInOut});
}

void SlicingSequence::OnAppendToolToSliceSectionCompleted(SceneObject* toolObj) {
    SliceSection* section = CurrentSliceSection();
    // If Reset came while the knife was in flight, m_CuttingTool is null and the arrival has no
    // effect.
    if (!toolObj || !m_CuttingTool || !section) return;
    Transform& knife = toolObj->GetTransform();
    // The knife has to be in its final place before StartSlicing, which measures the cut from
    // where it stands. Init comes before it too, so that the section already listens when the cut
    // begins.
    knife.SetPosition({knife.GetPosition().XY(), m_CurrentTip->GetPosition().z});
    toolObj->SetParent(&m_CurrentTip->GetObject(), Keep::World);
    section->SetIsEnabled(true);
    section->Init(*m_CuttingTool);
    m_CuttingTool->StartSlicing(section->GetEndPosition());
    OnSlicingSectionStarted();
}

// --- After a cut

void SlicingSequence::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    if (auto* section = dynamic_cast<SliceSection*>(&subject)) OnSliceSectionCompleted(*section);
}

void SlicingSequence::OnSliceSectionCompleted(SliceSection&) {
    // A notification after the last cut is ignored; there is no current section left to disable.
    if (IsSequenceDone()) return;
    CurrentSliceSection()->SetIsEnabled(false);
    // The order matters: the finished section is disabled while the index still points to it, and
    // LetGoOfFinger and the check below need the new index to see whether that was the last cut.
    ++m_CurrentIndex;
    LetGoOfFinger();
    if (IsSequenceDone())
        OnSlicingSequenceDone();
    else
        OnSlicingSectionFinished();
}

// What has pushed the knife to the end doesn't push it on; the next stroke may have begun already.
void SlicingSequence::LetGoOfFinger() {
    if (!m_CuttingTool) return;
    if (IsSequenceDone()) m_CuttingTool->EnableAppliance(false);
    // This cancels every touch, not just the one on the knife.
    if (!m_CuttingTool->IsStrokeEarly()) TouchManager::Instance().CancelAllTouches();
}

void SlicingSequence::OnSlicingSectionFinished() {
    // Observers hear of the finished section before the knife sets off for the next one.
    NotifyObservers(eSlicingEvent::SECTION_FINISHED);
    AppendToolToSliceSection();
}
