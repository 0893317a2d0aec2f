#include "recipes/run/RecipeManager.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/IRepeatableVOs.h"
#include "audio/voice/VOController.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/graphics/device/Texture.h"
#include "engine/scene/Transform.h"
#include "input/trays/TraySources.h"
#include "localization/locales/ILocalizationService.h"
#include "recipes/ingredients/IAddsIngredients.h"
#include "recipes/ingredients/ICutsIngredients.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/items/ApplianceTool.h"
#include "recipes/items/BakingCommonFunctions.h"
#include "recipes/run/BakingUtils.h"
#include "recipes/run/ISpecialOrders.h"
#include "recipes/run/PausePanelController.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeStep.h"
#include "recipes/run/RecipeXml.h"
#include "shell/flow/FlowManager.h"

using namespace Engine;

namespace {

Static<Ref<RecipeManager>> s_Instance;
Static<std::map<std::string, Ingredient, std::less<>>> s_Ingredients;

// The recipe that is played, as trays and the talking friend see it.
class PlayedRecipe : public Object, public ITrayRecipe, public IRepeatableVOs {
public:
    std::vector<RecipeStep::VOGroup> GetRepeatableVOs() const override {
        const RecipeStep* step = RecipeManager::Instance().GetCurrentRecipeStep();
        return step ? step->RepeatableVOs() : std::vector<RecipeStep::VOGroup>();
    }
    const TrayData* GetCurrentTrayData() const override {
        const RecipeStep* step = RecipeManager::Instance().GetCurrentRecipeStep();
        return step ? step->TrayData() : nullptr;
    }
    std::optional<Step> FindStep(std::string_view nickName) const override {
        const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
        const RecipeStep* found = recipe ? recipe->GetRecipeStep(nickName) : nullptr;
        if (!found) return std::nullopt;
        Step step{found->TrayData(), {}};
        for (const auto& [item, quantity] : found->AddedItems())
            step.addedItems.push_back(item);
        return step;
    }
    std::optional<std::vector<std::string>> GetCutIngredients(std::string_view nickName) const override {
        const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
        const auto* step = recipe ? dynamic_cast<const ICutsIngredients*>(recipe->GetRecipeStep(nickName)) : nullptr;
        if (!step) return std::nullopt;
        std::vector<std::string> ids;
        for (const auto& [id, ingredient] : step->AddedIngredients())
            ids.push_back(id);
        return ids;
    }
};

} // namespace

// --- The one manager

RecipeManager::RecipeManager() = default;
RecipeManager::~RecipeManager() = default;

RecipeManager& RecipeManager::Instance() {
    if (!*s_Instance) Init();
    return **s_Instance;
}

bool RecipeManager::IsInstanceNull() {
    return !*s_Instance;
}

void RecipeManager::Init() {
    SceneObject::Create("RecipeManager").AddComponent<RecipeManager>();
    LoadIngredients();
}

void RecipeManager::OnCreated() {
    if (*s_Instance) {
        DestroyNow(&GetObject());
        return;
    }
    *s_Instance = this;
    const auto played = std::make_shared<PlayedRecipe>();
    CoreServices::Set<ITrayRecipe>(played);
    CoreServices::Set<IRepeatableVOs>(played);
}

void RecipeManager::OnDestroyed() {
    if (*s_Instance != this) return;
    Dispose();
    UnloadIngredients();
    CoreServices::Set<ITrayRecipe>(nullptr);
    CoreServices::Set<IRepeatableVOs>(nullptr);
    *s_Instance = nullptr;
}

// --- The run

void RecipeManager::LoadRecipe(const std::string& recipeName) {
    if (const auto* texts = CoreServices::Get<ILocalizationService>(); texts && texts->GetLocale())
        m_RecipeLang = texts->GetLocale()->ID();
    m_Recipe = std::make_unique<Recipe>(recipeName, PATH + recipeName);
    if (m_Recipe->NbRecipeSteps() == 0) return;
    if (!CanBePlayed()) {
        m_Recipe = nullptr;
        return;
    }
    m_IsLoadingRecipe = true;
    PrepareRecipeIngredients();
    InitializeComponentDictionnary();
    m_CurrentRecipeStepIndex = 0;
    GoToStep(0, true, {});
}

// Found out before the first step: a later one without a screen would lock the player in.
bool RecipeManager::CanBePlayed() const {
    for (int i = 0; i < m_Recipe->NbRecipeSteps(); ++i) {
        const RecipeStep& step = *m_Recipe->GetRecipeStep(i);
        if (FlowManager::Instance().IsActionPossible(step.StepSceneName())) continue;
        Log::Error("The recipe {0} isn't played: {1}: no screen for <{2}>; {3} leads nowhere.", m_Recipe->RecipeName(),
                   step.Place(), step.StepName(), step.StepSceneName());
        return false;
    }
    return true;
}

void RecipeManager::PrepareRecipeIngredients() {
    for (int i = 0; i < m_Recipe->NbRecipeSteps(); ++i)
        if (const auto* adding = dynamic_cast<const IAddsIngredients*>(m_Recipe->GetRecipeStep(i)))
            for (const auto& [ingredient, amounts] : adding->ToAddIngredientsList())
                for (const RecipeIngredient& amount : amounts)
                    AddIngredientToRecipe(ingredient, amount.Quantity(), amount.QuantityUnit());
}

void RecipeManager::InitializeComponentDictionnary() {
    for (const EnumMember& type : GetMembers<eComponentTypes>())
        m_PersistentItems[eComponentTypes(type.value)];
}

void RecipeManager::RecipeLoaded() {
    if (!m_IsLoadingRecipe) return;
    AudioManager& audio = AudioManager::Instance();
    m_IsLoadingRecipe = false;
    audio.StopMusic(false);
    audio.PlayBackgroundTheme("Music_IG_Music");
    audio.StopVOSFX();
}

void RecipeManager::GoToStep(int index, bool isGoToNext, Parameters parameters) {
    RecipeStep* step = m_Recipe ? m_Recipe->GetRecipeStep(index) : nullptr;
    while (!isGoToNext && step && step->ShouldSkipStepOnPrevious() && index > 0)
        step = m_Recipe->GetRecipeStep(--index);
    if (!step) {
        if (!AudioManager::IsInstanceNull()) AudioManager::Instance().StopMusic(true);
        ExitRecipe(false);
        return;
    }
    const int former = std::exchange(m_CurrentRecipeStepIndex, index);
    if (isGoToNext) step->SetStepParameters(std::move(parameters));
    const Parameters forScreen = {{"STEP", step}, {"STEP_NAVIGATION_KEY", isGoToNext ? "NEXT_STEP" : "PREVIOUS_STEP"}};
    if (!FlowManager::Instance().TriggerAction(step->StepSceneName(), forScreen)) m_CurrentRecipeStepIndex = former;
}

void RecipeManager::GoToNextStep(Parameters parametersStep) {
    int index = m_CurrentRecipeStepIndex + 1;
    while (m_Recipe && m_Recipe->GetRecipeStep(index) && !m_Recipe->GetRecipeStep(index)->AreRequirementsMet())
        ++index;
    GoToStep(index, true, std::move(parametersStep));
}

void RecipeManager::GoToPreviousStep() {
    GoToStep(m_CurrentRecipeStepIndex - 1, false, {});
}

void RecipeManager::ExitRecipe(bool playerAbandonned) {
    if (m_Recipe) m_LastRecipeName = m_Recipe->RecipeName();
    const Parameters parameters = {
        {RECIPE_END_EVENT_KEY, playerAbandonned ? eEndEvents::STOPPED : eEndEvents::FINISHED},
        {SPECIAL_ORDER_STATUS, std::exchange(m_CompletedSpecialOrder, false)}};
    FlowManager::Instance().TriggerAction("GO_TO_MAIN_MENU", parameters);
}

void RecipeManager::EndRecipe() {
    if (!IsInstanceNull()) Instance().Dispose();
    if (!PausePanelController::IsInstanceNull()) PausePanelController::Instance().HideImmediately();
    if (AudioManager::IsInstanceNull()) return;
    AudioManager::Instance().StopAllLoopingSFX();
    if (AudioManager::Instance().IsPlayingMusic()) AudioManager::Instance().StopMusic();
}

void RecipeManager::UnloadRecipe() {
    m_Recipe = nullptr;
    m_RecipeIngredients.Clear();
    UnloadPersistentObjects();
    m_PersistentParameters.Clear();
}

void RecipeManager::UnloadGameManagers() {
    if (auto* orders = CoreServices::Get<ISpecialOrders>()) orders->UnloadSpecialOrderPanel();
    if (!VOController::IsInstanceNull()) VOController::Instance().UnloadVOWindow();
    if (!PausePanelController::IsInstanceNull()) PausePanelController::Instance().UnloadPausePanel();
    if (!BakingCommonFunctions::IsInstanceNull()) Destroy(&BakingCommonFunctions::Instance().GetObject());
}

void RecipeManager::Dispose() {
    UnloadRecipe();
    UnloadGameManagers();
}

RecipeStep* RecipeManager::GetCurrentRecipeStep() const {
    return m_Recipe ? m_Recipe->GetRecipeStep(m_CurrentRecipeStepIndex) : nullptr;
}

RecipeStep* RecipeManager::GetPreviousRecipeStep() const {
    return m_Recipe ? m_Recipe->GetRecipeStep(m_CurrentRecipeStepIndex - 1) : nullptr;
}

RecipeStep* RecipeManager::GetNextRecipeStep() const {
    return m_Recipe ? m_Recipe->GetRecipeStep(m_CurrentRecipeStepIndex + 1) : nullptr;
}

bool RecipeManager::IsLastStep() const {
    return !m_Recipe || m_CurrentRecipeStepIndex + 1 >= m_Recipe->NbRecipeSteps();
}

const std::string& RecipeManager::LastRecipeName() const {
    return m_Recipe ? m_Recipe->RecipeName() : m_LastRecipeName;
}

void RecipeManager::SetNewlyCompletedSpecialOrder(ISpecialOrder* order) {
    m_NewlyCompletedSpecialOrder = order;
}

// --- Ingredients

void RecipeManager::AddIngredientToRecipe(std::string_view ingredientType, float quantity,
                                          BakingEnums::eIngredientUnit unit) {
    if (RecipeIngredient* total = m_RecipeIngredients.Find(ingredientType))
        total->AddQuantity(quantity);
    else
        m_RecipeIngredients.Set(ingredientType, RecipeIngredient(ingredientType, quantity, unit));
}

void RecipeManager::RemoveIngredientFromRecipe(std::string_view ingredientType, float quantity) {
    RecipeIngredient* total = m_RecipeIngredients.Find(ingredientType);
    if (!total) return;
    total->RemoveQuantity(quantity);
    if (total->Quantity() <= 0.0f) m_RecipeIngredients.Remove(ingredientType);
}

float RecipeManager::GetRecipeCategoryMaxQuantity(BakingEnums::eIngredientCategory category) const {
    return BakingUtils::GetQuantity(m_RecipeIngredients, category);
}

bool RecipeManager::ContainsFoodColoring() const {
    for (const auto& [id, total] : m_RecipeIngredients)
        if (id.find(FOOD_COLORING_PREFIX) != std::string::npos && total.Quantity() > 0.0f) return true;
    return false;
}

// --- Items that live across steps

const RecipeManager::ItemMap* RecipeManager::GetItems(eComponentTypes type) const {
    const auto found = m_PersistentItems.find(type);
    return found == m_PersistentItems.end() ? nullptr : &found->second;
}

const RecipeComponent* RecipeManager::GetRecipeComponent(std::string_view componentName) const {
    return m_Recipe ? m_Recipe->FindComponent(componentName) : nullptr;
}

RecipeItem* RecipeManager::GetRecipeItem(std::string_view itemId, eComponentTypes itemType) const {
    const ItemMap* items = GetItems(itemType);
    const Ref<RecipeItem>* item = items ? items->Find(itemId) : nullptr;
    return item ? item->Get() : nullptr;
}

RecipeItem* RecipeManager::GetRecipeItem(std::string_view itemID) {
    for (const auto& [type, items] : m_PersistentItems)
        if (RecipeItem* item = GetRecipeItem(itemID, type)) return item;
    return LoadStepPersistantObject(itemID);
}

RecipeItem* RecipeManager::LoadStepPersistantObject(std::string_view componentName) {
    const RecipeComponent* component = GetRecipeComponent(componentName);
    if (!component || GetRecipeItem(componentName, component->ComponentType())) return nullptr;
    auto* item = RecipeAssetsLoader::LoadAssetItem<RecipeItem>(
        component->TemplateName(), BakingEnums::EnumToAssetName(component->ComponentType()));
    if (!item) return nullptr;
    item->SetItemID(component->ID());
    item->SetCopyFromID(component->CopyFrom());
    SceneObject& object = item->GetObject();
    object.SetParent(&GetObject(), Keep::World);
    const Vector3 place = object.GetTransform().GetPosition();
    object.GetTransform().SetPosition({place.x, place.y, 0.0f});
    object.SetActive(false);
    m_PersistentItems[component->ComponentType()].Set(componentName, item);
    return item;
}

void RecipeManager::LoadStepPersistantObject() {
    if (const RecipeStep* step = GetCurrentRecipeStep())
        for (const auto& [name, tag] : step->StepComponents())
            LoadStepPersistantObject(name);
}

ApplianceTool* RecipeManager::GetTool(std::string_view toolName) {
    if (auto* tool = GetRecipeItem<ApplianceTool>(toolName, eComponentTypes::APPLIANCE_TOOL)) return tool;
    auto* tool = RecipeAssetsLoader::LoadAssetItem<ApplianceTool>(toolName, "ApplianceTool");
    if (tool) tool->SetItemID(toolName);
    return tool;
}

void RecipeManager::AddTool(std::string_view applianceName, ApplianceTool& appliance) {
    if (IsPersistentTool(applianceName)) return;
    m_PersistentItems[eComponentTypes::APPLIANCE_TOOL].Set(applianceName, &appliance);
    appliance.GetObject().SetParent(&GetObject(), Keep::World);
}

bool RecipeManager::IsPersistentTool(std::string_view toolName) const {
    return GetRecipeItem(toolName, eComponentTypes::APPLIANCE_TOOL) != nullptr;
}

void RecipeManager::RegisterRecipeItem(std::string_view itemName, RecipeItem& item) {
    if (item.IsBowl()) m_PersistentItems[eComponentTypes::BOWL].Set(itemName, &item);
}

void RecipeManager::UnregisterRecipeItem(std::string_view itemName, RecipeItem& item) {
    const auto bowls = m_PersistentItems.find(eComponentTypes::BOWL);
    if (item.IsBowl() && bowls != m_PersistentItems.end()) bowls->second.Remove(itemName);
}

void RecipeManager::DestroyItem(RecipeItem& recipeItem, eComponentTypes itemType) {
    if (const auto items = m_PersistentItems.find(itemType); items != m_PersistentItems.end())
        items->second.Remove(recipeItem.ItemID());
    Destroy(&recipeItem.GetObject());
}

void RecipeManager::DestroyItem(RecipeItem& recipeItem) {
    for (auto& [type, items] : m_PersistentItems)
        items.Remove(recipeItem.ItemID());
    Destroy(&recipeItem.GetObject());
}

void RecipeManager::AddPersistantIngredient(std::string_view ingredientType, RecipeItem& ingredient) {
    if (GetRecipeItem(ingredientType, eComponentTypes::INGREDIENT)) return;
    m_PersistentItems[eComponentTypes::INGREDIENT].Set(ingredientType, &ingredient);
    ingredient.GetObject().SetParent(&GetObject(), Keep::World); // it outlives the scene that made it
}

void RecipeManager::DestroyPersistantIngredient(std::string_view ingredientType) {
    RecipeItem* ingredient = GetRecipeItem(ingredientType, eComponentTypes::INGREDIENT);
    if (const auto items = m_PersistentItems.find(eComponentTypes::INGREDIENT); items != m_PersistentItems.end())
        items->second.Remove(ingredientType);
    if (ingredient) Destroy(&ingredient->GetObject());
}

void RecipeManager::UnloadPersistentObjects() {
    for (const auto& [type, items] : std::exchange(m_PersistentItems, {}))
        for (const auto& [name, item] : items)
            if (item) Destroy(&item->GetObject());
}

void RecipeManager::UnloadStepPersistentObjects(int index) {
    if (!m_Recipe) return;
    const RecipeStep* current = GetCurrentRecipeStep();
    std::vector<Ref<RecipeItem>> done;
    for (const auto& [type, items] : m_PersistentItems)
        for (const auto& [name, item] : items) {
            const RecipeComponent* component = item ? m_Recipe->FindComponent(item->ItemID()) : nullptr;
            if (!component || component->UnloadRecipeStepIndex() != index) continue;
            // The old screen goes after the new one has come, which may need it again.
            if (!current || !current->IsUsingComponent(component->ID())) done.push_back(item);
        }
    for (const Ref<RecipeItem>& item : done)
        if (item) DestroyItem(*item);
}

// --- The catalogue

const std::map<std::string, Ingredient, std::less<>>& RecipeManager::Ingredients() {
    return *s_Ingredients;
}

const Ingredient* RecipeManager::FindIngredient(std::string_view id) {
    const auto found = s_Ingredients->find(id);
    return found == s_Ingredients->end() ? nullptr : &found->second;
}

float RecipeManager::GetIngredientUnitToMillimeter(std::string_view ingredient) {
    const Ingredient* known = FindIngredient(ingredient);
    return known ? known->UnitToMl() : Ingredient::DEFAULT_ML_TO_UNIT_CONVERSION;
}

void RecipeManager::LoadIngredients() {
    const std::string path = std::string(PATH) + "Ingredients";
    const auto text = Resources::Load<TextResource>(path);
    if (!text) {
        Log::Error(" The path of the current recipe doesn't exist ");
        return;
    }
    const auto document = XmlDocument::Parse(text->GetText(), path + ".xml");
    if (!document) return;
    try {
        for (const XmlElement& element : document->Root().Children("ingredient")) {
            const std::string name = element.Attribute("name", "");
            const bool isSingleItem = RecipeXml::ReadBool(element, SINGLE_ITEM_ATTRIBUTE, false);
            OrderedMap<std::string> attributes;
            for (const XmlElement& attribute : element.Children("attributes")) {
                const std::string key = attribute.Attribute("name", "");
                if (attributes.Has(key)) RecipeXml::Fail(attribute, name + " has the attribute '" + key + "' twice");
                attributes.Set(key, attribute.Attribute("value", ""));
            }
            if (FindIngredient(name))
                Log::Error(
                    "****** RecipeManager, LoadIngredients: {0} is not a valid ingredient as another ingredient has "
                    "the same ID.",
                    name);
            else
                s_Ingredients->emplace(name, Ingredient(name, attributes, isSingleItem));
        }
    } catch (const std::exception& fault) {
        Log::Error("The ingredients aren't read further: {0}", fault.what());
    }
}

void RecipeManager::UnloadIngredients() {
    s_Ingredients->clear();
}
