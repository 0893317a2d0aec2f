/*
 * Ties a view's style and input to its life cycle. Loading picks a style from the parameters,
 * keeps it in m_Style and hands it to the stylable components below. The event system is switched
 * off at creation; after that, opening and changes of focus switch it together with the canvas's
 * touches.
 */
#include "toolkit/dialogs/ZUIView.h"

#include "core/log/Vevovov.h"
#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUICanvas.h"
#include "toolkit/widgets/ZUIEventSystem.h"
#include "toolkit/widgets/styles/ZUIStyle.h"
#include "toolkit/widgets/styles/ZUIStyleResource.h"

void ZUIView::Describe(Engine::Class<ZUIView>& type) {
    type.Base<View>().Field("canvas", &ZUIView::m_Canvas).Field("eventSystem", &ZUIView::m_EventSystem);
}

void ZUIView::OnCreated() {
    SetEventSystemActive(m_EventSystem.Get(), false);
    View::OnCreated();
}

// --- Its style

void ZUIView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    // Kept as well as applied, so that a subclass which adds children later can style them with
    // another SetStyle(m_Style).
    m_Style = ParseStyleResource(GetParameter(FlowParameterKeys::STYLE));
    SetStyle(m_Style);
}

// Accepts a style, an asset or a path. An asset that is no style resource and a path that fails to
// load both leave the pointer null and so reach the fallbacks: first ZUIStyle::Style(), then the
// default resource. Only a failed path logs a warning; an empty one is passed over silently.
ZUIStylePointer ZUIView::ParseStyleResource(const Engine::Value& value) {
    ZUIStylePointer style = value.Or(ZUIStylePointer());
    if (const auto* asset = value.Get<std::shared_ptr<Engine::Asset>>())
        style = std::dynamic_pointer_cast<ZUIStyleResource>(*asset);
    if (const auto* path = value.Get<std::string>(); path && !path->empty()) {
        style = Engine::Resources::Load<ZUIStyleResource>(*path);
        if (!style) Vevovov::LogWarningFormat(Vevovov::DEFAULT_TAG, "Failed to load ZUIResource: \"{0}\".", *path);
    }
    if (!style) style = ZUIStyle::Style();
    return style ? style : Engine::Resources::Load<ZUIStyleResource>(DEFAULT_STYLE_RESOURCE_PATH);
}

void ZUIView::SetStyle(const ZUIStylePointer& style) {
    if (!style) return;
    // The search may return this view too if a subclass is stylable; it is left out, as the style
    // is meant for what lies below. If the view isn't stylable, the cast gives null and no child
    // is skipped.
    for (IZUIStylable* stylable : GetComponentsInChildren<IZUIStylable>(Engine::Inactive::Included))
        if (stylable != dynamic_cast<IZUIStylable*>(this)) stylable->SetStyle(style);
}

// --- Fingers and keys

void ZUIView::OnViewOpened() {
    View::OnViewOpened();
    SetInputActive(State() == eStateId::OPENED); // whoever waited for it may have led on already
}

// Input is on before the base handler runs, and in OnFocusLost it is off before the base handler
// runs.
void ZUIView::OnFocusGain() {
    SetInputActive(true);
    View::OnFocusGain();
}

void ZUIView::OnFocusLost() {
    SetInputActive(false);
    View::OnFocusLost();
}

void ZUIView::SetInputActive(bool isActive) {
    SetCanvasTouchable(m_Canvas.Get(), isActive);
    SetEventSystemActive(m_EventSystem.Get(), isActive);
}

void ZUIView::SetCanvasTouchable(ZUICanvas* canvas, bool isTouchable) {
    if (canvas) canvas->SetTouchable(isTouchable);
}

void ZUIView::SetEventSystemActive(ZUIEventSystem* eventSystem, bool isActive) {
    if (eventSystem) eventSystem->GetObject().SetActive(isActive);
}
