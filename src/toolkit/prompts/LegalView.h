#pragma once
// The step of the way in that shows the legal notice if it is due. It then goes on, once, by the action that its
// parameter "NEXT_ACTION" names; the notice's view must know that action too.

#include "shell/flow/View.h"

class LegalView : public View {
public:
    static constexpr const char *NEXT_ACTION_KEY = "NEXT_ACTION", *ACTION_KEY = "GO_TO_LEGAL_PROMPT";

protected:
    void OnViewOpened() override;

private:
    void ShowNotice();
    void OnConfirmed();
    void GoOn();

    std::string m_ActionKey; // empty once it is taken
};
