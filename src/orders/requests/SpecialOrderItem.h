#pragma once
// The card that shows an order: the friend, and the requests in columns. It may be an entry of a list; the order isn't
// its own, and it never changes it.

#include "engine/base/Math.h"
#include "input/scrolling/ScrollDataItem.h"

class BoundedText;
class SpecialOrder;
class SpecialOrderRequest;
class SpecialOrderRequestItem;
class ZuvekSprite;
namespace Engine {
class ClipPlayer;
}

class SpecialOrderItem : public ScrollDataItem {
public:
    static constexpr float SPACE_BETWEEN_REQUESTS = 25.0f;
    static constexpr const char* SPECIAL_ORDER_TEXT_PREFIX = "SPECIAL_ORDER_";

    static void Describe(Engine::Class<SpecialOrderItem>& type);

    virtual void UpdateItem(SpecialOrder* order, bool updateStar);
    void UpdateItem(bool updateStar); // the same order again
    virtual void ShowCompletionStar();
    void DisplayDecorations(bool display);
    void StartPulsingRequest(const SpecialOrderRequest& request);
    void StopPulsingRequest();

protected:
    void ShowFriend(const SpecialOrder& order);

    std::vector<Engine::Ref<SpecialOrderRequestItem>> m_RequestContainers; // from left to right
    Engine::Ref<SpecialOrder> m_SpecialOrder;

private:
    void LayOutRequests(const SpecialOrder& order);

    Engine::Ref<ZuvekSprite> m_FriendAsset;
    std::vector<Engine::Ref<Engine::SceneObject>> m_RequestSeparators;
    Engine::Ref<Engine::Collider> m_RequestContainerSize; // the room for all columns
    Engine::Ref<BoundedText> m_OrderName;
    Engine::Ref<Engine::SceneObject> m_Decorations, m_Star;
    bool m_ShowRecipeIcon = false;
    float m_SpaceBetweenRequests = SPACE_BETWEEN_REQUESTS;
};

// The card above a step: it cheers whenever all wishes have come true.
class SpecialOrderUIItem : public SpecialOrderItem {
public:
    static void Describe(Engine::Class<SpecialOrderUIItem>& type);

    void UpdateItem(SpecialOrder* order, bool updateStar) override;

protected:
    virtual void OnOrderCompleted();

private:
    bool m_OrderComplete = false;
    Engine::Ref<Engine::ClipPlayer> m_OrderCompleteAnimation;
};
