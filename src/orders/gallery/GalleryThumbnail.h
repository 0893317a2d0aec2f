#pragma once
// A picture frame of the gallery's booth. The clip beside it says when its picture is to change, and when it is over.

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

namespace Engine {
class Renderer;
class Texture;
} // namespace Engine

class GalleryThumbnail : public Engine::Component {
public:
    static constexpr const char* PopClip = "ThumbnailNewRecipePop";
    static void Describe(Engine::Class<GalleryThumbnail>& type);

    void Show(std::shared_ptr<Engine::Texture> photo); // none leaves the frame empty
    void Pop(int thumbnailIndex, Engine::Callback<int> onReadyToUpdate, Engine::Callback<> onComplete);

private:
    // The events of the clip.
    void SetThumbnailReadyToUpdate() { m_OnThumbnailReadyToUpdate(m_ThumbnailIndex); }
    void SetThumbnailAnimationComplete() { m_OnThumbnailAnimationComplete(); }

    Engine::Ref<Engine::Renderer> m_Picture;
    int m_ThumbnailIndex = 0;
    Engine::Callback<int> m_OnThumbnailReadyToUpdate;
    Engine::Callback<> m_OnThumbnailAnimationComplete;
};
