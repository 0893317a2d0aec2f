#pragma once
// The screen on which the dish is decorated: what is tapped or dragged out of the tray becomes a sticker on the stage
// that lies over it. When the step ends, the stickers move to the dish, which owns them from then on.

#include "input/trays/ITrayListener.h"
#include "orders/stickers/decorating/DecoratingRecipeStep.h"
#include "recipes/screens/RecipeStepView.h"

class DecoratingSceneSetup;
class DragHintAnimation;
class DroppedItem;
class StickerEffects;
class StickerOnStageManager;

class DecoratingStepView : public RecipeStepView<DecoratingRecipeStep>, public ITrayListener {
public:
    static void Describe(Engine::Class<DecoratingStepView>& type);

    static constexpr int MAX_DECORATIVE_ITEM_LOW_END = 15;
    static constexpr int MAX_DECORATIVE_ITEM = 25;
    static constexpr const char* EVENT_MAX_ITEMS_HIT = "MAX_ITEMS_HIT";
    static constexpr const char* EVENT_STICKER_ADDED = "STICKER_ADDED";
    static constexpr const char* ITEM_TAG = DecoratingRecipeStep::DishTag;
    static constexpr const char* ADDING = "ADDING";
    static constexpr const char* DECORATE = "DECORATE";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrag(ItemContainer& container) override;
    void OnItemTouchDrop(ItemContainer& container) override;

protected:
    void OnStepViewLoaded(const Parameters& parameters) override;
    void LoadTray() override;
    void LoadSceneSetups() override;
    void OnStepStarted() override;
    void OnStepFinish() override;
    void OnStepChanged() override;
    void Reset() override;

    virtual void PlaceButtons();
    virtual void SetMaxSticker();
    virtual void OnDecoratingItemAdded(ItemContainer& container);
    virtual void OnStickerRemoved(std::string_view itemID);
    // Those of this step. They stay where they are seen, and as large.
    virtual void TransferStickers(Engine::SceneObject& source, Engine::SceneObject& destination, bool enableDragging);

    DecoratingSceneSetup* CustomSceneSetup() const;
    Engine::Transform* GetDefaultAnchor() const;
    Engine::FlatPolygonCollider* GetBoundsCollider() const { return GetRecipeStep()->FindOutline(); }

private:
    StickerOnStageManager* GetStage() const;
    void FindDessert();
    void SetUpStage(StickerOnStageManager& stage);
    // The one at the back first.
    std::vector<DroppedItem*> FindOwnStickers(const Engine::SceneObject& source) const;
    void ShowVanishing(Engine::SceneObject& stickerObj, std::string_view itemID);
    void UpdateNextButtonVisibility();
    // The hand carries something from the tray to the dish, as long as that is bare.
    void UpdateHint();

    Engine::Ref<DragHintAnimation> m_Hint;
    Engine::Ref<StickerEffects> m_Effects;

    Engine::Ref<Engine::SceneObject> m_DessertStickerContainer;
    Engine::Ref<RecipeItem> m_DecoratingTarget;
    Engine::Ref<Engine::Transform> m_DefaultAnchor;
};
