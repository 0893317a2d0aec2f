/*
 * Opens and closes a row's expandable part as its toggle flips, and scrolls the list around it so
 * that the row stays in sight while it grows. The toggle is heard only between enabling and
 * disabling; the scrolling runs in late updates until the part is fully open. The overlay is
 * separate and passes a style's background colour on to its pictures.
 */
#include "toolkit/widgets/ZUIExpandableSection.h"

#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollView.h"
#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIExpandableLayoutElement.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIToggleButton.h"
#include "toolkit/widgets/utilities/SpriteSwapper.h"

void ZUIExpandableSection::Describe(Engine::Class<ZUIExpandableSection>& type) {
    type.Field("expandable", &ZUIExpandableSection::m_Expandable).Field("toggle", &ZUIExpandableSection::m_Toggle);
    type.Field("stateIndicator", &ZUIExpandableSection::m_StateIndicator);
}

void ZUIExpandableSection::OnEnabled() {
    if (m_Toggle) m_Toggle->Toggled.Add(this, &ZUIExpandableSection::OnToggled);
}

void ZUIExpandableSection::OnDisabled() {
    if (m_Toggle) m_Toggle->Toggled.Remove(this, &ZUIExpandableSection::OnToggled);
}

void ZUIExpandableSection::OnToggled(bool isOn) {
    // The indicator is told of a flip but not of isOn, so it has to start out in the state that
    // matches the toggle.
    if (m_StateIndicator) m_StateIndicator->Next();
    if (m_Expandable) isOn ? m_Expandable->Open() : m_Expandable->Close();
    m_IsComingIntoSight = isOn;
    m_WasOpen = false;
}

// In the first late update that finds the part open, m_WasOpen is still false and the scrolling
// goes on; the next one finds it true and stops.
void ZUIExpandableSection::OnLateUpdate() {
    if (!m_IsComingIntoSight || !m_Expandable) return;
    auto* list = GetComponentInParents<Engine::ScrollView>(Engine::Inactive::LeftOut);
    // The main part comes last, so its place in the list wins where both don't fit.
    for (const auto* object : {static_cast<const Engine::SceneObject*>(&GetObject()), FindMainPart()})
        if (const auto* rect = object ? Engine::RectTransform::Of(*object) : nullptr; list && rect) list->Reveal(*rect);
    // The layout gives it its last height only after this frame.
    m_IsComingIntoSight = !std::exchange(m_WasOpen, m_Expandable->IsOpen());
}

void ZUIExpandableSectionOverlay::Describe(Engine::Class<ZUIExpandableSectionOverlay>& type) {
    type.Field("images", &ZUIExpandableSectionOverlay::m_Images).Field("color", &ZUIExpandableSectionOverlay::m_Color);
}

void ZUIExpandableSectionOverlay::SetStyle(const ZUIStylePointer& style) {
    if (style) SetColor(style->BackgroundColor());
}

void ZUIExpandableSectionOverlay::SetColor(Engine::Color color) {
    m_Color = color;
    for (const auto& image : m_Images)
        if (image) image->SetColor(color);
}
