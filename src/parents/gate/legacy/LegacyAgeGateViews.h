#pragma once
// Gates on screens of the game's own sprites, each made for one kind of question. The view adds the gate and its parts
// to its own object when it is created.

#include "parents/gate/AgeGateView.h"

class UIButton;
namespace Engine {
class TextMesh;
}

namespace Legacy::Views {

class AgeGateView : public ::AgeGateView {
public:
    static void Describe(Engine::Class<AgeGateView>& type);

protected:
    void OnCreated() override; // its keypad and labels must be there before
    void OnEnabled() override;
    void OnDisabled() override;

    virtual AgeGate::eChallengeType GetChallengeType() const = 0;
    virtual void ConfigureChallenge() {}
    virtual void OnCancelled() {}
    virtual void OnFailed() {}
    virtual void OnSuccess() {}

private:
    void OnResultReceived(AgeGate::eResult result);

    Engine::Ref<UIButton> m_CloseButton, m_FullScreenCloseButton;
    Engine::Ref<Engine::SceneObject> m_LeavingNote;
    int m_NbFailsAllowed = 1;
};

} // namespace Legacy::Views

class NumberAgeGateView : public Legacy::Views::AgeGateView {
public:
    static void Describe(Engine::Class<NumberAgeGateView>& type);

protected:
    void OnCreated() override;

private:
    Engine::Ref<Engine::TextMesh> m_CodeText, m_InputText;
    std::vector<Engine::Ref<UIButton>> m_NumberPadButtons; // their ids are their digits
    Engine::Ref<UIButton> m_OkButton;
};

class BirthYearAgeGateView : public NumberAgeGateView {
protected:
    AgeGate::eChallengeType GetChallengeType() const override { return AgeGate::eChallengeType::BIRTH_YEAR; }
};

class MultiplicationAgeGateView : public NumberAgeGateView {
protected:
    AgeGate::eChallengeType GetChallengeType() const override { return AgeGate::eChallengeType::MULTIPLICATION; }
};

class SequenceAgeGateView : public NumberAgeGateView {
public:
    static void Describe(Engine::Class<SequenceAgeGateView>& type);

protected:
    AgeGate::eChallengeType GetChallengeType() const override { return AgeGate::eChallengeType::SEQUENCE; }
    void ConfigureChallenge() override;

private:
    int m_InputLength = 4;
};

class YearsAgeOldGateView : public NumberAgeGateView {
public:
    static void Describe(Engine::Class<YearsAgeOldGateView>& type);

protected:
    AgeGate::eChallengeType GetChallengeType() const override { return AgeGate::eChallengeType::AGE; }
    void ConfigureChallenge() override;

private:
    int m_MinimumAge = 13; // only for a subclass that asks for the year; an age has the configuration's limits
};
