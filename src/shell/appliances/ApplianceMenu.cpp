/*
 * Builds a row of appliance buttons from the list in the view's parameters and reports the tapped
 * one to the flow. OnViewLoaded settles the sizes and loads the buttons, and the menu observes
 * each of them; a tap comes back through OnNotify and triggers the exit action with the
 * appliance's name. Opening and closing are wrapped around the panel's slide: closing goes on in
 * the base class only after the panel has reported that it is hidden.
 */
#include "shell/appliances/ApplianceMenu.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/ChoiceHintAnimation.h"
#include "gameui/panels/UIPanel.h"
#include "native/HardwareManager.h"
#include "recipes/run/PausePanelController.h"
#include "shell/appliances/ApplianceButton.h"
#include "shell/flow/FlowManager.h"

using Engine::Vector3;

void ApplianceMenu::Describe(Engine::Class<ApplianceMenu>& type) {
    type.Base<View>().Field("offSet", &ApplianceMenu::m_OffSet);
    type.Field("offsetBetweenIcons", &ApplianceMenu::m_OffsetBetweenIcons);
    type.Field("applianceButtonTemplateName", &ApplianceMenu::m_ApplianceButtonTemplateName);
    type.Field("buttonScale", &ApplianceMenu::m_ButtonScale);
    type.Field("applianceButtonOffset", &ApplianceMenu::m_ApplianceButtonOffset);
    type.Field("phoneButtonScale", &ApplianceMenu::m_PhoneButtonScale);
    type.Field("phoneButtonOffset", &ApplianceMenu::m_PhoneButtonOffset);
    type.Field("updateOffsetOnPhone", &ApplianceMenu::m_UpdateOffsetOnPhone);
    type.Field("panel", &ApplianceMenu::m_Panel).Field("shelf", &ApplianceMenu::m_Shelf);
    type.Field("hint", &ApplianceMenu::m_Hint);
}

ApplianceMenu::eScreenRatio ApplianceMenu::ScreenRatio() {
    const float ratio = HardwareManager::Instance().ScreenRatio();
    // The first limit lies just below 16:9, which is about 1.778. A ratio of 1.6 falls to the 3:2
    // case, and 1.333 to 4:3.
    return ratio >= 1.775f ? eScreenRatio::iPhone_16_9
           : ratio >= 1.5f ? eScreenRatio::iPhone_3_2
                           : eScreenRatio::iPad_4_3;
}

void ApplianceMenu::OnViewLoaded(const Parameters& parameters) {
    // Must come before the buttons are loaded, as they read both values only while they are being
    // made and placed.
    if (m_UpdateOffsetOnPhone && HardwareManager::Instance().IsIPhoneOrIPod()) {
        m_OffsetBetweenIcons = m_PhoneButtonOffset;
        m_ButtonScale = m_PhoneButtonScale;
    }
    View::OnViewLoaded(parameters);
    // Kept in a local, because the pointer taken from it below is used while the buttons are
    // loaded.
    const Engine::Value list = GetParameter(APPLIANCE_LIST_KEY);
    if (const auto* appliances = list.Get<std::vector<std::string>>())
        InitApplianceMenu(*appliances);
    else
        Engine::Log::Error("No Appliance List specified");
    m_PromoVOs = GetParameter(APPLIANCE_VO_LIST_KEY).Or(std::vector<std::vector<VOController::sVOInfo>>());
    if (!PausePanelController::IsInstanceNull() && !PausePanelController::Instance().IsHidden())
        PausePanelController::Instance().Hide();
}

void ApplianceMenu::InitApplianceMenu(const std::vector<std::string>& appliances) {
    // With one appliance or none, the error is logged and the menu stays without buttons.
    if (appliances.size() > 1)
        LoadApplianceButtons(appliances);
    else
        Engine::Log::Error("Appliance Menu shouldnt be loaded if the number of appliances is under 2");
}

void ApplianceMenu::LoadApplianceButtons(const std::vector<std::string>& appliances) {
    std::vector<Engine::Ref<Engine::Transform>> places;
    for (size_t i = 0; i < appliances.size(); ++i) {
        // The first appliance gets the plain template and the others the enhanced one:
        // "ApplianceButton", then "ApplianceButtonEnhanced".
        const std::string name =
            m_ApplianceButtonTemplateName + (i == 0 ? "" : APPLIANCE_BUTTON_TEMPLATE_NAME_ENHANCED_EXTENSION);
        auto* button = RecipeAssetsLoader::LoadAssetItem<ApplianceButton>(name);
        // A button that can't be loaded leaves a gap: the others keep the places that belong to
        // their index in the full list.
        if (!button) continue;
        // Comes before Init, which may put the button's own phone scale in its place.
        button->GetTransform().SetLocalScale(Vector3(1, 1, 1) * m_ButtonScale);
        button->RegisterObserver(*this);
        button->Init(appliances[i]);
        OnApplianceButtonLoaded(*button, int(i), int(appliances.size()));
        places.emplace_back(&button->GetTransform());
    }
    // The shelf's width is made for two, so three appliances stretch it to 1.5 and four to 2.
    if (m_Shelf) m_Shelf->SetLocalScale({float(appliances.size()) / 2.0f, 1.0f, 1.0f});
    if (m_Hint) m_Hint->SetChoices(std::move(places));
}

void ApplianceMenu::OnApplianceButtonLoaded(ApplianceButton& applianceButton, int applianceIndex, int applianceCount) {
    applianceButton.GetObject().SetParent(&GetObject(), Engine::Keep::Local);
    // Centres the row around zero. With a spacing of 200, two buttons stand at -100 and 100, three
    // at -200, 0 and 200.
    const float place = m_OffsetBetweenIcons * (float(applianceIndex) - float(applianceCount - 1) * 0.5f);
    applianceButton.GetTransform().SetLocalPosition(m_ApplianceButtonOffset + Vector3(place, 0, 0) + m_OffSet);
}

void ApplianceMenu::StartOpeningSequence() {
    if (m_Panel) {
        m_Panel->HideImmediate(true); // the flow has just put the view where it is seen
        m_Panel->Show(true, false, false);
    }
    View::StartOpeningSequence();
}

void ApplianceMenu::OnViewOpened() {
    View::OnViewOpened();
    PlayPromoVOs();
}

void ApplianceMenu::PlayPromoVOs() {
    // The limit is a fraction, not a percentage: at 1.0, a random value between 0 and 1 always
    // passes. Empty lists are left out before a line is picked.
    for (const auto& lines : m_PromoVOs)
        if (!lines.empty() && Engine::Random::Value() <= PERCENTAGE_TO_PLAY_PROMO_VO)
            VOController::Instance().PlayRandomVO(lines);
}

void ApplianceMenu::StartClosingSequence() {
    if (!m_Panel) return View::StartClosingSequence();
    // The callback is set before Hide, so that the end of the slide can't be missed. Without a
    // panel there is nothing to wait for, and the base closes directly.
    m_Panel->SetPanelAnimationComplete({this, &ApplianceMenu::OnPanelMoved});
    m_Panel->Hide(true, false, false);
}

void ApplianceMenu::OnPanelMoved(bool isHidden) {
    // A report that the panel has come into view is ignored; only its hiding lets the view close.
    if (isHidden) View::StartClosingSequence();
}

void ApplianceMenu::OnNotify(ISubject& subject, const Engine::Value& args) {
    View::OnNotify(subject, args);
    auto* button = dynamic_cast<ApplianceButton*>(&subject);
    // Both checks are needed: other subjects may notify this view, and a button may send more than
    // its firing.
    if (button && button->IsFired(subject, args)) OnValidApplianceButtonClicked(*button);
}

void ApplianceMenu::OnValidApplianceButtonClicked(ApplianceButton& applianceButton) {
    applianceButton.SetSelected(true);
    FlowManager::Instance().TriggerAction(EXIT_KEY, {{SELECTED_APPLIANCE_KEY, applianceButton.ApplianceName()}});
}

void CustomApplianceMenu::OnViewLoaded(const Parameters& parameters) {
    // Clears the back button's handler before the appliances are loaded, so the back button
    // triggers nothing here while the menu is being built.
    FlowManager::Instance().SetOnBackButtonPressed(nullptr);
    ApplianceMenu::OnViewLoaded(parameters);
}
