/*
 * Collects an age of up to three characters from the keypad and judges it when the confirm button
 * is released, not after each key. Keys extend m_UserInput in OnButtonReleased; OnKeyboardRelease
 * looks at that input, not at the key it is handed, to light the button or start the wait for it.
 * Emptying the input puts the authored look back. A pass is saved, and what the age says about the
 * player is kept until the gate is destroyed, when it goes to telemetry.
 */
#include "parents/gate/MixedAudienceAgeGate.h"

#include "engine/base/Text.h"
#include "engine/canvas/Sprite.h"
#include "engine/data/Describe.h"
#include "parents/gate/AgeGateConfiguration.h"
#include "parents/gate/AgeGateUtilities.h"
#include "parents/gate/challenges/AgeChallenges.h"
#include "save/SaveManager.h"
#include "telemetry/ZuvekTelemetry.h"
#include "toolkit/widgets/ZUIButton.h"
#include "toolkit/widgets/ZUIImage.h"

using Self = MixedAudienceAgeGate;

void MixedAudienceAgeGate::Describe(Engine::Class<MixedAudienceAgeGate>& type) {
    type.Base<AgeGate>().Field("clearButton", &Self::m_ClearButton).Field("validateButton", &Self::m_ValidateButton);
    type.Field("validateButtonImage", &Self::m_ValidateButtonImage);
    type.Field("validatedCheckmarkSpriteUnpressed", &Self::m_ValidatedCheckmarkSpriteUnpressed);
    type.Field("validatedCheckmarkSpritePressed", &Self::m_ValidatedCheckmarkSpritePressed);
    type.Field("validatedCheckmarkSpritePressedColor", &Self::m_ValidatedCheckmarkSpritePressedColor);
}

// --- Its life

void MixedAudienceAgeGate::OnCreated() {
    AgeGate::OnCreated();
    // Kept before SetLook replaces them: once the button has lit up, the authored sprites and
    // color can't be read back from it.
    if (m_ValidateButton && m_ValidateButtonImage) {
        m_CheckmarkSpriteUnpressed = m_ValidateButtonImage->GetSprite();
        m_CheckmarkSpritePressed = m_ValidateButton->GetSprites().pressed;
        m_CheckmarkSpriteUnPressedColor = m_ValidateButtonImage->GetColor();
    }
    m_ValidAgeTimer.SetStartTime(m_Configuration ? m_Configuration->AgeEnteredDelay() : 0.0f);
    m_ValidAgeTimer.m_OnDone.Add(this, &Self::SetValidateButtonActive);
}

void MixedAudienceAgeGate::OnDestroyed() {
    AgeGate::OnDestroyed();
    // Sent when the gate goes, whatever its end: one that closes without an answer reports false.
    ZuvekTelemetry::LogEvent("AgeGate.UserType", {{"result", Engine::Text::From(m_HasSucceededGate)}});
}

void MixedAudienceAgeGate::RegisterDelegates() {
    AgeGate::RegisterDelegates();
    if (Keypad()) Keypad()->ButtonReleased.Add(this, &Self::OnKeyboardRelease);
    if (m_ClearButton) m_ClearButton->Released.Add(this, &Self::OnClearButtonReleased);
    if (m_ValidateButton) m_ValidateButton->Released.Add(this, &Self::OnValidateButtonReleased);
}

void MixedAudienceAgeGate::UnregisterDelegates() {
    AgeGate::UnregisterDelegates();
    if (Keypad()) Keypad()->ButtonReleased.Remove(this, &Self::OnKeyboardRelease);
    if (m_ClearButton) m_ClearButton->Released.Remove(this, &Self::OnClearButtonReleased);
    if (m_ValidateButton) m_ValidateButton->Released.Remove(this, &Self::OnValidateButtonReleased);
}

void MixedAudienceAgeGate::UpdateTimers() {
    m_ValidAgeTimer.Update();
    AgeGate::UpdateTimers();
}

// --- The answer

bool MixedAudienceAgeGate::IsFull() const {
    // Three characters are enough for the highest age in the default limits, 114.
    return m_UserInput.size() >= MixedAudienceChallenge::MAX_AGE_STRING_LENGTH;
}

void MixedAudienceAgeGate::OnButtonReleased(const std::string& value, const std::string&) {
    if (value.empty() || IsFull()) return;
    m_UserInput += value;
    SetUserInputText(m_UserInput);
    // The third character locks the keypad; Backspace and the clear button unlock it.
    if (IsFull()) LockKeypad();
}

void MixedAudienceAgeGate::OnKeyboardRelease(const std::string&, const std::string&) {
    if (!Challenge() || !Challenge()->IsValidResponse(m_UserInput)) return;
    m_ValidAgeTimer.Reset();
    // A full input can't grow, so the button lights up at once. After a shorter one the wait
    // begins anew with each key: for 42, the 4 starts it and the 2 resets it.
    IsFull() ? SetValidateButtonActive() : m_ValidAgeTimer.Start();
}

void MixedAudienceAgeGate::Backspace() {
    AgeGate::Backspace();
    if (!IsFull()) UnlockKeypad();
    // An input that still has characters leaves the button's look alone.
    if (m_UserInput.empty()) SetValidateButtonNormal();
}

void MixedAudienceAgeGate::OnClearButtonReleased(IZUIButton&) {
    // IsDecided takes any result but CANCELLED as final, so CANCELLED also stands for a gate that
    // has no answer yet. Once decided, neither clear nor confirm does anything.
    if (IsDecided()) return;
    ClearUserInput();
    SetValidateButtonNormal();
    UnlockKeypad();
}

void MixedAudienceAgeGate::OnValidateButtonReleased(IZUIButton&) {
    // The look bars nothing: a release before the button lights up is judged too.
    if (!IsDecided()) AttemptChallenge(m_UserInput);
}

void MixedAudienceAgeGate::OnChallengeSucceeded() {
    const int age = Engine::Text::ToInt(m_UserInput).value_or(0); // before the message takes its place
    AgeGate::OnChallengeSucceeded();
    // Saved for a child as well as for an adult; the age only affects what telemetry hears.
    SaveManager::Instance().Save(PASSED_MIXED_AUDIENCE_AGE_GATE, true);
    m_HasSucceededGate = age > AgeGateUtilities::GetAdulthoodAge();
}

// --- The button to confirm

void MixedAudienceAgeGate::SetValidateButtonActive() {
    SetLook(m_ValidatedCheckmarkSpriteUnpressed, m_ValidatedCheckmarkSpritePressed,
            m_ValidatedCheckmarkSpritePressedColor);
}

void MixedAudienceAgeGate::SetValidateButtonNormal() {
    // A wait still running would light the button after the input has been emptied.
    m_ValidAgeTimer.Stop();
    SetLook(m_CheckmarkSpriteUnpressed, m_CheckmarkSpritePressed, m_CheckmarkSpriteUnPressedColor);
}

void MixedAudienceAgeGate::SetLook(const SpritePointer& unpressed, const SpritePointer& pressed, Engine::Color color) {
    if (!m_ValidateButton || !m_ValidateButtonImage) return;
    // The whole set is read, changed in one place and written back, so the other states keep their
    // sprites.
    Engine::StateSprites sprites = m_ValidateButton->GetSprites();
    sprites.pressed = pressed;
    m_ValidateButton->SetSprites(std::move(sprites));
    m_ValidateButtonImage->SetSprite(unpressed);
    m_ValidateButtonImage->SetColor(color);
}
