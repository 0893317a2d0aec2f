#pragma once
// The list of booths in the main menu. The booth with the player's pictures is in it once there are any.

#include "input/scrolling/ScrollData.h"

class MainMenuScrollData : public ScrollData {
public:
    static constexpr const char* GALLERY_ID = "Gallery";
    static void Describe(Engine::Class<MainMenuScrollData>& type);
    void FeedComponentList() override;
};
