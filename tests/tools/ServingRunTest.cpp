/*
 * Cooks a recipe made of plain coloured squares and measures the serving, the bites, the photo,
 * the gallery and the saved sheet by counting pixels. Play runs the game with a script and keeps
 * its output, Look reads a picture that the run has left in the folder, and Find gives the place
 * and the number of a colour's pixels. Runs within one test share the data folder, so a second run
 * finds the dishes of the first. A change to the squares' sizes or colours also changes the
 * numbers expected here.
 */
#include "engine/base/Text.h"
#include "engine/graphics/device/Image.h"
#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Pixels are compared for exact equality, so these must be the very colours that the squares are
// drawn in.
constexpr Color Red{1, 0, 0}, Green{0, 1, 0}, Blue{0, 0, 1};

// The real game, several times for one player, with the snack of plain squares that the script "serving" has.
class ServingRun : public testing::Test {
protected:
    ServingRun() {
        // The files go into the folder "run" beside run.txt, where the game finds them as
        // additional content. The call of value throws at once if one can't be read.
        for (const std::string file : {"XML/Recipes/Snack.xml", "XML/LocalizedStrings/EN/Snack.xml",
                                       "Templates/GameScene/Dessert/Snack.template"})
            Files::Write(m_Folder / ("run/" + file), Files::Read("tests/scripts/serving/" + file).value());
    }
    // FOLDER in a script stands for the temporary folder, so screenshots land where Look searches
    // for them.
    void Play(const std::string& options, const std::string& script) {
        Files::Write(m_Folder / "run.txt", Text::Replaced(script, "FOLDER", m_Folder.Path()));
        const ProgramResult result =
            RunProgram("tavrin", "--headless --quiet --undrawn --step 1/15 --seed 1 --data " + m_Folder / "data" +
                                     " --script " + m_Folder / "run.txt " + options + " 2>&1");
        // The output goes into a member because ASSERT_EQ is allowed only in functions that return
        // nothing.
        m_Output = result.output;
        ASSERT_EQ(result.exitCode, 0) << result.output;
    }
    // A picture that is absent or can't be decoded throws here and so fails the test.
    Image Look(const std::string& file) const {
        std::string error;
        return Image::Decode(AsBytes(Files::Read(m_Folder / file).value_or("")), error).value();
    }
    // The middle of all pixels of this colour, and how many they are.
    static std::pair<Vector2, int> Find(const Image& image, Color color) {
        Vector2 sum;
        int count = 0;
        for (int y = 0; y < image.GetHeight(); ++y)
            for (int x = 0; x < image.GetWidth(); ++x)
                if (image.GetPixel(x, y) == color) {
                    sum = sum + Vector2(float(x), float(y));
                    ++count;
                }
        // If the colour doesn't occur, dividing by 1 instead of 0 gives a defined place, and the
        // count of 0 tells the caller.
        return {sum / float(std::max(count, 1)), count};
    }

    // Leads from the served dish to the recipe sheet and takes one bite on the way.
    const std::string m_ToTheSheet = "tap Next\nwait for view = EAT_RECIPE_STEP\ntap DishPlace + 0 0\ntap Next\n"
                                     "wait for view = FINAL_RECIPE_STEP\n";
    TemporaryFolder m_Folder;
    std::string m_Output;
};

} // namespace

TEST_F(ServingRun, ThePhotoStandsInForTheDishAndTheSameSpotBitesOnce) {
    Play("--recipe Snack --size 800x360", R"(
        wait for view = PAYOFF_RECIPE_STEP
        screenshot FOLDER/served.png
        tap Next
        wait for view = EAT_RECIPE_STEP
        screenshot FOLDER/whole.png
        tap DishPlace + 0 -20
        wait 2
        screenshot FOLDER/once.png
        repeat 5
            tap DishPlace + 0 -20
        end
        wait 2
        screenshot FOLDER/again.png)");
    const auto [served, area] = Find(Look("served.png"), Green);
    const auto [whole, wholeArea] = Find(Look("whole.png"), Green);
    // The photo must replace the dish within one pixel and, by the next check, within a tenth of
    // its area, so that the change isn't noticed.
    EXPECT_LT(Distance(served, whole), 1.0f);
    EXPECT_NEAR(wholeArea, area, area / 10);

    // A bite uncovers blue. The blue that could be seen before is subtracted, which leaves the
    // area of the bite in pixels.
    const float bite = float(Find(Look("once.png"), Blue).second - Find(Look("served.png"), Blue).second);
    // The green area is 100 by 60 units. If it covered 24000 pixels, this would give 4 pixels for
    // each square unit, so the result doesn't depend on the size of the screen.
    const float pixelsInAUnit = float(area) / (100 * 60); // the camera comes closer on wide screens
    // Solves the area of a circle for its radius, in units. A bite that was stretched with the
    // screen would have another area and miss the 68.
    EXPECT_NEAR(std::sqrt(bite / pixelsInAUnit / 3.14f), 68, 6) << "a bite is round, also on a wide screen";
    // Five more taps on the same spot may change neither the number of blue pixels nor their
    // middle.
    EXPECT_EQ(Find(Look("again.png"), Blue), Find(Look("once.png"), Blue));
}

TEST_F(ServingRun, ADishIsStillThereTomorrowAndItsSheetCanBeSaved) {
    Play("--recipe Snack --size 320x240", m_ToTheSheet + "tap Next\nwait for view = MAIN_MENU\ncheck booth = Gallery\n"
                                                         "screenshot FOLDER/booth.png\ncheck no errors");
    EXPECT_GT(Find(Look("booth.png"), Red).second, 0) << "the photo has popped into the booth";
    const Image photo = Look("data/files/Gallery/Thumbnail_0.png");
    // The photo is 1024 by 768, so this point lies 44 to the right of its middle and 30 below. If
    // the photo were upside down or drawn in the wrong order, another colour would be there.
    EXPECT_EQ(photo.GetPixel(512 + 44, 384 + 30), Green) << "upright, and the nearer over the farther";
    // The dish fills 400 by 300 pixels, so 786432 - 120000 = 666432 must be clear.
    EXPECT_EQ(Find(photo, Color::Clear).second, 1024 * 768 - 400 * 300) << "nothing but the dish";

    // A new process with the same data has to find the dish on disk.
    Play("--scene MainMenu --size 320x240 --events", R"(
        wait for view = MAIN_MENU
        drag 0.3 0.5 to 0.6 0.5 in 0.2
        wait for booth = Gallery
        tap Newest
        tap GalleryItem_0/Touch
        wait for view = GALLERY_RECIPE_SHEET
        check text "Snack"
        drag 0.5 0.2 to 0.5 0.8 in 0.3
        tap Save
        wait for text "Saved!"
        check no errors)");
    for (const char* event : {"Album_PictureTap  location=Main_Menu", "Album_Picture_Device_Saved  result=Success"})
        EXPECT_NE(m_Output.find(event), std::string::npos) << event;
    const std::string library = "data/Pictures/Tavrin Fair/Sharing/";
    const auto saved = Files::List(m_Folder / library);
    ASSERT_EQ(saved.size(), 1u);
    EXPECT_TRUE(saved[0].starts_with("Recipe_2")) << saved[0];
    const Image sheet = Look(library + saved[0]);
    EXPECT_EQ(sheet.GetHeight(), 1024);
    // Rows are counted from the top, so green has to lie below red.
    EXPECT_GT(Find(sheet, Green).first.y, Find(sheet, Red).first.y) << "upright";
    EXPECT_GT(Find(sheet, Red).first.y, 600);
    const int middle = sheet.GetWidth() / 2;
    const Color ground = sheet.GetPixel(0, 0);
    // These are the outermost rows but one of a picture 1024 high. If they have the ground's
    // colour, like the corner, the page's edges lie inside the picture and nothing is cut off.
    for (const int y : {1, 1022})
        EXPECT_NEAR(sheet.GetPixel(middle, y).r, ground.r, 0.1f) << "the page's end is in the picture at " << y;
}

TEST_F(ServingRun, AFullGalleryComesBackToThePhotoThatWasOpened) {
    const std::vector<uint8_t> photo = Image(8, 6).EncodePng();
    // A dish in the gallery consists of a picture and a recipe under the same number. Twenty of
    // them don't fit on the screen together, so the script has to drag until number 0 appears.
    // After Back it must be touchable without another drag.
    for (int i = 0; i < 20; ++i) {
        const std::string folder = m_Folder / "data/files/Gallery/";
        Files::Write(folder + Text::Format("Thumbnail_{0}.png", i), std::string(photo.begin(), photo.end()));
        Files::Write(folder + Text::Format("Recipe_{0}.rcp", i), "<CompletedRecipe lang='en'/>");
    }
    Play("--scene MainMenu --size 320x240", R"(
        wait for view = MAIN_MENU
        drag 0.3 0.5 to 0.6 0.5 in 0.2
        wait for booth = Gallery
        tap Newest
        wait for view = GALLERY
        repeat until touchable GalleryItem_0/Touch
            drag 0.8 0.5 to 0.2 0.5 in 0.4
        end
        tap GalleryItem_0/Touch
        tap Back
        wait for view = GALLERY
        check touchable GalleryItem_0/Touch
        check no errors)");
}

TEST_F(ServingRun, WhereNothingCanBeWrittenTheRecipeEndsAndSaveSaysSo) {
    // A file with a folder's name keeps the game from creating anything below it. The first one
    // blocks saving the sheet, the second keeping the photo, and each has its own message.
    Files::Write(m_Folder / "data/Pictures", "a file in the way");
    Files::Write(m_Folder / "data/files/Gallery", "a file in the way");
    Play("--recipe Snack --size 320x240", m_ToTheSheet + R"(
        check text "Snack"
        tap Save
        wait for text "The recipe couldn’t be saved."
        tap Close
        tap Next
        wait for text "Not enough room!"
        tap Close
        wait for view = MAIN_MENU
        check no booth = Gallery)");
}

TEST_F(ServingRun, ARecipeWithoutAPhotoOrAnythingToEatStillEnds) {
    // Eating comes first here, so no dish has been served or photographed. One tap on Next must be
    // enough to leave that step.
    Files::Write(m_Folder / "run/XML/Recipes/Snack.xml", R"(<Recipe><steps>
        <Eat><VoiceOvers><OutroVoiceOver><VoiceOver path="Recipes_Common_Praise2"/></OutroVoiceOver></VoiceOvers></Eat>
        <Final/></steps></Recipe>)");
    Play("--recipe Snack --size 320x240",
         "tap Next\nwait for view = FINAL_RECIPE_STEP\nwait for text \"Snack\"\ntap Next\nwait for view = MAIN_MENU");
}
