#pragma once
// Photographs the dish where it stands, on a clear ground: only its layers are seen, not the stage, tools or trays.
// Made when it is first asked for; it lives below the recipe manager, and keeps the latest photo of each kind.

#include "engine/scene/Component.h"

#include <memory>

namespace Engine {
class Camera;
class Texture;
} // namespace Engine

class BakingPhotoManager : public Engine::Component {
public:
    static constexpr int DESSERT_PHOTO_WIDTH = 1024, DESSERT_PHOTO_HEIGHT = 768;
    static constexpr const char* CameraTemplate = "Templates/Cameras/InGamePhotoCamera";
    using Photo = std::shared_ptr<Engine::Texture>;

    static BakingPhotoManager& Instance();
    static bool IsInstanceNull(); // never makes one

    // The whole dish with its plate, for the gallery and the sheet. None if no photo can be taken.
    const Photo& TakeRecipePhoto();
    const Photo& RecipePhoto() const { return m_RecipePhoto; }

    // Only what can be eaten, exactly as the screen shows it at the end of the frame. It always ends as done, also
    // without a photo.
    Engine::Routine TakeDessertPhoto();
    const Photo& DessertPhoto() const { return m_DessertPhoto; }
    bool DoneTakingPicture() const { return m_DoneTakingPicture; }
    void SetDoneTakingPicture(bool isDone) { m_DoneTakingPicture = isDone; }

protected:
    void OnCreated() override;

private:
    void LoadCamera();
    Photo Take(uint32_t layers, int width);

    Photo m_DessertPhoto, m_RecipePhoto;
    Engine::Ref<Engine::Camera> m_DessertPhotoCamera;
    bool m_DoneTakingPicture = false;
};
