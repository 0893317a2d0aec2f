#pragma once
// The screen on which things from the tray are put on anchors: a tap sends one to the next anchor, a drop to the one
// below it. The player may go on when all are taken. What is placed belongs to its anchor.

#include "input/trays/ITrayListener.h"
#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"
#include "steps/anchors/AddToAnchorsRecipeStep.h"

class DragHintAnimation;
class RecipeItemAnchor;
namespace Engine {
class AudioClip;
}

class AddToAnchorsSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<AddToAnchorsSceneSetup>& type);

    // Where the thing that carries the anchors is shown.
    Engine::Transform* GetAnchorContainerAnchor() const { return m_AnchorContainerAnchor.Get(); }

private:
    Engine::Ref<Engine::Transform> m_AnchorContainerAnchor;
};

class AddToAnchorsStepView : public RecipeStepView<AddToAnchorsRecipeStep>, public ITrayListener {
public:
    static void Describe(Engine::Class<AddToAnchorsStepView>& type);

    static constexpr const char* EVENT_ANCHOR_ITEM_FINALIZED = "ANCHOR_ITEM_FINALIZED";
    static constexpr const char* ANCHOR_CONTAINER_TAG = "AnchorObject";
    static constexpr const char* CHOOSE = "Choose";

    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrag(ItemContainer& container) override;
    void OnItemTouchDrop(ItemContainer& container) override;

protected:
    void OnStepViewLoaded(const Parameters& parameters) override;
    void LoadTray() override;
    void OnItemDisplayStarted() override;
    void OnStepStarted() override;
    void OnStepFinish() override;
    void OnStepChanged() override;
    void Reset() override;

    virtual void FindAnchors();
    // A free one; when all are taken, each in its turn.
    virtual RecipeItemAnchor* FindAvailableAnchor();
    virtual bool AreAnchorsFull() const;
    virtual bool CheckAndSetOverAnchor(ItemContainer& itemContainer);

    virtual Engine::SceneObject* LoadItem(std::string_view itemName);
    // What the anchor held stays there if the new thing can't be loaded.
    virtual void LoadAndPlaceItem(ItemContainer& itemContainer, RecipeItemAnchor* anchor);
    virtual void OnItemSetToAnchor(std::string_view itemID);
    virtual void RegisterToRecipeManager(std::string_view id, RecipeItem& item);
    virtual void UnregisterToRecipeManager(std::string_view id, RecipeItem& item);

    std::vector<Engine::Ref<RecipeItemAnchor>> m_Anchors;

private:
    RecipeItemAnchor* FindFreeAnchor() const;
    // The hand carries something from the tray to a free anchor, as long as there is one.
    void UpdateHint(bool isFirst);

    std::vector<std::shared_ptr<Engine::AudioClip>> m_RandomItemSetSFX;
    Engine::Ref<DragHintAnimation> m_Hint;
    size_t m_CurrentAnchorId = 0;
};
