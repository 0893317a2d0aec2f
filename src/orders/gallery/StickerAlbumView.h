#pragma once
// The popup with the pictures that were kept in the sticker studio, the newest first. The one that is tapped goes back
// to the studio with its closing.

#include "shell/flow/View.h"

class GalleryThumbnail;

class StickerAlbumView : public View {
public:
    static constexpr const char* CREATION_KEY = "CREATION"; // its slot
    static void Describe(Engine::Class<StickerAlbumView>& type);

    void OnViewLoaded(const Parameters& parameters) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

private:
    std::vector<Engine::Ref<GalleryThumbnail>> m_Prints;
};
