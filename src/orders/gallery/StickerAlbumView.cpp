#include "orders/gallery/StickerAlbumView.h"

#include "audio/voice/VOData.h"
#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"
#include "orders/gallery/GalleryThumbnail.h"
#include "orders/stickers/creations/CreationPersistencyManager.h"
#include "shell/flow/FlowManager.h"

using Slots = CreationPersistencyManager;

void StickerAlbumView::Describe(Engine::Class<StickerAlbumView>& type) {
    type.Base<View>().Field("prints", &StickerAlbumView::m_Prints).Needed();
}

void StickerAlbumView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    const int last = Slots::GetLastCreationSlot();
    for (int i = 0; i < int(m_Prints.size()); ++i) {
        GalleryThumbnail& print = *m_Prints[size_t(i)];
        const int slot = last - i;
        const bool isUsed = last < Slots::m_MaximumCreations && slot >= 0;
        print.GetObject().SetActive(isUsed);
        if (!isUsed) continue;
        print.Show(Slots::GetCreationThumbnailTexture2D(slot));
        auto* button = print.GetComponent<UIButton>();
        button->SetUIButtonID(slot);
        button->RegisterObserver(*this);
    }
    VOController::Instance().PlayVO(VOData::STICKERS_ALBUM);
}

void StickerAlbumView::OnNotify(ISubject& subject, const Engine::Value& args) {
    View::OnNotify(subject, args);
    const auto* button = dynamic_cast<UIButton*>(&subject);
    if (button && button->IsFired(subject, args))
        FlowManager::Instance().TriggerAction("CLOSE", {{CREATION_KEY, button->GetUIButtonID()}});
}
