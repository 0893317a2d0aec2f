/*
 * Turns the current recipe into a sheet of text and stores it, with a photo, in the gallery.
 * SaveToGallery checks that there is a recipe step and starts a routine on the view; at the end of
 * the frame this takes the photo, builds the sheet, adds both and then runs the callback. The
 * texts come from localized templates, whose markers such as {0} are filled with what the recipe's
 * steps tell. The outcome stays in s_LastSave, from which CompletedRecipeData and HasLostDish
 * answer later.
 */
#include "orders/gallery/RecipeGallerySaver.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "gameui/texts/LocalizedTextUtility.h"
#include "orders/gallery/BakingPhotoManager.h"
#include "orders/gallery/GalleryItemManager.h"
#include "recipes/run/ISpecialOrders.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "save/SaveManager.h"
#include "shell/flow/View.h"

#include <algorithm>

using namespace Engine;

namespace {

struct LastSave {
    // The sheet counts only while this refers to a recipe.
    Ref<Recipe> run;
    CompletedRecipeData sheet;
    bool isLost = false;
};
Static<LastSave> s_LastSave;

std::string GetText(std::string_view key) {
    return key.empty() ? "" : LocalizedTextUtility::GetLocalizedText(key, key);
}

using SectionIndex = int (RecipeStep::*)() const;
using SectionText = std::string (RecipeStep::*)() const;

// Empty if it has sections, and none of them has anything to tell.
std::string FillIn(std::string line, const Recipe& recipe, SectionIndex getIndex, SectionText getText) {
    // A step fills the marker that bears its section index, and names its added items if it has no
    // text. "Mix {0} and {1}", with "flour" for 0 and nothing for 1, becomes "Mix flour and ";
    // with nothing for both, the result is empty. A line without a matching marker comes back
    // unchanged.
    bool hasSections = false, tellsSomething = false;
    for (int i = 0; i < recipe.NbRecipeSteps(); ++i) {
        const RecipeStep& step = *recipe.GetRecipeStep(i);
        const std::string marker = "{" + Text::From((step.*getIndex)()) + "}";
        if ((step.*getIndex)() < 0 || line.find(marker) == line.npos) continue;
        std::string told = (step.*getText)();
        if (told.empty()) told = RecipeStep::NameIngredients(step.AddedItems());
        hasSections = true;
        tellsSomething |= !told.empty();
        line = Text::Replaced(line, marker, told);
    }
    return hasSections && !tellsSomething ? "" : line;
}

// Without the blank ones.
std::vector<std::string> SplitLines(std::string text) {
    // A "\r\n" becomes two line breaks, and the blank line between them is dropped below.
    std::ranges::replace(text, '\r', '\n');
    std::vector<std::string> lines;
    for (std::string_view line : Text::Split(text, '\n'))
        if (!Text::Trimmed(line).empty()) lines.emplace_back(line);
    return lines;
}

// The filled lines are joined and split again: "Add {0}", with a text of two lines, "flour" and
// "sugar", yields "Add flour" and "sugar". Lines that FillIn has emptied vanish on the way.
std::vector<std::string> GetLines(const Recipe& recipe, std::string_view key, SectionIndex getIndex,
                                  SectionText getText) {
    std::string text;
    for (const std::string& line : SplitLines(GetText(key)))
        text += FillIn(line, recipe, getIndex, getText) + "\n";
    return SplitLines(text); // a step may tell several
}

// The photo is taken before the order is completed at the booth.
const ISpecialOrder* FindFulfilledOrder(Recipe& recipe) {
    // A newly completed order goes first; the recipe's current one counts only once all its
    // requests are met.
    if (const ISpecialOrder* completed = RecipeManager::Instance().NewlyCompletedSpecialOrder()) return completed;
    const ISpecialOrder* order = recipe.CurrentSpecialOrder();
    return order && order->IsAllRequestsAccomplished() ? order : nullptr;
}

} // namespace

void RecipeGallerySaver::SaveToGallery(View& currentRecipeStepView, Callback<> onRecipeSavedCallback) {
    if (!CanStartGallerySavingProcess()) return onRecipeSavedCallback();
    if (!onRecipeSavedCallback)
        Log::Error("SaveCompletedRecipeData cannot be called without a callback assigned. Data may be corrupted if "
                   "saving occurs in between two scenes.");
    currentRecipeStepView.StartRoutine(TakePictureAndSaveRecipe(std::move(onRecipeSavedCallback)));
}

bool RecipeGallerySaver::CanStartGallerySavingProcess() {
    if (RecipeManager::IsInstanceNull()) {
        Log::Warning("Trying to Save completed recipe data, but RecipeManager is not instantiated yet. Skipping.");
        return false;
    }
    if (RecipeManager::Instance().GetCurrentRecipeStep()) return true;
    Log::Warning("Trying to Save completed recipe data, but there is curently no step instantiated. Skipping.");
    return false;
}

Routine RecipeGallerySaver::TakePictureAndSaveRecipe(Callback<> onRecipeSaved) {
    co_await EndOfFrame();
    // Lost until proved otherwise: an exception, a missing photo or a missing recipe leaves this
    // true, and only a successful AddToGallery clears it.
    s_LastSave->isLost = true;
    try {
        BakingPhotoManager::Instance().TakeRecipePhoto();
        SaveRecipeToGallery();
    } catch (...) { // the recipe goes on to its end all the same
        Log::CurrentException("Saving the dish into the gallery");
    }
    onRecipeSaved();
}

void RecipeGallerySaver::SaveRecipeToGallery() {
    const auto photo = BakingPhotoManager::Instance().RecipePhoto();
    Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    if (!photo || !recipe) return;
    // The leading :: is needed, as the class has a method of the same name that hides the type.
    const ::CompletedRecipeData sheet(GetText(BakingEnums::AssetNameToEnum(recipe->RecipeName())),
                                      GetText(LOCALIZED_KEY_INGREDIENTS_TITLE), GetIngredients(),
                                      GetText(LOCALIZED_KEY_INSTRUCTIONS_TITLE), GetInstructions(),
                                      FindFulfilledOrder(*recipe), recipe->RecipeName());
    // Set before the gallery is asked, so that the sheet can still be read if the disk refuses it.
    s_LastSave->run = recipe;
    s_LastSave->sheet = sheet;
    s_LastSave->isLost = !GalleryItemManager::Instance().AddToGallery(*photo, {{GalleryItemData::RECIPE_KEY, sheet}});
    if (!SaveManager::IsInstanceNull()) SaveManager::Instance().Save();
}

const CompletedRecipeData* RecipeGallerySaver::CompletedRecipeData() {
    return s_LastSave->run ? &s_LastSave->sheet : nullptr;
}

bool RecipeGallerySaver::HasLostDish() {
    return s_LastSave->isLost;
}

std::string RecipeGallerySaver::GetIngredients() {
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    if (!recipe) return "";
    std::string text;
    for (const std::string& line : GetLines(*recipe, recipe->IngredientKey(), &RecipeStep::IngredientSectionIndex,
                                            &RecipeStep::GetIngredientText))
        text += line + LineEnd;
    return text;
}

std::string RecipeGallerySaver::GetInstructions() {
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    if (!recipe) return "";
    std::string text;
    // Blank lines are gone before the counting, so the numbers run 1, 2, 3 without gaps.
    int number = 0;
    for (const std::string& line :
         GetLines(*recipe, recipe->InstructionKey(), &RecipeStep::InstructionSectionIndex, &RecipeStep::GetInstruction))
        text += Text::Format("{0}. {1}", ++number, line) + LineEnd;
    return text;
}
