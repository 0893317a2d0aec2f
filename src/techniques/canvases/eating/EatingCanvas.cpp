#include "techniques/canvases/eating/EatingCanvas.h"

#include "audio/sound/AudioManager.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "graphics/drawing/CanvasEvaluation.h"
#include "input/touch/GameCameras.h"
#include "techniques/canvases/eating/Crumbs.h"

using namespace Engine;

template <class T>
static const T& PickAny(const std::vector<T>& choices) {
    return choices[size_t(Random::Range(0, int(choices.size())))];
}

void EatingCanvas::Describe(Class<EatingCanvas>& type) {
    using Self = EatingCanvas;
    type.Base<TouchableCanvas>().Field("eatingBrushes", &Self::m_EatingBrushes).Field("eatingSFX", &Self::m_EatingSFX);
    type.Field("crumbs", &Self::m_Crumbs).Needed().Field("evaluation", &Self::m_Evaluation).Needed();
    type.Field("useMultiTouches", &Self::m_UseMultiTouches);
}

// As wide as the screen, and with square pixels, so that bites are round on every screen.
void EatingCanvas::OnCreated() {
    if (const Camera* camera = GameCameras::GetMain(); camera && m_CreateCanvasTexture && m_Renderer) {
        const float width = camera->GetAspect() * float(m_CanvasSize);
        SetCanvasTexture(CreateCanvasTexture(int(width), m_CanvasSize));
        m_Renderer->GetTransform().SetLocalScale({width, float(m_CanvasSize), 1.0f});
    }
    TouchableCanvas::OnCreated();
}

void EatingCanvas::OnStarted() {
    TouchableCanvas::OnStarted();
    GetTouchHandler()->SetHandleMultipleTouch(m_UseMultiTouches);
    m_Evaluation->RegisterObserver(*this);
    Clear();
}

void EatingCanvas::OnDestroyed() {
    TouchableCanvas::OnDestroyed();
    if (m_Evaluation) m_Evaluation->UnregisterObserver(*this);
}

void EatingCanvas::Enable(SceneObject& eatable) {
    m_Eatable = &eatable;
    m_Evaluation->Reset();
    SetPaintingEnabled(true);
}

void EatingCanvas::GenerateReadableTextureCheckpoints(Renderer& objectRenderer, std::string_view textureName) {
    m_Evaluation->GenerateReadableTextureCheckpoints(&objectRenderer, textureName, false, true);
}

void EatingCanvas::GenerateDynamicCheckpoints() {
    if (m_Eatable) m_Evaluation->GenerateDynamicCheckpoints(*m_Eatable, Layers::Find("Eatable"));
}

Crumbs& EatingCanvas::GetCrumbs() const {
    return *m_Crumbs;
}

bool EatingCanvas::OnTouchBegan(const TouchEvent& evt) {
    if (!IsPaintingEnabled()) return false;
    if (!m_EatingBrushes.empty()) SetBrushTexture(PickAny(m_EatingBrushes));
    const Vector2 bite = GameCameras::ToWorld(evt.position).XY();
    if (!m_Evaluation->TestHits(bite, bite)) return false;
    Transform& crumbs = m_Crumbs->GetTransform();
    crumbs.SetPosition({bite.x, bite.y, crumbs.GetPosition().z});
    if (m_Eatable) m_Crumbs->Explode();
    if (!m_EatingSFX.empty()) AudioManager::Instance().PlaySFX(PickAny(m_EatingSFX));
    if (IsPaintingEnabled()) return TouchableCanvas::OnTouchBegan(evt);
    // It was the last bite, and whoever heard of that has switched the canvas off. It may have been the first, too.
    NotifyObservers(TouchableComponent::TouchableComponentState::TouchBegan);
    return true;
}

void EatingCanvas::OnNotify(ISubject& subject, const Value& args) {
    TouchableCanvas::OnNotify(subject, args);
    if (&subject != m_Evaluation.Get() || m_Evaluation->GetPercentage() < 1.0f) return;
    Clear(Color::White); // the last morsels go with it
    NotifyObservers(m_Evaluation);
}
