#pragma once
// Draws a liquid seen from the side: a picture of the whole inside, cut off at the level, and on it a surface that runs
// from wall to wall, stays level and flattens as the bowl tips.

#include "cooking/mixtures/DynamicMixture.h"

class ZuvekSprite;
namespace Engine {
class Renderer;
}

class DynamicLiquidMixture : public DynamicMixture {
public:
    static void Describe(Engine::Class<DynamicLiquidMixture>& type);

    static constexpr float LIQUID_TOP_Y_SCALE_MIN = 0.04f;
    static constexpr float EXCEEDING_DEGRES_TO_COMPLETE = 4.0f;

    float GetTopAssetHeight() const; // of the surface, in the world

    void SetMixtureRatio(float ratio) override;
    void UpdateContentAverageTint(float liquidRatio, float solidRatio, Engine::Color averageTint) override;
    virtual void UpdateLiquidColors(Engine::Color color);

protected:
    void OnStarted() override;
    void OnUpdate() override;

    virtual void UpdateLiquid();
    virtual void UpdateLiquidTop(float ratio);
    virtual void UpdateLiquidTopAsset(float ratio);
    virtual void UpdateParticleColors(Engine::Color color);
    virtual void SetColor(Engine::Renderer& renderer, Engine::Color color);

    // --- For each layer that it has

    // How high on the wall a layer stands at the present tilt; from 1 on it runs over the rim.
    float GetShareOfWall(float ratio, float threshold, float fullRatio) const;
    static void MoveTo(Engine::SceneObject& object, Engine::Vector2 place);
    // Hides a body, or shows it up to that object's height.
    static void ClipBody(ZuvekSprite* body, bool isFilled, const Engine::SceneObject& top);
    // Lays a surface from that object to the other wall. The holder is the sprite's object or its parent; what is
    // nearly empty reaches only a share of the way.
    void SpanSurface(const Engine::SceneObject& top, Engine::SceneObject& holder, ZuvekSprite& surface,
                     ZuvekSprite* back, float shareOfWidth);

    Engine::Ref<Engine::SceneObject> m_LiquidTopObject; // goes where the surface meets the wall over which it pours
    Engine::Ref<ZuvekSprite> m_LiquidTopAsset, m_LiquidAsset, m_BackLiquidTopAsset, m_BackLiquidAsset;
    float m_DistanceBetweenEdges = 0.0f; // half the width of the surface that was laid last

private:
    std::optional<Engine::Vector2> FindOtherEdge(float y) const;

    bool m_ResetMixtureOnStart = true;
    float m_MixtureStartRatio = 0.0f;
    float m_ExceedingDegreesToComplete = EXCEEDING_DEGRES_TO_COMPLETE;
    bool m_UpdateLiquidColors = true;

    float m_RiseDelay = 0.0f;           // seconds that a stream falls before it reaches this bowl
    std::optional<float> m_RatioToCome; // what the bowl holds, while some of it is still in the air
    float m_TimeFallen = 0.0f;
};
