#pragma once
// A column of smoke without end: a few pictures that rise, and go back to its foot once they are out of sight.
// The oven or grill that owns it says how thick it is, and of which colour.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class ZuvekSprite;

class OvenSmokeRustic : public Engine::Component {
public:
    static void Describe(Engine::Class<OvenSmokeRustic>& type);
    static constexpr float SMOKE_SPEED = 150.0f;

    // All of it lies below its anchor again.
    virtual void InitSmoke();

    float CurrentAlpha() const { return GetColor().a; }
    void SetAlpha(float alpha) { Paint(GetColor().WithAlpha(alpha)); }
    // Little by little, over so many seconds.
    void SetColor(Engine::Color color, float changeTime);
    void SetColor(float alpha, float changeTime) { SetColor(GetColor().WithAlpha(alpha), changeTime); }
    // At once; a change that is under way goes on.
    void ResetColor();

protected:
    void OnStarted() override { InitSmoke(); }
    void OnUpdate() override;

    virtual void MoveSmoke();
    virtual void CheckIfNeedToMoveDownSmoke();
    virtual bool IsSmokeOutsideScreen(const ZuvekSprite& smoke) const;
    virtual void MoveDown(ZuvekSprite& smoke);
    virtual Engine::Vector3 GetLastPosition() const;

private:
    void PlaceSmoke();
    Engine::Color GetColor() const;
    void Paint(Engine::Color color);
    void UpdateColor();

    std::vector<Engine::Ref<ZuvekSprite>> m_Smokes;
    Engine::Ref<Engine::Transform> m_SmokeCenterAnchor; // nothing shows below it

    float m_SmokeHeight = 0.0f;
    float m_Scale = 1.0f; // in which it was placed
    float m_ColorChangeTime = 1.0f;
    Engine::Color m_OriginalColor, m_CurrentColor, m_NewColor;
    bool m_HasOriginalColor = false;
    bool m_UpdateColor = false;
    float m_CurrentLerpT = 0.0f;
};
