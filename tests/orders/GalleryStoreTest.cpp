/*
 * Saves numbered dishes in the gallery and checks that photos and sheets survive a full gallery,
 * broken files, a failing disk and a killed process. A dish's number is stored twice, as title and
 * as photo width, so that mixed-up pairs show when the list is read. Most tests fill the folder,
 * disturb it, clear the manager so that it reads the disk again, and compare the list with an
 * expected range. Two tests at the end check the text format of the sheets.
 */
#include "RegisterGame.h"
#include "engine/animation/Animation.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "orders/gallery/GalleryBooth.h"
#include "orders/gallery/GalleryItemManager.h"
#include "recipes/run/ISpecialOrders.h"
#include "recipes/run/RecipeManager.h"
#include "tests/support/EngineTest.h"
#include "tests/support/TemporaryFolder.h"

#include <csignal>
#include <filesystem>
#include <random>
#include <sys/wait.h>
#include <thread>

using namespace Engine;

namespace {

// Stands for a finished order, of which the sheet keeps just the friend's name.
struct Order : ISpecialOrder {
    std::string name = "Ulvaro";
    const std::string& Friend() const override { return name; }
    const std::string& RewardName() const override { return name; }
    int CountRequests() const override { return 1; }
    bool IsCompleted() const override { return true; }
    void UpdateRequestAccomplishment() override {}
    bool IsAllRequestsAccomplished() const override { return true; }
    bool HasRequestsAccomplishable(const RecipeStep&) const override { return false; }
    bool IsPastRequestsAccomplished(const RecipeStep&) const override { return true; }
};

// Dishes have numbers: each is the title of its sheet, and the width of its photo.
class GalleryStore : public TemporaryFolder, public EngineTest {
protected:
    static GalleryItemManager& Gallery() { return GalleryItemManager::Instance(); }
    static std::string File(const std::string& name) { return GalleryItemData::GetGalleryPath() + "/" + name; }
    // Dish 5 becomes a sheet titled "5" with a photo 5 pixels wide and 1 high. Returns whether the
    // gallery took it.
    static bool Add(int dish) {
        const CompletedRecipeData sheet(Text::From(dish), "", "", "", "", nullptr, "Pie");
        return Gallery().AddToGallery(Texture(Image(dish, 1)), {{GalleryItemData::RECIPE_KEY, sheet}});
    }
    static void Fill(int count) {
        // The files go first, so that the gallery can't read the old dishes again after the
        // restart.
        Files::DeleteTree(GalleryItemData::GetGalleryPath());
        Restart();
        for (int dish = 1; dish <= count; ++dish)
            Add(dish);
    }
    static void Restart() {
        // Clearing makes the gallery forget what it holds in memory, so the next use has to rely
        // on the files. If there is no instance yet, none is made for this.
        if (!GalleryItemManager::IsInstanceNull()) Gallery().Clear();
    }
    // -1 for a photo that isn't that of its sheet.
    static std::vector<int> List() {
        std::vector<int> dishes;
        for (const auto& item : Gallery().GalleryItems()) {
            const auto photo = item->LoadThumbnail();
            // A photo 3 pixels wide beside a sheet titled "4" belongs to another dish.
            const bool isWhole = photo && Text::From(photo->GetWidth()) == item->RecipeData().RecipeTitle();
            dishes.push_back(isWhole ? photo->GetWidth() : -1);
        }
        return dishes;
    }
    static std::vector<int> Range(int first, int last) {
        std::vector<int> dishes;
        for (int dish = first; dish <= last; ++dish)
            dishes.push_back(dish);
        return dishes;
    }
};

} // namespace

TEST_F(GalleryStore, TheTwentyFirstDishPushesOutTheOldest) {
    Fill(21);
    EXPECT_EQ(List(), Range(2, 21));
    // Twenty dishes with a photo and a sheet each. The files are renumbered when the oldest goes,
    // so Recipe_0 now holds dish 2 and Recipe_19 holds dish 21.
    EXPECT_EQ(Files::List(GalleryItemData::GetGalleryPath()).size(), 40u);
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(CompletedRecipeData(File(Text::Format("Recipe_{0}.rcp", i))).RecipeTitle(), Text::From(i + 2));
    Restart();
    EXPECT_EQ(List(), Range(2, 21));
    Gallery().ResetGallery();
    EXPECT_TRUE(Files::List(GalleryItemData::GetGalleryPath()).empty());
}

TEST_F(GalleryStore, TheBoothShowsTheNewestDishesAndTheLastOneOnceItPopsIn) {
    // The dish that pops in needs the animations to run, and the booth's template needs the game's
    // types registered.
    m_Loop.Add(std::make_unique<Animation>());
    RegisterGame();
    Fill(5);
    GalleryBooth& booth =
        *Resources::Load<Template>("Templates/Gallery/GalleryBooth")->Make().GetComponent<GalleryBooth>();
    // Reads the dish numbers off the widths of the textures that the three frames really show.
    const auto shown = [&] {
        std::vector<int> dishes;
        for (const char* frame : {"Newest", "Second", "Third"}) {
            const SceneObject& picture = *booth.GetObject().FindBelow(frame)->FindBelow("Picture");
            dishes.push_back(picture.GetComponent<Renderer>()->GetMaterial()->GetTexture()->GetWidth());
        }
        return dishes;
    };
    booth.OnViewLoaded({});
    EXPECT_EQ(shown(), (std::vector{5, 4, 3}));
    // Coming from a finished recipe, the booth holds back dish 5 and shows the three before it,
    // until the animation brings it in and moves the others on.
    booth.OnViewLoaded({{RecipeManager::RECIPE_END_EVENT_KEY, Value(RecipeManager::eEndEvents::FINISHED)}});
    EXPECT_EQ(shown(), (std::vector{4, 3, 2}));
    booth.StartNewThumbnailAnimation({});
    StepSeconds(3);
    EXPECT_EQ(shown(), (std::vector{5, 4, 3}));
}

TEST_F(GalleryStore, AFrameGetsASmallCopyAndTheSheetTheWholePhoto) {
    Fill(0);
    Image photo(1365, 768); // of a wide screen: an odd width
    // Two white pixels in the last row, which fall into a single pixel of the copy.
    for (int x : {1362, 1363})
        photo.SetPixel(x, 767, Color::White);
    ASSERT_TRUE(Gallery().AddToGallery(Texture(photo), {}));
    Restart();
    GalleryItemData& item = *Gallery().GetGalleryItem(0);
    EXPECT_EQ(item.LoadPhoto()->GetSize(), Vector2(1365, 768));
    // Half of 1365 is 682.5 and is rounded down, so the last column has no partner.
    EXPECT_EQ(item.LoadThumbnail()->GetSize(), Vector2(682, 384));
    // Pixel 681, 383 is made of columns 1362 and 1363 in rows 766 and 767. Two of these four are
    // white, which gives 0.5; a copy stretched over the odd width would mix them differently.
    EXPECT_NEAR(item.LoadThumbnail()->ReadImage().GetPixel(681, 383).a, 0.5f, 0.01f);
}

TEST_F(GalleryStore, OneBrokenFileCostsOnlyItsOwnEntry) {
    Fill(6);
    // File 1 belongs to dish 2, as the numbers start at 0. Without a photo file the entry
    // disappears, while the unreadable photo of dish 3 and the cut-off sheet of dish 4 keep their
    // places and are listed as -1.
    Files::Delete(File("Thumbnail_1.png"));
    Files::Write(File("Thumbnail_2.png"), "no picture");
    Files::Write(File("Recipe_3.rcp"), "<CompletedRecipe><title>");
    // Names that look almost right must not become entries: a leading zero, a negative number and
    // the largest 32-bit int, after which no next number would fit.
    for (const char* stranger : {"Thumbnail_05.png", "Thumbnail_-1.png", "Thumbnail_2147483647.png", "notes", "a.b_c"})
        Files::Write(File(stranger), "");
    Restart();
    EXPECT_EQ(List(), (std::vector{1, -1, -1, 5, 6}));
    EXPECT_TRUE(Add(7));
    EXPECT_EQ(List().back(), 7);
}

// From each change on, the disk is full for a moment, or for good; then the game starts again.
TEST_F(GalleryStore, WhereverTheDiskFailsNoEarlierDishIsLost) {
    Fill(20);
    std::filesystem::copy(GalleryItemData::GetGalleryPath(), *this / "Full");
    // Starts the count afresh; the call after Add() returns how many changes to the disk one added
    // dish takes.
    Files::FailChanges();
    Add(21);
    const int changes = Files::FailChanges();
    for (const int count : {1, 1000})
        for (int first = 0; first < changes; first += first < 20 ? 1 : 13) { // the renumbering repeats itself
            // The folder has to go first, as std::filesystem::copy reports an error for files that
            // already exist.
            Files::DeleteTree(GalleryItemData::GetGalleryPath());
            std::filesystem::copy(*this / "Full", GalleryItemData::GetGalleryPath());
            Restart();
            // Gets the gallery before the failures start, so that they strike the saving alone.
            Gallery();
            Files::FailChanges(first, count);
            const bool isAdded = Add(21);
            Files::FailChanges();
            // A refused dish must leave the list in memory as it was, and after the restart the
            // disk has to agree with the answer that was given.
            if (!isAdded) EXPECT_EQ(List(), Range(1, 20)) << first;
            Restart();
            EXPECT_EQ(List(), isAdded ? Range(2, 21) : Range(1, 20)) << count << " from " << first;
        }
}

TEST_F(GalleryStore, SurvivesSigkillWhileADishIsSaved) {
    Fill(20);
    // A fixed seed gives the same delays in each run.
    std::mt19937 chance(3);
    int newest = 20;
    for (int round = 0; round < 15; ++round) {
        const pid_t game = fork();
        // The child adds dishes without end and never leaves this loop. It counts in its own copy
        // of the number, so the parent learns how far it got only from the files.
        while (game == 0)
            Add(++newest);
        // Up to 40 milliseconds, so the kill falls at a different point of the saving each time.
        std::this_thread::sleep_for(std::chrono::microseconds(chance() % 40000));
        kill(game, SIGKILL);
        // Waits until the child is really gone, so that nobody writes while the folder is read.
        waitpid(game, nullptr, 0);
        Restart();
        const std::vector<int> dishes = List();
        // No dish from an earlier round may be missing at the end. If 23 is the newest, the list
        // must be exactly 4 to 23.
        ASSERT_GE(dishes.back(), newest);
        newest = dishes.back();
        ASSERT_EQ(dishes, Range(newest - 19, newest)) << "round " << round;
    }
}

TEST_F(GalleryStore, ASheetKeepsItsLayoutAndReadsBackEqual) {
    const Order order;
    const CompletedRecipeData sheet("Mum's <pie> & \"tea\"", "Ingredients", "  • 1 egg\n/\n", "How it's done", "",
                                    &order, "Pie");
    ASSERT_TRUE(sheet.Save(File("Sheet")));
    // Compared letter by letter: markup signs and quotes are escaped, the bullet and line breaks
    // of the ingredients stay as they are, and instructions without text become a closed tag that
    // keeps its title.
    EXPECT_EQ(Files::Read(File("Sheet")), "<CompletedRecipe lang=\"en\">\n"
                                          "<title>Mum&apos;s &lt;pie&gt; &amp; &quot;tea&quot;</title>\n"
                                          "<ingredients title=\"Ingredients\">  • 1 egg\n/\n</ingredients>\n"
                                          "<instructions title=\"How it&apos;s done\"/>\n"
                                          "<specialOrder>\n<friend>Ulvaro</friend>\n</specialOrder>\n"
                                          "<key>Pie</key>\n"
                                          "</CompletedRecipe>\n");
    EXPECT_EQ(CompletedRecipeData(File("Sheet")), sheet);
}

TEST_F(GalleryStore, OlderSheetsGetTheirLanguage) {
    // An empty file counts as English and a sheet without a language as French, while "FR_CA" is
    // brought into the form "fr-CA". An empty specialOrder tag doesn't make a special order.
    for (const auto& [text, language] : {std::pair{"", "en"},
                                         {"<Sheet><specialOrder/></Sheet>", "fr"},
                                         {"<Sheet lang='FR_CA'/>", "fr-CA"},
                                         {"<Sheet lang='fr-CA'/>", "fr-CA"}}) {
        Files::Write(File("Sheet"), text);
        const CompletedRecipeData sheet(File("Sheet"));
        EXPECT_EQ(sheet.RecipeLang(), language) << text;
        EXPECT_FALSE(sheet.IsSpecialOrder()) << text;
    }
}
