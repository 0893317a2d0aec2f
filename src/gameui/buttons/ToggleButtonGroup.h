#pragma once
// Joins toggle buttons so that those of one id are on and all others off. Tells its observers the id that was chosen.

#include "core/observers/Subject.h"

#include <vector>

class UIToggleButton;

class ToggleButtonGroup : public Subject, public IObserver {
public:
    static void Describe(Engine::Class<ToggleButtonGroup>& type);

    virtual void SetActiveButton(int buttonId);
    UIToggleButton* FindButton(int buttonId) const; // the first of this id
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

    int GetPriority() const { return m_Priority; }
    void SetPriority(int priority) { m_Priority = priority; }

protected:
    void OnStarted() override;
    void OnDestroyed() override;

    std::vector<Engine::Ref<UIToggleButton>> m_ToggleBtnList;

private:
    int m_Priority = 0;
};
