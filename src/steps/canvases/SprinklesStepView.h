#pragma once
// The screen on which a kind of sprinkles is chosen in the tray and strewn over the icing. There is no goal: the player
// may go on at once. The canvases belong to the dish.

#include "recipes/screens/RecipeStepListener.h"
#include "recipes/screens/SceneSetup.h"
#include "steps/canvases/CanvasStepView.h"
#include "steps/canvases/SprinklesRecipeStep.h"

class SprinklesCanvas;
class SprinklesDataItem;

class SprinklesSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<SprinklesSceneSetup>& type);

    Engine::Transform* GetDessertAnchor() const { return m_DessertAnchor.Get(); }
    // Of the sprinkles: as large as the dish is shown, unless the scene says otherwise.
    float InitScale() const;

private:
    Engine::Ref<Engine::Transform> m_DessertAnchor;
    float m_OverrideAnchorScale = 1.0f;
};

class SprinklesStepView : public CanvasStepView {
public:
    static void Describe(Engine::Class<SprinklesStepView>& type);
    static constexpr const char* CLEAR_BUTTON_ITEMID = "Clear";

    SprinklesStepView() : CanvasStepView("Sprinkles") {}

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    void OnItemTouchTap(ItemContainer& container) override;

protected:
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const SprinklesRecipeStep*>(&step); }
    void OnStepViewLoaded(const Parameters& parameters) override;
    void OnItemDisplayStarted() override;
    void OnStepStarted() override;
    void OnPreviousStep() override;
    void OnStepChanged() override;
    void OnDestroyed() override;

    virtual void FindCanvas();
    virtual void ClearCanvas();
    virtual void SetCanvasEnabled(bool isEnabled);
    virtual void StartCanvasHint();
    virtual void StopCanvasHint();
    virtual void OnCanvasTouched(SprinklesCanvas& canvas) {}

private:
    SprinklesDataItem* FindFirstSprinkles() const;
    void SetCurrentSprinklesItem(const SprinklesDataItem& sprinklesDataItem);
    void StartOver();
    // Each kind once.
    void CountSprinkles();

    Engine::Ref<RecipeItem> m_SprinkleItem;
    std::vector<Engine::Ref<SprinklesCanvas>> m_Canvas;
    std::string m_CurrentSprinklesItem;
    float m_CanvasScale = 1.0f;
};

// The friend has nothing to say while the player sprinkles.
class SprinkleRecipeStepListener : public RecipeStepListener {};
