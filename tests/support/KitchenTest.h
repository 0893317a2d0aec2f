/*
 * Builds a small game out of written content: scenes, item templates, a flow and, with Play, a
 * recipe. The flow leads the steps Cook, Dream and Fill to one scene, whose CookView adds a word
 * to s_Seen when its hooks are called. Play, Finish and Answer each set something off and then let
 * the flow settle, after which a case compares the words that Take hands out. The words are shared
 * by the whole program, so the fixture's constructor clears them.
 */
#pragma once
// A fixture in which recipes are played: a menu, popups, and a screen that writes down the life of each step.

#include "RegisterGame.h"
#include "audio/sound/AudioManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/animation/Animation.h"
#include "localization/LocalizationService.h"
#include "recipes/ingredients/IAddsIngredients.h"
#include "recipes/items/ApplianceTool.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/screens/RecipeStepView.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/FlowManager.h"
#include "tests/support/EngineTest.h"

// Inline, so that all sources which include this header share one text.
inline std::string s_Seen;

// Words are parted by single spaces, with none in front: "a" and then "b" give "a b".
inline void Note(const std::string& what) {
    s_Seen += (s_Seen.empty() ? "" : " ") + what;
}

class CookRecipeStep : public RecipeStep {};

class DreamRecipeStep : public RecipeStep { // its wish never comes true
public:
    bool AreRequirementsMet() const override { return false; }
    bool ShouldSkipStepOnPrevious() const override { return true; }
};

class FillRecipeStep : public RecipeStep, public IAddsIngredients {
public:
    const Engine::OrderedMap<std::vector<RecipeIngredient>>& ToAddIngredientsList() const override { return m_List; }

private:
    // One ingredient in two measures under one key, its amount once as text and once as a number.
    Engine::OrderedMap<std::vector<RecipeIngredient>> m_List = {
        {"Milk",
         {{"Milk", "1/2", BakingEnums::eIngredientUnit::CUP}, {"Milk", 1.0f, BakingEnums::eIngredientUnit::TEASPOON}}}};
};

// Writes down the life of every step by its nickname.
class CookView : public RecipeStepView<> {
public:
    void Finish() { OnStepFinish(); }
    // Static, so it outlives the views. The fixture's constructor doesn't reset it: a case must
    // set it or compare with the value it had before.
    inline static int s_Endings = 0; // how often a family would have done its part on the way out

protected:
    void OnNextStep() override {
        ++s_Endings;
        RecipeStepView::OnNextStep();
    }
    void OnStepViewLoaded(const Parameters& parameters) override {
        RecipeStepView::OnStepViewLoaded(parameters);
        // The tag decides the place: "Right" means x = 200, anything else x = -100. Names without
        // an item are passed over.
        for (const auto& [name, tag] : GetStep()->StepComponents())
            if (RecipeItem* item = RecipeManager::Instance().GetRecipeItem(name))
                RegisterRecipeItem(*item, {tag == "Right" ? 200.0f : -100.0f, 20, 5}, {1, 1, 1}, tag != "Right", true);
    }
    // Noted before the base class acts, so the tool's word stands ahead of those that its work
    // leads to.
    void InitAppliance(ApplianceTool* tool) override {
        Note("tool:" + (tool ? tool->GetObject().GetName() : "none"));
        RecipeStepView::InitAppliance(tool);
    }
    // The base class isn't called: an action is only written down, not carried out.
    void ExecuteAction(const RecipeAction& action) override { Note(Engine::EnumToText(action.ActionTime)); }
    void OnStepStarted() override {
        Note(GetStep()->StepNickName() + ".starts");
        RecipeStepView::OnStepStarted();
    }
    void OnViewClosed() override {
        // A view may be closed without having a step, hence the bare word.
        Note(GetStep() ? GetStep()->StepNickName() + ".closed" : "closed");
        RecipeStepView::OnViewClosed();
    }
    // Here the base class goes first, so "gone" follows whatever is noted during its clean-up.
    void OnDestroyed() override {
        RecipeStepView::OnDestroyed();
        Note("gone");
    }
};

class KitchenTest : public EngineTest {
protected:
    KitchenTest() {
        m_Loop.Add(std::make_unique<Engine::Animation>());
        RegisterGame();
        s_Seen.clear();
        // Cook.scene and the recipes name these classes in their text, so the names must be known
        // before such content is loaded.
        Engine::ClassRegistry registry;
        registry.Add<CookRecipeStep>("CookRecipeStep");
        registry.Add<DreamRecipeStep>("DreamRecipeStep");
        registry.Add<FillRecipeStep>("FillRecipeStep");
        registry.Add<CookView>("CookView");
        CameraManager::Init();
        for (const char* view : {"Menu", "Pause", "Chooser"})
            WriteContent("Scenes/" + std::string(view) + ".scene",
                         "<Object name='" + std::string(view) + "'><View/></Object>");
        WriteContent(
            "Scenes/Cook.scene",
            R"(<Object name="Cook"><StepItemPositionner/><CookView nextButton="Next" displayVOAnimation="false"/>
            <Object name="Next"><BoxCollider size="9 9 0"/><UIButton uiButtonID="100"/></Object></Object>)");
        WriteContent("Scenes/Party.scene", R"(<Object name="Party"><StepItemPositionner/>
            <TavrinPayoffStepView nextButton="Next" mainAnchor="Place" displayVOAnimation="false"/>
            <Object name="Place" position="30 40 5"/><Object name="Next"><BoxCollider size="9 9 0"/><UIButton uiButtonID="100"/></Object></Object>)");
        // "Bowl/Thing" becomes Templates/GameScene/Bowl/Thing.template with a RecipeItem; the two
        // under ApplianceTool get an ApplianceTool instead. The object inside is called Thing in
        // all four, whatever the file's name.
        for (const char* item : {"Bowl/Thing", "RecipeItem/Thing", "ApplianceTool/Whisk", "ApplianceTool/Spoon"}) {
            const bool isTool = std::string(item).starts_with("Appliance");
            WriteContent("Templates/GameScene/" + std::string(item) + ".template",
                         std::string("<Object name='Thing'>") + (isTool ? "<ApplianceTool/>" : "<RecipeItem/>") +
                             "</Object>");
        }
        // Comes last because it also launches the flow, whose first view needs the menu's scene.
        WriteFlow("");
    }
    // With a language there are texts, and the bear's lines.
    static void SpeakEnglish() {
        const auto texts = std::make_shared<LocalizationService>(std::vector<LocalizedFont>());
        texts->SetLocale(*Locale::Parse("en"));
        CoreServices::Set<ILocalizationService>(texts);
        AudioManager::Instance().SetUseLocalizedVO(true);
    }
    // How the player gets from step to step, and the flow of further screens.
    void WriteFlow(const std::string& way, const std::string& more = "") {
        // `way` is put in as attributes of the actions for the menu and the three steps, `more` as
        // whole elements before the closing tag. Both go in unescaped, so they must be valid XML
        // at those places.
        std::string text =
            "<flow fallbackView='MAIN_MENU'><action key='GO_TO_MAIN_MENU' view='MAIN_MENU' " + way +
            "/><action key='CLOSE'/>"
            "<action key='PAUSE' view='PAUSE' popup='true'/><action key='OPEN_APPLIANCE_MENU' view='CHOOSER' "
            "popup='true'/>"
            "<view key='MAIN_MENU' name='Menu'/><view key='PAUSE' name='Pause'/><view key='CHOOSER' name='Chooser'/>"
            "<view key='COOK' name='Cook'/>";
        // The ribbon popup borrows the scene of the pause popup but has a view key of its own.
        text +=
            "<action key='OPEN_RIBBON_POPUP' view='RIBBON_POPUP' popup='true'/><view key='RIBBON_POPUP' name='Pause'/>"
            "<action key='GO_TO_TAVRIN_PAYOFF_RECIPE_STEP' view='PARTY'/><view key='PARTY' name='Party'/>";
        // COOK gives the key GO_TO_COOK_RECIPE_STEP. All three lead to the same view, so reload
        // asks for a fresh one even when one step follows another there.
        for (const char* step : {"COOK", "DREAM", "FILL"})
            text += "<action key='GO_TO_" + std::string(step) + "_RECIPE_STEP' view='COOK' reload='true' " + way + "/>";
        WriteContent("XML/Kitchen.xml", text + more + "</flow>");
        // The constructor has already written and loaded a flow at this path. A case that writes
        // another must have the old text let go of before it is read again.
        Engine::Resources::ReleaseUnused();
        Flow().Initialize("XML/Kitchen", "MAIN_MENU");
        Flow().Launch();
        Step(5);
    }
    void Play(const std::string& components, const std::string& steps) {
        // Each call writes over the same recipe file, which is why unused resources are released
        // before loading here too.
        WriteContent("XML/Recipes/Test.xml",
                     "<Recipe><Components>" + components + "</Components><steps>" + steps + "</steps></Recipe>");
        Engine::Resources::ReleaseUnused();
        Manager().LoadRecipe("Test");
        Settle();
    }
    void Settle() {
        // Counts the frames that didn't end the wait. With an idle flow the loop makes four steps,
        // as frames has to reach 3 first, and the three below make seven. A flow that stays busy
        // is given up after 900 steps, 15 s of game time, with frames at 900, which fails the
        // check.
        int frames = 0;
        do
            Step();
        while ((Flow().IsBusy() || frames < 3) && ++frames < 900);
        EXPECT_LT(frames, 900) << "the player is locked in";
        Step(3);
    }
    // Returns all words since the last Take, so those noted before this call are among them unless
    // they were taken first.
    std::string Finish() {
        Screen().Finish();
        Settle();
        return Take();
    }
    // Closes the view on top and passes one parameter along, as a popup does with the player's
    // choice. "STEP_NAVIGATION_KEY" with "NEXT_STEP" answers the pause popup.
    void Answer(const char* key, const char* value) {
        Flow().TriggerAction("CLOSE", {{key, value}});
        Settle();
    }
    static FlowManager& Flow() { return FlowManager::Instance(); }
    static RecipeManager& Manager() { return RecipeManager::Instance(); }
    // Throws std::bad_cast when another kind of view is on top, such as a popup or the party's
    // screen.
    static CookView& Screen() { return dynamic_cast<CookView&>(*Flow().CurrentView()); }
    static std::string Top() { return Flow().CurrentView()->Key(); }
    // Empties the text as well, so no word is handed out twice.
    static std::string Take() { return std::exchange(s_Seen, {}); }
    static Engine::Value Told(const char* key) { return Flow().CurrentView()->GetParameter(key); }
    // Goes through the items type by type and returns the first with this name. An entry whose
    // item is gone counts as not found, and the result is null if no type has one.
    static Engine::SceneObject* Find(const char* item) {
        for (const auto& [type, items] : Manager().PersistentItems())
            if (const auto* found = items.Find(item); found && *found) return &(*found)->GetObject();
        return nullptr;
    }
};
