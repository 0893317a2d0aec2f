#pragma once
// The sticker creation that is being worked on, on its way between the screen and a slot on the disk.
// There is one for the whole run.

#include "engine/base/Static.h"

#include <memory>
#include <string>

namespace Engine {
class Texture;
}

class StickerGameCreationData {
public:
    using Picture = std::shared_ptr<Engine::Texture>;

    static const Picture& BackgroundTexture() { return *m_BackgroundTexture; }
    static void SetBackgroundTexture(Picture picture) { *m_BackgroundTexture = std::move(picture); }
    // The whole photo after a save; after a load only the slot's thumbnail.
    static const Picture& CreationAsTexture() { return *m_CreationAsTexture; }
    static void SetCreationAsTexture(Picture picture) { *m_CreationAsTexture = std::move(picture); }
    static const Picture& CreationThumbnailAsTexture() { return *m_CreationThumbnailAsTexture; }
    static void SetCreationThumbnailAsTexture(Picture picture) { *m_CreationThumbnailAsTexture = std::move(picture); }
    static const std::string& CreationAsXML() { return *m_CreationAsXML; }
    static void SetCreationAsXML(std::string text) { *m_CreationAsXML = std::move(text); }

    static void Clear(); // the pictures; the text stays

    static void LoadData(int creationId);
    static bool LoadDataFromLastCreationSlot(); // false if no slot is used
    static void SaveData(int creationId);
    static bool SaveDataInFirstEmptyCreationSlot(bool removeOlderIfFull); // false if there is no room

private:
    static inline Engine::Static<Picture> m_BackgroundTexture, m_CreationAsTexture, m_CreationThumbnailAsTexture;
    static inline Engine::Static<std::string> m_CreationAsXML;
};
