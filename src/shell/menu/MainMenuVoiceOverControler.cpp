/*
 * Picks the lines spoken on the menu and keeps track of whether a chosen booth's name is still to
 * be heard. The item manager's static events drive it: a chosen booth has its name spoken and
 * stops the idle timer, a moved carousel restarts the timer. Lines given OnFinishPlayingVO as
 * callback end there, which clears the flag and raises OnVOFinished for the view that waits to
 * close.
 */
#include "shell/menu/MainMenuVoiceOverControler.h"

#include "audio/voice/VOData.h"
#include "shell/menu/MainMenuItemManager.h"

VOController::sVOInfo MainMenuVoiceOverControler::GetNameOf(const std::string& boothId) {
    if (boothId == "BerryDoughnuts") return VOData::RECIPE_NAME_DOUGHNUT_VO;
    if (boothId == "GrilledFruitKabobs") return VOData::RECIPE_NAME_KABOB_VO;
    if (boothId == "RainbowSlush") return VOData::RECIPE_NAME_SLUSH_VO;
    if (boothId == "StuffedFrenchToast") return VOData::RECIPE_NAME_FRENCHTOAST_VO;
    if (boothId == "SweetFruitPie") return VOData::RECIPE_NAME_FRUITPIE_VO;
    // Other ids are looked up in the voice data.
    return VOData::NameOfRecipe(boothId);
}

void MainMenuVoiceOverControler::OnCreated() {
    MainMenuItemManager::OnBoothSelected().Add(this, &MainMenuVoiceOverControler::OnBoothSelected);
    MainMenuItemManager::OnBoothChanged().Add(this, &MainMenuVoiceOverControler::ResetInactivityTimer);
    m_InactivityTimer.m_OnDone.Add(this, &MainMenuVoiceOverControler::OnInactivity);
    m_InactivityTimer.Start();
}

void MainMenuVoiceOverControler::OnDestroyed() {
    MainMenuItemManager::OnBoothSelected().Remove(this, &MainMenuVoiceOverControler::OnBoothSelected);
    MainMenuItemManager::OnBoothChanged().Remove(this, &MainMenuVoiceOverControler::ResetInactivityTimer);
    // The callbacks handed to PlayVO point to this component, so they must not outlive it.
    if (!VOController::IsInstanceNull()) VOController::Instance().ClearCallbacks();
}

void MainMenuVoiceOverControler::PlayOnMenuFirstOpenedVO() {
    VOController::Instance().PlayVO(VOData::MAINMENU_WELCOME_APPNAME_VO);
    VOController::Instance().PlayVO(VOData::MAINMENU_WELCOME_GAMEPLAY01_VO);
    // Only the last of the three lines carries the callback, so the end of the greeting is told
    // once.
    VOController::Instance().PlayVO(VOData::MAINMENU_WELCOME_GAMEPLAY02_VO,
                                    {this, &MainMenuVoiceOverControler::OnFinishPlayingVO});
}

void MainMenuVoiceOverControler::PlayOnReturnToMenuVO() {
    // A booth chosen before the menu had its say keeps the voice for its own name.
    if (m_ClickedOnBooth) return;
    VOController::Instance().PlayVO(VOData::MAINMENU_RETURN_VO, {this, &MainMenuVoiceOverControler::OnFinishPlayingVO});
}

void MainMenuVoiceOverControler::PlayOnRecipeCompletedVO() {
    if (m_ClickedOnBooth) return;
    VOController::Instance().PlayVO(VOData::ALBUM_NEWRECIPEADDED,
                                    {this, &MainMenuVoiceOverControler::OnFinishPlayingVO});
}

void MainMenuVoiceOverControler::OnBoothSelected(const std::string& selectedBoothId) {
    VOController::Instance().PlayVO(GetNameOf(selectedBoothId), {this, &MainMenuVoiceOverControler::OnFinishPlayingVO});
    m_ClickedOnBooth = true;
    m_InactivityTimer.Stop();
}

void MainMenuVoiceOverControler::OnInactivity() {
    if (m_ClickedOnBooth) return;
    VOController::Instance().PlayVO(VOData::MAINMENU_IDLEPROMPT_VO);
    // Started again after each prompt, so the invitation repeats every 20 seconds until a booth is
    // chosen.
    m_InactivityTimer.Restart();
}

void MainMenuVoiceOverControler::OnFinishPlayingVO() {
    // Cleared before the event is raised, so listeners already find ClickedOnBooth false.
    m_ClickedOnBooth = false;
    OnVOFinished.Raise();
}
