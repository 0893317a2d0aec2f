#pragma once
// What the screens share on which a finger paints a dish: a tray in which a tap chooses, the sound of a stroke, and the
// hand that shows the gesture. Revealing and sprinkles derive from it.

#include "engine/base/Math.h"
#include "input/touch/TouchableComponent.h"
#include "input/trays/ITrayListener.h"
#include "recipes/screens/RecipeStepView.h"

#include <span>

class HintAnimation;
class ScrollDataItem;
namespace Engine {
class AudioClip;
class Transform;
} // namespace Engine

class CanvasStepView : public RecipeStepView<>, public ITrayListener {
public:
    static void Describe(Engine::Class<CanvasStepView>& type);

    void OnItemTouchDrag(ItemContainer& container) override {}
    void OnItemTouchDrop(ItemContainer& container) override {}

protected:
    explicit CanvasStepView(const char* loopTag) : m_LoopTag(loopTag) {}

    void LoadTray() override;
    void OnUpdate() override;
    void OnStepChanged() override;
    void OnDestroyed() override;

    // The step's component with this tag. It slides in from the left, if there is an anchor.
    RecipeItem* StageItem(std::string_view tag, const Engine::Transform* anchor);
    // The one in the middle of the tray; none without a tray.
    ScrollDataItem* GetSelectedEntry() const;

    // At each touch that has painted: it is heard, and voice and hand wait anew. A thumb that rests beside the dish
    // makes no sound, and keeps neither away.
    void OnPainted(TouchableComponent::TouchableComponentState state);
    virtual void SetPaintingHeard(bool isHeard);
    // The hand comes whenever the player rests, until it is stopped.
    void StartGestureHint();
    void StopGestureHint();
    // To where these places lie thickest.
    void MoveGestureHint(std::span<const Engine::Vector2> places);

private:
    std::shared_ptr<Engine::AudioClip> m_LoopSFXStart, m_LoopSFXLoop, m_LoopSFXEnd;
    Engine::Ref<HintAnimation> m_GestureHint;

    const char* m_LoopTag;
    float m_LongestBreak = 0.4f; // seconds without a stroke, and it falls silent
    float m_BreakTime = 0.0f;
    bool m_IsHeard = false;
    bool m_IsGestureHintWanted = false;
};
