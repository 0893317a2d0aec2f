#pragma once
// The small card that hangs above every step in which a wish can come true. Its controller lives below the recipe
// manager, and keeps it from step to step until the recipe ends.

#include "engine/scene/Component.h"

class SidePanel;
class SpecialOrder;
class SpecialOrderItem;

class SpecialOrderUI : public Engine::Component {
public:
    static void Describe(Engine::Class<SpecialOrderUI>& type);

    void Show(); // with the running recipe's open order
    void Show(SpecialOrder* order);
    // As they were judged last.
    void UpdateRequests(SpecialOrder* order);
    void Hide();
    void HideImmediate();

private:
    Engine::Ref<SidePanel> m_SidePanel;
    Engine::Ref<SpecialOrderItem> m_SpecialOrderItem;
};

class SpecialOrderUIController : public Engine::Component {
public:
    static SpecialOrderUIController& Instance();
    static bool IsInstanceNull(); // never makes one

    // Made at the first call. None if its template is missing.
    SpecialOrderUI* GetSpecialOrderUI();
    SpecialOrderUI* FindLoadedPanel() const { return m_SpecialOrderUI.Get(); }
    virtual void UnloadSpecialOrderPanel();

private:
    Engine::Ref<SpecialOrderUI> m_SpecialOrderUI;
};
