/*
 * Plays a whole recipe in the real program and checks the colours it leaves in two pictures. A
 * small recipe and a script of player actions are written into a temporary folder, and the program
 * runs on them without a window. The photo that the Payoff step asks for and a screenshot made
 * while drinking are then read back. Both must show the same bands of colour.
 */
#include "engine/base/Text.h"
#include "tests/support/Bands.h"
#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(SlushRun, WhatWasPouredIsSeenInThePhotoAndWhileDrinking) {
    const TemporaryFolder folder;
    Files::Write(folder / "cook/XML/Recipes/Short.xml", R"(<Recipe>
      <Components><Component name="SlushGlass" templateName="Glass_1" type="BOWL"/>
        <Component name="SlushMachineBowl" templateName="SlushMachineBowl" type="BOWL"/></Components>
      <steps>
        <SlushPouring><components><component name="SlushGlass"/><component name="SlushMachineBowl"/></components></SlushPouring>
        <AddStraw anchorType="Straw" itemTemplatePath="Straw">
          <components><component name="SlushGlass" tag="AnchorObject"/></components>
          <Tray><ScrollData name="Straws" spriteAtlas="Straws"><ScrollItem name="RedStraw"/></ScrollData></Tray>
        </AddStraw>
        <Payoff sceneSetupIndex="1" takeRecipePhoto="true"><components><component name="SlushGlass" tag="SceneItem"/></components></Payoff>
        <Drink><components><component name="SlushGlass" tag="EatableObject"/></components></Drink>
        <Empty/>
      </steps></Recipe>)");
    // Cherry is held by the first finger. After a while a second finger adds Blueberry, so that
    // both pour at once and mix to purple. Once both are lifted, Lemon pours alone until the glass
    // is full. That makes the expected "red purple yellow".
    Files::Write(folder / "cook.txt", R"(with --recipe Short
        press PlayableMachine/Cherry
        wait 3
        finger 2
        press PlayableMachine/Blueberry
        wait 3
        lift
        finger 1
        lift
        wait 2
        press PlayableMachine/Lemon
        wait for phase = Full
        lift
        tap tray RedStraw
        tap Next
        wait for step = 3
        tap Next
        wait for hint = DrinkHint
        hold RedStraw*/Tip 0.8
        check drink = Begun
        screenshot )" + folder / "drinking.png");
    // The step and the seed are fixed so that the run can be repeated, and the error stream joins
    // the output so that a failed run shows its reason below.
    const ProgramResult result =
        RunProgram("tavrin", Text::Format("--headless --quiet --undrawn --size 1024x768 --step 1/15 --seed 1 "
                                          "--data {0}/data --script {0}/cook.txt 2>&1",
                                          folder.Path()));
    ASSERT_EQ(result.exitCode, 0) << result.output;
    for (const char* file : {"data/files/Gallery/Thumbnail_0.png", "drinking.png"}) {
        std::string error;
        const auto image = Image::Decode(AsBytes(Files::Read(folder / file).value_or("")), error);
        ASSERT_TRUE(image) << file;
        EXPECT_EQ(ReadBands(*image, 0.19f, 0.42f), "red purple yellow") << file;
    }
}
