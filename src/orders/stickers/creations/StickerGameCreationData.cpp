#include "orders/stickers/creations/StickerGameCreationData.h"

#include "orders/stickers/creations/CreationPersistencyManager.h"

using Slots = CreationPersistencyManager;

void StickerGameCreationData::Clear() {
    *m_BackgroundTexture = *m_CreationAsTexture = *m_CreationThumbnailAsTexture = nullptr;
}

void StickerGameCreationData::LoadData(int creationId) {
    SetBackgroundTexture(Slots::GetCreationBackgroundTexture2D(creationId));
    SetCreationAsTexture(Slots::GetCreationThumbnailTexture2D(creationId));
    SetCreationAsXML(Slots::GetCreationXML(creationId));
}

bool StickerGameCreationData::LoadDataFromLastCreationSlot() {
    const int slot = Slots::GetLastCreationSlot();
    if (slot == Slots::m_MaximumCreations) return false;
    LoadData(slot);
    return true;
}

void StickerGameCreationData::SaveData(int creationId) {
    Slots& writer = Slots::CreateInstance(creationId); // one for all, which knows whether they are whole
    writer.SaveCreationBackgroundToDiskInstance(creationId, BackgroundTexture());
    writer.SaveCreationThumbnailToDiskInstance(creationId, CreationThumbnailAsTexture());
    writer.SaveCreationXMLToDiskInstance(creationId, CreationAsXML());
}

bool StickerGameCreationData::SaveDataInFirstEmptyCreationSlot(bool removeOlderIfFull) {
    if (!removeOlderIfFull && Slots::GetFirstEmptyCreationSlot() == Slots::m_MaximumCreations) return false;
    SaveData(Slots::m_NewCreation);
    return true;
}
