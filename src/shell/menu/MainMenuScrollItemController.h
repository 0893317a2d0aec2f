#pragma once
// The carousel of booths: wider apart on long screens, and each booth that comes to the middle is heard.

#include "input/scrolling/ScrollItemController.h"

class MainMenuScrollItemController : public ScrollItemController {
public:
    static constexpr float LONG_SCREEN_RATIO = 1.775f;
    static constexpr float FIXED_PADDING = -50.0f, FIXED_PADDING_LONG_SCREEN = 70.0f;
    static void Describe(Engine::Class<MainMenuScrollItemController>& type);

    void InitContainers(int startItemIndex, bool isSnapping) override;
    void FindSelectedComponent() override;
    void PlayLeftSwipeSFX() const;
    void PlayRightSwipeSFX() const;

protected:
    void OnCreated() override;
    void OnLateUpdate() override;

private:
    void ChoosePadding();

    float m_LaidOutLength = 0.0f; // of the band, when the booths were last set up
    std::shared_ptr<Engine::AudioClip> m_SFXSwipeLeft, m_SFXSwipeRight;
};
