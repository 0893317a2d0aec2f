#include "orders/gallery/StickerStudioView.h"

#include "audio/voice/VOData.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "orders/gallery/GalleryItemManager.h"
#include "orders/gallery/GalleryView.h"
#include "orders/gallery/StickerAlbumView.h"
#include "orders/stickers/StickerOnStageManager.h"
#include "orders/stickers/creations/CreationPersistencyManager.h"
#include "orders/stickers/creations/StickerGameCreationData.h"
#include "orders/stickers/creations/StickerGameModuleExample.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/GenericFunctions.h"

#include <algorithm>

using namespace Engine;
using Slots = CreationPersistencyManager;

void StickerStudioView::Describe(Class<StickerStudioView>& type) {
    using Self = StickerStudioView;
    type.Base<View>().Field("module", &Self::m_Module).Needed();
    type.Field("saveButton", &Self::m_SaveButton).Needed().Field("albumButton", &Self::m_AlbumButton).Needed();
    type.Field("backgroundButton", &Self::m_BackgroundButton).Needed();
    type.Field("flash", &Self::m_Flash).Needed();
    type.Field("dragHint", &Self::m_DragHint).Needed().Field("keepHint", &Self::m_KeepHint).Needed();
    type.Field("framedPhoto", &Self::m_FramedPhoto).Needed();
}

// --- Loading

void StickerStudioView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    StickerOnStageManager::Instance()->RegisterObserver(*this);
    m_SaveButton->RegisterObserver(*this);
    m_AlbumButton->RegisterObserver(*this);
    m_BackgroundButton->RegisterObserver(*this);
    m_PromptTimer.m_OnDone.Add(this, &StickerStudioView::OnIdle);
    AddPhotos();
    m_AlbumButton->GetObject().SetActive(Slots::GetLastCreationSlot() != Slots::m_MaximumCreations);
    RememberPicture();
    if (IsBlank()) m_Module->ShowLastTexture(); // the newest dish
}

// Each as the gallery shows it in a frame.
void StickerStudioView::AddPhotos() {
    const GalleryItemManager& gallery = GalleryItemManager::Instance();
    for (int i = std::max(0, gallery.CountItems() - MOST_PHOTOS); i < gallery.CountItems(); ++i)
        if (const auto photo = gallery.GetGalleryItem(i)->LoadPhoto()) m_Module->AddTexture(CutOut(*photo));
}

std::shared_ptr<Texture> StickerStudioView::CutOut(const Texture& photo) const {
    const Material& framed = *m_FramedPhoto->GetSharedMaterial();
    const Vector2 scale = framed.GetTextureScale(), offset = framed.GetTextureOffset();
    const Image whole = photo.ReadImage();
    const Vector2 size(float(whole.GetWidth()), float(whole.GetHeight()));
    const int left = int(size.x * offset.x), bottom = int(size.y * offset.y);
    Image part(int(size.x * scale.x), int(size.y * scale.y));
    part.SetPremultiplied(whole.IsPremultiplied());
    for (int y = 0; y < part.GetHeight() && bottom + y < whole.GetHeight(); ++y) {
        const uint8_t* row = whole.GetPixels() + 4 * (size_t(bottom + y) * size_t(whole.GetWidth()) + size_t(left));
        std::copy_n(row, 4 * std::min(part.GetWidth(), whole.GetWidth() - left),
                    part.GetPixels() + 4 * size_t(y) * size_t(part.GetWidth()));
    }
    return std::make_shared<Texture>(std::move(part));
}

void StickerStudioView::OnViewOpened() {
    View::OnViewOpened();
    GalleryView::ResumeSounds();
    VOController::Instance().PlayVO(VOData::STICKERS_WELCOME);
    m_PromptTimer.Start(PROMPT_TIME);
}

// --- Working

void StickerStudioView::OnUpdate() {
    if (State() == eStateId::OPENED) m_PromptTimer.Update(); // not below the album
}

void StickerStudioView::OnNotify(ISubject& subject, const Value& args) {
    View::OnNotify(subject, args);
    if (&subject == StickerOnStageManager::Instance()) ShowHint();
    if (m_BackgroundButton->IsFired(subject, args)) ShowHint();
    if (m_SaveButton->IsFired(subject, args)) OnKeepPressed();
    if (m_AlbumButton->IsFired(subject, args)) FlowManager::Instance().TriggerAction("OPEN_STICKER_ALBUM");
}

// First a sticker is pulled onto the picture, then the picture is kept, and there is always room for one more. A mere
// photo hangs in the gallery already.
void StickerStudioView::ShowHint() {
    const bool isWork = IsNew() && StickerOnStageManager::Instance()->CountStickersOnStage() > 0;
    m_DragHint->SetActive(!isWork);
    m_KeepHint->SetActive(isWork);
    m_PromptTimer.Start(IsBlank() ? BLANK_PROMPT_TIME : PROMPT_TIME);
}

void StickerStudioView::OnIdle() {
    VOController::Instance().PlayVO(m_KeepHint->IsActiveSelf() ? VOData::STICKERS_PROMPT_KEEP
                                                               : VOData::STICKERS_PROMPT_DRAG);
    m_PromptTimer.Start(PROMPT_TIME);
}

// --- Keeping

bool StickerStudioView::IsBlank() {
    return !StickerGameCreationData::BackgroundTexture() &&
           StickerOnStageManager::Instance()->CountStickersOnStage() == 0;
}

bool StickerStudioView::IsNew() const {
    return StickerGameCreationData::BackgroundTexture() != m_KeptBackground ||
           StickerOnStageManager::Instance()->CreationToXML() != m_KeptStickers;
}

// What is on the stage lies in the album.
void StickerStudioView::RememberPicture() {
    m_KeptStickers = StickerOnStageManager::Instance()->CreationToXML();
    m_KeptBackground = StickerGameCreationData::BackgroundTexture();
    ShowHint();
}

// Twelve taps on the camera don't fill the album with one picture.
void StickerStudioView::OnKeepPressed() {
    if (IsBlank()) return ShowHint();
    if (IsNew()) {
        m_Module->SaveScene();
        if (!Slots::WriteAll()) {
            constexpr const char* Key = "PICTURE_NOT_KEPT";
            return GenericFunctions::ShowMessageBox(LocalizedTextUtility::GetLocalizedText(Key, Key));
        }
        m_AlbumButton->GetObject().SetActive(true);
        RememberPicture();
    }
    m_Flash->SetActive(true);
    VOController::Instance().PlayVO(VOData::STICKERS_KEPT);
}

void StickerStudioView::OnFocusGain() {
    View::OnFocusGain();
    const Value chosen = GetParameter(StickerAlbumView::CREATION_KEY);
    if (const int* creation = chosen.Get<int>()) {
        m_Module->LoadScene(*creation);
        RememberPicture();
    }
}
