#include "orders/gallery/StickerStudioView.h"

#include "audio/voice/VOData.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Texture.h"
#include "gameui/buttons/UIButton.h"
#include "orders/gallery/GalleryItemManager.h"
#include "orders/gallery/GalleryView.h"
#include "orders/gallery/StickerAlbumView.h"
#include "orders/stickers/StickerOnStageManager.h"
#include "orders/stickers/creations/CreationPersistencyManager.h"
#include "orders/stickers/creations/StickerGameCreationData.h"
#include "orders/stickers/creations/StickerGameModuleExample.h"
#include "shell/flow/FlowManager.h"

#include <algorithm>

using namespace Engine;
using Slots = CreationPersistencyManager;

void StickerStudioView::Describe(Class<StickerStudioView>& type) {
    using Self = StickerStudioView;
    type.Base<View>().Field("module", &Self::m_Module).Needed();
    type.Field("saveButton", &Self::m_SaveButton).Needed().Field("albumButton", &Self::m_AlbumButton).Needed();
    type.Field("flash", &Self::m_Flash).Needed();
    type.Field("dragHint", &Self::m_DragHint).Needed().Field("keepHint", &Self::m_KeepHint).Needed();
    type.Field("photoScale", &Self::m_PhotoScale).Field("photoOffset", &Self::m_PhotoOffset);
}

// --- Loading

void StickerStudioView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    StickerOnStageManager::Instance()->RegisterObserver(*this);
    m_SaveButton->RegisterObserver(*this);
    m_AlbumButton->RegisterObserver(*this);
    m_PromptTimer.m_OnDone.Add(this, &StickerStudioView::OnIdle);
    AddPhotos();
    if (!StickerGameCreationData::BackgroundTexture()) m_Module->ShowLastTexture(); // of the newest dish
    m_AlbumButton->GetObject().SetActive(Slots::GetLastCreationSlot() != Slots::m_MaximumCreations);
    ShowHintFor(true);
}

void StickerStudioView::AddPhotos() {
    const GalleryItemManager& gallery = GalleryItemManager::Instance();
    for (int i = std::max(0, gallery.CountItems() - MOST_PHOTOS); i < gallery.CountItems(); ++i)
        if (const auto photo = gallery.GetGalleryItem(i)->LoadPhoto()) m_Module->AddTexture(CutOut(*photo));
}

std::shared_ptr<Texture> StickerStudioView::CutOut(const Texture& photo) const {
    const Image whole = photo.ReadImage();
    const Vector2 size(float(whole.GetWidth()), float(whole.GetHeight()));
    const int left = int(size.x * m_PhotoOffset.x), bottom = int(size.y * m_PhotoOffset.y);
    Image part(int(size.x * m_PhotoScale.x), int(size.y * m_PhotoScale.y));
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
    m_PromptTimer.Start();
}

// --- Working

void StickerStudioView::OnUpdate() {
    m_PromptTimer.Update();
}

void StickerStudioView::OnNotify(ISubject& subject, const Value& args) {
    View::OnNotify(subject, args);
    if (&subject == StickerOnStageManager::Instance()) {
        ShowHintFor(false);
        if (!StickerGameCreationData::BackgroundTexture()) m_Module->ShowLastTexture(); // all was thrown away
    }
    if (m_SaveButton->IsFired(subject, args)) OnKept();
    if (m_AlbumButton->IsFired(subject, args)) FlowManager::Instance().TriggerAction("OPEN_STICKER_ALBUM");
}

// First a sticker is pulled onto the picture, then the picture is kept.
void StickerStudioView::ShowHintFor(bool isKept) {
    const bool isEmpty = StickerOnStageManager::Instance()->StickersOnStage().empty();
    m_DragHint->SetActive(isEmpty);
    m_KeepHint->SetActive(!isEmpty && !isKept);
    m_PromptTimer.Start();
}

void StickerStudioView::OnIdle() {
    VOController::Instance().PlayVO(m_KeepHint->IsActiveSelf() ? VOData::STICKERS_PROMPT_KEEP
                                                               : VOData::STICKERS_PROMPT_DRAG);
    m_PromptTimer.Start();
}

void StickerStudioView::OnKept() {
    m_Flash->SetActive(true);
    m_AlbumButton->GetObject().SetActive(true);
    ShowHintFor(true);
    VOController::Instance().PlayVO(VOData::STICKERS_KEPT);
}

void StickerStudioView::OnFocusGain() {
    View::OnFocusGain();
    const Value chosen = GetParameter(StickerAlbumView::CREATION_KEY);
    if (const int* creation = chosen.Get<int>()) {
        m_Module->LoadScene(*creation);
        ShowHintFor(true);
    }
}
