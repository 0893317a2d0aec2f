#pragma once
// Shows a developer the trusted clock, at the lower edge of the developers' overlay: green while it is trusted.

#include "engine/scene/Component.h"

class ValidatedTimeDebugGUI : public Engine::Component {
public:
    static void Describe(Engine::Class<ValidatedTimeDebugGUI>& type);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Draw();
};
