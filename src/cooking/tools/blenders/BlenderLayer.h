#pragma once
// One unit of an ingredient as a band in a blender's jar. It comes to light frame by frame, and fades when blending
// begins. The jar's content controller owns it; its box collider says how much room it takes.

#include "cooking/bowls/SpecialIngredient.h"

class ZuvekSprite;

class BlenderLayer : public SpecialIngredient {
public:
    static void Describe(Engine::Class<BlenderLayer>& type);

    bool DisappearsOnBlending() const { return m_DissapearOnBlending; }

    // What its prop lets fall comes and goes with the layer.
    void AddIngredientVisual(Engine::SceneObject* visual) override;
    void OnDropped() override;
    void Reset() override;
    virtual void Show(); // whole
    // Fades by that share; 0 is gone.
    virtual void Hide(float ratio);
    // For good: the jar has no room for it.
    virtual void RemoveContent();

protected:
    using Sprites = std::vector<Engine::Ref<ZuvekSprite>>;

    void OnCreated() override { Reset(); }
    void OnUpdate() override;
    // The frames are all sprites of its atlas, numbered from 1.
    virtual void RevealLayer(int index);
    void SetSpritesShown(bool isShown);

    float m_TimeBetweenReveal = 0.5f;
    bool m_IsRevealing = false;
    int m_LayerIndex = 0; // the next frame

private:
    int CountFrames() const;
    void Settle();

    Sprites m_LayerSprites, m_HandedOverSprites;
    std::string m_SpriteNamePrefix;
    bool m_DissapearOnBlending = true;
    float m_FallTime = 0.0f; // seconds; only then it begins to come to light
    float m_Timer = 0.0f;
    float m_SettlingSpeed = 0.0f; // at which what has fallen slips to the layer's middle; 0: it stays where it fell
    Engine::Ref<Engine::Transform> m_Settling;
};

// A band of mixture, which is simply there.
class BlenderMixtureLayer : public BlenderLayer {
public:
    void OnDropped() override {}
    void Reset() override;
    void RemoveContent() override {}

protected:
    void OnCreated() override {}
    void OnUpdate() override {}
    void RevealLayer(int) override { SetSpritesShown(true); }
};

// It arrives with a clip, and is gone at once.
class AnimatedBlenderLayer : public BlenderLayer {
public:
    static void Describe(Engine::Class<AnimatedBlenderLayer>& type);

    static constexpr const char* DEFAULT_REVEAL_ANIMATION_NAME = "Reveal";

    void OnDropped() override;
    void Show() override;
    void Hide(float ratio) override;

private:
    Engine::Ref<Engine::ClipPlayer> m_LayerAnimation;
    std::string m_RevealAnimationName = DEFAULT_REVEAL_ANIMATION_NAME;
};
