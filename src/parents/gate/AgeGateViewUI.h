#pragma once
// The parts of the gate's screen, which callers hide and questions arrange for themselves.
// Owned by its scene object; every part may be missing.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "parents/gate/IAgeGateScreen.h"

#include <optional>

class AgeGateKeypad;
class AgeGateLabels;
class IZUIButton;
class ZUIButton;
class ZUIGrayscaleImage;
class ZUIImage;
class ZUIText;
namespace Engine {
class Material;
class RectTransform;
class Texture;
class VerticalLayoutGroup;
} // namespace Engine

class AgeGateViewUI : public Engine::Component, public IAgeGateViewUI {
public:
    static void Describe(Engine::Class<AgeGateViewUI>& type);
    static constexpr const char *SHADER_MAIN_TEX = "_MainTex", *SHADER_MASK_TEX = "_SrcTex";

    void SetShowChallengeMessage(bool isShown) override;
    void SetShowCloseButton(bool isShown) override;
    void SetShowLeavingAppDisclaimer(bool isShown) override;
    void SetFullScreenButtonState(bool isEnabled) override;
    void SetShowTitle(bool isShown) override;

    // For the questions.
    AgeGateKeypad* Keypad() const;
    void HideChallengePrompt();
    // The shapes take the place of the digits and of the line that shows them.
    void ArrangeForShapes();
    // Shares of the screen's height.
    void SetBackgroundHeight(float bottom, float top);
    // A white page with this picture, in the shape of the mask. Each may be none.
    void ArrangeForImage(const std::shared_ptr<Engine::Texture>& image, const std::shared_ptr<Engine::Texture>& mask);
    // The digits are back, for the next question.
    void RestoreArrangement();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnCloseButtonReleased(IZUIButton&) { CloseButtonAction.Raise(); }
    void ShowShapes(bool areShown);
    void ShowAppImage(const std::shared_ptr<Engine::Texture>& image, const std::shared_ptr<Engine::Texture>& mask);

    Engine::Ref<ZUIButton> m_CloseButton, m_FullScreenCloseButton;
    Engine::Ref<Engine::RectTransform> m_CloseButtonGraphic, m_Background;
    Engine::Ref<ZUIText> m_LeavingAppDisclaimerText; // its parent is what hides
    Engine::Ref<Engine::SceneObject> m_ChallengeMessage, m_TitleText, m_ChallengePromptText, m_UserInputField;
    Engine::Ref<Engine::SceneObject> m_KeypadNumbers, m_KeypadShapes, m_InputLayout;
    Engine::Ref<ZUIImage> m_TopSectionBackground, m_AppImage, m_TitleBackground;
    Engine::Ref<ZUIGrayscaleImage> m_BackgroundGrayscaleImage, m_KeypadBackground;
    Engine::Ref<Engine::VerticalLayoutGroup> m_RightTextVerticalLayout;
    Engine::Ref<AgeGateKeypad> m_Keypad;
    Engine::Ref<AgeGateLabels> m_Labels;

    std::optional<Engine::Vector2> m_AuthoredHeight;  // while a question has changed it
    std::shared_ptr<Engine::Material> m_AuthoredPage; // the same
};
