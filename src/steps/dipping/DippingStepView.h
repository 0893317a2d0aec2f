#pragma once
// The screen on which something is dipped. It stages bowl, dish and tool, starts the dipped thing's controller as soon
// as that stands in its place, gives it its coat at the bottom, and ends when it is back.

#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"
#include "steps/dipping/DippingRecipeStep.h"

class Bowl;
class DippingController;
class IDippable;

class DippingSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<DippingSceneSetup>& type);

    Engine::Transform* DessertAnchor() const { return m_DessertAnchor.Get(); }
    Engine::Transform* BowlAnchor() const { return m_BowlAnchor.Get(); }
    Engine::Transform* ApplianceAnchor() const { return m_ApplianceAnchor.Get(); }
    bool MoveBowlIntoScene() const { return m_MoveBowlIntoScene; }

private:
    Engine::Ref<Engine::Transform> m_DessertAnchor, m_BowlAnchor, m_ApplianceAnchor;
    bool m_MoveBowlIntoScene = true;
};

class DippingStepView : public RecipeStepView<DippingRecipeStep> {
public:
    static void Describe(Engine::Class<DippingStepView>& type);
    static constexpr const char* EVENT_DIP_COMPLETED = "DIP_COMPLETED";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStepViewLoaded(const Parameters& parameters) override;
    void OnItemDisplayStarted() override;
    void InitAppliance(ApplianceTool* appliance) override;
    void OnStepStarted() override;
    virtual void OnDipping();
    virtual void OnDippingSequenceCompleted();
    void OnStepChanged() override;
    void Reset() override;

private:
    DippingSceneSetup* CustomSceneSetup() const;
    IDippable* GetDippable() const;
    void Stage(RecipeItem* item, const Engine::Transform* anchor, bool fromLeftSide, bool shouldMove);
    void ChooseForDipping(RecipeItem* item);
    void StartController();

    Engine::Ref<Bowl> m_Bowl;
    Engine::Ref<RecipeItem> m_Dessert, m_DippableObject;
    Engine::Ref<DippingController> m_Controller; // once it is started
    bool m_IsToolArriving = false;
};
