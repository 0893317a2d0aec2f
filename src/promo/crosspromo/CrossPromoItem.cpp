/*
 * Carries a tap on a game's icon through to its store page. The icon learns the game's key from
 * the scroll entry above it in the scene, and reads the rules for tapping from the drawer's
 * configuration at each tap. The tap is announced and logged first; then the page opens, either at
 * once or after the age gate reports success.
 */
#include "promo/crosspromo/CrossPromoItem.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/phone/SystemInfo.h"
#include "gameui/buttons/UIButton.h"
#include "input/scrolling/ItemContainer.h"
#include "input/scrolling/ScrollDataItem.h"
#include "parents/gate/AgeGateBuilder.h"
#include "promo/crosspromo/CrossPromoDrawer.h"
#include "promo/stores/AppDistributors.h"
#include "telemetry/ZuvekTelemetry.h"

using namespace Engine;

void CrossPromoItem::Describe(Class<CrossPromoItem>& type) {
    type.Field("button", &CrossPromoItem::m_Button).Needed();
    type.Field("image", &CrossPromoItem::m_Image).Field("highlight", &CrossPromoItem::m_Highlight);
}

Vector2 CrossPromoItem::GetButtonResolution() {
    return BicubicTexture2DProcessor::GetIconSize(
        CrossPromoDrawer::Instance().Configuration().StandardImageResolution());
}

UIButton& CrossPromoItem::Button() const {
    return *m_Button;
}

void CrossPromoItem::OnCreated() {
    m_Button->ButtonFiredResponse.Add(this, &CrossPromoItem::OnButtonFired);
    const SceneObject* parent = GetObject().GetParent();
    if (!parent) return;
    m_ParentScrollDataItem = parent->GetComponent<ScrollDataItem>();
    // If the parent has no entry of its own but is a cell, the cell's entry is taken. This is
    // looked up only here, so without a parent the key stays empty.
    if (const auto* cell = parent->GetComponent<ItemContainer>(); cell && !m_ParentScrollDataItem)
        m_ParentScrollDataItem = cell->GetScrollDataItem();
}

void CrossPromoItem::SetTextures(TexturePointer icon, TexturePointer mask, TexturePointer highlight) {
    // Kept even if there is no renderer to show them, since the tap check needs the icon and the
    // age gate can use both. A missing icon clears the kept one, while the material goes on with
    // its last picture.
    m_AgeGateImage = icon;
    m_AgeGateMask = mask;
    if (Material* material = m_Image && icon ? m_Image->GetMaterial() : nullptr) {
        material->SetTexture("_MainTex", icon);
        material->SetTexture("_SrcTex", mask);
    }
    if (Material* material = m_Highlight ? m_Highlight->GetMaterial() : nullptr) {
        m_Highlight->SetEnabled(highlight != nullptr); // a missing picture would be a white one
        material->SetTexture("_MainTex", highlight);
    }
}

void CrossPromoItem::OnButtonFired() {
    const CrossPromoConfiguration& config = CrossPromoDrawer::Instance().Configuration();
    // With this rule on, a tap before the icon has arrived does nothing at all: no event, no log,
    // no page.
    if (config.DisableAppButtonUntilLoaded() && !m_AgeGateImage) return;
    const std::string key = m_ParentScrollDataItem ? m_ParentScrollDataItem->GetItemId() : "";
    // Raised before the age gate, so listeners also hear of taps that end there.
    ButtonFired.Raise(key);
    if (const CrossPromoAppData* app = config[key])
        ZuvekTelemetry::LogEvent("TapIconCrossPromoDrawer",
                                 {{"app", key}, {"highlighted", Text::From(app->IsFeatured())}}, true);
    // Without the gate its success handler is called directly, so both ways open the page with the
    // same parameters.
    config.ShowAgeGate() ? ShowAgeGate() : AgeGateSucceeded();
}

void CrossPromoItem::ShowAgeGate() {
    const CrossPromoDrawer& drawer = CrossPromoDrawer::Instance();
    AgeGateBuilder gate;
    gate.ChallengeType = AgeGate::eChallengeType::SHAPE_IMAGE;
    gate.Succeeded().Add(this, &CrossPromoItem::AgeGateSucceeded);
    if (drawer.Configuration().ShowAgeGateImage()) {
        gate.ChallengeParameters.Set("IMAGE_SHAPE_GATE", m_AgeGateImage);
        gate.ChallengeParameters.Set("MASK_SHAPE_GATE", m_AgeGateMask);
    }
    gate.ChallengeParameters.Set("MESSAGE_DISPLAY_DELAY_DURATION", drawer.Configuration().AgeGateMessageDisplayDelay());
    Table parameters = gate.CreateFlowParameters();
    parameters.Set(AgeGateBuilder::Keys::AGE_GATE_FIRING_LOCATION, drawer.CurrentLocationName());
    gate.ShowAgeGate(parameters);
}

void CrossPromoItem::AgeGateSucceeded() {
    CrossPromo::Distribution::QueryParameters parameters;
    parameters.Add("hl", "en");
    // Names this game as the source of the visit: a package called my.game gives
    // utm_medium=CrossPromoDrawer&utm_source=my.game.
    parameters.Add("referrer", Text::Format("utm_medium={0}&utm_source={1}", "CrossPromoDrawer",
                                            SystemInfo::GetApplicationPackage()));
    CrossPromo::Distribution::GooglePlay().OpenProductPage(m_StoreKey, parameters);
}
