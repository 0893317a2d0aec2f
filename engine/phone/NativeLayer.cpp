/*
 * Keeps a stack of surfaces and takes it through each frame: BeginFrame updates them and gives the
 * back key or a touch to the top one, Render draws them from the bottom up. A question finds its
 * button places in Draw, so a touch is tested against what the last drawing left. Show, Close and
 * BeginFrame also tell the input whether the game is covered.
 */
#include "engine/phone/NativeLayer.h"

#include "engine/base/Static.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/phone/NativeBrush.h"

#include <algorithm>

namespace Engine {

namespace {

Static<std::vector<std::shared_ptr<NativeSurface>>> s_Surfaces; // the last one is on top
Static<std::vector<std::shared_ptr<NativeSurface>>> s_Updating; // a copy: an update may show or close any

// Takes the first button whose text holds the words; empty words match the first button there is.
const NativeButton* FindButtonOf(const NativeSurface& surface, std::string_view words) {
    const auto& buttons = surface.GetButtons();
    auto found = std::find_if(buttons.begin(), buttons.end(),
                              [&](const NativeButton& button) { return button.text.find(words) != std::string::npos; });
    return found == buttons.end() ? nullptr : &*found;
}

void PressButton(const NativeButton& button) {
    const auto pressed = button.pressed; // it may close the surface that owns it
    if (pressed) pressed();
}

} // namespace

void NativeLayer::Show(std::shared_ptr<NativeSurface> surface, const NativeSurface* below) {
    // Without a surface to stay below, or with one that isn't shown, the search stops at the end
    // and the new one lands on top. With A and B shown, showing C below B gives A, C, B.
    const auto place = std::ranges::find_if(*s_Surfaces, [=](const auto& one) { return one.get() == below; });
    s_Surfaces->insert(place, std::move(surface));
    Input::SetCovered(true);
}

void NativeLayer::Close(const NativeSurface* surface) {
    std::erase_if(*s_Surfaces, [=](const auto& one) { return one.get() == surface; });
    Input::SetCovered(GetTop() != nullptr);
}

bool NativeLayer::IsShown(const NativeSurface* surface) {
    return std::any_of(s_Surfaces->begin(), s_Surfaces->end(), [=](const auto& one) { return one.get() == surface; });
}

std::shared_ptr<NativeSurface> NativeLayer::GetTop() {
    for (auto surface = s_Surfaces->rbegin(); surface != s_Surfaces->rend(); ++surface)
        if (!(*surface)->IsLeaving()) return *surface;
    return nullptr;
}

bool NativeLayer::HasText(std::string_view words) {
    const auto top = GetTop();
    return top && (top->HasText(words) || FindButtonOf(*top, words));
}

std::optional<Vector2> NativeLayer::FindButton(std::string_view words) {
    const auto top = GetTop();
    const NativeButton* button = top ? FindButtonOf(*top, words) : nullptr;
    return button ? std::optional(button->place.Center()) : std::nullopt;
}

bool NativeLayer::Press(std::string_view words) {
    const auto top = GetTop();
    const NativeButton* button = top ? FindButtonOf(*top, words) : nullptr;
    if (button) PressButton(*button);
    return button;
}

void NativeLayer::BeginFrame() {
    *s_Updating = *s_Surfaces;
    for (const auto& surface : *s_Updating)
        surface->Update();
    s_Updating->clear();
    const auto top = GetTop();
    // A surface can begin to leave without being closed, so the cover is worked out anew here.
    // When the stack is empty, Close has already lifted it.
    if (!s_Surfaces->empty()) Input::SetCovered(top != nullptr);
    if (!top) return;
    if (Input::WentDownAbove(Key::Back)) return top->PressBack();
    if (top->FollowsFingers()) return;
    for (const Touch& touch : Input::GetTouchesAbove()) {
        // A button is pressed when the finger lifts over it. One press ends the round, since it
        // may change the very buttons that are being walked over.
        if (touch.phase != TouchPhase::Ended) continue;
        for (const NativeButton& button : top->GetButtons())
            if (button.place.Contains(touch.position)) return PressButton(button);
    }
}

void NativeLayer::Layout() {
    Picture::Uncover();
}

void NativeLayer::Render() {
    if (s_Surfaces->empty()) return;
    RenderTexture& picture = Picture::Cover();
    if (!picture.BeginDrawing()) return;
    Painter& painter = Painter::Get();
    NativeBrush brush(painter, picture.GetSize());
    for (const auto& surface : *s_Surfaces) {
        surface->DrawGround();
        // DrawGround works without the brush, so the target and the pixel coordinates are set
        // again before the brush draws above it.
        picture.BeginDrawing();
        painter.BeginPixels(picture.GetSize());
        surface->Draw(brush);
        painter.Finish();
    }
}

} // namespace Engine
