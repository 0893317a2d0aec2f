#pragma once
// The gallery's booth on the fair, whose frames show the latest creations. After a finished recipe they show the
// gallery as it was before, until the carousel has brought the booth to the middle and the new photo pops in.

#include "shell/flow/ViewComponent.h"
#include "shell/menu/IMenuBooth.h"

class GalleryThumbnail;

class GalleryBooth : public ViewComponent, public IGalleryBooth {
public:
    static void Describe(Engine::Class<GalleryBooth>& type);

    void OnViewLoaded(const Parameters& parameters) override;
    void StartNewThumbnailAnimation(Engine::Callback<> onThumbnailAnimationComplete) override;

private:
    // Counted from the newest creation.
    void SetThumbnail(int thumbnailIndex);
    void SetThumnailAfterAnimation(int index);
    void OnThumbnailAnimationComplete();

    std::vector<Engine::Ref<GalleryThumbnail>> m_LastRecipeThumbnails; // the first one shows the newest
    Engine::Callback<> m_OnAllThumbnailAnimationsComplete;
    int m_Offset = 0; // 1 while the newest one waits to pop in
};
