/*
 * Keeps three flags, for a pointer inside, a pointer down and being selected, and makes one state
 * of them and of whether it is interactable. The event hooks set a flag and call Update, which
 * tints the target graphic or swaps its sprite. Update does nothing while the component is
 * inactive, so OnEnabled shows the state afresh, without a fade. Arrow keys arrive in OnMoved,
 * which looks for a neighbour and selects it through the event system; m_IsSelected then follows
 * from OnSelected and OnDeselected.
 */
#include "engine/canvas/Selectable.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/ImageGraphic.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Sprite.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {

void ColorBlock::Describe(Class<ColorBlock>& type) {
    type.Field("normal", &ColorBlock::normal).Field("highlighted", &ColorBlock::highlighted);
    type.Field("pressed", &ColorBlock::pressed).Field("disabled", &ColorBlock::disabled);
    type.Field("multiplier", &ColorBlock::multiplier).Field("fadeDuration", &ColorBlock::fadeDuration);
}

Color ColorBlock::Get(SelectionState state) const {
    // The state is the index, so the order here has to be that of SelectionState; the sprites
    // below depend on it too.
    const Color colors[] = {normal, highlighted, pressed, disabled};
    return colors[int(state)];
}

void StateSprites::Describe(Class<StateSprites>& type) {
    type.Field("highlighted", &StateSprites::highlighted).Field("pressed", &StateSprites::pressed);
    type.Field("disabled", &StateSprites::disabled);
}

const std::shared_ptr<Sprite>& StateSprites::Get(SelectionState state) const {
    // Normal has no sprite of its own. The static empty pointer outlives the call, so a reference
    // to it can be returned.
    static const std::shared_ptr<Sprite> none;
    const std::shared_ptr<Sprite>* sprites[] = {&none, &highlighted, &pressed, &disabled};
    return *sprites[int(state)];
}

void Navigation::Describe(Class<Navigation>& type) {
    type.Field("mode", &Navigation::mode).Field("up", &Navigation::up).Field("down", &Navigation::down);
    type.Field("left", &Navigation::left).Field("right", &Navigation::right);
}

void Selectable::Describe(Class<Selectable>& type) {
    type.Base<CanvasComponent>();
    type.Field("targetGraphic", &Selectable::m_TargetGraphic);
    type.Field("transition", &Selectable::m_Transition);
    type.Field("colors", &Selectable::m_Colors);
    type.Field("sprites", &Selectable::m_Sprites);
    type.Field("navigation", &Selectable::m_Navigation);
    type.Field("focusMark", &Selectable::m_FocusMark);
    type.Property("interactable", &Selectable::IsInteractableSelf, &Selectable::SetInteractable);
}

bool Selectable::IsInteractable() const {
    if (!m_IsInteractable) return false;
    // One enabled group that says no, on this object or anywhere above, is enough.
    for (const SceneObject* object = &GetObject(); object; object = object->GetParent())
        if (const auto* group = object->GetComponent<CanvasGroup>(); group && group->IsEnabled())
            if (!group->IsInteractable()) return false;
    return true;
}

void Selectable::SetInteractable(bool isInteractable) {
    if (m_IsInteractable == isInteractable) return;
    m_IsInteractable = isInteractable;
    Update(false);
}

void Selectable::SetColors(const ColorBlock& colors) {
    if (m_Colors == colors) return;
    m_Colors = colors;
    Update(true);
}

void Selectable::SetSprites(StateSprites sprites) {
    m_Sprites = std::move(sprites);
    Update(true);
}

void Selectable::Select() {
    // Without a current event system nothing is selected.
    if (EventSystem* events = EventSystem::GetCurrent()) events->SetSelected(&GetObject());
}

// --- Its neighbours

bool Selectable::CanBeReached() const {
    // Mode None also keeps a press from selecting it, since OnPointerDown asks here.
    return m_Navigation.mode != NavigationMode::None && IsActiveAndEnabled() && IsInteractable();
}

Selectable* Selectable::FindNeighbour(Direction direction) const {
    const auto& [mode, up, down, left, right] = m_Navigation;
    if (mode == NavigationMode::Explicit) {
        // In the order of Direction, whose value is the index. What is named may be null or
        // inactive; OnMoved looks into that.
        Selectable* const named[] = {up.Get(), down.Get(), left.Get(), right.Get()};
        return named[int(direction)];
    }
    const Vector2 vector = GetVector(direction);
    // Mode Horizontal answers only left and right, Vertical only up and down; for the rest there
    // is no neighbour and the selection stays.
    const NavigationMode alongAxis = vector.x != 0.0f ? NavigationMode::Horizontal : NavigationMode::Vertical;
    return mode == NavigationMode::Automatic || mode == alongAxis ? FindNearest(vector) : nullptr;
}

// By the gap between the two rectangles, so that a wide row finds a small button below its end.
Selectable* Selectable::FindNearest(Vector2 direction) const {
    constexpr float SidewaysCost = 3.0f;
    constexpr float LeavingCost = 1e4f; // what lies outside a list comes after all that is in it
    const auto* list = GetComponentInParents<ScrollView>(Inactive::LeftOut);
    auto findBox = [](const Selectable& one) {
        const auto corners = one.GetRect().GetWorldCorners();
        return Bounds::FromCorners(Vector3::Min(corners[0], corners[2]), Vector3::Max(corners[0], corners[2]));
    };
    // For left and right, along is (1, 0) and across (0, 1); for up and down it is the other way
    // round.
    const Vector2 along{std::abs(direction.x), std::abs(direction.y)}, across{along.y, along.x};
    const Bounds own = findBox(*this);
    Selectable* nearest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (Selectable* other : EventSystem::FindReachable(GetObject())) {
        const Bounds box = findBox(*other);
        const Vector2 way = (box.center - own.center).XY(), reach = (box.extents + own.extents).XY();
        // Centres 130 apart with half sizes of 50 and 30 leave a gap of 50. It is negative where
        // the two overlap.
        const float gap = Dot(way, direction) - Dot(reach, along);
        // Some overlap is allowed, but less than the smaller half size: with 50 and 30, a centre
        // no more than 50 ahead is passed over, and so is all that lies behind.
        if (other == this || gap <= -std::min(Dot(own.extents.XY(), along), Dot(box.extents.XY(), along))) continue;
        const bool leavesList = list && !other->GetObject().IsBelow(list->GetObject());
        const float aside = std::abs(Dot(way, across));
        // A gap of 50 and centres 40 aside with a sideways reach of 30 cost 50 + 10 * 3 + 0.4 =
        // 80.4. The small last part decides between those that are equally near and not past the
        // side, in favour of the better aligned one.
        const float cost = std::max(0.0f, gap) + (leavesList ? LeavingCost : 0.0f) +
                           std::max(0.0f, aside - Dot(reach, across)) * SidewaysCost + aside * 0.01f;
        // At equal cost the one found first stays.
        if (cost >= least) continue;
        least = cost;
        nearest = other;
    }
    return nearest;
}

void Selectable::OnMoved(Direction direction) {
    Selectable* next = FindNeighbour(direction);
    if (next && next->IsActiveAndEnabled()) next->Select();
}

// --- What happens to it

void Selectable::OnEnabled() {
    CanvasComponent::OnEnabled();
    // A graphic that was set is kept; otherwise the one on the same object serves.
    if (!m_TargetGraphic) m_TargetGraphic = GetComponent<Graphic>();
    Update(true);
}

void Selectable::OnDisabled() {
    CanvasComponent::OnDisabled();
    // The pointer may leave or go up while this is disabled, and it would come back looking
    // pressed.
    m_IsPointerInside = m_IsPointerDown = m_IsSelected = false;
    EventSystem* events = EventSystem::GetCurrent();
    // Only its own selection is given up, not another object's.
    if (events && events->GetSelected() == &GetObject()) events->SetSelected(nullptr);
}

void Selectable::OnGroupsChanged() {
    // A group above may have changed what IsInteractable answers.
    Update(false);
}

void Selectable::OnPointerEnter(const PointerEvent&) {
    m_IsPointerInside = true;
    Update(false);
}

void Selectable::OnPointerExit(const PointerEvent&) {
    m_IsPointerInside = false;
    Update(false);
}

void Selectable::OnPointerDown(const PointerEvent&) {
    if (CanBeReached()) Select();
    m_IsPointerDown = true;
    Update(false);
}

void Selectable::OnPointerUp(const PointerEvent&) {
    m_IsPointerDown = false;
    Update(false);
}

void Selectable::OnSelected() {
    m_IsSelected = true;
    Update(false);
}

void Selectable::OnDeselected() {
    m_IsSelected = false;
    Update(false);
}

// --- What it looks like

SelectionState Selectable::GetState() const {
    if (!IsInteractable()) return SelectionState::Disabled;
    // A finger held down but slid off shows Highlighted, and Pressed again when it returns.
    // Disabled comes before all of these.
    if (m_IsPointerDown && m_IsPointerInside) return SelectionState::Pressed;
    return m_IsPointerDown || m_IsPointerInside || m_IsSelected ? SelectionState::Highlighted : SelectionState::Normal;
}

void Selectable::Update(bool isImmediate) {
    if (!IsActiveAndEnabled()) return;
    UpdateFocusMark();
    ShowState(GetState(), isImmediate);
}

void Selectable::UpdateFocusMark() {
    // Selected by a press while no keys are in use, it shows no mark.
    if (m_FocusMark) m_FocusMark->SetActive(m_IsSelected && EventSystem::AreKeysInUse());
}

void Selectable::ShowState(SelectionState state, bool isImmediate) {
    if (!m_TargetGraphic) return;
    if (m_Transition == Transition::ColorTint) {
        const Color color = m_Colors.Get(state);
        const float by = m_Colors.multiplier;
        // The multiplier scales the alpha as well: by 2, an alpha of 0.5 becomes 1.
        m_TargetGraphic->FadeTint({color.r * by, color.g * by, color.b * by, color.a * by},
                                  isImmediate ? 0.0f : m_Colors.fadeDuration, true, true);
    } else if (m_Transition == Transition::SpriteSwap) {
        // A target that is no image is left as it is. In the normal state the sprite handed over
        // is empty.
        if (auto* image = dynamic_cast<ImageGraphic*>(m_TargetGraphic.Get()))
            image->SetOverrideSprite(m_Sprites.Get(state));
    }
}

} // namespace Engine
