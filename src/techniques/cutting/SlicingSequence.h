#pragma once
// The cuts of one food, in their order: takes the step's knife from each to the next, and tells how far it has got.
// It lies on the food, a fruit on the board or a dish to be shared; the step's screen observes it.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"
#include "engine/base/Value.h"

class CuttingTool;
class SliceSection;

class SlicingSequence : public SubjectObserver {
public:
    static void Describe(Engine::Class<SlicingSequence>& type);

    // The last section tells only that the sequence is finished.
    enum class eSlicingEvent { SEQUENCE_FINISHED = 0, SECTION_FINISHED = 1, SECTION_STARTED = 2 };
    static constexpr float APPEND_KNIFE_TO_SLICER_DURATION = 0.2f; // seconds

    // Begins with the present section. From then on the knife lies below the food: take it back before the food goes.
    virtual void SetTool(CuttingTool& cuttingTool);
    virtual void Reset();
    void Disable();

    SliceSection* CurrentSliceSection() const; // none once it is done
    SliceSection* PreviousSliceSection() const;
    bool IsSequenceDone() const { return m_CurrentIndex >= m_SliceSections.size(); }
    // Where the food lies, seen from its anchor.
    Engine::Vector3 PositionOffset() const { return m_PositionOffset; }

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    virtual void AppendToolToSliceSection();
    // The callbacks are names of this object's methods. The knife keeps its depth on the way if it is repositioned.
    virtual void AppendToolToSliceSection(SliceSection& sliceSection, Engine::Vector3 positionOffset,
                                          const std::string& completedCallback, const std::string& updatedCallback,
                                          bool repositionAtTheEnd);
    virtual void OnAppendToolToSliceSectionCompleted(Engine::SceneObject* toolObj);
    virtual void OnSliceSectionCompleted(SliceSection& sliceSection);
    virtual void OnSlicingSectionStarted() { NotifyObservers(eSlicingEvent::SECTION_STARTED); }
    virtual void OnSlicingSectionFinished();
    virtual void OnSlicingSequenceDone() { NotifyObservers(eSlicingEvent::SEQUENCE_FINISHED); }

private:
    void LetGoOfFinger();

    std::vector<Engine::Ref<SliceSection>> m_SliceSections;
    float m_HorizontalAngle = 270.0f, m_VerticalAngle = 180.0f; // of the knife
    Engine::Vector3 m_PositionOffset;

    size_t m_CurrentIndex = 0;
    Engine::Ref<CuttingTool> m_CuttingTool;
    Engine::Ref<Engine::Transform> m_CurrentTip;
};
