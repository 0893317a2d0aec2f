#pragma once
// The question whether the parents would rate the game, and two parts that a screen made for it may bear.

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "shell/flow/View.h"
#include "toolkit/widgets/styles/IZUIStylable.h"

class ZUIImage;

// It may be gone before its dialog is.
class RateThisAppDialogBuilder {
public:
    bool UseAgeGate = true;
    int MaxAgeGateAttempts = 2;
    Engine::Event<> Closed;

    void Show() const;

private:
    void OnConfirmButtonPressed() const;
    static void RateApp();
    static void CloseView();
};

// Hidden from the start; they take the style's primary colour.
class RateThisAppPromptStars : public Engine::Component, public IZUIStylable {
public:
    static void Describe(Engine::Class<RateThisAppPromptStars>& type);

    void SetStyle(const ZUIStylePointer& style) override;

protected:
    void OnCreated() override;

private:
    std::vector<Engine::Ref<ZUIImage>> m_Images;
};

// The older form of the screen: its message takes the place of its stars.
class RateThisAppView : public View {
public:
    static void Describe(Engine::Class<RateThisAppView>& type);

protected:
    void OnCreated() override;

private:
    Engine::Ref<Engine::SceneObject> m_StarsContainer, m_Message;
    Engine::Vector3 NewPosition;
};
