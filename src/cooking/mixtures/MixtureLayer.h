#pragma once
// One picture of a mixture that takes the mixture's colour. It stands beside the renderer that it tints.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class BoxCollider;
class Material;
class Renderer;
} // namespace Engine

class MixtureLayer : public Engine::Component {
public:
    static void Describe(Engine::Class<MixtureLayer>& type);

    static constexpr float ShadeAmount = 0.2f;

    // Grey art gets the colour with a lighter and a darker shade of it; any other picture is multiplied by it.
    static void Paint(Engine::Material& material, Engine::Color color, float lighten = ShadeAmount,
                      float darken = ShadeAmount);

    // White unless it is grey art.
    Engine::Color Tint() const;
    void SetTint(Engine::Color color);
    // Keeps its colour, whatever its art is.
    void SetTintAlpha(float alpha);

    bool CanTintChange() const { return m_CanTintChange; }
    float LightnessAmount() const { return m_LightnessAmount; } // below 0 it is darker than the mixture
    float RotationScale() const { return m_RotationScale; }     // how much of the stirring it follows
    const std::string& ID() const { return m_ID; }              // of a piece: its ingredient

    Engine::Renderer* GetRenderer() const;
    void SetShown(bool isShown);

protected:
    bool m_CanTintChange = true;
    std::string m_ID;

private:
    float m_LightnessAmount = 0.0f;
    float m_RotationScale = 1.0f;
};

// Pieces that turn as one while they are stirred.
class SolidMixtureLayer : public MixtureLayer {
public:
    static void Describe(Engine::Class<SolidMixtureLayer>& type);

    Engine::BoxCollider* MixingCollider() const { return m_MixingCollider.Get(); } // the tool stays within its width
    Engine::SceneObject* Pivot() const { return m_Pivot.Get(); }

private:
    Engine::Ref<Engine::BoxCollider> m_MixingCollider;
    Engine::Ref<Engine::SceneObject> m_Pivot;
};
