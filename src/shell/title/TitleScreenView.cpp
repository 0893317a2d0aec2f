/*
 * Plays the title's tune, picks the logo for the current locale and triggers the next scene
 * action, from a button or when the countdown has run out. Opening and closing wrap the base
 * view's sequences: the music starts before the base opening, while the base closing waits in a
 * routine until the leaving animation is over.
 */
#include "shell/title/TitleScreenView.h"

#include "audio/sound/AudioManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "localization/locales/ILocalizationService.h"
#include "shell/flow/FlowManager.h"

void TitleScreenView::Describe(Engine::Class<TitleScreenView>& type) {
    using Self = TitleScreenView;
    type.Base<View>();
    type.Field("skipButton", &Self::m_SkipButton).Field("continueButton", &Self::m_ContinueButton);
    type.Field("timeBeforeSkip", &Self::m_TimeBeforeSkip).Field("titleLogo", &Self::m_TitleLogo);
    type.Field("music", &Self::m_Music).Field("leavingAnimation", &Self::m_LeavingAnimation);
}

void TitleScreenView::OnCreated() {
    View::OnCreated();
    const auto* texts = CoreServices::Get<ILocalizationService>();
    // Without a locale the logo keeps the sprite it has.
    if (m_TitleLogo && texts && texts->GetLocale())
        m_TitleLogo->SwitchSprite(APP_LOGO_PREFIX + texts->GetLocale()->ID());
}

void TitleScreenView::OnUpdate() {
    if (m_TimeBeforeSkip > 0.0f) {
        m_TimeBeforeSkip -= Engine::Time::Delta();
    } else if (!m_IsSkipping && !FlowManager::Instance().IsBusy()) {
        // Set so that the countdown triggers the action once, not in every later frame; a busy
        // flow only postpones this.
        m_IsSkipping = true;
        FlowManager::Instance().TriggerAction(NEXT_SCENE_ACTION);
    }
}

void TitleScreenView::OnNotify(ISubject& subject, const Engine::Value& args) {
    View::OnNotify(subject, args);
    const auto isFired = [&](const auto& button) { return button && button->IsFired(subject, args); };
    if (isFired(m_ContinueButton) || isFired(m_SkipButton)) FlowManager::Instance().TriggerAction(NEXT_SCENE_ACTION);
}

void TitleScreenView::StartOpeningSequence() {
    if (!m_Music.empty()) {
        // Music already playing goes on if this view has no tune of its own.
        AudioManager::Instance().StopMusic(); // the landing page's
        AudioManager::Instance().PlayUIMusic(m_Music, false);
    }
    View::StartOpeningSequence();
}

void TitleScreenView::StartClosingSequence() {
    if (!AudioManager::IsInstanceNull()) {
        AudioManager& audio = AudioManager::Instance();
        if (audio.IsVOSFXPlaying()) audio.StopVOSFX();
        if (!m_Music.empty()) audio.StopUIMusic();
    }
    StartRoutine(Leave());
}

Engine::Routine TitleScreenView::Leave() {
    if (m_LeavingAnimation) m_LeavingAnimation->Play();
    // With no animation the loop is skipped and the base closing follows directly.
    while (m_LeavingAnimation && m_LeavingAnimation->IsPlaying())
        co_await Engine::NextFrame();
    View::StartClosingSequence();
}
