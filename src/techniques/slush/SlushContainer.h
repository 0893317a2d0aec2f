#pragma once
// One tap of the slush machine: while its button is held, and the machine allows it, its colour runs to the nozzle and
// its tank sinks. An empty one still pours.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"

class DynamicLiquidMixture;
class HintAnimation;
class SlushLineController;
class SlushMachineController;
class UIButton;

class SlushContainer : public SubjectObserver {
public:
    static void Describe(Engine::Class<SlushContainer>& type);

    static constexpr float CONTAINER_EMPTY_SPEED = 0.04f; // of the tank, each second

    Engine::Color GetColor() const { return m_Color; }
    SlushLineController& LineController() const;
    void SetSlushMachineController(SlushMachineController* machine);
    // Switched off, it ignores its button.
    bool IsActive() const { return m_IsActive; }
    void SetActive(bool isActive) { m_IsActive = isActive; }

    virtual void StartSlush();
    virtual void StopSlush();

    virtual void StartHint(int turn = 0); // it waits until so many others have shown theirs
    virtual void StopHint();
    virtual void ResetHint(int turn = 0);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;

private:
    Engine::Ref<UIButton> m_Button;
    Engine::Color m_Color;
    Engine::Ref<SlushLineController> m_LineController;
    Engine::Ref<DynamicLiquidMixture> m_Mixture;
    Engine::Ref<HintAnimation> m_Hint;

    Engine::Ref<SlushMachineController> m_SlushMachine;
    float m_Ratio = 1.0f;
    bool m_IsActive = true, m_IsPouring = false;
};
