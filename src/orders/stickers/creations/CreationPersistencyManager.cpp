#include "orders/stickers/creations/CreationPersistencyManager.h"

#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/graphics/device/Texture.h"
#include "engine/platform/Files.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "graphics/effects/ImageManager.h"

#include <algorithm>

using namespace Engine;

namespace {

constexpr const char* SlotRoot = "StickerGame/Creations";
constexpr const char* XmlFile = "CreationXML.xml";
constexpr const char* ThumbnailFile = "CreationThumbnail.png";
constexpr const char* BackgroundFile = "CreationBackground.png";

Static<std::string> s_CreationRealDirectoryPath; // empty until it is first needed

std::optional<std::string> Encode(const CreationPersistencyManager::Picture& texture) {
    if (!texture) return std::nullopt;
    const std::vector<uint8_t> png = texture->ReadImage().EncodePng();
    return std::string(png.begin(), png.end());
}

// As a whole, to be moved or deleted.
std::string GetFolder(int creationId) {
    const std::string path = CreationPersistencyManager::GetCreationDirectoryPath(creationId);
    return path.substr(0, path.size() - 1);
}

} // namespace

// --- Places

void CreationPersistencyManager::Initialization() {
    if (!s_CreationRealDirectoryPath->empty()) return;
    UpdateCreationDirectoryPath(SlotRoot);
    // Its text is written last. With that, it was whole when a crash kept it from the album.
    if (Files::Exists(GetCreationXMLFilePath(m_NewCreation))) AddToAlbum();
}

void CreationPersistencyManager::UpdateCreationDirectoryPath(std::string_view directoryPath) {
    *s_CreationRealDirectoryPath = Text::Format("{0}/{1}/", Folders::Persistent(), directoryPath);
}

std::string CreationPersistencyManager::GetCreationDirectoryPath(int creationId) {
    Initialization();
    return *s_CreationRealDirectoryPath + Text::From(creationId) + "/";
}

bool CreationPersistencyManager::IsCreationDirectoryExisting(int creationId) {
    return Files::IsFolder(GetCreationDirectoryPath(creationId));
}

bool CreationPersistencyManager::CreateDirectoryForCreation(int creationId) {
    return Files::MakeFolder(GetCreationDirectoryPath(creationId));
}

std::string CreationPersistencyManager::GetCreationXMLFilePath(int creationId) {
    return GetCreationDirectoryPath(creationId) + XmlFile;
}

std::string CreationPersistencyManager::GetCreationThumbnailFilePath(int creationId) {
    return GetCreationDirectoryPath(creationId) + ThumbnailFile;
}

std::string CreationPersistencyManager::GetCreationBackgroundFilePath(int creationId) {
    return GetCreationDirectoryPath(creationId) + BackgroundFile;
}

int CreationPersistencyManager::GetFirstEmptyCreationSlot() {
    int slot = 0;
    while (slot < m_MaximumCreations && IsCreationDirectoryExisting(slot))
        ++slot;
    return slot;
}

int CreationPersistencyManager::GetLastCreationSlot() {
    for (int slot = m_MaximumCreations - 1; slot >= 0; --slot)
        if (IsCreationDirectoryExisting(slot)) return slot;
    return m_MaximumCreations;
}

// --- Reading

std::string CreationPersistencyManager::GetCreationXML(int creationId) {
    return Files::Read(GetCreationXMLFilePath(creationId)).value_or("");
}

CreationPersistencyManager::Picture CreationPersistencyManager::GetCreationThumbnailTexture2D(int creationId) {
    return ImageManager::LoadTextureFromDisk(GetCreationDirectoryPath(creationId), ThumbnailFile);
}

CreationPersistencyManager::Picture CreationPersistencyManager::GetCreationBackgroundTexture2D(int creationId) {
    return ImageManager::LoadTextureFromDisk(GetCreationDirectoryPath(creationId), BackgroundFile);
}

// --- Writing

CreationPersistencyManager& CreationPersistencyManager::CreateInstance(int creationId) {
    auto& writer = SceneObject::Create("CreationPersistencyManager_" + Text::From(creationId))
                       .AddComponent<CreationPersistencyManager>();
    writer.m_IsNewCreation = creationId == m_NewCreation;
    return writer;
}

void CreationPersistencyManager::SaveCreationXMLToDisk(int creationId, std::string creationXML) {
    CreateInstance(creationId).SaveCreationXMLToDiskInstance(creationId, std::move(creationXML));
}

void CreationPersistencyManager::SaveCreationThumbnailToDisk(int creationId, const Picture& texture) {
    CreateInstance(creationId).SaveCreationThumbnailToDiskInstance(creationId, texture);
}

void CreationPersistencyManager::SaveCreationBackgroundToDisk(int creationId, const Picture& texture) {
    CreateInstance(creationId).SaveCreationBackgroundToDiskInstance(creationId, texture);
}

void CreationPersistencyManager::SaveCreationXMLToDiskInstance(int creationId, std::string creationXML) {
    StartRoutine(WriteInNextFrame({GetCreationXMLFilePath(creationId), std::move(creationXML)}));
}

void CreationPersistencyManager::SaveCreationThumbnailToDiskInstance(int creationId, const Picture& texture) {
    StartRoutine(WriteInNextFrame({GetCreationThumbnailFilePath(creationId), Encode(texture)}));
}

void CreationPersistencyManager::SaveCreationBackgroundToDiskInstance(int creationId, const Picture& texture) {
    StartRoutine(WriteInNextFrame({GetCreationBackgroundFilePath(creationId), Encode(texture)}));
}

Routine CreationPersistencyManager::WriteInNextFrame(File file) {
    m_Files.push_back(std::move(file));
    co_await NextFrame();
    WriteFiles();
    Destroy(&GetObject());
}

bool CreationPersistencyManager::WriteFiles() {
    if (m_Files.empty()) return true;
    if (m_IsNewCreation) DeleteCreationToDisk(m_NewCreation); // a crash may have left a part of one
    const bool isWhole = std::ranges::all_of(std::exchange(m_Files, {}), [](const File& file) {
        return file.content ? Files::Write(file.path, *file.content) : Files::Delete(file.path);
    });
    if (!m_IsNewCreation) return isWhole;
    const bool isAdded = isWhole && AddToAlbum();
    DeleteCreationToDisk(m_NewCreation); // if it is still there
    return isAdded;
}

bool CreationPersistencyManager::WriteAll() {
    bool isWhole = true;
    for (CreationPersistencyManager* writer : Scenes::FindAll<CreationPersistencyManager>())
        isWhole &= writer->WriteFiles();
    return isWhole;
}

bool CreationPersistencyManager::AddToAlbum() {
    MoveDown(GetFirstEmptyCreationSlot()); // a crash may have left a gap, in which the new one would count as old
    if (GetFirstEmptyCreationSlot() == m_MaximumCreations) DeleteCreationToDisk(0);
    const int slot = GetFirstEmptyCreationSlot();
    return slot != m_MaximumCreations && Files::Move(GetFolder(m_NewCreation), GetFolder(slot));
}

void CreationPersistencyManager::DeleteCreationToDisk(int creationId) {
    if (IsCreationDirectoryExisting(creationId) && Files::DeleteTree(GetFolder(creationId))) MoveDown(creationId);
}

// A step that fails ends it: the folder that it left in the way still holds a creation.
void CreationPersistencyManager::MoveDown(int emptySlot) {
    for (int slot = emptySlot + 1; slot < m_MaximumCreations; ++slot)
        if (IsCreationDirectoryExisting(slot) && !Files::Move(GetFolder(slot), GetFolder(slot - 1))) return;
}
