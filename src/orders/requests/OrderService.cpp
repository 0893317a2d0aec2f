#include "orders/requests/OrderService.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Probes.h"
#include "orders/requests/DynamicOrderManager.h"
#include "orders/requests/KabobSpecialOrderUtility.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrderManager.h"
#include "orders/requests/SpecialOrderUI.h"

namespace {

// The friend, then all that is still wished for.
std::string DescribeOrderOfRun() {
    const SpecialOrder* order = OrderHelpers::FindOrderOfRun();
    if (!order) return "";
    std::string words = order->Friend();
    for (const auto& request : order->Requests())
        if (!request->IsAccomplished()) words += "+" + request->RequestValue();
    return words;
}

// Steps without wishes need no panel.
SpecialOrderUI* FindShownPanel() {
    return SpecialOrderUIController::IsInstanceNull() ? nullptr
                                                      : SpecialOrderUIController::Instance().FindLoadedPanel();
}

} // namespace

void OrderService::Offer() {
    const auto service = std::make_shared<OrderService>();
    CoreServices::Set<ISpecialOrders>(service);
    CoreServices::Set<ITrayOrder>(service);
    Engine::Probes::Register("order", service.get(), DescribeOrderOfRun);
}

ISpecialOrder* OrderService::FindFirstIncompleteSpecialOrder() {
    return SpecialOrderManager::Instance().FindFirstIncompleteSpecialOrder();
}

ISpecialOrder* OrderService::FindFirstIncompleteSpecialOrder(std::string_view recipeName) {
    return SpecialOrderManager::Instance().FindFirstIncompleteSpecialOrder(recipeName);
}

void OrderService::CompleteOrder(ISpecialOrder& order) {
    auto& completed = dynamic_cast<SpecialOrder&>(order);
    completed.SetCompleted(true);
    DynamicOrderManager::Instance().CompleteOrder(completed);
}

bool OrderService::IsFruitKabobCuttingStep() const {
    return KabobSpecialOrderUtility::IsFruitKabobCuttingStep();
}

// --- The panel above the step

void OrderService::Show() {
    if (SpecialOrderUI* panel = SpecialOrderUIController::Instance().GetSpecialOrderUI()) panel->Show();
}

void OrderService::Hide() {
    if (SpecialOrderUI* panel = FindShownPanel()) panel->Hide();
}

void OrderService::UpdateRequests(ISpecialOrder& order) {
    if (SpecialOrderUI* panel = FindShownPanel()) panel->UpdateRequests(dynamic_cast<SpecialOrder*>(&order));
}

void OrderService::UnloadSpecialOrderPanel() {
    if (!SpecialOrderUIController::IsInstanceNull()) SpecialOrderUIController::Instance().UnloadSpecialOrderPanel();
}

// --- Trays

bool OrderService::IsInProgress() const {
    return OrderHelpers::FindOrderOfRun();
}

std::vector<ITrayRequest*> OrderService::GetRequests() const {
    std::vector<ITrayRequest*> requests;
    if (const SpecialOrder* order = OrderHelpers::FindOrderOfRun())
        for (const auto& request : order->Requests())
            requests.push_back(request.get());
    return requests;
}

std::vector<ITrayRequest*> OrderService::FindRequestsAccomplishable() const {
    const SpecialOrder* order = OrderHelpers::FindOrderOfRun();
    if (!order) return {};
    const auto requests = order->FindRequestsAccomplishable(OrderHelpers::FindRunningStep());
    return {requests.begin(), requests.end()};
}
