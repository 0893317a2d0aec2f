#pragma once
// The button that ends a film where the phone's player has none. It stands in the film screen, and can be put back
// where that scene had it.

#include "gameui/buttons/UIButton.h"

class NativeMoviePlayerSkipButton : public UIButton {
public:
    void Init(bool isButtonVisible);

protected:
    void OnCreated() override;

private:
    Engine::Vector3 m_DefaultLocalPosition, m_DefaultLocalScale{1.0f, 1.0f, 1.0f};
};
