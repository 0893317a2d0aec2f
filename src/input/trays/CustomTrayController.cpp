#include "input/trays/CustomTrayController.h"

#include "audio/voice/VOData.h"
#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/trays/TrayData.h"
#include "input/trays/TrayDataController.h"
#include "input/trays/TraySources.h"

void CustomTrayController::Describe(Engine::Class<CustomTrayController>& type) {
    type.Base<TrayController>();
}

void CustomTrayController::InitTray() {
    TrayController::InitTray();
    const auto* order = CoreServices::Get<ITrayOrder>();
    auto* tray = GetTrayDataController() ? GetTrayDataController()->GetScrollItemController() : nullptr;
    if (!order || !tray || !order->IsInProgress()) return;
    const auto requests = order->FindRequestsAccomplishable();
    if (requests.empty()) return;
    const std::string& wanted = requests.front()->GetValue();
    const auto* recipe = CoreServices::Get<ITrayRecipe>();
    const TrayData* data = recipe ? recipe->GetCurrentTrayData() : nullptr;
    if (const int tab = data ? data->FindTab(wanted) : 0; tab != 0) LoadTab(tab);
    // A fruit that wasn't cut isn't in the tray.
    if (const ScrollData* list = tray->GetScrollData(); list && list->GetIndex(wanted) >= 0) tray->SnapToItem(wanted);
}

void CustomTrayController::OnItemTouchTap(ItemContainer& container) {
    PlayVoiceover(container.GetItemId());
    TrayController::OnItemTouchTap(container);
}

void CustomTrayController::PlayVoiceover(const std::string& itemId) {
    if (const auto* line = VOData::SCROLL_DATA_VOICEOVERS.Find(itemId)) VOController::Instance().PlayVO(*line);
}
