#pragma once
// The show for a fulfilled order: a large ribbon flies onto the booth, a present opens, and what it held flies to its
// place in the panel. It stands in the decorating step's scene and counts the events of its two clips.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Callback.h"
#include "engine/base/Math.h"

class InterpolationAnimation;
class StallDecorationController;
class StallDecorationDataItem;
class StallDecorationItemManager;
class ZuvekSprite;
namespace Engine {
class AudioClip;
class ClipPlayer;
} // namespace Engine

class StallDecorationPayoffController : public SubjectObserver {
public:
    enum class ePayoffEvent { RibbonUnlocked = 0, PayoffComplete = 1 };

    static void Describe(Engine::Class<StallDecorationPayoffController>& type);

    void SetStage(StallDecorationController& booth, StallDecorationItemManager& panel);
    // Without a reward the ribbon only vanishes into the booth; it is hung up when the step ends.
    void StartPayoffSequence(std::string_view rewardName);
    // At once to its end, with all that it brings.
    void SkipPayoffSequence();
    // The panel leafs through its tabs to that of the reward, which is wrapped there.
    void SwitchToItemCategory();
    // Only the first call counts.
    void UnlockRibbon();
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

private:
    void PrepareReward();
    void OnCategorySelected(const std::string& categoryName);
    StallDecorationDataItem* FindButtonInPanel() const;
    void Fly(Engine::SceneObject& object, Engine::Vector3 place, Engine::Vector3 scale,
             void (StallDecorationPayoffController::*onArrived)(Engine::SceneObject&));

    // In the order of the show.
    Engine::Routine StartRibbonAnimation();
    void OnRibbonScaled();
    void OnRibbonMoved(Engine::SceneObject& ribbon);
    void OnRewardShown();
    void OnPresentReveal();
    void OnButtonMoveComplete(Engine::SceneObject& button);
    void Complete();

    Engine::Ref<ZuvekSprite> m_BigRibbonSprite;
    Engine::Ref<Engine::ClipPlayer> m_RibbonAnimation;        // one event: it has appeared
    Engine::Ref<Engine::ClipPlayer> m_PresentRevealAnimation; // two: the reward shows, and the present is done
    std::string m_RibbonAppearingAnimationName = "RibbonAppearing";
    float m_RibbonAppearingTime = 2.0f;
    float m_StartDelay = 0.5f;
    Engine::Ref<ZuvekSprite> m_RewardSprite;
    Engine::Ref<Engine::SceneObject> m_ButtonContainer, m_RewardButton;
    Engine::Ref<StallDecorationItemManager> m_StallDecorationItemManager;
    Engine::Ref<StallDecorationController> m_StallDecorationController;
    Engine::Vector3 m_FinalRibbonScale{0.12f, 0.12f, 1.0f};
    std::shared_ptr<Engine::AudioClip> m_PresentRevealSFX, m_NewDecoUnlockedJingle;
    Engine::Ref<InterpolationAnimation> m_Flight;
    std::string m_RewardName;
    int m_AnimationCallbackCount = 0;
    bool m_RibbonUnlocked = false;
    bool m_IsComplete = false;
};
