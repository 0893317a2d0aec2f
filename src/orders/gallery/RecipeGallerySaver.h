#pragma once
// Ends a dish: photographs it, writes its sheet from the recipe's texts and what the player did in each step, and puts
// both into the gallery.

#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"
#include "orders/gallery/CompletedRecipeData.h"

class View;

class RecipeGallerySaver {
public:
    static constexpr const char* LOCALIZED_KEY_INGREDIENTS_TITLE = "INGREDIENTS_TITLE";
    static constexpr const char* LOCALIZED_KEY_INSTRUCTIONS_TITLE = "INSTRUCTIONS_TITLE";
    static constexpr const char* LineEnd = "\n/\n"; // in the markup of a TextArea

    // At the end of the frame, unless the screen is gone by then. The callback comes once, whatever went wrong.
    static void SaveToGallery(View& currentRecipeStepView, Engine::Callback<> onRecipeSavedCallback);
    static bool CanStartGallerySavingProcess();
    // Of the recipe that is played, also if the disk had no room for it. None until it was saved.
    static const ::CompletedRecipeData* CompletedRecipeData();
    // The last dish that was to be saved isn't in the gallery.
    static bool HasLostDish();

    // The lists of the recipe that is played. {3} in its text stands for what the step with the section index 3 says of
    // itself, or else for the names of what was added in it; a line about a step with nothing to tell is left out.
    static std::string GetIngredients();
    static std::string GetInstructions(); // numbered

private:
    static Engine::Routine TakePictureAndSaveRecipe(Engine::Callback<> onRecipeSaved);
    static void SaveRecipeToGallery();
};
