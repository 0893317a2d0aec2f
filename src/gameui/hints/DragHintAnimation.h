#pragma once
// A hand that takes hold at one place, carries to another and lets go, with a trail of dots behind it.
// Both places may move while it shows.

#include "gameui/hints/HintAnimation.h"

#include <vector>

class ZuvekSprite;

class DragHintAnimation : public HintAnimation {
public:
    static void Describe(Engine::Class<DragHintAnimation>& type);

    // Once one of them is gone, nothing shows.
    void SetWay(Engine::Transform& from, Engine::Transform& to);

protected:
    void HideItems() override;
    void UpdateAnimation() override;

private:
    void Place(ZuvekSprite& sprite, float shareOfWay) const;

    Engine::Ref<Engine::Transform> m_From, m_To;
    Engine::Ref<Engine::SceneObject> m_Items; // all that is seen
    Engine::Ref<ZuvekSprite> m_Hand;
    std::vector<Engine::Ref<ZuvekSprite>> m_Dots;
    std::string m_UpSpriteName, m_DownSpriteName;
    float m_FadeTime = 0.2f;  // seconds, at either end
    float m_RestTime = 0.55f; // before it sets off, and after it has arrived
    float m_Arch = 0.0f;      // how far the way's middle lies above a straight one, as a share of its width
};
