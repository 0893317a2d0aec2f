#pragma once
// The screen with all of the player's photos. They stay in memory only as long as it does.

#include "core/timing/Timer.h"
#include "shell/flow/View.h"

class GalleryScrollData;
class UIButton;

class GalleryView : public View {
public:
    static void Describe(Engine::Class<GalleryView>& type);

    // The game's pause ends, and the fair's music plays: for the gallery and the sheets.
    static void ResumeSounds();

protected:
    void OnDestroyed() override;
};

// The game's own, with its voice and music.
class CustomGalleryView : public GalleryView {
public:
    static constexpr float HINT_TIME = 10.0f;
    // The views that it can come back from.
    static constexpr const char* PARENTS_CORNER = "PARENT_PAGE";
    static constexpr const char* GALLERY_RECIPE_SHEET = "GALLERY_RECIPE_SHEET";
    static void Describe(Engine::Class<CustomGalleryView>& type);

    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnViewOpened() override;
    void OnUpdate() override { m_InactiveTimer.Update(); }
    void OnViewClosed() override;

private:
    void PlayShare();

    Engine::Ref<GalleryScrollData> m_Photos;
    Engine::Ref<UIButton> m_ParentsCornerButton;
    Timer m_InactiveTimer{HINT_TIME};
};
