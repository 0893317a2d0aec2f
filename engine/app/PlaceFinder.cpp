/*
 * Resolves the places of a script to points on the screen and tests its facts. Find sorts the
 * places into those that need no object, such as the window or a native button, and those that do;
 * named objects and tray entries both end in Examine. Where an object can't be used, the result is
 * empty and m_Obstacle holds the reason. A tray entry out of sight takes more than one call: the
 * first hands the finger a swipe, and a later one may find the entry.
 */
#include "engine/app/PlaceFinder.h"

#include "engine/app/Guide.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/phone/NativeLayer.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

using Objects = std::vector<const SceneObject*>;

// A name that ends with "*" is only the beginning of one.
bool HasName(const SceneObject& object, std::string_view name) {
    // A lone "*" leaves an empty beginning, which every name has.
    if (name.ends_with('*')) return object.GetName().starts_with(name.substr(0, name.size() - 1));
    return object.GetName() == name;
}

// Compares from the last name upwards, so a path is the tail of an object's line of parents and
// needn't begin at the root. "Panel/Button*" fits Button2 directly below any Panel.
bool HasPath(const SceneObject& object, std::string_view path) {
    const size_t slash = path.rfind('/');
    if (slash == std::string_view::npos) return HasName(object, path);
    return HasName(object, path.substr(slash + 1)) && object.GetParent() &&
           HasPath(*object.GetParent(), path.substr(0, slash));
}

void Collect(const SceneObject& object, std::string_view path, Objects& found) {
    // Leaves out everything below an inactive object too.
    if (!object.IsActive()) return;
    if (HasPath(object, path)) found.push_back(&object);
    for (int i = 0; i < object.CountChildren(); ++i)
        Collect(*object.GetChild(i), path, found);
}

Objects FindByPath(std::string_view path) {
    Objects found;
    for (Scene* scene : Scenes::GetAll())
        for (const auto& object : scene->GetObjects())
            Collect(*object, path, found);
    return found;
}

Objects FindByText(std::string_view text) {
    Objects found;
    for (Component* component : Scenes::FindAll<Component>()) {
        const auto* shown = dynamic_cast<const ShownText*>(component);
        if (shown && component->IsActiveAndEnabled() && shown->GetShownText().find(text) != std::string::npos)
            found.push_back(&component->GetObject());
    }
    return found;
}

// A share of (0, 0) is the lower left corner and (1, 1) the upper right. In bounds from x = 100
// that are 200 wide, 0.25 gives 150.
Vector2 At(const Rect& bounds, Vector2 share) {
    return {bounds.x + share.x * bounds.width, bounds.y + share.y * bounds.height};
}

// Where no object says by which camera it is seen.
Sighting GetWindow() {
    Sighting window{{0, 0, float(Screen::GetWidth()), float(Screen::GetHeight())}};
    // The last camera that draws to the screen decides, in line with FindCameraOf, which searches
    // from the back. Without one, the scale stays at 1 pixel per unit.
    for (const Camera* camera : Camera::GetAll())
        if (!camera->GetTargetTexture() && camera->GetCullingMask()) window.pixelsPerUnit = camera->GetPixelsPerUnit();
    return window;
}

} // namespace

std::optional<PlaceFinder::Spot> PlaceFinder::Find(const ScriptPlace& place, Need need, Finger& finger) {
    using Kind = ScriptPlace::Kind;
    std::optional<Spot> spot;
    const auto nativeButton = place.kind == Kind::Text ? NativeLayer::FindButton(place.name) : std::nullopt;
    // These skip IsGameOpen, which is false while a native layer is up; a button in such a layer
    // could otherwise never be pressed.
    if (place.kind == Kind::Window || place.kind == Kind::Here || nativeButton) {
        const Sighting window = GetWindow();
        spot = {
            nativeButton.value_or(place.share ? At(window.bounds, *place.share) : finger.GetPosition()), window, {}};
    } else if (need != Need::Seen && !IsGameOpen()) {
        m_Obstacle = "the game takes no touches";
    } else {
        // A share or an offset names a point of its own, which may lie beside the thing or under
        // another, so the thing itself needn't be hit there.
        if (need == Need::Touch && (place.share || place.offset)) need = Need::Open;
        spot = place.kind == Kind::Tray ? FindEntry(place, need, finger) : FindNamed(place, need);
    }
    // Offsets are in units of the world: 0.5 at 100 pixels per unit moves the point by 50 pixels.
    if (spot && place.offset) spot->point += *place.offset * spot->sighting.pixelsPerUnit;
    return spot;
}

std::optional<PlaceFinder::Spot> PlaceFinder::FindFrom(Vector2 start, const ScriptPlace& place, Finger& finger) {
    auto spot = Find(place, Need::Seen, finger);
    // Find has answered with the finger's present position plus the offset. Adding the difference
    // puts the start in its place and keeps the offset.
    if (spot && place.kind == ScriptPlace::Kind::Here) spot->point += start - finger.GetPosition();
    return spot;
}

std::optional<PlaceFinder::Spot> PlaceFinder::FindNamed(const ScriptPlace& place, Need need) {
    // Stays only if nothing has the name or the text. Otherwise Examine replaces it, and the
    // reason given is that of the last object tried.
    m_Obstacle = "there is no such thing, or it is switched off";
    for (const SceneObject* object :
         place.kind == ScriptPlace::Kind::Text ? FindByText(place.name) : FindByPath(place.name))
        if (auto spot = Examine(*object, place, need)) return spot;
    return std::nullopt;
}

std::optional<PlaceFinder::Spot> PlaceFinder::FindEntry(const ScriptPlace& place, Need need, Finger& finger) {
    constexpr float PullLength = 90.0f, SwipeShare = 0.4f, SwipeSeconds = 0.4f, BrakeSeconds = 0.2f;
    m_Obstacle = "no open tray at rest has it";
    const auto entry = m_Guide.FindInTray(place.name);
    const Camera* camera = entry ? FindCameraOf(*entry->tray) : nullptr;
    if (!camera) return std::nullopt;
    const Vector2 begin = camera->WorldToScreen(entry->begin).XY(), end = camera->WorldToScreen(entry->end).XY();
    const Vector2 middle = Lerp(begin, end, 0.5f);
    if (!entry->cell) {
        // A finger that is already down is in the middle of something else, so no swipe is added
        // to it.
        if (finger.IsDown() || !IsOnScreen(middle)) return std::nullopt;
        m_Obstacle = "swiping doesn't bring it into sight";
        // For a tray from x = 0 to 1000 with the entry towards its end, half is 200: the finger
        // goes from 700 to 300 and draws the far entries into sight. For one towards the beginning
        // the signs turn round.
        const Vector2 half = (end - begin) * (entry->liesTowardsEnd ? SwipeShare : -SwipeShare) / 2;
        Stroke swipe = Stroke::Along({middle + half, middle - half}, SwipeSeconds);
        // The finger stays down and rests where the swipe ends, instead of letting go in full
        // motion.
        swipe.lifts = false;
        finger.Add(std::move(swipe));
        finger.Add(Stroke::Rest(middle - half, BrakeSeconds));
        return std::nullopt;
    }
    auto spot = Examine(*entry->cell, place, need);
    if (!spot) return std::nullopt;
    // At a right angle to the tray, then turned towards the middle of the window. A tray along the
    // lower edge, from left to right, gives (0, 1), so its entries come out upwards; along the
    // upper edge the side is -1 and they come out downwards.
    const Vector2 across = Vector2(begin.y - end.y, end.x - begin.x).Normalized();
    const float side = Dot(across, GetWindow().bounds.Center() - middle) < 0.0f ? -1.0f : 1.0f;
    spot->wayOut = across * (side * PullLength * spot->sighting.pixelsPerUnit);
    return spot;
}

std::optional<PlaceFinder::Spot> PlaceFinder::Examine(const SceneObject& object, const ScriptPlace& place, Need need) {
    const auto seen = FindOnScreen(object);
    if (!seen) {
        m_Obstacle = "it isn't on the screen";
        return std::nullopt;
    }
    // Only Touch asks whether a finger would get the object. The other needs take the point as it
    // is, the middle if no share is given.
    if (need != Need::Touch) return Spot{At(seen->bounds, place.share.value_or(Vector2(0.5f, 0.5f))), *seen, {}};
    if (const auto point = FindTouchPoint(object, m_Guide)) return Spot{*point, *seen, {}};
    m_Obstacle = "no finger gets it: it takes no touches, or something lies over it";
    return std::nullopt;
}

bool PlaceFinder::IsGameOpen() const {
    return m_Guide.IsTakingTouches() && !NativeLayer::GetTop();
}

bool PlaceFinder::IsTrue(const ScriptFact& fact) const {
    auto isTouchable = [this](const SceneObject* object) { return FindTouchPoint(*object, m_Guide).has_value(); };
    bool isSo = false;
    switch (fact.kind) {
    case ScriptFact::Kind::Object:
        isSo = !FindByPath(fact.name).empty();
        break;
    case ScriptFact::Kind::Touchable:
        isSo = IsGameOpen() && std::ranges::any_of(FindByPath(fact.name), isTouchable);
        break;
    case ScriptFact::Kind::Text:
        isSo = NativeLayer::HasText(fact.name) || !FindByText(fact.name).empty();
        break;
    case ScriptFact::Kind::Errors:
        isSo = Log::CountErrors() > 0;
        break;
    case ScriptFact::Kind::Warnings:
        isSo = Log::CountWarnings() > 0;
        break;
    case ScriptFact::Kind::Probe:
        if (!Probes::IsKnown(fact.name)) return false; // or "no" would hold of every misspelt name
        isSo = Probes::Has(fact.name, fact.value);
        break;
    }
    // A fact may also demand that something is not so; it then holds when isSo is false.
    return isSo == fact.isWanted;
}

} // namespace Engine
