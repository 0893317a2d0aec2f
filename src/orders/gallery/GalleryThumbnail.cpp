/*
 * Shows a photo on a renderer, and plays a clip whose events, bound by the names given in
 * Describe, call back whoever started it.
 */
#include "orders/gallery/GalleryThumbnail.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"

void GalleryThumbnail::Describe(Engine::Class<GalleryThumbnail>& type) {
    type.Field("picture", &GalleryThumbnail::m_Picture).Needed();
    type.Method("SetThumbnailReadyToUpdate", &GalleryThumbnail::SetThumbnailReadyToUpdate);
    type.Method("SetThumbnailAnimationComplete", &GalleryThumbnail::SetThumbnailAnimationComplete);
}

void GalleryThumbnail::Show(std::shared_ptr<Engine::Texture> photo) {
    m_Picture->SetEnabled(photo != nullptr);
    // A null photo is passed on as well, so that the material doesn't keep the earlier one.
    if (Engine::Material* material = m_Picture->GetMaterial()) material->SetTexture(std::move(photo));
}

// The callbacks are stored before the clip starts, since its events run them. Without a ClipPlayer
// nothing plays.
void GalleryThumbnail::Pop(int thumbnailIndex, Engine::Callback<int> onReadyToUpdate, Engine::Callback<> onComplete) {
    m_ThumbnailIndex = thumbnailIndex;
    m_OnThumbnailReadyToUpdate = std::move(onReadyToUpdate);
    m_OnThumbnailAnimationComplete = std::move(onComplete);
    if (auto* player = GetComponent<Engine::ClipPlayer>()) player->Play(PopClip);
}
