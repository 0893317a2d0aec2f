/*
 * Adapts the general carousel to the main menu. The padding is chosen from the screen's ratio at
 * creation, and again when the band's length differs from the one stored by the last
 * InitContainers. Each time the base class finds the selected booth, the old and new index are
 * compared to pick the swipe sound.
 */
#include "shell/menu/MainMenuScrollItemController.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "native/HardwareManager.h"

void MainMenuScrollItemController::Describe(Engine::Class<MainMenuScrollItemController>& type) {
    type.Base<ScrollItemController>().Field("sfxSwipeLeft", &MainMenuScrollItemController::m_SFXSwipeLeft);
    type.Field("sfxSwipeRight", &MainMenuScrollItemController::m_SFXSwipeRight);
}

void MainMenuScrollItemController::OnCreated() {
    ChoosePadding();
    ScrollItemController::OnCreated();
}

void MainMenuScrollItemController::ChoosePadding() {
    const bool isLong = HardwareManager::Instance().ScreenRatio() >= LONG_SCREEN_RATIO;
    SetFixedPadding(isLong ? FIXED_PADDING_LONG_SCREEN : FIXED_PADDING);
}

// The band follows the screen's shape; the booths do as soon as they stand still.
void MainMenuScrollItemController::OnLateUpdate() {
    // A change of length waits until nothing moves, so that the snap below doesn't cut into a
    // swipe.
    if (GetVisibleLength() == m_LaidOutLength || IsItemControllerMoved() || IsScrolling()) return;
    ChoosePadding();
    SnapToItem(GetSelectedComponentIndex());
}

// Scrolling has changed the sizes.
void MainMenuScrollItemController::InitContainers(int startItemIndex, bool isSnapping) {
    for (const auto& container : m_ItemContainers) {
        if (!container) continue;
        container->GetTransform().SetLocalScale({1, 1, 1});
        if (container->GetItem()) container->GetItem()->GetTransform().SetLocalScale({1, 1, 1});
    }
    m_LaidOutLength = GetVisibleLength();
    ScrollItemController::InitContainers(startItemIndex, isSnapping);
}

void MainMenuScrollItemController::FindSelectedComponent() {
    const int old = m_SelectedIndex;
    ScrollItemController::FindSelectedComponent();
    const int last = CountContainers() - 1;
    // An old index of -1 means that nothing was selected before, so the first selection is silent.
    if (old == -1 || old == m_SelectedIndex) return;
    const bool isWrap = (old == 0 && m_SelectedIndex == last) || (old == last && m_SelectedIndex == 0);
    // A step over the ring's end reverses the comparison. With five booths, 1 to 2 plays the left
    // sound, and so does 4 to 0, where the index falls but isWrap is true; 0 to 4 plays the right
    // one.
    if ((old < m_SelectedIndex) != isWrap)
        PlayLeftSwipeSFX();
    else
        PlayRightSwipeSFX();
}

void MainMenuScrollItemController::PlayLeftSwipeSFX() const {
    if (m_SFXSwipeLeft) AudioManager::Instance().PlaySFX(m_SFXSwipeLeft);
}
void MainMenuScrollItemController::PlayRightSwipeSFX() const {
    if (m_SFXSwipeRight) AudioManager::Instance().PlaySFX(m_SFXSwipeRight);
}
