/*
 * Turns the tap on a photo's button into its gallery item, and the item into a flow action that
 * carries the recipe sheet and the photo. OnButtonFire finds the item and the virtual
 * OnGalleryItemTap acts on it: the base runs a callback, while the custom tray also remembers the
 * item and leaves for the sheet.
 */
#include "orders/gallery/GalleryTray.h"

#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "input/trays/GalleryScrollData.h"
#include "orders/gallery/FinalStepView.h"
#include "orders/gallery/GalleryItemData.h"
#include "recipes/run/RecipeManager.h"
#include "shell/flow/FlowManager.h"
#include "telemetry/Telemetry.h"

void GalleryItemButton::Describe(Engine::Class<GalleryItemButton>& type) {
    type.Base<UIButton>().Field("cellItem", &GalleryItemButton::m_CellItem).Needed();
}

void GalleryTray::Describe(Engine::Class<GalleryTray>& type) {
    type.Base<ItemManager>();
}

void GalleryTray::OnButtonFire(UIButton& button) {
    // Buttons of another type, buttons without a cell and cells without a GalleryItemData are
    // passed over.
    const auto* photoButton = dynamic_cast<GalleryItemButton*>(&button);
    const GalleryScrollDataCellItem* cell = photoButton ? photoButton->GetCellItem() : nullptr;
    if (auto* item = cell ? dynamic_cast<GalleryItemData*>(cell->GetGalleryItem()) : nullptr) OnGalleryItemTap(*item);
}

void CustomGalleryTray::Describe(Engine::Class<CustomGalleryTray>& type) {
    type.Base<GalleryTray>();
}

static Engine::Static<Engine::Ref<GalleryItemData>> s_LastOpened;

GalleryItemData* CustomGalleryTray::GetLastOpened() {
    return s_LastOpened->Get();
}

void CustomGalleryTray::OnGalleryItemTap(GalleryItemData& galleryItem) {
    *s_LastOpened = &galleryItem;
    Telemetry::Album_PictureTap("Main_Menu");
    GalleryTray::OnGalleryItemTap(galleryItem);
    RecipeManager::Instance().SetRecipeLang(galleryItem.RecipeData().RecipeLang());
    FlowManager& flow = FlowManager::Instance();
    // From the view with the key GALLERY the tap triggers GO_TO_RECIPE; from another view, or with
    // none current, GO_TO_KID_RECIPE.
    const bool isFromGallery = flow.CurrentView() && flow.CurrentView()->Key() == FROM_GALLERY;
    flow.TriggerAction(isFromGallery ? GO_TO_RECIPE : GO_TO_KID_RECIPE,
                       {{FinalStepView::RecipeParameter, galleryItem.RecipeData()},
                        {FinalStepView::PhotoParameter, galleryItem.LoadPhoto()}});
}
