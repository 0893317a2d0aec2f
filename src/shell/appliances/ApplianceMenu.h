#pragma once
// The popup in which the player chooses the tool for a step: a shelf below the dish with one button for each. It closes
// with the first one that is tapped and tells the step which it was.

#include "audio/voice/VOController.h"
#include "engine/base/Math.h"
#include "shell/flow/View.h"

class ApplianceButton;
class ChoiceHintAnimation;
class UIPanel;
namespace Engine {
class Transform;
}

class ApplianceMenu : public View {
public:
    static void Describe(Engine::Class<ApplianceMenu>& type);

    // What the step gives: std::vector<std::string>, and std::vector<std::vector<VOController::sVOInfo>>.
    static constexpr const char* APPLIANCE_LIST_KEY = "ApplianceList";
    static constexpr const char* APPLIANCE_VO_LIST_KEY = "ApplianceVOList";
    // What it gets.
    static constexpr const char* SELECTED_APPLIANCE_KEY = "SelectedAppliance";
    static constexpr const char* APPLIANCE_BUTTON_TEMPLATE_NAME = "ApplianceButton";
    static constexpr const char* APPLIANCE_BUTTON_TEMPLATE_NAME_ENHANCED_EXTENSION = "Enhanced";
    static constexpr const char* EXIT_KEY = "CLOSE";
    static constexpr float PERCENTAGE_TO_PLAY_PROMO_VO = 1.0f;

    enum class eScreenRatio { iPhone_16_9 = 0, iPhone_3_2 = 1, iPad_4_3 = 2 };
    static eScreenRatio ScreenRatio();

    // Comes on top of every button's place.
    Engine::Vector3 OffSet() const { return m_OffSet; }
    void SetOffSet(Engine::Vector3 offset) { m_OffSet = offset; }

    void OnViewLoaded(const Parameters& parameters) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void StartOpeningSequence() override;
    void OnViewOpened() override;
    void StartClosingSequence() override;

    virtual void OnValidApplianceButtonClicked(ApplianceButton& applianceButton);
    virtual void InitApplianceMenu(const std::vector<std::string>& appliances);
    virtual void LoadApplianceButtons(const std::vector<std::string>& appliances);
    virtual void OnApplianceButtonLoaded(ApplianceButton& applianceButton, int applianceIndex, int applianceCount);
    virtual void PlayPromoVOs();

private:
    void OnPanelMoved(bool isHidden);

    Engine::Vector3 m_OffSet;
    float m_OffsetBetweenIcons = 200.0f;
    std::string m_ApplianceButtonTemplateName =
        APPLIANCE_BUTTON_TEMPLATE_NAME; // of the first; others have "Enhanced" behind
    float m_ButtonScale = 1.0f;
    std::vector<std::vector<VOController::sVOInfo>> m_PromoVOs; // one of each list is spoken
    Engine::Vector3 m_ApplianceButtonOffset;                    // the middle of the row
    float m_PhoneButtonScale = 2.0f, m_PhoneButtonOffset = 400.0f;
    bool m_UpdateOffsetOnPhone = false;
    Engine::Ref<UIPanel> m_Panel;           // holds the buttons and slides in with them
    Engine::Ref<Engine::Transform> m_Shelf; // wide enough for two
    Engine::Ref<ChoiceHintAnimation> m_Hint;
};

// The back key doesn't leave it: the step can't go on without a choice.
class CustomApplianceMenu : public ApplianceMenu {
public:
    void OnViewLoaded(const Parameters& parameters) override;
};
