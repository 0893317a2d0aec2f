/*
 * Runs the gallery screen: plays its voice lines and music, scrolls to the photo last opened, and
 * frees the thumbnails when it is destroyed. Some of this depends on the view the player comes
 * from, which is read in OnViewLoaded. The idle timer may be started there, is advanced by each
 * update and stops when the view closes.
 */
#include "orders/gallery/GalleryView.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOData.h"
#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"
#include "input/trays/GalleryScrollData.h"
#include "orders/gallery/GalleryItemManager.h"
#include "orders/gallery/GalleryTray.h"
#include "shell/flow/ActionNode.h"
#include "shell/flow/GameConstants.h"
#include "telemetry/Telemetry.h"

void GalleryView::Describe(Engine::Class<GalleryView>& type) {
    type.Base<View>();
}

void GalleryView::ResumeSounds() {
    PauseManager::Instance().Resume();
    AudioManager& audio = AudioManager::Instance();
    audio.ResumeSFX();
    audio.PlayAllLoopingSFX();
    audio.ResumeVOSFX();
    if (audio.IsPlayingMusic()) audio.StopMusic(); // the kitchen's
    audio.PlayUIMusic("Music_MM_Music");
}

void GalleryView::OnDestroyed() {
    View::OnDestroyed();
    // Without the check, Instance() could make the manager, and read its folder, only to clean it.
    if (!GalleryItemManager::IsInstanceNull()) GalleryItemManager::Instance().CleanGallery();
}

void CustomGalleryView::Describe(Engine::Class<CustomGalleryView>& type) {
    type.Base<GalleryView>().Field("parentsCornerButton", &CustomGalleryView::m_ParentsCornerButton);
    type.Field("photos", &CustomGalleryView::m_Photos).Needed();
}

void CustomGalleryView::OnViewLoaded(const Parameters& parameters) {
    GalleryView::OnViewLoaded(parameters);
    const auto from = GetParameter(ActionNode::FROM_PARAM).Or<std::string>("");
    // Coming from the parents' corner or a recipe sheet, the player gets no hint and the button is
    // hidden. From elsewhere, or with no parameter, the timer starts and the button stays.
    if (from != PARENTS_CORNER && from != GALLERY_RECIPE_SHEET) {
        m_InactiveTimer.m_OnDone.Add(this, &CustomGalleryView::PlayShare);
        m_InactiveTimer.Start();
    } else if (m_ParentsCornerButton) {
        m_ParentsCornerButton->GetObject().SetActive(false);
    }
    // The last opened item is remembered from one visit to the next, so the origin is checked too:
    // otherwise a fresh visit would begin at an old photo.
    if (const GalleryItemData* opened = CustomGalleryTray::GetLastOpened(); opened && from == GALLERY_RECIPE_SHEET)
        m_Photos->BringIntoView(*opened);
    if (m_ParentsCornerButton) m_ParentsCornerButton->RegisterObserver(*this);
    VOController::Instance().PlayVO(VOData::ALBUM_WELCOME1);
    if (GameConstants::PARENT_PAGE_ENABLED) VOController::Instance().PlayVO(VOData::ALBUM_WELCOME2);
    Telemetry::Album("Main_Menu");
}

void CustomGalleryView::OnViewOpened() {
    GalleryView::OnViewOpened();
    ResumeSounds();
}

void CustomGalleryView::OnViewClosed() {
    GalleryView::OnViewClosed();
    m_InactiveTimer.Stop();
}

void CustomGalleryView::PlayShare() {
    VOController::Instance().PlayVO(VOData::ALBUM_PARENTS_ALBUM_GALLERY);
}
