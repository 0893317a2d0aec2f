/*
 * Subscribes to the CanvasElementEvents on its own object while enabled, and when a layout is
 * reported complete, disables the chosen kinds of layout parts. Nothing here enables those parts
 * again, so disabling this component later only ends the subscription.
 */
#include "toolkit/widgets/layout/LayoutFinalizer.h"

#include "engine/canvas/Fitters.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/data/Describe.h"
#include "toolkit/widgets/layout/CanvasElementEvents.h"

void LayoutFinalizer::Describe(Engine::Class<LayoutFinalizer>& type) {
    type.Field("componentsMask", &LayoutFinalizer::m_ComponentsMask);
    type.Field("includeChildren", &LayoutFinalizer::m_IncludeChildren);
    type.Field("includeSelf", &LayoutFinalizer::m_IncludeSelf);
}

// Gets or adds the events component, so OnEnabled can use the reference without a test.
void LayoutFinalizer::OnCreated() {
    m_CanvasElementEvents = &GetObject().GetOrAddComponent<CanvasElementEvents>();
}

void LayoutFinalizer::OnEnabled() {
    m_CanvasElementEvents->LayoutCompleted.Add(this, &LayoutFinalizer::FinalizeLayout);
}

void LayoutFinalizer::OnDisabled() {
    if (m_CanvasElementEvents) m_CanvasElementEvents->LayoutCompleted.Remove(this, &LayoutFinalizer::FinalizeLayout);
}

template <class T>
void LayoutFinalizer::SwitchOff(eComponentMask flag) {
    // A mask of 20 is 4 + 16, so it lets ContentSizeFitter and LayoutGroup through and returns
    // here for the others.
    if (!IsFlagSet(m_ComponentsMask, flag)) return;
    // The search also yields parts on this very object, so comparing objects decides which of the
    // two switches applies.
    for (T* part : GetComponentsInChildren<T>(Engine::Inactive::Included))
        if (&part->GetObject() == &GetObject() ? m_IncludeSelf : m_IncludeChildren) part->SetEnabled(false);
}

void LayoutFinalizer::FinalizeLayout() {
    SwitchOff<Engine::AspectRatioFitter>(eComponentMask::AspectRatioFitter);
    SwitchOff<Engine::ContentSizeFitter>(eComponentMask::ContentSizeFitter);
    SwitchOff<Engine::LayoutElement>(eComponentMask::LayoutElement);
    SwitchOff<Engine::LayoutGroup>(eComponentMask::LayoutGroup);
}
