/*
 * Shows a recipe sheet with its photo, either as the last step of a recipe or as a page of its
 * own, and renders it into a picture that can be saved to the device. Loading picks the buttons,
 * the sheet and the photo; ShowSheet then fills in the texts, lays the page out and starts the
 * routine that draws the picture. That picture is held by RecipeManager, from which the save
 * button takes it. Whether there is a step decides how the page is left and what the back key
 * does.
 */
#include "orders/gallery/FinalStepView.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/ActionUIButton.h"
#include "gameui/texts/BoundedText.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "gameui/texts/TextArea.h"
#include "graphics/effects/ImageManager.h"
#include "input/touch/GameCameras.h"
#include "native/HardwareManager.h"
#include "native/features/AndroidMediaProvider.h"
#include "orders/gallery/BakingPhotoManager.h"
#include "orders/gallery/RecipeGallerySaver.h"
#include "orders/gallery/SheetPaper.h"
#include "parents/gate/PermissionsAgeGateBuilder.h"
#include "recipes/run/PausePanelController.h"
#include "recipes/run/RecipeManager.h"
#include "shell/flow/ActionNode.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/GameConstants.h"
#include "shell/flow/GenericFunctions.h"
#include "shell/title/ScrollableView.h"
#include "telemetry/Telemetry.h"

using namespace Engine;

namespace {

// Around the object's own place and all that it and those below it show.
Bounds Measure(const SceneObject& object) {
    // Starting from a box without size at the object's place gives a usable result even when
    // nothing below it has a renderer.
    Bounds all{object.GetTransform().GetPosition(), {}};
    for (const Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included))
        all = all.Including(renderer->GetBounds());
    return all;
}

void Tell(const char* key) {
    GenericFunctions::ShowMessageBox(LocalizedTextUtility::GetLocalizedText(key, key));
}

} // namespace

void FinalStepView::Describe(Class<FinalStepView>& type) {
    using Self = FinalStepView;
    // The references marked as needed are used below without a test, while the others are tested
    // first. The line height is a divisor in SetInstructionsPosition, so it must not be zero.
    type.Base<BaseRecipeStepView>();
    type.Field("scrollableView", &Self::m_ScrollableView).Needed();
    type.Field("recipeCollider", &Self::m_RecipeCollider).Needed();
    type.Field("titleText", &Self::m_TitleText).Field("ingredientsTitleText", &Self::m_IngredientsTitleText);
    type.Field("instructionsTitleText", &Self::m_InstructionsTitleText);
    type.Field("ingredientListText", &Self::m_IngredientListText).Needed();
    type.Field("instructionsListText", &Self::m_InstructionsListText).Needed();
    type.Field("recipeScreenshotContainer", &Self::m_RecipeScreenshotContainer).Needed();
    type.Field("recipeScreenshot", &Self::m_RecipeScreenshot).Needed();
    type.Field("exitButton", &Self::m_ExitButton).Needed().Field("backButton", &Self::m_BackButton).Needed();
    type.Field("parentCornerButton", &Self::m_ParentCornerButton);
    type.Field("lineHeight", &Self::m_LineHeight).Field("bottomLogo", &Self::m_BottomLogo);
    type.Field("backgroundParent", &Self::m_BackgroundParent).Needed();
    type.Field("emailRenderCamera", &Self::m_EmailRenderCamera).Needed();
}

// --- Life

void FinalStepView::OnViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnViewLoaded(parameters);
    ChooseButtons();
    const Value given = GetParameter(RecipeParameter);
    // A sheet given by the caller goes before the last completed one. The pointer may be null
    // either way, and LoadRecipeData then takes the longer road.
    const auto* sheet = given.IsNone() ? RecipeGallerySaver::CompletedRecipeData() : given.Get<CompletedRecipeData>();
    if ((m_HasSheet = sheet != nullptr)) m_CompletedRecipeData = *sheet;
    // The argument is evaluated even when a photo was given, so the photo manager exists from here
    // on at the latest.
    m_DessertPhoto = GetParameter(PhotoParameter).Or(BakingPhotoManager::Instance().RecipePhoto());
    LoadRecipeData();
}

void FinalStepView::OnStepViewLoaded(const Parameters& parameters) {
    if (!parameters.Has(RecipeParameter)) RecipeStepView::OnStepViewLoaded(parameters); // else there is no step to miss
}

bool FinalStepView::IsFromGallery() const {
    return GetParameter(ActionNode::FROM_PARAM) == Value("GALLERY");
}

void FinalStepView::ChooseButtons() {
    // Exactly one of the two buttons is shown: exit inside a recipe, back on a page without a
    // step.
    const bool endsRecipe = GetStep() != nullptr;
    m_ExitButton->GetObject().SetActive(endsRecipe);
    m_BackButton->GetObject().SetActive(!endsRecipe);
    if (m_ParentCornerButton)
        m_ParentCornerButton->GetObject().SetActive(!endsRecipe && !IsFromGallery() &&
                                                    GameConstants::PARENT_PAGE_ENABLED);
    // Coming from elsewhere, the back button keeps the action it was set up with.
    if (auto* back = dynamic_cast<ActionUIButton*>(m_BackButton.Get()); back && !endsRecipe && IsFromGallery())
        back->SetActionKey("GO_TO_GALLERY");
}

// There is nothing to pause any more: the back key presses the exit button.
void FinalStepView::OnViewOpened() {
    if (GetStep()) FlowManager::Instance().SetOnBackButtonPressed({m_ExitButton.Get(), &UIButton::OnButtonFire});
    RecipeStepView::OnViewOpened();
}

void FinalStepView::StartClosingSequence() {
    // Undoes what OnViewOpened set, so that the back key no longer presses a button of this page.
    if (GetStep()) FlowManager::Instance().SetOnBackButtonPressed(nullptr);
    // The page has no closing show of its own and counts as closed at once.
    OnViewClosed();
}

void FinalStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    EnableButtons(true);
}

void FinalStepView::BeginPausePanelStep(bool) {
    // The base isn't called and the flag is ignored: whatever is asked, the panel is hidden.
    PausePanelController::Instance().Hide();
}

void FinalStepView::EnableButtons(bool isEnabled) {
    // The list may hold empty entries and subjects without a collider; both are passed over.
    for (const auto& subject : m_SubjectsList)
        if (auto* collider = subject ? subject->GetComponent<Collider>() : nullptr) collider->SetEnabled(isEnabled);
    // The scroll area is switched along with the buttons, so the page can't be dragged while they
    // are off.
    if (auto* collider = m_ScrollableView->GetComponent<Collider>()) collider->SetEnabled(isEnabled);
}

void FinalStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    const auto* button = dynamic_cast<const UIButton*>(&subject);
    // Notifications from other subjects, and those of a button that don't mean it was fired, end
    // here.
    if (!button || !button->IsFired(subject, args)) return;
    if (button->GetUIButtonID() == int(eStepButtons::EXIT))
        OnExitButtonClicked();
    else if (button->GetUIButtonID() == int(eStepButtons::SAVE))
        OnSaveButtonClicked();
}

// An older phone will ask for its permission, and that question is for a grown-up.
void FinalStepView::OnSaveButtonClicked() {
    if (AndroidMediaProvider::IsSupported()) return SaveImageToLibrary();
    PermissionsAgeGateBuilder({this, &FinalStepView::SaveImageToLibrary}, nullptr, Permissions::eMediaType::STORAGE)
        .TryGetPermissions();
}

void FinalStepView::OnExitButtonClicked() {
    // Tested before the state changes, so a second press doesn't report the exit again.
    if (GetStep() && StepState() != eStepState::EXITING) GetStep()->NotifyTelemetry("EXIT", "Exit");
    SetStepState(eStepState::EXITING);
    RecipeManager::Instance().ExitRecipe(false);
}

void FinalStepView::OnDestroyed() {
    RecipeStepView::OnDestroyed();
    StopListeningToLibrary();
    if (!RecipeManager::IsInstanceNull()) RecipeManager::Instance().SetRecipePhoto(nullptr); // only this page saves it
}

// --- The page

void FinalStepView::LoadRecipeData() {
    EnableButtons(true);
    // With a sheet the page is complete within this call. Otherwise the layout waits until the
    // gallery saver calls back.
    if (m_HasSheet) return ShowSheet();
    Log::Error("FinalStepView : Could not load Recipe Data, did you put takeRecipePhoto=\"true\" key in the last "
               "Decorating step in the recipe xml ? ");
    RecipeGallerySaver::SaveToGallery(*this, {this, &FinalStepView::LoadIncompleteRecipeData});
}

void FinalStepView::LoadIncompleteRecipeData() {
    // If there is still no sheet, the page is shown with what the member already holds.
    if (const auto* sheet = RecipeGallerySaver::CompletedRecipeData()) m_CompletedRecipeData = *sheet;
    // Read again, as the photo chosen on loading may be out of date by now.
    m_DessertPhoto = BakingPhotoManager::Instance().RecipePhoto();
    ShowSheet();
}

void FinalStepView::ShowSheet() {
    // The order counts. The texts must be in place before anything is measured, the instructions
    // must have their position before the paper is lengthened to them, and the picture is framed
    // by the collider that UpdateScrollableView sizes.
    UpdateVisual();
    SetRecipeScreenshot();
    SetInstructionsPosition();
    UpdateScrollableView();
    StartRoutine(SaveRecipePhoto());
}

void FinalStepView::UpdateVisual() {
    if (m_TitleText) m_TitleText->UpdateText(GetSheet().RecipeTitle());
    if (m_IngredientsTitleText) m_IngredientsTitleText->UpdateText(GetSheet().IngredientsTitle());
    if (m_InstructionsTitleText) m_InstructionsTitleText->UpdateText(GetSheet().InstructionsTitle());
    m_IngredientListText->SetText(GetSheet().Ingredients());
    m_InstructionsListText->SetText(GetSheet().Instructions());
}

void FinalStepView::SetRecipeScreenshot() {
    // Without a photo the renderer is off, so no blank picture is drawn.
    m_RecipeScreenshot->SetEnabled(m_DessertPhoto != nullptr);
    if (Material* material = m_RecipeScreenshot->GetMaterial()) material->SetTexture(m_DessertPhoto);
}

// On the first whole line that leaves room for their heading below both the photo and the ingredients.
void FinalStepView::SetInstructionsPosition() {
    const float top = m_IngredientListText->GetTransform().GetPosition().y;
    // Heights grow upwards, so the smaller value is the lower edge of the two.
    const float bottom =
        std::min(Measure(*m_RecipeScreenshotContainer).Min().y, Measure(m_IngredientListText->GetObject()).Min().y);
    const auto* heading = m_InstructionsTitleText ? m_InstructionsTitleText->GetComponent<BoxCollider>() : nullptr;
    const float room = top - bottom + (heading ? heading->GetBounds().Size().y : 0.0f);
    Transform& list = m_InstructionsListText->GetTransform();
    const Vector3 place = list.GetPosition();
    // Rounding up keeps the list on the line grid that begins at the top of the ingredients. With
    // top 10, bottom 3.2, a heading of 0.5 and lines of 0.5, the room is 7.3; that is 14.6 lines,
    // so 15 are taken and the list starts at 2.5.
    list.SetPosition({place.x, top - std::ceil(room / m_LineHeight) * m_LineHeight, place.z});
}

void FinalStepView::UpdateScrollableView() {
    // Lengthened before the page is measured, so that the collider below also covers the added
    // paper.
    if (auto* paper = m_BackgroundParent->GetComponent<SheetPaper>())
        paper->LengthenTo(Measure(m_InstructionsListText->GetObject()).Min().y);
    const Bounds page = Measure(*m_BackgroundParent);
    // The measured centre is in world space, but a collider's centre is relative to its object.
    // The depth is kept in both centre and size.
    const Vector3 middle = m_RecipeCollider->GetTransform().ToLocal(page.center);
    m_RecipeCollider->SetCenter({middle.x, middle.y, m_RecipeCollider->GetCenter().z});
    m_RecipeCollider->SetSize({page.Size().x, page.Size().y, m_RecipeCollider->GetSize().z});

    if (auto* window = m_ScrollableView->GetComponent<BoxCollider>()) {
        // The orthographic size is half the visible height. A size of 5 gives a window 10 high
        // with its centre at -5, so it reaches from the object's own place down to -10.
        const float height = 2.0f * GameCameras::GetMain()->GetOrthographicSize();
        const Vector3 size = window->GetSize(), center = window->GetCenter();
        window->SetSize({size.x, height, size.z});
        window->SetCenter({center.x, -height / 2, center.z});
    }
    // Comes last, when both colliders have their final measures.
    m_ScrollableView->Refresh();
}

// --- Its picture, and the way into the photo library

Routine FinalStepView::SaveRecipePhoto() {
    // Waits until the frame is over, so that the page just laid out is what gets drawn.
    co_await EndOfFrame();
    Camera& camera = *m_EmailRenderCamera;
    // The logo belongs to the picture only; it is hidden again once the picture is drawn.
    if (m_BottomLogo) m_BottomLogo->SetActive(true);
    camera.GetObject().SetActive(true);
    const Bounds sheet = m_RecipeCollider->GetBounds();
    camera.GetTransform().SetPosition({0.0f, sheet.center.y, camera.GetTransform().GetPosition().z});
    // Half the sheet's height is what an orthographic camera needs to fit it exactly from top to
    // bottom.
    camera.SetOrthographicSize(sheet.extents.y);
    const int height =
        HardwareManager::Instance().IsLowEndDevice() ? LOW_END_RECIPE_TEXTURE_SIZE : REGULAR_RECIPE_TEXTURE_SIZE;
    // Keeps the sheet's proportions at a fixed height: a sheet twice as high as SheetWidth gives a
    // picture half as wide as it is high. A longer sheet therefore becomes narrower, not taller.
    const int width = int(SheetWidth / sheet.Size().y * float(height));
    RecipeManager::Instance().SetRecipePhoto(ImageManager::RenderToTexture(&camera, width, height));
    // Switched off only after the drawing, and then at once, so that it doesn't go on rendering
    // with the next frames.
    camera.GetObject().SetActive(false);
    if (m_BottomLogo) m_BottomLogo->SetActive(false);
}

void FinalStepView::SaveImageToLibrary() {
    // A repeated save, or the new start after a permission, would otherwise register both handlers
    // twice and report one result more than once.
    StopListeningToLibrary();
    NativeImageManager& library = NativeImageManager::Instance();
    // Both handlers are added before the request, so an answer given during the call isn't missed.
    library.OnPhotosAuthorization.Add(this, &FinalStepView::OnStorageGranted);
    library.ImageSaveResultCallback.Add(this, &FinalStepView::HandleImageSaved);
    library.SaveImageToLibrary(RecipeManager::Instance().RecipePhoto().get(), SavedNameStart);
}

void FinalStepView::OnStorageGranted(Permissions::eStatusType status) {
    if (status == Permissions::eStatusType::GRANTED)
        SaveImageToLibrary();
    else
        HandleImageSaved(NativeImageManager::eImageSaveResult::FAILURE);
}

void FinalStepView::HandleImageSaved(NativeImageManager::eImageSaveResult result) {
    // The request is over whatever the result, so the handlers go before anything is reported.
    StopListeningToLibrary();
    const bool isSaved = result == NativeImageManager::eImageSaveResult::SUCCESS;
    Telemetry::Album_Picture_Device_Saved(isSaved ? "Success" : "Failure");
    Tell(isSaved ? PHOTOS_CONFIRMATION_TEXT : PHOTOS_RESTRICTION_TEXT);
}

void FinalStepView::StopListeningToLibrary() {
    // Without a library there is nothing to remove from. The calls below also run when nothing was
    // added, as in the first save or when the page is destroyed unused, so Remove must bear a
    // handler that isn't there.
    if (NativeImageManager::IsInstanceNull()) return;
    NativeImageManager::Instance().OnPhotosAuthorization.Remove(this, &FinalStepView::OnStorageGranted);
    NativeImageManager::Instance().ImageSaveResultCallback.Remove(this, &FinalStepView::HandleImageSaved);
}
