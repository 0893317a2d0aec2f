/*
 * Offers the first choice on the ads screen: two kinds of tester lead on to the server panel, and
 * the third button closes the debugger. Closing goes through AdsDebugManager, whose event lets the
 * game's start continue.
 */
#include "developer/ads/ModeSelection.h"

#include "developer/ads/AdsDebugManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/canvas/Button.h"
#include "engine/data/Describe.h"
#include "engine/scene/SceneObject.h"

void ModeSelection::Describe(Engine::Class<ModeSelection>& type) {
    using Self = ModeSelection;
    type.Field("qaMode", &Self::m_QAMode).Needed().Field("devMode", &Self::m_DevMode).Needed();
    type.Field("loadGame", &Self::m_LoadGame).Needed().Field("dataserverPanel", &Self::m_DataserverPanel).Needed();
}

void ModeSelection::OnCreated() {
    m_QAMode->Clicked.Add({this, [this] { SetUserType(eUserType::QA); }});
    m_DevMode->Clicked.Add({this, [this] { SetUserType(eUserType::DEV); }});
    m_LoadGame->Clicked.Add({this, [] { AdsDebugManager::Instance().Close(); }});
}

void ModeSelection::SetUserType(eUserType userType) {
    m_UserType = userType;
    // The server panel is made active before its opening clip is played, and this panel hides
    // itself last. The chosen type is stored first, so it can already be read when the other panel
    // appears.
    m_DataserverPanel->GetObject().SetActive(true);
    m_DataserverPanel->Play("DSOpen");
    GetObject().SetActive(false);
}
