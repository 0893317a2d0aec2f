#pragma once
// Shows its own object only while the internet can be reached. Placed in scenes.

#include "engine/scene/Component.h"

class ToggleInternet : public Engine::Component {
protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnInternetStatusChanged(bool isReachable);
};
