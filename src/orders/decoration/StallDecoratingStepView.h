#pragma once
// The step at the booth, after eating; its element is <StallDecorating>. The order's card tells how it went: for a
// fulfilled one the payoff plays and the player decorates, else the card's button leads on.

#include "core/timing/Timer.h"
#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"

class StallDecorationController;
class StallDecorationItemManager;
class StallDecorationPayoffController;
class StallSpecialOrderScenePopup;

class StallDecoratingRecipeStep : public RecipeStep {
public:
    bool CanShowMoreApps() const override { return false; }
    bool ShowPausePanel() const override { return false; }
    void Check(StepCheck& check) const override;
};

class StallDecoratingSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<StallDecoratingSceneSetup>& type);

    Engine::Ref<Engine::SceneObject> m_StallAnchor, m_DecorationPanelAnchor;
};

class StallDecoratingStepView : public RecipeStepView<StallDecoratingRecipeStep> {
public:
    static constexpr const char* EVENT_DECORATION_SELECTED = "DECORATION_SELECTED";     // with: was it taken off?
    static constexpr const char* EVENT_INACTIVITY_TIMER_DONE = "INACTIVITY_TIMER_DONE"; // with: was any chosen?
    static constexpr const char* EVENT_PAYOFF_COMPLETE = "PAYOFF_COMPLETE";
    static constexpr const char* EVENT_POPUP_OPENED = "POPUP_OPENED"; // with the order
    static constexpr const char* EVENT_ORDER_COMPLETE = "ORDER_COMPLETE";
    static constexpr const char* EVENT_LOCKED_ITEM_CLICKED = "LOCKED_ITEM_CLICKED"; // with its button
    static constexpr const char* TELEMETRY_SPECIAL_ORDER_COMPLETED_KEY = "SPECIAL_ORDER_COMPLETED";
    static constexpr const char* TELEMETRY_DECORATION_SELECTED_KEY = "DECORATION_SELECTED";
    static constexpr const char* TELEMETRY_RIBBON_WON_KEY = "RIBBBON_WON"; // as recipes spell it
    static constexpr const char* TELEMETRY_BOOTH_COMPLETED_KEY = "BOOTH_COMPLETED";
    static constexpr float INSTRUCTION_INACTIVITY_TIME = 20.0f;

    static void Describe(Engine::Class<StallDecoratingStepView>& type);

    void OnViewLoaded(const Parameters& parameters) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void LoadStep() override;
    void OnUpdate() override;
    virtual void OnPayoffComplete();
    void OnStepFinish() override;

private:
    void LoadBoothAndPanel();
    void OnPopupNotice(const Engine::Value& args);
    void SkipPayoff();
    void OnBoothNotice(const Engine::Value& args);
    void StartDecorating();
    void PlaceChoiceHint();
    void StopChoiceHint();
    void OnDecorationSelected(bool decorationAlreadySelected);
    void OnInactivityTimerDone();
    void ReportPaid(const char* key, const std::string& value) const;

    Engine::Ref<StallDecorationController> m_StallDecorationController;
    Engine::Ref<StallDecorationItemManager> m_StallDecorationItemManager;
    bool m_PlayerHasSelectedDecoration = false;
    Timer m_InactivityTimer{INSTRUCTION_INACTIVITY_TIME};
    Engine::Ref<StallDecorationPayoffController> m_PayoffController;
    Engine::Ref<Engine::SceneObject> m_ChoiceHint;
    bool m_IsAwaitingChoice = false;    // from the payoff's end until something is chosen
    Engine::Ref<UIButton> m_SkipButton; // as large as the screen, while the payoff plays
    Engine::Ref<StallSpecialOrderScenePopup> m_Card;
    bool m_ShowingPayoff = false;
};
