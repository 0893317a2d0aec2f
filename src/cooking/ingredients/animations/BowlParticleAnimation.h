#pragma once
// A little bowl that is emptied: beside the stream, the pieces in it slide to its left edge and are gone for good.

#include "cooking/ingredients/animations/ParticleAnimation.h"

namespace Engine {
class Renderer;
class Transform;
} // namespace Engine

class BowlParticleAnimation : public ParticleAnimation {
public:
    static void Describe(Engine::Class<BowlParticleAnimation>& type);

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnAddAnimationStarted() override;
    void OnAddAnimationEnded() override;

private:
    void SlidePiece(Engine::Transform& piece) const;

    std::vector<Engine::Ref<Engine::Transform>> m_Content;
    Engine::Ref<Engine::Transform> m_Left;     // beside the pieces, under the same parent
    Engine::Ref<Engine::Renderer> m_BowlAsset; // a piece crosses it in one round of the adding clip
    bool m_AddAnimationIsPlaying = false;
    float m_XSpeed = 0.0f;
};
