/*
 * Lets a camera draw into a texture on demand, and keeps textures as PNG files. RenderToTexture
 * works in memory alone; the disk methods first turn folder and name into a path through FindPlace
 * and give up with false or null if that is refused.
 */
#include "graphics/effects/ImageManager.h"

#include "engine/base/Log.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/platform/Files.h"
#include "graphics/effects/RenderTarget.h"

namespace Files = Engine::Files;

static std::optional<std::string> FindPlace(std::string_view directory, std::string_view filename) {
    auto path = Files::Join(directory, filename);
    if (!path) Engine::Log::Error("The file name '{0}' leads out of its folder and is refused.", filename);
    return path;
}

std::shared_ptr<Engine::Texture> ImageManager::RenderToTexture(Engine::Camera* cameraToRender, int textureWidth,
                                                               int textureHeight, bool respectAspect,
                                                               std::shared_ptr<Engine::Texture> destination,
                                                               std::string_view renderTexturePath) {
    // Whenever nothing can be rendered, the destination comes back untouched, and may be null.
    if (!cameraToRender) return destination;
    const bool isNamed = !renderTexturePath.empty();
    // A path chooses an existing render target, whose own size then counts; width and height are
    // used only for a temporary one.
    const auto named =
        isNamed ? Engine::Resources::Load<RenderTarget>("Textures/" + std::string(renderTexturePath)) : nullptr;
    if (isNamed && !named) {
        Engine::Log::Error("There is no render target 'Textures/{0}'.", renderTexturePath);
        return destination;
    }
    const auto photo =
        named ? named->GetTexture() : std::make_shared<Engine::RenderTexture>(textureWidth, textureHeight);
    // A named target outlives this call and may still hold an earlier picture.
    if (named) photo->Clear(Engine::Color::Clear);
    const auto targetBefore = cameraToRender->GetTargetTexture();
    if (respectAspect) cameraToRender->SetAspect(0.0f); // that of what it draws into
    cameraToRender->SetTargetTexture(photo);
    cameraToRender->Render();
    // A temporary target is taken off the camera again, whereas a named one stays on it, so later
    // drawing goes there too.
    if (!named) cameraToRender->SetTargetTexture(targetBefore);

    // A given texture is refilled in place, so those who already hold it get the new picture; only
    // without one is a new texture made.
    if (destination)
        destination->SetImage(photo->ReadImage());
    else
        destination = std::make_shared<Engine::Texture>(photo->ReadImage());
    Engine::Resources::ReleaseUnused();
    return destination;
}

bool ImageManager::SaveTextureToDisk(std::string_view directory, std::string_view filename,
                                     const Engine::Texture& texture) {
    const auto path = FindPlace(directory, filename);
    if (!path) return false;
    // The content is PNG whatever ending the file name has.
    const std::vector<uint8_t> png = texture.ReadImage().EncodePng();
    return Files::Write(*path, {reinterpret_cast<const char*>(png.data()), png.size()});
}

std::shared_ptr<Engine::Texture> ImageManager::LoadTextureFromDisk(std::string_view directory,
                                                                   std::string_view filename) {
    const auto path = FindPlace(directory, filename);
    const auto file = path ? Files::Read(*path) : std::nullopt;
    // A file that was not read gives null with no message from here; one that cannot be decoded is
    // logged with the reason.
    if (!file) return nullptr;
    std::string error;
    if (auto image = Engine::Image::Decode(Engine::AsBytes(*file), error))
        return std::make_shared<Engine::Texture>(std::move(*image));
    Engine::Log::Error("{0}: {1}.", *path, error);
    return nullptr;
}

bool ImageManager::DeleteFileFromDisk(std::string_view directory, std::string_view filename) {
    const auto path = FindPlace(directory, filename);
    // A refused name counts as a failed deletion, and nothing is touched.
    return path && Files::Delete(*path);
}

bool ImageManager::RenameFileFromDisk(std::string_view oldDirectory, std::string_view oldFilename,
                                      std::string_view newDirectory, std::string_view newFilename) {
    // Both places are worked out before anything moves, so a refused new name leaves the old file
    // where it is. A missing source gives false.
    const auto from = FindPlace(oldDirectory, oldFilename), to = FindPlace(newDirectory, newFilename);
    return from && to && Files::Exists(*from) && Files::Move(*from, *to);
}
