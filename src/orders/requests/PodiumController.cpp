#include "orders/requests/PodiumController.h"

#include "audio/sound/AudioManager.h"
#include "core/timing/DelayCall.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/SpriteFamily.h"
#include "orders/requests/FirstPlaceVO.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrder.h"

#include <algorithm>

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
    type.Field("guest", &Self::m_Guest)
        .Field("firstPlaceSFX", &Self::m_FirstPlaceSFX)
        .Field("thirdPlaceSFX", &Self::m_ThirdPlaceSFX);
}

void PodiumController::OnViewLoaded(const Parameters&) {
    const SpecialOrder* order = OrderHelpers::FindOrderOfRun();
    m_Friend = order ? order->Friend() : "";
    const bool isFulfilled = order && order->IsAllRequestsAccomplished();
    ShowGuest(isFulfilled);
    SetPodiumPositions(isFulfilled);
}

// Nobody is there twice: the guest leaves the podium to the others.
void PodiumController::ShowGuest(bool isPleased) {
    if (!m_Guest) return;
    const bool isThere = !m_Friend.empty() && m_Friend != m_Pelloria->GetName();
    m_Guest->GetObject().SetActive(isThere);
    if (!isThere) return;
    m_Guest->GetComponent<SpriteFamily>()->SetFamilyName(m_Friend);
    if (isPleased) m_Guest->Play("Cheer");
    const auto twin =
        std::ranges::find_if(m_OtherCharacterAnchors, [&](const auto& other) { return other->GetName() == m_Friend; });
    if (twin == m_OtherCharacterAnchors.end()) return;
    (*twin)->SetActive(false);
    m_OtherCharacterAnchors.erase(twin);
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

void PodiumController::PlayPodiumFirstPlaceVO() {
    PlayFirstPlaceVO(m_Friend);
}

void PodiumController::PlayPodiumThirdPlaceVO() {
    VOController::Instance().PlayRandomVO({VOData::PODIUM_THIRDPLACE01, VOData::PODIUM_THIRDPLACE02});
}
