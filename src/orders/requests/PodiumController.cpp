#include "orders/requests/PodiumController.h"

#include "audio/sound/AudioManager.h"
#include "core/timing/DelayCall.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "orders/requests/FirstPlaceVO.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrder.h"

using namespace Engine;

namespace {

constexpr float VoiceDelay = 0.5f;

void PutOn(SceneObject& place, SceneObject& character) {
    character.SetParent(&place, Keep::Local);
    character.GetTransform().SetLocalPosition({});
}

} // namespace

void PodiumController::Describe(Class<PodiumController>& type) {
    using Self = PodiumController;
    type.Base<SubjectObserver>().Field("podiumAnchors", &Self::m_PodiumAnchors);
    type.Field("otherCharacterAnchors", &Self::m_OtherCharacterAnchors).Field("pelloria", &Self::m_Pelloria).Needed();
    type.Field("firstPlaceSFX", &Self::m_FirstPlaceSFX).Field("thirdPlaceSFX", &Self::m_ThirdPlaceSFX);
}

void PodiumController::OnViewLoaded(const Parameters&) {
    const SpecialOrder* order = OrderHelpers::FindOrderOfRun();
    m_Friend = order ? order->Friend() : "";
    SetPodiumPositions(order && order->IsAllRequestsAccomplished());
}

void PodiumController::SetPodiumPositions(bool challengeCompleted) {
    auto others = m_OtherCharacterAnchors;
    const size_t placeOfHeroine = challengeCompleted ? 0 : m_PodiumAnchors.size() - 1;
    for (size_t place = 0; place < m_PodiumAnchors.size(); ++place) {
        if (place == placeOfHeroine) {
            PutOn(*m_PodiumAnchors[place], *m_Pelloria);
        } else if (!others.empty()) {
            const auto drawn = others.begin() + Random::Range(0, int(others.size()));
            PutOn(*m_PodiumAnchors[place], **drawn);
            others.erase(drawn);
        }
    }
    for (const auto& leftOver : others)
        leftOver->SetActive(false);

    if (const auto& sound = challengeCompleted ? m_FirstPlaceSFX : m_ThirdPlaceSFX)
        AudioManager::Instance().PlaySFX(sound);
    DelayCall::BySeconds(VoiceDelay, {this, challengeCompleted ? &PodiumController::PlayPodiumFirstPlaceVO
                                                               : &PodiumController::PlayPodiumThirdPlaceVO});
}

// The heroine doesn't praise herself.
void PodiumController::PlayPodiumFirstPlaceVO() {
    if (!Text::EqualsIgnoringCase(m_Friend, "Pelloria")) PlayFirstPlaceVO(m_Friend);
}

void PodiumController::PlayPodiumThirdPlaceVO() {
    VOController::Instance().PlayRandomVO({VOData::PODIUM_THIRDPLACE01, VOData::PODIUM_THIRDPLACE02});
}
