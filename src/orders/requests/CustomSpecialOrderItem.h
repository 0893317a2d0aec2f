#pragma once
// The large card of the popups, the pause and the hint: the friend, what is wished for, and the present that waits.
// Its icons lie on anchors, one set of them for each number of wishes.

#include "orders/requests/SpecialOrderItem.h"
#include "recipes/run/ISpecialOrderItem.h"

class UIButton;
namespace Engine {
class BoxCollider;
}

class SpecialOrderRequestAnchorContainer : public Engine::Component {
public:
    static void Describe(Engine::Class<SpecialOrderRequestAnchorContainer>& type);

    const std::vector<Engine::Ref<Engine::BoxCollider>>& Anchors() const { return m_RequestAnchors; }
    void EnablePlusSigns(bool areShown = true);

private:
    std::vector<Engine::Ref<Engine::BoxCollider>> m_RequestAnchors;
    std::vector<Engine::Ref<Engine::SceneObject>> m_PlusSigns;
};

class CustomSpecialOrderItem : public SpecialOrderItem, public ISpecialOrderItem {
public:
    static constexpr float MAX_SCALE_INCREASE = 1.5f;

    static void Describe(Engine::Class<CustomSpecialOrderItem>& type);

    void UpdateItem(SpecialOrder* order, bool updateStar) override;
    void UpdateItem(ISpecialOrder& order, bool updateStar, bool showButton) override;
    void StartPulsingIncompleteRequests();

protected:
    virtual void HandleRecipeOnlyRequest(const SpecialOrder& order);
    virtual void HandleItemRequests(const SpecialOrder& order);
    virtual void Resize(SpecialOrderRequestItem& requestContainer, const Engine::Collider& anchor);

private:
    void ShowReward(const SpecialOrder& order);

    Engine::Ref<UIButton> m_OKButton;
    Engine::Ref<ZuvekSprite> m_DessertIcon;
    std::vector<Engine::Ref<SpecialOrderRequestAnchorContainer>> m_Anchors; // for one wish, for two …
    Engine::Ref<ZuvekSprite> m_RewardSprite;
    Engine::Ref<Engine::SceneObject> m_PresentBoxParent;
    Engine::Ref<ZuvekSprite> m_BlueRibbonSprite; // in the present's place, if there is no reward
    Engine::Ref<Engine::SceneObject> m_DessertCheckmark;
};
