#pragma once
// What can be pressed and selected, and shows it by a tint or by other pictures. The base of buttons and their kin.
// Owned by its scene object. A subclass that overrides a notice calls its base's first.

#include "engine/base/Math.h"
#include "engine/canvas/CanvasComponent.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/data/FieldType.h"

#include <memory>

namespace Engine {

class Graphic;
class Sprite;

enum class SelectionState { Normal = 0, Highlighted = 1, Pressed = 2, Disabled = 3 };
enum class Transition { None, ColorTint, SpriteSwap };
inline EnumMembers MembersOf(Transition) {
    return {{"None", 0}, {"ColorTint", 1}, {"SpriteSwap", 2}};
}

struct ColorBlock {
    Color normal, highlighted = Color::FromBytes(245, 245, 245), pressed = Color::FromBytes(200, 200, 200),
                  disabled = Color::FromBytes(200, 200, 200, 128);
    float multiplier = 1.0f;
    float fadeDuration = 0.1f;

    static void Describe(Class<ColorBlock>& type);
    Color Get(SelectionState state) const;
    bool operator==(const ColorBlock&) const = default;
};

// None shows the image's own.
struct StateSprites {
    std::shared_ptr<Sprite> highlighted, pressed, disabled;

    static void Describe(Class<StateSprites>& type);
    const std::shared_ptr<Sprite>& Get(SelectionState state) const;
};

// Where the arrow keys lead from it: nowhere, to the nearest along one axis or both, or to those that it names.
// One with none is never selected by keys or by a press.
enum class NavigationMode { None, Horizontal, Vertical, Automatic, Explicit };
inline EnumMembers MembersOf(NavigationMode) {
    return {{"None", 0}, {"Horizontal", 1}, {"Vertical", 2}, {"Automatic", 3}, {"Explicit", 4}};
}

class Selectable;
struct Navigation {
    NavigationMode mode = NavigationMode::Automatic;
    Ref<Selectable> up, down, left, right;

    static void Describe(Class<Navigation>& type);
};

class Selectable : public CanvasComponent,
                   public HoverHandler,
                   public PressHandler,
                   public SelectHandler,
                   public MoveHandler {
public:
    static void Describe(Class<Selectable>& type);

    // Its own switch, and whether the groups above allow it too.
    bool IsInteractableSelf() const { return m_IsInteractable; }
    bool IsInteractable() const;
    void SetInteractable(bool isInteractable);

    Graphic* GetTargetGraphic() const { return m_TargetGraphic.Get(); }
    const ColorBlock& GetColors() const { return m_Colors; }
    void SetColors(const ColorBlock& colors);
    const StateSprites& GetSprites() const { return m_Sprites; }
    void SetSprites(StateSprites sprites);

    // Makes it the selection of the current event system.
    void Select();
    bool IsSelected() const { return m_IsSelected; }

    const Navigation& GetNavigation() const { return m_Navigation; }
    void SetNavigation(const Navigation& navigation) { m_Navigation = navigation; }
    // Whether the keys find it by themselves.
    bool CanBeReached() const;
    // What the keys lead to; by place, it looks below the same top object only. None if there is nothing.
    Selectable* FindNeighbour(Direction direction) const;

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnPointerDown(const PointerEvent& event) override; // selects it as well
    void OnPointerUp(const PointerEvent& event) override;
    void OnSelected() override;
    void OnDeselected() override;
    void OnMoved(Direction direction) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnGroupsChanged() override;

    SelectionState GetState() const;
    // Called at every change of the state, and when one has to be shown anew.
    virtual void ShowState(SelectionState state, bool isImmediate);

private:
    friend class EventSystem;
    void Update(bool isImmediate);
    void UpdateFocusMark();
    Selectable* FindNearest(Vector2 direction) const;

    Ref<Graphic> m_TargetGraphic;
    Transition m_Transition = Transition::ColorTint;
    ColorBlock m_Colors;
    StateSprites m_Sprites;
    Navigation m_Navigation;
    Ref<SceneObject> m_FocusMark; // seen while it is selected and the player uses keys
    bool m_IsInteractable = true;
    bool m_IsPointerInside = false, m_IsPointerDown = false, m_IsSelected = false;
};

} // namespace Engine
