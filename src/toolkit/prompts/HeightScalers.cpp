/*
 * Three components that write the height of their own rectangle: one scales it once at creation,
 * the other two follow another rectangle whenever their own changes.
 */
#include "toolkit/prompts/HeightScalers.h"

#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"

using Engine::Screen;

static void SetHeight(Engine::RectTransform& rect, float height) {
    // Written only when it differs: the callers run on a rectangle change, and an unconditional
    // write could set off the next one.
    if (rect.GetExtraSize().y != height) rect.SetExtraSize({rect.GetExtraSize().x, height});
}

void AspectRatioHeightScaler::OnCreated() {
    CanvasComponent::OnCreated();
    const float ratio = float(Screen::GetHeight()) / float(Screen::GetWidth());
    // On a 1080 by 1920 screen the ratio is about 1.78, so a height of 90 becomes 160. Wide and
    // square screens keep their size.
    if (ratio > 1.0f) GetRect().SetExtraSize({0.0f, GetRect().GetExtraSize().y * ratio});
}

void RelativeHeightScaler::Describe(Engine::Class<RelativeHeightScaler>& type) {
    type.Field("containerRect", &RelativeHeightScaler::m_ContainerRect);
    type.Field("percentOfContainer", &RelativeHeightScaler::m_PercentOfContainer);
}

void RelativeHeightScaler::OnRectChanged() {
    if (m_ContainerRect) SetHeight(GetRect(), m_ContainerRect->GetExtraSize().y * m_PercentOfContainer);
}

void UIScaleToParent::OnRectChanged() {
    if (const auto* parent = GetRect().GetParent()) SetHeight(GetRect(), parent->GetExtraSize().y);
}
