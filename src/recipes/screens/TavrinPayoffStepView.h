/*
 * Keeps the progress of the payoff in one private state, which subclasses read through
 * GetPayoffState and move on through UpdateToNextState. The stages are virtual, so one can be
 * replaced without the others.
 */
#pragma once
// The celebration for a friend who has got what he ordered: confetti, then the ribbon. It leads on by itself.

#include "recipes/screens/PayoffStepView.h"

class TavrinPayoffStepView : public PayoffStepView {
public:
    // The values are consecutive and in running order, because UpdateToNextState adds 1 to the
    // number. A new state goes where it is to run, before CLOSING.
    enum class ePayoffState { LOADING = 0, CONFETTI = 1, RIBBON_POPUP = 2, CLOSING = 3 };
    static constexpr const char* RIBBON_POPUP_VIEW = "RIBBON_POPUP";
    static constexpr const char* RIBBON_POPUP_ACTION = "OPEN_RIBBON_POPUP";
    static constexpr float TAVRIN_CONFETTI_DURATION = 3.0f;

protected:
    void OnViewOpened() override;
    void OnStepStarted() override;
    void OnFocusGain() override;
    void StartConfetti() override;
    void OnTimerEnded() override;

    virtual void UpdateDynamicOrders();
    virtual void UpdateToNextState();
    virtual void OnStateChanged(ePayoffState previousState);
    virtual void OpenRibbonPopup();
    virtual void OnPopupClosed();
    virtual void ClosePayoff() { OnStepFinish(); }
    virtual bool IsReadyToExit() const { return m_IsPopUpClosed; }
    ePayoffState GetPayoffState() const { return m_PayoffState; }

private:
    ePayoffState m_PayoffState = ePayoffState::LOADING;
    bool m_IsPopUpClosed = false;
};
