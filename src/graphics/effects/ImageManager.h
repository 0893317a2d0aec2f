#pragma once
// Photographs what a camera sees, and keeps pictures as files.

#include <memory>
#include <string_view>

namespace Engine {
class Camera;
class Texture;
} // namespace Engine

class ImageManager {
public:
    // What the camera sees, on a clear ground unless it brings its own. It fills the destination, or a new texture.
    // With the aspect respected, nothing is stretched. Without a camera the destination comes back as it is.
    // With a path, the `RenderTarget` of that name gives the size, and the camera goes on drawing into it.
    static std::shared_ptr<Engine::Texture> RenderToTexture(Engine::Camera* cameraToRender, int textureWidth,
                                                            int textureHeight, bool respectAspect = true,
                                                            std::shared_ptr<Engine::Texture> destination = nullptr,
                                                            std::string_view renderTexturePath = {});

    // Each file lies in its directory: a name that would lead out of it is refused. False if the file isn't as it
    // should be afterwards; the one that was there is then whole.
    [[nodiscard]] static bool SaveTextureToDisk(std::string_view directory, std::string_view filename,
                                                const Engine::Texture& texture); // as PNG
    // None if there is none, or, with an error in the log, if it is no picture.
    static std::shared_ptr<Engine::Texture> LoadTextureFromDisk(std::string_view directory, std::string_view filename);
    static bool DeleteFileFromDisk(std::string_view directory, std::string_view filename);
    static bool RenameFileFromDisk(std::string_view oldDirectory, std::string_view oldFilename,
                                   std::string_view newDirectory, std::string_view newFilename);
};
