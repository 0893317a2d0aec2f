/*
 * Shows one ingredient unit as a set of sprites that step through the frames of an atlas after a
 * fall, and can later fade, vanish or be shown whole again. OnDropped starts the timer and
 * OnUpdate spends it, one frame at a time, while a visual handed over by the prop may slide
 * towards the middle. Show and Hide work on the layer's own sprites and on the handed-over ones
 * alike. Two variants replace parts of this: one skips the frame-by-frame reveal, the other plays
 * a clip and switches its object on and off.
 */
#include "cooking/tools/blenders/BlenderLayer.h"

#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"

using namespace Engine;

void BlenderLayer::Describe(Class<BlenderLayer>& type) {
    type.Base<SpecialIngredient>()
        .Field("fallTime", &BlenderLayer::m_FallTime)
        .Field("timeBetweenReveal", &BlenderLayer::m_TimeBetweenReveal)
        .Field("layerSprites", &BlenderLayer::m_LayerSprites)
        .Field("spriteNamePrefix", &BlenderLayer::m_SpriteNamePrefix)
        .Field("dissapearOnBlending", &BlenderLayer::m_DissapearOnBlending)
        .Field("settlingSpeed", &BlenderLayer::m_SettlingSpeed);
}

void BlenderLayer::AddIngredientVisual(SceneObject* visual) {
    SpecialIngredient::AddIngredientVisual(visual);
    if (!visual) return;
    for (ZuvekSprite* sprite : visual->GetComponentsInChildren<ZuvekSprite>(Inactive::LeftOut))
        m_HandedOverSprites.emplace_back(sprite);
    // With a speed of 0 m_Settling is not set, and the visual stays where it is.
    if (m_SettlingSpeed > 0.0f) m_Settling = &visual->GetTransform();
}

void BlenderLayer::Settle() {
    const Vector3 place = m_Settling->GetLocalPosition();
    // The distance left is measured in x and y only; z is kept. With 10 left and a step of 2.5 the
    // factor is 0.75, so 7.5 remain. Once the step covers the rest, the factor is 0, which also
    // avoids dividing by a distance of 0.
    const float left = place.XY().Length(), step = m_SettlingSpeed * Time::Delta();
    m_Settling->SetLocalPosition({place.XY() * (step < left ? 1.0f - step / left : 0.0f), place.z});
    // Clearing the reference stops OnUpdate from calling this again.
    if (step >= left) m_Settling = nullptr;
}

void BlenderLayer::Reset() {
    SpecialIngredient::Reset();
    SetSpritesShown(false);
    m_LayerIndex = 0;
    m_IsRevealing = false;
}

void BlenderLayer::SetSpritesShown(bool isShown) {
    for (const auto& sprite : m_LayerSprites)
        if (sprite) sprite->GetMeshRenderer().SetEnabled(isShown);
}

// --- Coming to light

void BlenderLayer::OnDropped() {
    SpecialIngredient::OnDropped();
    m_IsRevealing = CountFrames() > 0;
    // Starting below 0 puts the fall before the first wait: with a fall of 1 second and 0.5
    // between frames, the first frame shows after 1.5 seconds and the second after 2.
    m_Timer = -m_FallTime;
}

// The first sprite speaks for all of them. Without sprites or atlas data the count is 0, and
// OnDropped starts no reveal.
int BlenderLayer::CountFrames() const {
    const ZuvekSprite* first = m_LayerSprites.empty() ? nullptr : m_LayerSprites.front().Get();
    return first && first->GetAtlasData() ? first->GetAtlasData()->GetSpriteCount() : 0;
}

void BlenderLayer::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    if (m_Settling) Settle();
    if (!m_IsRevealing) return;
    m_Timer += Time::Delta();
    if (m_Timer < m_TimeBetweenReveal) return;
    // Subtracting keeps the time left over, so the pace does not drift. At most one frame is
    // revealed per update, even after a long one.
    m_Timer -= m_TimeBetweenReveal;
    RevealLayer(m_LayerIndex++);
    m_IsRevealing = m_LayerIndex < CountFrames();
}

void BlenderLayer::RevealLayer(int index) {
    SetSpritesShown(true);
    for (const auto& sprite : m_LayerSprites)
        if (sprite) sprite->SwitchSprite(m_SpriteNamePrefix + std::to_string(index + 1));
}

// --- Blending

void BlenderLayer::Show() {
    // Otherwise a reveal still under way would put an earlier frame over the last one.
    m_IsRevealing = false;
    RevealLayer(CountFrames() - 1);
    for (const Sprites* sprites : {&m_LayerSprites, &m_HandedOverSprites}) {
        for (const auto& sprite : *sprites) {
            if (!sprite) continue;
            // Undoes both of Hide's effects, the switched-off renderer and the lowered alpha.
            sprite->GetMeshRenderer().SetEnabled(true);
            sprite->ChangeAlpha(1.0f);
        }
    }
}

void BlenderLayer::Hide(float ratio) {
    for (const Sprites* sprites : {&m_LayerSprites, &m_HandedOverSprites}) {
        for (const auto& sprite : *sprites) {
            if (!sprite) continue;
            if (ratio != 0.0f)
                sprite->ChangeAlpha(1.0f - ratio);
            else
                sprite->GetMeshRenderer().SetEnabled(false);
        }
    }
}

void BlenderLayer::RemoveContent() {
    // The list is left empty, so a later OnDropped counts no frames and reveals nothing.
    // Handed-over sprites are not destroyed here.
    for (const auto& sprite : std::exchange(m_LayerSprites, {}))
        if (sprite) Destroy(&sprite->GetObject());
}

// --- Its kinds

void BlenderMixtureLayer::Reset() {
    BlenderLayer::Reset();
    // The base reset hides the sprites, but a mixture has no reveal that would bring them back.
    SetSpritesShown(true);
}

void AnimatedBlenderLayer::Describe(Class<AnimatedBlenderLayer>& type) {
    type.Base<BlenderLayer>().Field("revealAnimationName", &AnimatedBlenderLayer::m_RevealAnimationName);
    type.Field("layerAnimation", &AnimatedBlenderLayer::m_LayerAnimation).Needed();
}

void AnimatedBlenderLayer::OnDropped() {
    BlenderLayer::OnDropped();
    // Hide may have switched the object off, so it is made active before its clip plays.
    Show();
    m_LayerAnimation->Play(m_RevealAnimationName);
}

void AnimatedBlenderLayer::Show() {
    m_LayerAnimation->GetObject().SetActive(true);
}

// The share is ignored: the first call makes the layer vanish, whatever the ratio.
void AnimatedBlenderLayer::Hide(float) {
    m_LayerAnimation->GetObject().SetActive(false);
}
