#pragma once
// The tongs that press food onto the grill. They are seen only while a finger holds them; the step's screen asks where
// their tip is. They are taken at the collider beside them. The recipe manager owns them.

#include "input/touch/TouchableComponent.h"
#include "recipes/items/RecipeItem.h"

#include <memory>

class GrillAndFryTongs : public RecipeItem, public ITouchable {
public:
    static void Describe(Engine::Class<GrillAndFryTongs>& type);

    bool IsTouched() const { return m_FingerCount > 0; }
    Engine::Transform& ActiveAnchor() const { return *m_ActiveAnchor; } // their tip

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnCreated() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    void Show(bool isShown);

    Engine::Ref<Engine::Transform> m_ActiveAnchor, m_ToolVisual;
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Lowest;
    bool m_SwallowsTouches = false;
    bool m_HandleMultipleTouch = true;

    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    int m_FingerCount = 0;
};
