/*
 * Renders the dish through a second camera into a texture and keeps the last result of each kind.
 * Both kinds pass through Take, which fetches the camera on first use, puts it where the main
 * camera stands and draws the chosen layers. The recipe photo comes back at once; the dessert
 * photo is a routine, and a flag tells when it has ended.
 */
#include "orders/gallery/BakingPhotoManager.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/data/Template.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"
#include "graphics/effects/ImageManager.h"
#include "input/touch/GameCameras.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

static Static<Ref<BakingPhotoManager>> s_Instance;

BakingPhotoManager& BakingPhotoManager::Instance() {
    // OnCreated has to run within AddComponent, as the return below dereferences the pointer that
    // it sets.
    if (IsInstanceNull())
        SceneObject::Create("BakingPhotoManager", &RecipeManager::Instance().GetObject())
            .AddComponent<BakingPhotoManager>();
    return **s_Instance;
}

bool BakingPhotoManager::IsInstanceNull() {
    return !*s_Instance;
}

void BakingPhotoManager::OnCreated() {
    *s_Instance = this;
}

const BakingPhotoManager::Photo& BakingPhotoManager::TakeRecipePhoto() {
    const uint32_t layers = Layers::Mask("Default") | Layers::Mask("Eatable") | Layers::Mask("NonEatable");
    return m_RecipePhoto = Take(layers, DESSERT_PHOTO_WIDTH);
}

Routine BakingPhotoManager::TakeDessertPhoto() {
    // Lowered before the wait, so that whoever polls the flag doesn't take the previous photo for
    // the new one.
    m_DoneTakingPicture = false;
    co_await EndOfFrame();
    const Camera* main = GameCameras::GetMain(); // the window may have changed since the last dish
    // An aspect of 1.5 gives a photo of 1152 by 768.
    m_DessertPhoto =
        Take(Layers::Mask("Eatable"), main ? int(main->GetAspect() * DESSERT_PHOTO_HEIGHT) : DESSERT_PHOTO_WIDTH);
    m_DoneTakingPicture = true;
}

void BakingPhotoManager::LoadCamera() {
    // After a failed load the reference stays empty, so the next photo tries again.
    if (m_DessertPhotoCamera) return;
    const auto model = Resources::Load<Template>(CameraTemplate);
    m_DessertPhotoCamera = model ? model->Make(&GetObject()).GetComponent<Camera>() : nullptr;
    if (!m_DessertPhotoCamera) return Log::Error("No photo is taken: {0} holds no camera.", CameraTemplate);
    m_DessertPhotoCamera->SetEnabled(false); // it draws only when it is asked
    m_DessertPhotoCamera->SetClearing(Clearing::Color);
    m_DessertPhotoCamera->SetBackgroundColor(Color::Clear);
}

BakingPhotoManager::Photo BakingPhotoManager::Take(uint32_t layers, int width) {
    LoadCamera();
    const Camera* main = GameCameras::GetMain();
    if (!m_DessertPhotoCamera || !main) return nullptr;
    m_DessertPhotoCamera->SetCullingMask(layers);
    m_DessertPhotoCamera->GetTransform().SetPosition(main->GetTransform().GetPosition());
    return ImageManager::RenderToTexture(m_DessertPhotoCamera.Get(), width, DESSERT_PHOTO_HEIGHT);
}
