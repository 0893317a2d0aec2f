/*
 * Checks how a recipe file becomes a Recipe with steps and components. Read writes a text as a
 * file and builds the Recipe from it; the tests then look at the defaults, the values of a full
 * step and the step up to which an item is needed. A faulty file gives an empty recipe and a
 * reported problem, not an exception, so both the recipe and TakeProblems have to be looked at.
 * The last tests call the helpers for names and numbers directly.
 */
#include "RegisterGame.h"
#include "input/trays/TrayData.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeXml.h"
#include "recipes/screens/PayoffRecipeStep.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class RecipeFileTest : public EngineTest {
protected:
    RecipeFileTest() { RegisterGame(); }

    std::unique_ptr<Recipe> Read(const std::string& text) {
        // Each text gets a path of its own, so a test can read several without one taking the
        // place of another.
        const std::string path = "XML/Recipes/Test" + Text::From(++m_Count);
        WriteContent(path + ".xml", text);
        return std::make_unique<Recipe>("Test", path);
    }
    int m_Count = 0;
};

TEST_F(RecipeFileTest, WhatAStepDoesntSayHasItsDefault) {
    const auto recipe =
        Read("<Recipe><steps><Empty/><Payoff/><TavrinPayoff takeRecipePhotoInPayoff='true'/></steps></Recipe>");
    ASSERT_EQ(recipe->NbRecipeSteps(), 3);
    const RecipeStep& step = *recipe->GetRecipeStep(0);
    EXPECT_EQ(step.StepName(), "Empty");
    EXPECT_EQ(step.StepNickName(), "Empty");
    EXPECT_EQ(step.StepSceneName(), "GO_TO_EMPTY_RECIPE_STEP");
    EXPECT_EQ(step.StepIndex(), 0);
    // -1 stands for a missing attribute; one that is there but holds no number reads as 0, as the
    // next test shows.
    EXPECT_EQ(step.InstructionSectionIndex(), -1);
    EXPECT_EQ(step.IngredientSectionIndex(), -1);
    EXPECT_EQ(step.SceneSetupIndex(), 0);
    EXPECT_TRUE(step.SelectAppliance());
    EXPECT_TRUE(step.CanShowMoreApps());
    EXPECT_FALSE(step.PlayConfettiOnSuccess() || step.ShowCheckmarkOnSuccess() || step.TakeRecipePhoto());
    EXPECT_EQ(step.CurrentPromptTime(), 0.0f);
    EXPECT_EQ(step.GetInstruction(), "");
    EXPECT_TRUE(dynamic_cast<PayoffRecipeStep*>(recipe->GetRecipeStep(1))->TakeRecipePhotoInPayoff());
    // TavrinPayoff stays at false even though its file says true, while the plain payoff is true
    // without being told.
    EXPECT_FALSE(dynamic_cast<PayoffRecipeStep*>(recipe->GetRecipeStep(2))->TakeRecipePhotoInPayoff());
    EXPECT_TRUE(TakeProblems().empty());
}

TEST_F(RecipeFileTest, EverythingThatAStepCanSay) {
    const auto recipe = Read(R"(<Recipe ingredientKey="I" instructionKey="H">
      <Components><Component name="Bowl" templateName="BigBowl" type="BOWL"/>
        <Component name="Second" templateName="BigBowl" type="BOWL" copyFrom="Bowl"/></Components>
      <steps><Empty sceneSetupIndex="2" instructionSectionIndex="abc" ingredientSectionIndex="4" specialOrderType="Icing"
          playConfettiOnSuccess=" True " muteMusicForConfetti="true" takeRecipePhoto="TRUE" selectAppliance="false"
          stepNickName="Mixing" showCheckmarkOnSuccess="true" text="Hello">
        <components><component name="Bowl" tag="Main"/><component name="Bowl" tag="Other"/><component name="Second"/></components>
        <Appliances applianceType="Mixer"><Appliance name="Whisk"/><Appliance/><Appliance name="Spoon"/></Appliances>
        <VoiceOvers>
          <IntroVoiceOver><VoiceOver path="a" animationType="Happy"/><VoiceOver queue="no"/></IntroVoiceOver>
          <IntroVoiceOver/><OutroVoiceOver><VoiceOver path="b" queue="yes" force="True"/></OutroVoiceOver>
          <CustomVoiceOver key="PRAISE"><VoiceOver path="c" queue=""/></CustomVoiceOver>
          <CustomVoiceOver><VoiceOver path="d"/></CustomVoiceOver>
          <PromptVoiceOver key="Stir" promptTime="4" firstPromptTime="1"><VoiceOver path="e"/></PromptVoiceOver>
          <PromptVoiceOver key="Next" promptTime="6"><VoiceOver path="f"/></PromptVoiceOver>
        </VoiceOvers>
        <Tray template="Small"/>
        <Actions><Action type="Copy" itemID="Second" actionTime="DisplayCompleted"/><Action type="Reset" itemID="Bowl"/></Actions>
      </Empty></steps></Recipe>)");
    EXPECT_TRUE(TakeProblems().empty());
    ASSERT_EQ(recipe->NbRecipeSteps(), 1);
    EXPECT_EQ(recipe->IngredientKey() + recipe->InstructionKey(), "IH");
    EXPECT_EQ(recipe->FindComponent("Second")->CopyFrom(), "Bowl");
    EXPECT_FALSE(recipe->Desserts());
    RecipeStep& step = *recipe->GetRecipeStep("Mixing");
    EXPECT_EQ(step.SceneSetupIndex(), 2);
    EXPECT_EQ(step.InstructionSectionIndex(), 0) << "no number reads as 0";
    EXPECT_EQ(step.IngredientSectionIndex(), 4);
    EXPECT_EQ(step.SpecialOrderType(), "Icing");
    // Blanks around a flag and its case don't matter: both " True " and "TRUE" count.
    EXPECT_TRUE(step.PlayConfettiOnSuccess() && step.MuteMusicForConfetti() && step.TakeRecipePhoto() &&
                step.ShowCheckmarkOnSuccess());
    EXPECT_FALSE(step.SelectAppliance() || step.CanShowMoreApps());
    EXPECT_EQ(step.TrayData()->TrayTemplateName(), "Small");
    // Bowl is listed twice and keeps its first tag; Second has none and gets Default.
    EXPECT_EQ(step.StepComponents(), OrderedMap<std::string>({{"Bowl", "Main"}, {"Second", "Default"}}));
    EXPECT_EQ(step.RetrieveComponentIDByTag("Default"), "Second");
    EXPECT_EQ(step.ApplianceType(), "Mixer");
    EXPECT_EQ(step.Appliances(), (std::vector<std::string>{"Whisk", "Spoon"}));

    using VO = VOController::sVOInfo;
    // A voice without a path is dropped, and so is a group left empty, hence one group with one
    // voice. The queue flag is true when the attribute is missing or empty; the "yes" of the outro
    // gives false.
    EXPECT_EQ(step.IntroVOs(), (std::vector<RecipeStep::VOGroup>{{VO("a", "Happy", true, false, 0.1f)}}));
    EXPECT_EQ(step.RepeatableVOs(), step.IntroVOs());
    EXPECT_EQ(step.OutroVOs(), (std::vector<RecipeStep::VOGroup>{{VO("b", "", false, true, 0.1f)}}));
    // The custom voice without a key is left out.
    EXPECT_EQ(step.CustomVOs(), (OrderedMap<RecipeStep::VOGroup>{{"PRAISE", {VO("c", "", true, false, 0.1f)}}}));
    // The first prompt of the file is the current one from the start. Its time index picks the
    // pause: 0 gives the firstPromptTime of 1, and 1 the promptTime of 4.
    EXPECT_EQ(step.CurrentPromptKey(), "Stir");
    EXPECT_EQ(step.CurrentPromptTime(), 1.0f);
    step.PromptVOs().Find("Stir")->front().m_CurrentTimeIndex = 1;
    EXPECT_EQ(step.CurrentPromptTime(), 4.0f);
    // An unknown key raises no error. Next has no firstPromptTime, so its promptTime of 6 holds at
    // once.
    step.SetCurrentPromptKey("Unknown");
    step.SetCurrentPromptKey("Next");
    EXPECT_EQ(step.CurrentPromptTime(), 6.0f);

    ASSERT_EQ(step.Actions().size(), 2u);
    EXPECT_EQ(step.Actions()[0].ActionTime, RecipeAction::eActionTime::DISPLAY_COMPLETED);
    // An action that gives no time runs at START.
    EXPECT_EQ(step.Actions()[1].ActionTime, RecipeAction::eActionTime::START);
}

TEST_F(RecipeFileTest, ABrokenRecipeIsRefusedWholeAndSaysWhere) {
    struct Case {
        const char* text;
        const char* said; // with the place in the file
    };
    const char* start =
        "<Recipe><Components>\n<Component name='B' templateName='B' type='BOWL'/></Components><steps><Empty/>\n";
    // An empty second text marks the one case that has to load, although its extra list holds a
    // wrong type.
    const Case cases[] = {
        {"<Empty></steps></Recipe>", "xml:3"},
        {"<Dance/></steps></Recipe>", "xml:3: <Dance> is no kind of step"},
        {"<Empty takeRecipePhoto='yes'/></steps></Recipe>", "xml:3: <Empty> takeRecipePhoto=\"yes\" is neither"},
        {"<Empty selectAppliance=''/></steps></Recipe>", "xml:3: <Empty> selectAppliance=\"\" is neither"},
        {"<Empty playConfettiOnSuccess='true' muteMusicForConfetti='1'/></steps></Recipe>", "xml:3"},
        {"<Payoff takeRecipePhotoInPayoff='no'/></steps></Recipe>", "xml:3"},
        {"<Empty><Actions>\n<Action actionTime='Soon'/></Actions></Empty></steps></Recipe>",
         "xml:4: <Action> has the time 'Soon'"},
        {"<Empty><VoiceOvers><CustomVoiceOver key='K'><VoiceOver path='a'/></CustomVoiceOver>\n"
         "<CustomVoiceOver key='K'><VoiceOver path='b'/></CustomVoiceOver></VoiceOvers></Empty></steps></Recipe>",
         "xml:4: <CustomVoiceOver> has the key 'K'"},
        {"<Empty><Tray>\n<ScrollData name='A'/><ScrollData name='A'/></Tray></Empty></steps></Recipe>", "xml:4"},
        {"</steps><Components><Component name='C' templateName='C' type='Bowl'/></Components></Recipe>", ""},
    };
    for (const Case& one : cases) {
        const auto recipe = Read(start + std::string(one.text));
        const auto problems = TakeProblems();
        if (!*one.said) { // a second list is never read
            EXPECT_EQ(recipe->NbRecipeSteps(), 1);
            continue;
        }
        EXPECT_EQ(recipe->NbRecipeSteps(), 0) << one.text;
        EXPECT_TRUE(recipe->Components().empty()) << one.text;
        ASSERT_FALSE(problems.empty()) << one.text;
        // The last problem carries the place, and only a part of it is compared.
        EXPECT_NE(problems.back().find(one.said), std::string::npos) << problems.back();
    }
    // One fault each: a type that isn't in capitals, no type, no name, and a name given twice.
    for (const char* component :
         {"<Component name='C' templateName='C' type='Bowl'/>", "<Component name='C' templateName='C'/>",
          "<Component templateName='C' type='BOWL'/>",
          "<Component name='C' templateName='C' type='BOWL'/><Component name='C' templateName='D' type='DESSERT'/>"}) {
        const auto recipe =
            Read("<Recipe><Components>" + std::string(component) + "</Components><steps><Empty/></steps></Recipe>");
        EXPECT_EQ(recipe->NbRecipeSteps(), 0) << component;
        EXPECT_EQ(TakeProblems().size(), 1u) << component;
    }
    // A missing file gives an empty recipe too, and its path is reported.
    EXPECT_EQ(Recipe("Nowhere", "XML/Recipes/Nowhere").NbRecipeSteps(), 0);
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{" The path to recipe named XML/Recipes/Nowhere doesn't exist "});
}

TEST_F(RecipeFileTest, AnItemStaysUntilTheLastStepThatNeedsIt) {
    const auto recipe = Read(R"(<Recipe><Components>
        <Component name="Used" templateName="T" type="BOWL"/><Component name="Emptied" templateName="T" type="BOWL"/>
        <Component name="Served" templateName="T" type="DESSERT"/></Components>
      <steps><Empty><components><component name="Used"/></components></Empty>
        <Empty><components><component name="Used"/></components></Empty>
        <Empty><Actions><Action type="Reset" itemID="Emptied"/></Actions></Empty>
        <Empty/><Payoff><components><component name="Served"/><component name="Used"/></components></Payoff></steps></Recipe>)");
    // Used is needed by steps 0 and 1 and by the payoff, step 4, but the payoff doesn't count, so
    // the index is 1. Emptied appears only in an action of step 2, which counts as a need. Served
    // is needed by the payoff alone and gets -1.
    EXPECT_EQ(recipe->FindComponent("Used")->UnloadRecipeStepIndex(), 1);
    EXPECT_EQ(recipe->FindComponent("Emptied")->UnloadRecipeStepIndex(), 2);
    EXPECT_EQ(recipe->FindComponent("Served")->UnloadRecipeStepIndex(), -1);
}

TEST_F(RecipeFileTest, NamesTurnIntoKeysAndBack) {
    // Each capital begins a new word, so UI falls apart into U_I, and a digit is set off as well.
    const char* names[][2] = {{"AddIngredientsRecipeStep", "ADD_INGREDIENTS_RECIPE_STEP"},
                              {"BakingConventionnalRecipeStep", "BAKING_CONVENTIONNAL_RECIPE_STEP"},
                              {"Start", "START"},
                              {"UIButton", "U_I_BUTTON"},
                              {"Step2", "STEP_2"},
                              {"", ""}};
    for (const auto& [name, key] : names)
        EXPECT_EQ(BakingEnums::AssetNameToEnum(name), key);
    EXPECT_EQ(BakingEnums::EnumToAssetName(BakingEnums::eComponentTypes::APPLIANCE_TOOL), "ApplianceTool");
    // Leading and doubled underscores leave no trace in the name.
    EXPECT_EQ(BakingEnums::EnumToAssetName("_SWEET__FRUIT_PIE"), "SweetFruitPie");
    EXPECT_EQ(RecipeStep::SetTextToBold("two eggs"), "@two @eggs");
}

TEST_F(RecipeFileTest, AStrictNumberIsWholeOrAFault) {
    // Unlike the section indexes above, a strict number throws on a fraction, a word, an empty
    // text or a value too big for an int. Blanks and a zero fraction as in 4.0 are accepted, and
    // the default is only for a missing attribute.
    const auto document = XmlDocument::Parse("<Cut a=' -3 ' b='4.0' c='2.5' d='many' e='' f='1e20'/>", "Test.xml");
    EXPECT_EQ(RecipeXml::ReadStrictInt(document->Root(), "a", 0), -3);
    EXPECT_EQ(RecipeXml::ReadStrictInt(document->Root(), "b", 0), 4);
    EXPECT_EQ(RecipeXml::ReadStrictInt(document->Root(), "missing", 7), 7);
    for (const char* wrong : {"c", "d", "e", "f"})
        EXPECT_THROW(RecipeXml::ReadStrictInt(document->Root(), wrong, 0), std::invalid_argument) << wrong;
}

} // namespace
