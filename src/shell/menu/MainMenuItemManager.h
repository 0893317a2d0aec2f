#pragma once
// What happens to the booths of the main menu: one at the side comes to the middle, the one in the middle opens.

#include "engine/base/Event.h"
#include "input/scrolling/ItemManager.h"

class BaseAnimation;
class IGalleryBooth;
class MenuBooth;
class ScrollItemController;

class MainMenuItemManager : public ItemManager {
public:
    static constexpr const char* GO_TO_GALLERY_FLOW_ACTION = "GO_TO_KIDGALLERY";
    static constexpr float MENU_SCROLL_SPEED = 1000.0f;
    static void Describe(Engine::Class<MainMenuItemManager>& type);

    using OnScrollSelectItemDelegate = Engine::Callback<>;
    // Of whichever menu there is: a dessert was chosen, with its booth's id; the player has moved the carousel.
    static Engine::Event<const std::string&>& OnBoothSelected();
    static Engine::Event<>& OnBoothChanged();

    // The id of the booth in the middle.
    const std::string& GetSelectedId() const { return m_SelectedId; }
    void SetSelectedId(std::string_view id) { m_SelectedId = id; }
    // The one that was there when the player last left a menu; empty before that.
    static const std::string& GetLeftId();
    void AreBoothButtonEnabled(bool areEnabled) { m_AreBoothButtonEnabled = areEnabled; }
    // As if that booth was tapped.
    void TapBooth(const std::string& id);
    // Goes to the player's pictures, where the new one arrives, and calls back after that.
    void FocusOnGallery(OnScrollSelectItemDelegate onScrollToGallerySequenceComplete);
    // Whether there is such a booth: else nobody would be called.
    bool CanFocusOnGallery() const { return FindGalleryBooth() != nullptr; }

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;
    void OnItemTouchBegin(ItemContainer& container) override;
    void OnItemTouchTap(ItemContainer& container) override { TapBooth(container.GetItemId()); }
    void OnScrollTouchMove(ScrollTouchController& touchController) override;
    void OnScrollSelectItem(ScrollDataItem* dataItem) override;
    void OnItemSnap(ScrollDataItem* dataItem) override;

private:
    void UpdateSpecialOrders() const;
    void OpenBooth();
    IGalleryBooth* FindGalleryBooth() const;
    void OnGalleryBoothThumbnailAnimationComplete() { std::exchange(m_OnScrollToGallerySequenceComplete, nullptr)(); }
    void SetScrollTouchesEnabled(bool areEnabled);

    Engine::Ref<BaseAnimation> m_BoothSelectedAnimation;
    Engine::Ref<ScrollItemController> m_ScrollItemController;
    Engine::Ref<ScrollTouchController> m_ScrollTouchController; // takes no fingers while a tapped booth comes
    OnScrollSelectItemDelegate m_OnScrollToGallerySequenceComplete;
    std::string m_SelectedId;
    bool m_BackFromCompletedRecipe = false;
    bool m_AreBoothButtonEnabled = true;
    Engine::Ref<MenuBooth> m_ChosenBooth;
};
