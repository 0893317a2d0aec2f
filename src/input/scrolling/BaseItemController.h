#pragma once
// The base of everything that shows a list through a few cells, which are used again and again. It owns the cells and
// fills them; its observers are told of all that happens to them. Tray managers derive from ItemManager to listen.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"
#include "input/scrolling/ItemContainer.h"

class ScrollData;
class ScrollTouchController;

class BaseItemController : public SubjectObserver {
public:
    static void Describe(Engine::Class<BaseItemController>& type);

    enum class eNotifyState { ITEM_SELECTED = 0, ITEM_SNAPPED = 1, SCROLL_FINISHED = 2, SCROLL_STARTED = 3 };
    using ItemContainerList = std::vector<Engine::Ref<ItemContainer>>;

    virtual ScrollData* GetScrollData() const { return m_ScrollData.Get(); }
    // Shows this list from its first entry on. None leaves the present one.
    virtual void SetScrollData(ScrollData* scrollData);
    // The gap between entries, for the next layout.
    virtual float GetFixedPadding() const { return m_FixedPadding; }
    virtual void SetFixedPadding(float padding) { m_FixedPadding = padding; }

    const ItemContainerList& GetItemContainers() const { return m_ItemContainers; }
    ItemContainer* GetItemContainer(int index) const;
    int GetSelectedIndex() const { return m_SelectedIndex; } // of a cell; -1 if none is selected
    TouchHandler::Priority GetTouchPriority() const { return m_TouchPriority; }
    bool IsVertical() const { return m_IsVertical; }
    bool AllowInputOnControllerMove() const { return m_AllowInputOnControllerMove; }
    void SetLayerMask(std::string_view layer);

    // The ends of the band in which entries are seen: left and right, or top and bottom.
    Engine::SceneObject* GetBeginClippingPoint() const { return m_BeginClippingPoint.Get(); }
    Engine::SceneObject* GetEndClippingPoint() const { return m_EndClippingPoint.Get(); }
    // Where the selected entry belongs: in the middle, unless the scene says otherwise.
    Engine::SceneObject& GetCenterPoint();

    // How far along the tray a place is, counted from its begin towards its end. All layout is done with it.
    float Along(Engine::Vector3 place) const { return m_IsVertical ? -place.y : place.x; }
    float LengthOf(Engine::Vector3 size) const { return m_IsVertical ? size.y : size.x; }
    void SetAlong(Engine::Transform& transform, float along) const;
    // Whether a place lies between the ends of the band, which count as inside. True without ends.
    bool IsInBand(Engine::Vector3 place) const;

    virtual void Initialize(bool force);
    // All shown objects go back to their entries.
    virtual void ClearScrollController();
    virtual ScrollDataItem* GetSelectedComponent();
    virtual void InitContainers(int startItemIndex, bool isSnapping);
    // As many cells as the list needs, and never more than the tray has room for. If it is so already, a number from 0
    // on is its new room; the cells must be filled anew then.
    virtual void AdjustNbItemContainer(int newNbItemContainerAmount);
    virtual void FindSelectedComponent() { m_SelectedIndex = 0; }
    virtual void SnapToItem(int index) {}
    virtual void SnapToItem(std::string_view itemId) {}
    virtual void Scroll360Momentum() {}

    // The first entry with this id, or the first one of all.
    int GetItemIndexByItemId(std::string_view itemId) const;
    int GetItemIndexByScrollDataItem(const ScrollDataItem* dataItem) const;

    virtual bool IsScrollingMomentum() const { return false; }
    virtual bool IsItemControllerMoved() const { return false; } // by a finger, or on its way
    virtual bool IsItemContainerDragged() const { return false; }

    // The tray's surface. True claims the finger.
    virtual bool OnTouchStart(ScrollTouchController& touchController) { return false; }
    virtual void OnTouchMoved(ScrollTouchController& touchController) {}
    virtual void OnTouchEnd(ScrollTouchController& touchController) {}

    // Makes a cell work for this controller.
    virtual void SetUpItemContainer(ItemContainer& container);
    virtual ItemContainer::Settings GetItemContainerSettings() const;

protected:
    void OnCreated() override;
    void OnDestroyed() override;

    virtual void UpdateAllContainerImages(int startIndex);
    virtual void UpdateContainerImage(int index);
    virtual void AdjustItemContainerPosition() {}
    virtual ItemContainer& CreateItemContainer(std::string_view name);
    virtual void AdjustContainerSize(int count);

    // The cell takes the entry's object; the one that it showed hides.
    virtual void SwapItemContainerData(ItemContainer& container, ScrollDataItem& dataItem);
    void UpdateItemContainerData(ItemContainer& container, ScrollDataItem* dataItem);
    // How much room an entry needs. Size and centre come in with what the cell has.
    virtual void GetScrollDataItemColliderInfo(const ScrollDataItem* dataItem, const Engine::SceneObject* toBeDisplayed,
                                               Engine::Vector3& size, Engine::Vector3& center) const;
    // Whether this picture counts for the size of an entry that has no collider.
    virtual bool IsMeasured(const Engine::SceneObject& object) const { return true; }
    void AdjustItemObjectsColliderSize(ItemContainer& container, const ScrollDataItem* dataItem);

    void HandleItemContainerTouchEvents(ItemContainer& container, const Engine::Value& args);
    virtual void OnItemContainerTouchStart(ItemContainer& container) {}
    virtual void OnItemContainerTouchMoved(ItemContainer& container) {}
    virtual void OnItemContainerTouchEnd(ItemContainer& container) {}
    virtual void OnItemContainerButtonClick(UIButton& button);

    bool IsInitialized() const { return m_IsInitialized; }
    Engine::SceneObject& GetItemContainersParent();
    ItemContainer& MakeItemContainer(std::string_view name, const Engine::ClassInfo& type, Engine::SceneObject& parent);
    void PlayRandomSelectionSFX();

    int m_SelectedIndex = -1;
    Engine::Ref<ScrollData> m_ScrollData;
    ItemContainerList m_ItemContainers;
    bool m_FirstItemAtBegin = true;
    Engine::Vector2 m_FixedColliderSize; // what is above 0 counts instead of an entry's own size
    bool m_HandleMultipleTouch = true;

private:
    Engine::Vector2 MeasurePictures(const Engine::SceneObject& object) const;
    void CreateItemContainers();
    void EnableItemContainers(bool isEnabled);
    void ApplyLayerMask();
    void RemoveScrollDataItem(ItemContainer& container);

    bool m_IsInitialized = false;
    std::vector<std::shared_ptr<Engine::AudioClip>> m_SFXSelectionItems;
    Engine::Ref<ScrollData> m_InitialScrollData;
    Engine::Ref<Engine::SceneObject> m_ItemContainersParent;
    int m_NbItemContainer = 10;
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Interface6;
    bool m_AllowInputOnControllerMove = false;
    float m_MoveThreshold = 0.0f;
    bool m_HandleTouchesOutOfBounds = true;
    Engine::Ref<Engine::SceneObject> m_BeginClippingPoint, m_EndClippingPoint, m_CenterPoint;
    bool m_IsVertical = false;
    std::string m_LayerMask = "GUI";
    bool m_DetectsButtonsInItemContainer = false;
    bool m_LogButtonEvents = false;
    float m_FixedPadding = 50.0f;
};
