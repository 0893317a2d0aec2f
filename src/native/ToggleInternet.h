#pragma once
// Shows its own object only while the internet can be reached. Placed in scenes.

#include "engine/scene/Component.h"

namespace Engine {
template <class T>
class Class;
}

class ToggleInternet : public Engine::Component {
public:
    static void Describe(Engine::Class<ToggleInternet>& type);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnInternetStatusChanged(bool isReachable);
};
