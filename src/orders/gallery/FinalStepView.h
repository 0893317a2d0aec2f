#pragma once
// The screen of a recipe sheet: title, photo, ingredients and instructions on a page that scrolls, and that can be
// saved into the phone's photo library. It is a recipe's last step; the gallery opens it, too, and gives it no step.

#include "native/features/NativeImageManager.h"
#include "orders/gallery/CompletedRecipeData.h"
#include "orders/gallery/FinalRecipeStep.h"
#include "recipes/screens/RecipeStepView.h"

class BoundedText;
class ScrollableView;
class SheetPaper;
class TextArea;
namespace Engine {
class BoxCollider;
class Camera;
class Renderer;
} // namespace Engine

class FinalStepView : public RecipeStepView<FinalRecipeStep> {
public:
    static void Describe(Engine::Class<FinalStepView>& type);

    enum class eStepButtons { EXIT = 0, SAVE = 1 };
    // What the gallery hands over: a CompletedRecipeData, and a shared texture.
    static constexpr const char* RecipeParameter = "recipe";
    static constexpr const char* PhotoParameter = "dessertPhoto";

    static constexpr const char* PHOTOS_RESTRICTION_TEXT = "PHOTOS_RESTRICTION_TEXT";
    static constexpr const char* PHOTOS_CONFIRMATION_TEXT = "PHOTO_CONFIRMATION_TITLE";
    static constexpr const char* SavedNameStart = "Recipe_"; // parents read it among their pictures
    static constexpr int LOW_END_RECIPE_TEXTURE_SIZE = 512, REGULAR_RECIPE_TEXTURE_SIZE = 1024; // pixels high
    static constexpr float SheetWidth = 1024.0f;

    void OnViewLoaded(const Parameters& parameters) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStepViewLoaded(const Parameters& parameters) override;
    void OnStepStarted() override;
    void BeginPausePanelStep(bool showPauseButton) override;
    void OnViewOpened() override;
    void StartClosingSequence() override;
    void OnDestroyed() override;

    virtual void LoadRecipeData();
    virtual void UpdateVisual();
    virtual void UpdateScrollableView();
    virtual void EnableButtons(bool isEnabled);
    virtual void OnExitButtonClicked();

    bool IsFromGallery() const;
    const CompletedRecipeData& GetSheet() const { return m_CompletedRecipeData; }

private:
    void ChooseButtons();
    void LoadIncompleteRecipeData();
    void ShowSheet();
    void SetRecipeScreenshot();
    void SetInstructionsPosition();
    Engine::Routine SaveRecipePhoto();

    void OnSaveButtonClicked();
    void SaveImageToLibrary();
    void OnStorageGranted(Permissions::eStatusType status);
    void HandleImageSaved(NativeImageManager::eImageSaveResult result);
    void StopListeningToLibrary();

    Engine::Ref<ScrollableView> m_ScrollableView;
    Engine::Ref<Engine::BoxCollider> m_RecipeCollider; // the whole sheet
    Engine::Ref<BoundedText> m_TitleText, m_IngredientsTitleText, m_InstructionsTitleText;
    Engine::Ref<TextArea> m_IngredientListText, m_InstructionsListText;
    Engine::Ref<Engine::SceneObject> m_RecipeScreenshotContainer;
    Engine::Ref<Engine::Renderer> m_RecipeScreenshot;
    Engine::Ref<UIButton> m_ExitButton, m_ParentCornerButton, m_BackButton;
    float m_LineHeight = 40.0f;
    Engine::Ref<Engine::SceneObject> m_BottomLogo;       // only the saved picture shows it
    Engine::Ref<Engine::SceneObject> m_BackgroundParent; // the sheet reaches as far as what is shown below it
    Engine::Ref<Engine::Camera> m_EmailRenderCamera;

    CompletedRecipeData m_CompletedRecipeData;
    bool m_HasSheet = false;
    std::shared_ptr<Engine::Texture> m_DessertPhoto;
};
