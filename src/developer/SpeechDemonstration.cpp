/*
 * Starts the music, opens the voice controller's window and gives it three welcome lines in order.
 * After that OnUpdate turns key presses into praise, the window's removal or a switch of the
 * music.
 */
#include "developer/SpeechDemonstration.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOData.h"
#include "engine/input/Input.h"

using Engine::Input;
using Engine::Key;

void SpeechDemonstration::OnStarted() {
    AudioManager::Instance().PlayUIMusic("Music_MM_Music");
    VOController& director = VOController::Instance();
    director.CreateWindow(true);
    for (const auto& line : {VOData::MAINMENU_WELCOME_APPNAME_VO, VOData::MAINMENU_WELCOME_GAMEPLAY01_VO,
                             VOData::MAINMENU_WELCOME_GAMEPLAY02_VO})
        director.PlayVO(line);
}

void SpeechDemonstration::OnUpdate() {
    VOController& director = VOController::Instance();
    if (Input::WentDown(Key::Space)) {
        // A copy, so the changes below leave the shared line in VOData alone.
        VOController::sVOInfo praise = VOData::RECIPES_COMMON_PRAISE1;
        praise.m_AnimationName = "Victory";
        praise.m_IsForced = true;
        // Back may have removed the window since the start.
        director.CreateWindow(true);
        director.PlayVO(praise);
    }
    if (Input::WentDown(Key::Back)) director.RemoveWindow(true, true);
    AudioManager& audio = AudioManager::Instance();
    // Counts on from A: 'M' - 'A' is 12.
    if (Input::WentDown(Key(int(Key::A) + 'M' - 'A'))) audio.MuteMusic(!audio.IsMusicMuted());
}
