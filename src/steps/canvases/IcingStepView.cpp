#include "steps/canvases/IcingStepView.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "input/trays/IcingScrollDataItem.h"
#include "techniques/canvases/IcingTool.h"
#include "techniques/canvases/RevealingCanvas.h"

void IcingStepView::Describe(Engine::Class<IcingStepView>& type) {
    type.Base<RevealingStepView>();
}

IcingTool* IcingStepView::GetIcingTool() const {
    return dynamic_cast<IcingTool*>(m_RevealingTool.Get());
}

void IcingStepView::PlaceTool() {
    RevealingStepView::PlaceTool();
    if (IcingTool* tool = GetIcingTool(); tool && m_ChosenColor) tool->SetBrushColor(*m_ChosenColor, false);
}

void IcingStepView::SetCanvasColor(ScrollDataItem& scrollDataItem) {
    const auto* icing = dynamic_cast<IcingScrollDataItem*>(&scrollDataItem);
    if (!icing) {
        Engine::Log::Error("{0}: the tray's entry '{1}' is no icing.", GetStep()->Place(), scrollDataItem.GetItemId());
        return;
    }
    m_ChosenColor = icing->GetInlineColor();
    m_CurrentRevealColor = icing->GetItemId();
    for (const auto& canvas : m_Canvas)
        canvas->SetColors(icing->GetInlineColor(), icing->GetOutlineColor());
    if (IcingTool* tool = GetIcingTool()) tool->SetBrushColor(*m_ChosenColor, true);
}

void IcingStepView::OnCanvasTouched(RevealingCanvas& canvas) {
    RevealingStepView::OnCanvasTouched(canvas);
    if (const IcingTool* tool = GetIcingTool()) SendEvent(EVENT_ICING_START, tool->GetKind());
}

void IcingStepView::OnCanvasTouchEnded(RevealingCanvas& canvas) {
    RevealingStepView::OnCanvasTouchEnded(canvas);
    SendEvent(EVENT_ICING_STOP);
}
