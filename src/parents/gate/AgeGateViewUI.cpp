#include "parents/gate/AgeGateViewUI.h"

#include "engine/canvas/LinearLayoutGroup.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/text/TextMesh.h"
#include "parents/gate/AgeGateKeypad.h"
#include "parents/gate/AgeGateLabels.h"
#include "toolkit/dialogs/ZUIView.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIText.h"

using Engine::Material;

static void SetActive(const Engine::Ref<Engine::SceneObject>& object, bool isActive) {
    if (object) object->SetActive(isActive);
}

// In a material of its own.
static void SetBaseColor(ZUIGrayscaleImage& image, Engine::Color color) {
    if (!image.GetMaterial()) return;
    auto material = std::make_shared<Material>(*image.GetMaterial());
    material->SetColor("_GrayscaleBaseColor", color);
    image.SetMaterial(std::move(material));
}

void AgeGateViewUI::Describe(Engine::Class<AgeGateViewUI>& type) {
    using Self = AgeGateViewUI;
    type.Field("closeButton", &Self::m_CloseButton).Field("closeButtonGraphic", &Self::m_CloseButtonGraphic);
    type.Field("fullScreenCloseButton", &Self::m_FullScreenCloseButton);
    type.Field("leavingAppDisclaimerText", &Self::m_LeavingAppDisclaimerText);
    type.Field("challengeMessage", &Self::m_ChallengeMessage).Field("titleText", &Self::m_TitleText);
    type.Field("topSectionBackground", &Self::m_TopSectionBackground)
        .Field("titleBackground", &Self::m_TitleBackground);
    type.Field("challengePromptText", &Self::m_ChallengePromptText).Field("userInputField", &Self::m_UserInputField);
    type.Field("keypadNumbers", &Self::m_KeypadNumbers).Field("keypadShapes", &Self::m_KeypadShapes);
    type.Field("inputLayout", &Self::m_InputLayout).Field("background", &Self::m_Background);
    type.Field("backgroundGrayscaleImage", &Self::m_BackgroundGrayscaleImage);
    type.Field("keypadBackground", &Self::m_KeypadBackground).Field("appImage", &Self::m_AppImage);
    type.Field("rightTextVerticalLayout", &Self::m_RightTextVerticalLayout);
    type.Field("keypad", &Self::m_Keypad).Field("labels", &Self::m_Labels);
}

void AgeGateViewUI::OnEnabled() {
    for (ZUIButton* button : {m_CloseButton.Get(), m_FullScreenCloseButton.Get()})
        if (button) button->Released.Add(this, &AgeGateViewUI::OnCloseButtonReleased);
}

void AgeGateViewUI::OnDisabled() {
    for (ZUIButton* button : {m_CloseButton.Get(), m_FullScreenCloseButton.Get()})
        if (button) button->Released.Remove(this, &AgeGateViewUI::OnCloseButtonReleased);
}

// --- What callers hide

void AgeGateViewUI::SetShowChallengeMessage(bool isShown) {
    m_ShowChallengeMessage = isShown;
    SetActive(m_ChallengeMessage, isShown);
}

void AgeGateViewUI::SetShowCloseButton(bool isShown) {
    m_ShowCloseButton = isShown;
    if (m_CloseButton) m_CloseButton->GetObject().SetActive(isShown);
}

void AgeGateViewUI::SetShowLeavingAppDisclaimer(bool isShown) {
    m_ShowLeavingAppDisclaimer = isShown;
    if (m_LeavingAppDisclaimerText) SetActive(m_LeavingAppDisclaimerText->GetObject().GetParent(), isShown);
}

void AgeGateViewUI::SetFullScreenButtonState(bool isEnabled) {
    m_FullScreenCloseButtonEnabled = isEnabled;
    if (m_FullScreenCloseButton) m_FullScreenCloseButton->SetEnabled(isEnabled);
}

void AgeGateViewUI::SetShowTitle(bool isShown) {
    m_ShowTitle = isShown;
    SetActive(m_TitleText, isShown);
}

// --- What questions arrange

AgeGateKeypad* AgeGateViewUI::Keypad() const {
    return m_Keypad.Get();
}

void AgeGateViewUI::HideChallengePrompt() {
    SetActive(m_ChallengePromptText, false);
}

void AgeGateViewUI::ArrangeForShapes() {
    ShowShapes(true);
}

void AgeGateViewUI::RestoreArrangement() {
    ShowShapes(false);
    if (m_AppImage) m_AppImage->GetObject().SetActive(false);
    if (m_AuthoredHeight) SetBackgroundHeight(m_AuthoredHeight->x, m_AuthoredHeight->y);
    if (!m_AuthoredPage) return;
    m_BackgroundGrayscaleImage->SetMaterial(std::exchange(m_AuthoredPage, nullptr));
    if (m_KeypadBackground) m_KeypadBackground->SetEnabled(false);
    if (m_TitleBackground) m_TitleBackground->SetEnabled(true);
    if (m_Labels && m_Labels->TitleText()) m_Labels->TitleText()->SetFontStyle(Engine::FontStyle::Normal);
}

void AgeGateViewUI::ShowShapes(bool areShown) {
    for (const auto& part : {m_ChallengePromptText, m_UserInputField, m_KeypadNumbers, m_InputLayout})
        SetActive(part, !areShown);
    SetActive(m_KeypadShapes, areShown);
    if (m_TopSectionBackground) m_TopSectionBackground->SetEnabled(!areShown);
}

void AgeGateViewUI::SetBackgroundHeight(float bottom, float top) {
    if (!m_Background) return;
    const Engine::Vector2 low = m_Background->GetAnchorMin(), high = m_Background->GetAnchorMax();
    if (!m_AuthoredHeight) m_AuthoredHeight = {low.y, high.y};
    m_Background->SetAnchors({low.x, bottom}, {high.x, top});
}

void AgeGateViewUI::ArrangeForImage(const std::shared_ptr<Engine::Texture>& image,
                                    const std::shared_ptr<Engine::Texture>& mask) {
    constexpr Engine::Color Dazzling(255.0f, 255.0f, 255.0f); // turns every grey into white
    constexpr Engine::Vector2 CloseButtonPlace(-25.0f, -25.0f);
    if (m_TitleBackground) m_TitleBackground->SetEnabled(false);
    if (image && m_AppImage) ShowAppImage(image, mask);
    if (m_BackgroundGrayscaleImage) {
        if (!m_AuthoredPage) m_AuthoredPage = m_BackgroundGrayscaleImage->GetMaterial();
        SetBaseColor(*m_BackgroundGrayscaleImage, Dazzling);
    }
    if (m_KeypadBackground) {
        m_KeypadBackground->SetEnabled(true);
        if (const auto style = ZUIView::ParseStyleResource({}))
            SetBaseColor(*m_KeypadBackground, style->GrayscaleColors().BaseColor);
    }
    if (m_Labels && m_Labels->TitleText()) m_Labels->TitleText()->SetFontStyle(Engine::FontStyle::Bold);
    if (m_LeavingAppDisclaimerText) {
        if (m_Labels && m_Labels->TopTitleText())
            m_LeavingAppDisclaimerText->SetColor(m_Labels->TopTitleText()->GetColor());
        m_LeavingAppDisclaimerText->GetObject().SetActive(true);
    }
    if (m_RightTextVerticalLayout) m_RightTextVerticalLayout->SetChildAlignment(Engine::TextAnchor::MiddleCenter);
    if (m_CloseButtonGraphic) m_CloseButtonGraphic->SetOffset(CloseButtonPlace);
}

void AgeGateViewUI::ShowAppImage(const std::shared_ptr<Engine::Texture>& image,
                                 const std::shared_ptr<Engine::Texture>& mask) {
    m_AppImage->SetTexture(image);
    m_AppImage->GetObject().SetActive(true);
    if (!m_AppImage->GetMaterial()) return;
    auto material = std::make_shared<Material>(*m_AppImage->GetMaterial());
    material->SetTexture(SHADER_MAIN_TEX, image);
    if (mask) material->SetTexture(SHADER_MASK_TEX, mask);
    m_AppImage->SetMaterial(std::move(material));
}
