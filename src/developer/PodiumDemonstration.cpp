/*
 * Builds a new podium from the template for each outcome, as a child of this object. The start
 * shows the won one at once; after that the two buttons lead through OnNotify to Show, which
 * destroys the podium that stands and puts another in its place.
 */
#include "developer/PodiumDemonstration.h"

#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "gameui/buttons/UIButton.h"
#include "orders/requests/DynamicOrderManager.h"
#include "orders/requests/PodiumController.h"
#include "orders/requests/SpecialOrder.h"
#include "shell/cameras/CameraManager.h"

void PodiumDemonstration::Describe(Engine::Class<PodiumDemonstration>& type) {
    using Self = PodiumDemonstration;
    type.Base<Observer>().Field("podiumTemplate", &Self::m_PodiumTemplate).Needed();
    type.Field("winButton", &Self::m_WinButton).Needed().Field("loseButton", &Self::m_LoseButton).Needed();
}

void PodiumDemonstration::OnStarted() {
    CameraManager::Init();
    m_WinButton->RegisterObserver(*this);
    m_LoseButton->RegisterObserver(*this);
    Show(true);
}

void PodiumDemonstration::OnNotify(ISubject& subject, const Engine::Value& args) {
    // Both buttons report to this one method, so each is asked whether the notification was its
    // own.
    if (m_WinButton->IsFired(subject, args)) Show(true);
    if (m_LoseButton->IsFired(subject, args)) Show(false);
}

void PodiumDemonstration::Show(bool isWon) {
    Engine::Destroy(m_Podium.Get());
    m_Podium = &m_PodiumTemplate->Make(&GetObject());
    DynamicOrderManager& orders = DynamicOrderManager::Instance();
    // The template's own object has to carry the PodiumController, as the pointer is used without
    // a test.
    auto& podium = *m_Podium->GetComponent<PodiumController>();
    podium.SetOrder(orders.TestSpecialOrder(orders.ChooseRecipe()).get());
    podium.SetPodiumPositions(isWon);
}
