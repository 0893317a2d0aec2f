#pragma once
// A podium after cooking: the heroine stands at the top if the order was fulfilled, else on the last place, and friends
// take the other ones. Whoever ordered the dish looks on. It serves the view of its scene.

#include "shell/flow/ViewComponent.h"

namespace Engine {
class AudioClip;
class ClipPlayer;
} // namespace Engine

class PodiumController : public ViewComponent {
public:
    static void Describe(Engine::Class<PodiumController>& type);

    // Shows how the running recipe's order went.
    void OnViewLoaded(const Parameters& parameters) override;

private:
    void ShowGuest(bool isPleased);
    void SetPodiumPositions(bool challengeCompleted);
    void PlayPodiumFirstPlaceVO();
    void PlayPodiumThirdPlaceVO();

    std::shared_ptr<Engine::AudioClip> m_FirstPlaceSFX, m_ThirdPlaceSFX;
    std::vector<Engine::Ref<Engine::SceneObject>> m_PodiumAnchors; // the first place first
    std::vector<Engine::Ref<Engine::SceneObject>> m_OtherCharacterAnchors;
    Engine::Ref<Engine::SceneObject> m_Pelloria; // the heroine, who is the bear with whom the player cooks
    Engine::Ref<Engine::ClipPlayer> m_Guest;     // has a clip "Cheer"
    std::string m_Friend;
};
