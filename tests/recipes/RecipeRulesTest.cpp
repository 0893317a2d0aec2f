#include "recipes/screens/RecipeRules.h"
#include "RegisterGame.h"
#include "engine/platform/Xml.h"
#include "recipes/ingredients/IAddsIngredients.h"
#include "recipes/run/RecipeStep.h"
#include "recipes/run/StepCheck.h"
#include "shell/flow/FlowGraph.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

// A kind with rules of its own, which adds one thing.
class PourRecipeStep : public RecipeStep, public IAddsIngredients {
public:
    const OrderedMap<std::vector<RecipeIngredient>>& ToAddIngredientsList() const override { return m_List; }
    void Check(StepCheck& check) const override {
        check.RunsNoEndActions();
        check.NeedsComponent(BakingEnums::eComponentTypes::DESSERT, "Target");
        check.Speaks({"MORE"}, {"SPILT"});
    }

protected:
    void LoadStep(const XmlElement& element) override {
        RecipeStep::LoadStep(element);
        const std::string id = "Water";
        m_List[id].emplace_back(
            id, 1.0f, element.Has("cups") ? BakingEnums::eIngredientUnit::CUP : BakingEnums::eIngredientUnit::ML);
    }

private:
    OrderedMap<std::vector<RecipeIngredient>> m_List;
};

TEST_F(EngineTest, WhatWouldSpoilARecipeInSilence) {
    RegisterGame();
    ClassRegistry registry;
    registry.Add<PourRecipeStep>("PourRecipeStep");
    for (const char* file :
         {"Scenes/Cook.scene", "Templates/GameScene/Bowl/Big.template", "Templates/GameScene/Dessert/Pie.template"})
        WriteContent(file, "<Object name='Thing'/>");
    WriteContent("XML/Kitchen.xml",
                 R"(<flow><view key="COOK" name="Cook"/><view key="PAYOFF" name="Cook"/><view key="LOST" name="Lost"/>
        <action key="GO_TO_EMPTY_RECIPE_STEP" view="COOK" reload="true"/><action key="GO_TO_INTRO_RECIPE_STEP" view="COOK"/>
        <action key="GO_TO_PAYOFF_RECIPE_STEP" view="PAYOFF"/><action key="GO_TO_FINAL_RECIPE_STEP" view="PAYOFF" reload="true"/>
        <action key="GO_TO_TAVRIN_PAYOFF_RECIPE_STEP" view="LOST"/><action key="GO_TO_POUR_RECIPE_STEP" view="COOK" reload="true"/>
        <view key="MAIN_MENU" name="Cook"><action key="GO_TO_EMPTY_RECIPE_STEP" view="COOK" loading="true"/>
          <action key="GO_TO_PAYOFF_RECIPE_STEP" view="PAYOFF" loading="true"/></view></flow>)");
    WriteContent("XML/LocalizedStrings/DE/List.xml",
                 "<Strings><LocalizedString><Key>SHEET_LIST</Key><Value>Mehl, {0}</Value></LocalizedString></Strings>");
    FlowGraph::Settings settings;
    const FlowGraph flow = FlowGraph::Load("XML/Kitchen", settings);

    const char* good =
        "<Payoff takeRecipePhoto='true'><components><component name='Pie' tag='SceneItem'/></components></Payoff>";
    const std::string twin = "<Component name='Twin' templateName='Pie' type='DESSERT' copyFrom='Pie'/>";
    const std::string line = "<VoiceOver path='Mumble'/>";
    const struct {
        std::string steps;
        const char* fault; // none for a good one
    } cases[] = {
        {good, nullptr},
        {std::string("<Empty/><Empty ingredientSectionIndex='0'/>") + good + "<Final/>", nullptr},
        {std::string(good) + "<Final/>", "no step fills {0}"},
        {"<Payoff/>", "shows no dish"},
        {"<Payoff playConfettiOnSuccess='true'><components><component name='Pie' "
         "tag='SceneItem'/></components></Payoff>",
         "confetti"},
        {std::string(good) +
             "<TavrinPayoff><components><component name='Pie' tag='SceneItem'/></components></TavrinPayoff>",
         "no screen"},
        {std::string("<Empty/><Intro/>") + good, "doesn't reload"},
        {std::string(good) + "<Empty><components><component name='Cake'/></components></Empty>",
         "no component of this recipe"},
        {std::string(good) + "<Empty><Actions><Action type='Copy' itemID='Cake' actionTime='End'/></Actions></Empty>",
         "acts on 'Cake'"},
        {std::string(good) + "<Empty><Actions><Action type='Copy' itemID='Pie'/></Actions></Empty>", "never comes"},
        {std::string(good) + "<Empty selectAppliance='false'><Appliances><Appliance name='A'/></Appliances></Empty>",
         "whatever was chosen"},
        {std::string(good) + "<Empty selectAppliance='false'><Appliances applianceType='Knife'><Appliance name='A'/>"
                             "<Appliance name='B'/></Appliances></Empty>",
         "no step before it chooses"},
        {std::string(good) + "<Empty muteMusicForConfetti='true'/>", "counts only beside"},
        {"<Empty><VoiceOvers><PromptVoiceOver key='Any'>" + line + "</PromptVoiceOver><PromptVoiceOver key='MORE'>" +
             line + "</PromptVoiceOver></VoiceOvers></Empty>",
         "the prompt 'MORE' is never spoken"},
        {"<Pour><VoiceOvers><CustomVoiceOver key='SPILT'>" + line + "</CustomVoiceOver><CustomVoiceOver key='FULL'>" +
             line + "</CustomVoiceOver></VoiceOvers></Pour>",
         "the custom line 'FULL' is never spoken: <Pour> asks for none but SPILT"},
        {std::string(good) +
             "<Empty><VoiceOvers><IntroVoiceOver><VoiceOver path='Mumble'/></IntroVoiceOver></VoiceOvers></Empty>",
         "nobody has spoken"},
        {"<Empty><VoiceOvers><IntroVoiceOver>" + line +
             "</IntroVoiceOver><IntroVoiceOver><VoiceOver path='Loud' "
             "force='true'/></IntroVoiceOver></VoiceOvers></Empty>",
         "'Loud' is forced"},
        {std::string("<Final/>") + good, "last step"},
        {std::string("<Empty><components><component name='Pie'/></components></Empty><Final/>"), "takeRecipePhoto"},
        {std::string(good) + "<Final><components><component name='Pie'/></components></Final>", "can't list"},
        {"<Empty/>", "never seen"},
        {std::string("<Intro/>") + good, "MAIN_MENU has no action"},
        {std::string(good) + "<Pour><components><component name='Pie' tag='Target'/></components></Pour>", nullptr},
        {std::string(good) + "<Pour><components><component name='Pie'/></components></Pour>", "with the tag 'Target'"},
        {std::string(good) + "<Pour><Actions><Action type='Reset' itemID='Pie' actionTime='End'/></Actions></Pour>",
         "runs none"},
        {std::string(good) + "<Pour/><Pour cups=''/>", "another unit"},
        {std::string(good) + "<Empty><Actions><Action type='Copy' itemID='Pie' actionTime='End'/></Actions></Empty>",
         "to copy from"},
        {std::string(good) +
             "<Empty/><Empty><Actions><Action type='Copy' itemID='Twin' actionTime='End'/></Actions></Empty>",
         "gone by then"},
        {std::string(good) + "<Empty ingredientSectionIndex='7'/><Final/>", "has no {7} in 'de'"},
    };
    for (const auto& one : cases) {
        WriteContent(
            "XML/Recipes/Test.xml",
            "<Recipe ingredientKey='SHEET_LIST'><Components><Component name='Pie' templateName='Pie' type='DESSERT'/>" +
                (one.steps.find("Twin") != std::string::npos ? twin : "") +
                "</Components>"
                "<steps>" +
                one.steps + "</steps></Recipe>");
        Resources::ReleaseUnused();
        const auto faults = RecipeRules::Check("Test", flow);
        if (!one.fault) {
            EXPECT_EQ(faults, std::vector<std::string>()) << one.steps;
            continue;
        }
        ASSERT_FALSE(faults.empty()) << one.steps;
        EXPECT_TRUE(std::ranges::any_of(
            faults, [&](const std::string& fault) { return fault.find(one.fault) != std::string::npos; }))
            << one.steps << " gave: " << faults.front();
    }
}

} // namespace
