#pragma once
// The icon of one request on a card, which fills and places it. The custom one has a checkmark, and stands spreads
// and glazes on a saucer.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>

class SpecialOrderRequest;
class ZuvekSprite;

class SpecialOrderRequestItem : public Engine::Component {
public:
    static constexpr float PULSE_SIN_VELOCITY = 5.0f;
    static constexpr float PULSE_SCALE = 0.05f;
    static constexpr float MAX_SCALE_INCREASE = 1.5f;

    static void Describe(Engine::Class<SpecialOrderRequestItem>& type);

    const std::string& RequestType() const { return m_RequestType; }
    const std::string& RequestValue() const { return m_RequestValue; }
    ZuvekSprite* GetIcon() const;

    // With a cell, it shrinks until it fits.
    virtual void UpdateRequest(const SpecialOrderRequest& request, const Engine::Vector2* cellSize = nullptr);
    void StartPulsing();
    void StopPulsing();
    bool IsPulsing() const { return m_IsPulsing; }

protected:
    void OnUpdate() override;
    virtual std::string GetIconPath(const SpecialOrderRequest& request) const;
    virtual void ResizeToFit(Engine::SceneObject& objectToResize, Engine::Vector2 cellSize);
    virtual void OnAccomplishedStatusChanged(bool isAccomplished) {}
    // The size around which it pulses.
    void SetIconScale(float scale);

private:
    Engine::Ref<ZuvekSprite> m_CompletionStar;
    Engine::Ref<Engine::SceneObject> m_RequestIcon;
    std::string m_RequestType, m_RequestValue;
    float m_InitialScale = 1.0f;
    bool m_PreviousAccomplishedStatus = false;
    bool m_IsPulsing = false;
    float m_PulseTime = 0.0f;
};

class CustomSpecialOrderRequestItem : public SpecialOrderRequestItem {
public:
    static void Describe(Engine::Class<CustomSpecialOrderRequestItem>& type);

    // None unless it shows a spread or a glaze.
    ZuvekSprite* SpreadContainer() const { return m_IsSpread ? m_SpreadContainerAsset.Get() : nullptr; }
    void UpdateRequest(const SpecialOrderRequest& request, const Engine::Vector2* cellSize = nullptr) override;

protected:
    std::string GetIconPath(const SpecialOrderRequest& request) const override;
    void ResizeToFit(Engine::SceneObject& objectToResize, Engine::Vector2 cellSize) override;
    virtual void ApplyCheckmark(bool isAccomplished);

private:
    void PlaceIconIn(const ZuvekSprite& container);

    Engine::Ref<ZuvekSprite> m_CheckmarkSprite;
    Engine::Ref<ZuvekSprite> m_SpreadContainerAsset; // its box collider frames the icon
    bool m_IsSpread = false;
};
