#pragma once
// The gate that asks how old the player is, and lets children pass too. Its button to confirm lights up once an age
// has been entered. Owned by its scene object.

#include "engine/base/Math.h"
#include "parents/gate/AgeGate.h"

class IZUIButton;
class ZUIButton;
class ZUIImage;
namespace Engine {
class Sprite;
}

class MixedAudienceAgeGate : public AgeGate {
public:
    static void Describe(Engine::Class<MixedAudienceAgeGate>& type);
    static constexpr const char* PASSED_MIXED_AUDIENCE_AGE_GATE = "PASSED_MIXED_AUDIENCE_AGE_GATE";

    void Backspace() override;

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    void RegisterDelegates() override;
    void UnregisterDelegates() override;
    void UpdateTimers() override;
    void OnButtonReleased(const std::string& value, const std::string& localizedValue) override;
    void OnChallengeSucceeded() override;

private:
    using SpritePointer = std::shared_ptr<Engine::Sprite>;

    void OnKeyboardRelease(const std::string& value, const std::string& localizedValue);
    void OnClearButtonReleased(IZUIButton& button);
    void OnValidateButtonReleased(IZUIButton& button);
    bool IsDecided() const { return Result() != eResult::CANCELLED; }
    bool IsFull() const;
    void SetValidateButtonActive();
    void SetValidateButtonNormal();
    void SetLook(const SpritePointer& unpressed, const SpritePointer& pressed, Engine::Color color);

    Engine::Ref<ZUIButton> m_ClearButton, m_ValidateButton;
    Engine::Ref<ZUIImage> m_ValidateButtonImage;
    SpritePointer m_ValidatedCheckmarkSpriteUnpressed, m_ValidatedCheckmarkSpritePressed;
    Engine::Color m_ValidatedCheckmarkSpritePressedColor = Engine::Color::White;

    // As it was authored.
    SpritePointer m_CheckmarkSpriteUnpressed, m_CheckmarkSpritePressed;
    Engine::Color m_CheckmarkSpriteUnPressedColor;
    Timer m_ValidAgeTimer{0.0f};
    bool m_HasSucceededGate = false; // as an adult
};
