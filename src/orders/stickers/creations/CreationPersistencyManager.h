#pragma once
// Keeps up to twelve sticker creations on the disk, each in a numbered folder; the highest number is the newest.
// A file is written one frame after it was given, by an object of the home scene that goes once it has done so.

#include "engine/scene/Component.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Engine {
class Texture;
}

class CreationPersistencyManager : public Engine::Component {
public:
    using Picture = std::shared_ptr<Engine::Texture>;

    static constexpr float CREATION_THUMBNAIL_FACTOR = 0.25f;
    static constexpr float CREATION_BACKGROUND_WIDTH_RATIO = 1.3333f;
    static constexpr float CREATION_BACKGROUND_HEIGHT = 768.0f;
    static constexpr int m_MaximumCreations = 12; // as a slot's number it says: none
    // No slot: a new creation is written there, and comes into the album once it is whole. If that is full, the oldest
    // one then goes.
    static constexpr int m_NewCreation = m_MaximumCreations + 1;

    // --- Places

    static void Initialization();
    static void UpdateCreationDirectoryPath(std::string_view directoryPath); // below the player's folder
    static std::string GetCreationDirectoryPath(int creationId);
    static bool IsCreationDirectoryExisting(int creationId);
    static bool CreateDirectoryForCreation(int creationId);
    static std::string GetCreationXMLFilePath(int creationId);
    static std::string GetCreationThumbnailFilePath(int creationId);
    static std::string GetCreationBackgroundFilePath(int creationId);
    // They see a new slot only once it is written.
    static int GetFirstEmptyCreationSlot();
    static int GetLastCreationSlot();

    // --- Reading. What is missing is empty, or none.

    static std::string GetCreationXML(int creationId);
    static Picture GetCreationThumbnailTexture2D(int creationId);
    static Picture GetCreationBackgroundTexture2D(int creationId);

    // --- Writing. What is given is taken at once. Without a picture, the file goes.

    static void SaveCreationXMLToDisk(int creationId, std::string creationXML);
    static void SaveCreationThumbnailToDisk(int creationId, const Picture& texture);
    static void SaveCreationBackgroundToDisk(int creationId, const Picture& texture);
    static CreationPersistencyManager& CreateInstance(int creationId);
    void SaveCreationXMLToDiskInstance(int creationId, std::string creationXML);
    void SaveCreationThumbnailToDiskInstance(int creationId, const Picture& texture);
    void SaveCreationBackgroundToDiskInstance(int creationId, const Picture& texture);
    static bool WriteAll(); // at once: there may be no next frame. False if something isn't written

    // The later ones move down.
    static void DeleteCreationToDisk(int creationId);

protected:
    void OnApplicationQuit() override { WriteFiles(); }
    void OnDestroyed() override { WriteFiles(); }

private:
    struct File {
        std::string path;
        std::optional<std::string> content;
    };

    Engine::Routine WriteInNextFrame(File file);
    bool WriteFiles();
    static bool AddToAlbum();
    static void MoveDown(int emptySlot); // the later ones

    std::vector<File> m_Files; // still to be written
    bool m_IsNewCreation = false;
};
