#include "tests/support/TouchTest.h"

#include "config/ActiveItemManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/platform/Xml.h"
#include "gameui/hints/PulseHint.h"
#include "gameui/panels/TabButtonGroup.h"
#include "input/dragout/DraggableScrollDataItem.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/trays/GalleryScrollData.h"
#include "input/trays/IGallery.h"
#include "input/trays/ITrayListener.h"
#include "input/trays/KabobScrollData.h"
#include "input/trays/TrayController.h"
#include "input/trays/TrayDataController.h"
#include "input/trays/TraySources.h"

using namespace Engine;

namespace {

TrayData ReadTray(const std::string& text) {
    const auto document = XmlDocument::Parse(text, "Recipe.xml");
    return TrayData(document->Root());
}

std::string ListIds(const ScrollData& list) {
    std::string ids;
    for (int i = 0; i < list.CountItems(); ++i)
        ids += (i > 0 ? " " : "") + (list.GetItem(i) ? list.GetItem(i)->GetItemId() : "-");
    return ids;
}

struct FakeRecipe : Object, ITrayRecipe {
    explicit FakeRecipe(const std::string& text) : tray(ReadTray(text)) {}
    const TrayData* GetCurrentTrayData() const override { return &tray; }
    std::optional<Step> FindStep(std::string_view nickName) const override {
        return nickName == "Earlier" && earlier ? std::optional(Step{earlier.get(), added}) : std::nullopt;
    }
    std::optional<std::vector<std::string>> GetCutIngredients(std::string_view) const override { return cut; }
    TrayData tray;
    std::unique_ptr<TrayData> earlier;
    std::vector<std::string> added;
    std::optional<std::vector<std::string>> cut;
};

struct FakeOrder : Object, ITrayOrder {
    struct Request : Object, ITrayRequest {
        const std::string& GetValue() const override { return value; }
        bool IsAccomplished() const override { return isAccomplished; }
        std::string value;
        bool isAccomplished = false;
    } request;
    bool IsInProgress() const override { return true; }
    std::vector<ITrayRequest*> GetRequests() const override { return {const_cast<Request*>(&request)}; }
    std::vector<ITrayRequest*> FindRequestsAccomplishable() const override { return GetRequests(); }
};

struct FakeGallery : Object, IGallery {
    struct Photo : Object, IGalleryItem {
        std::shared_ptr<Texture> LoadThumbnail() override { return nullptr; }
        std::string GetSpecialOrderFriend() const override { return ""; }
    } photos[9];
    int CountItems() const override { return count; }
    IGalleryItem* GetItem(int index) const override { return const_cast<Photo*>(&photos[index]); }
    int count = 7;
};

struct StepScreen : Object, ITrayListener {
    void OnItemTouchTap(ItemContainer& cell) override { heard += "tap " + cell.GetItemId(); }
    void OnItemTouchDrag(ItemContainer&) override {}
    void OnItemTouchDrop(ItemContainer& cell) override { heard += "drop " + cell.GetItemId(); }
    std::string heard;
};

class RecipeTrayTest : public TouchTest {
protected:
    RecipeTrayTest() {
        const std::string templates = "Templates/GameScene/Tray/";
        WriteContent(templates + "ScrollData/TestList.template", "<Object name='List'><InGameScrollData/></Object>");
        WriteContent(
            templates + "ScrollDataItem/TestItem.template",
            "<Object name='Item'><BoxCollider enabled='false' size='100 100 0'/><DraggableScrollDataItem "
            "toBeDisplayed='Shown' itemCollider='.' isDraggable='false'/><Object name='Shown'><PulseHint/></Object>"
            "</Object>");
        WriteContent(
            templates + "ButtonGroup/TestTabs.template",
            "<Object name='Tabs'><TabButtonGroup toggleBtnList='0, 1'/>"
            "<Object name='0' position='0 300 0'><BoxCollider size='90 90 0'/><UIToggleButton uiButtonID='0'/></Object>"
            "<Object name='1' position='100 300 0'><BoxCollider size='90 90 0'/><UIToggleButton uiButtonID='1'/>"
            "</Object></Object>");
        WriteContent(
            templates + "TestTray.template",
            "<Object name='Tray'><TrayController subjectsList='Carousel' trayDataController='.'/><TrayDataController "
            "scrollItemController='Carousel'/><Object name='Begin' position='-400 0'/><Object name='End' "
            "position='400 0'/><Object name='Cells'><DraggableItemContainerManager/></Object><Object "
            "name='Carousel'><DraggableScrollItemController beginClippingPoint='Begin' endClippingPoint='End' "
            "itemContainersManager='Cells' scrollBehaviourType='MOMENTUM' fixedPadding='50'/></Object></Object>");
    }
    ~RecipeTrayTest() override {
        CoreServices::Set<ITrayRecipe>(nullptr);
        CoreServices::Set<ITrayOrder>(nullptr);
        CoreServices::Set<IGallery>(nullptr);
    }

    static std::string MakeTab(const char* name, const std::string& ids, const char* settings = "") {
        std::string text = std::string("<ScrollData name='") + name +
                           "' scrollDataTemplate='TestList' "
                           "itemTemplate='TestItem' spacing='0' " +
                           settings + ">";
        for (char id : ids)
            text += std::string("<ScrollItem name='") + id + "'/>";
        return text + "</ScrollData>";
    }
    FakeRecipe& SetRecipe(const std::string& tabs, const char* settings = "") {
        m_Recipe =
            std::make_shared<FakeRecipe>(std::string("<Tray template='TestTray' ") + settings + ">" + tabs + "</Tray>");
        CoreServices::Set<ITrayRecipe>(m_Recipe);
        return *m_Recipe;
    }
    TrayController& MakeTray() {
        const auto source = Resources::Load<Template>("Templates/GameScene/Tray/" + m_Recipe->tray.TrayTemplateName());
        m_Tray = source->Make().GetComponent<TrayController>();
        Step(2);
        return *m_Tray;
    }
    ScrollItemController& Cells() const { return *m_Tray->GetTrayDataController()->GetScrollItemController(); }
    std::string Ids() const { return ListIds(*m_Tray->GetTrayDataController()->CurrentScrollData()); }

    std::shared_ptr<FakeRecipe> m_Recipe;
    TrayController* m_Tray = nullptr;
};

TEST_F(RecipeTrayTest, TrayElementsAreRead) {
    const TrayData tray = ReadTray("<Tray tabsTemplate='Two'><ScrollData name='b' useClearItem='TRUE' spacing=' 2.5 '>"
                                   "<ScrollItem name='x'/><ScrollItem/><ScrollItem name='y'/></ScrollData>"
                                   "<ScrollData name='a' centered='false'/></Tray>");
    EXPECT_EQ(tray.TrayTemplateName(), "DefaultTray");
    EXPECT_EQ(tray.TrayTabsTemplateName(), "Two");
    ASSERT_EQ(tray.ScrollDatas().size(), 2u);
    const StepScrollData &a = tray.ScrollDatas()[0], &b = tray.ScrollDatas()[1];
    EXPECT_EQ(a.ID() + b.ID(), "ab");
    EXPECT_FALSE(a.UseClearItem() || a.CenteredTrayItems());
    EXPECT_FLOAT_EQ(a.Spacing(), 120.0f);
    EXPECT_TRUE(b.UseClearItem() && b.CenteredTrayItems());
    EXPECT_FLOAT_EQ(b.Spacing(), 2.5f);
    ASSERT_EQ(b.ScrollItems().size(), 2u);
    EXPECT_EQ(b.ScrollItems()[1].m_ItemId, "y");

    for (const char* wrong : {"<ScrollData name='a'/><ScrollData name='a'/>", "<ScrollData spacing='wide'/>",
                              "<ScrollData useClearItem='perhaps'/>"})
        try {
            ReadTray(std::string("<Tray>\n") + wrong + "</Tray>");
            ADD_FAILURE() << wrong;
        } catch (const std::invalid_argument& problem) {
            EXPECT_TRUE(std::string(problem.what()).starts_with("Recipe.xml:2: ")) << problem.what();
        }
}

TEST_F(RecipeTrayTest, TabsFillTheTray) {
    FakeRecipe& recipe = SetRecipe(MakeTab("1", "zbc") + MakeTab("2", "de", "loadFromItemsAddedInStep='Earlier'") +
                                       MakeTab("3", "x", "scrollDataTemplate2=''"),
                                   "tabsTemplate='TestTabs'");
    recipe.earlier = std::make_unique<TrayData>(ReadTray("<Tray>" + MakeTab("a", "pqr") + "</Tray>"));
    recipe.added = {"r", "p"};
    MakeTray();
    EXPECT_EQ(Ids(), "z b c");
    EXPECT_EQ(Cells().GetFixedPadding(), 50) << "0 leaves the tray's own";
    Tap({100, 300});
    Step(2);
    // Sorted by number and name, as their objects are called.
    EXPECT_EQ(Ids(), "d p e r");
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
    m_Tray->SelectTab(7);
    EXPECT_EQ(TakeProblems().size(), 1u);
    EXPECT_FALSE(m_Tray->GetTrayDataController()->CurrentScrollData());
    m_Tray->SelectTab(0);
    Step(2);
    EXPECT_EQ(Ids(), "z b c");
    m_Tray->UnloadTabs();
    Step(2);
    EXPECT_FALSE(m_Tray->GetTabButtons());
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(RecipeTrayTest, AnOpenedTrayRunsToWhatIsWanted) {
    SetRecipe(MakeTab("1", "abcdefghijklmnopqrst"));
    for (bool isOrdered : {false, true}) {
        const auto order = std::make_shared<FakeOrder>();
        order->request.value = "c";
        CoreServices::Set<ITrayOrder>(isOrdered ? order : nullptr);
        MakeTray().OpenTray();
        Step();
        const std::string first = Cells().GetSelectedComponent()->GetItemId();
        EXPECT_GT(first, "i") << isOrdered;
        StepSeconds(8);
        float nearest = 1e9f;
        for (const auto& cell : Cells().GetItemContainers())
            if (cell->GetItemId() == (isOrdered ? "c" : "a"))
                nearest = std::min(nearest, std::abs(cell->GetTransform().GetPosition().x));
        EXPECT_LT(nearest, 401) << isOrdered;
        DestroyNow(&m_Tray->GetObject());
        Step();
    }
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(RecipeTrayTest, ChoicesAreHeardAndHintsEndWithThem) {
    SetRecipe(MakeTab("1", "abc", "highlightSelected='true'"));
    TrayController& tray = MakeTray();
    StepScreen screen;
    tray.SetTrayListener(&screen);
    tray.SetShouldRandomPulse(true);
    tray.StartRandomPulse();
    auto countPulsing = [&] {
        int count = 0;
        for (const PulseHint* hint : Scenes::FindAll<PulseHint>())
            count += hint->IsPulsing();
        return count;
    };
    StepSeconds(3.2f);
    EXPECT_EQ(countPulsing(), 1);
    const Vector3 place = Cells().GetItemContainer(1)->GetTransform().GetPosition();
    const std::string id = Cells().GetItemContainer(1)->GetItemId();
    Tap({place.x, place.y});
    EXPECT_EQ(screen.heard, "tap " + id);
    EXPECT_EQ(tray.GetTrayDataController()->CurrentScrollData()->GetHighlightedItemId(), id);
    StepSeconds(4);
    EXPECT_EQ(countPulsing(), 0);
}

TEST_F(RecipeTrayTest, SkewersOfferWhatWasCut) {
    SetRecipe("").cut = {"c", "x", "a"};
    std::string text = "<Object name='List'><KabobScrollData staticDataItems='s'/>";
    for (char id : std::string("abcs"))
        text += std::string("<Object name='") + id + "'><ScrollDataItem itemId='" + id + "'/></Object>";
    WriteContent("Scenes/Skewers.scene", text + "</Object>");
    Scenes::Load("Skewers", LoadMode::Additive);
    Step(2);
    auto& list = *Scenes::FindObject("List")->GetComponent<KabobScrollData>();
    EXPECT_EQ(ListIds(list), "c a s");
    list.Initialization(true);
    EXPECT_EQ(ListIds(list), "c a s");
    EXPECT_EQ(list.GetObject().CountChildren(), 3);
}

TEST_F(RecipeTrayTest, PhotosStandSideBySide) {
    const auto gallery = std::make_shared<FakeGallery>();
    CoreServices::Set<IGallery>(gallery);
    WriteContent(
        "Scenes/Photos.scene",
        "<Object name='Top'><Object name='Begin' position='-400 0'/><Object name='End' position='400 0'/><Object "
        "name='Photo' active='false'><GalleryScrollDataCellItem/></Object><Object name='Cells'>"
        "<DraggableItemContainerManager/></Object><Object name='Carousel'><DraggableScrollItemController "
        "beginClippingPoint='Begin' endClippingPoint='End' itemContainersManager='Cells'/></Object><Object "
        "name='List'><BoxCollider size='100 300 0'/><GalleryScrollData scrollItemController='Carousel' "
        "cellItemTemplate='Photo' bounds='.' nbItemsPerCell='3'/></Object></Object>");
    Scenes::Load("Photos", LoadMode::Additive);
    Step(2);
    auto& list = *Scenes::FindObject("List")->GetComponent<GalleryScrollData>();
    auto look = [&] {
        std::string text;
        for (const auto& cell : list.GetCells())
            for (const auto& item : cell->GetCellItems())
                for (int i = 0; i < gallery->count; ++i)
                    if (item->GetGalleryItem() == gallery->GetItem(i))
                        text += Text::From(i) + "@" +
                                Text::From(std::round(item->GetTransform().GetLocalPosition().y)) + " ";
        return text;
    };
    EXPECT_EQ(look(), "6@100 5@0 4@-100 3@100 2@0 1@-100 0@100 ");
    gallery->count = 2;
    list.RefreshCells();
    Step(2);
    EXPECT_EQ(look(), "1@100 0@0 ");
    EXPECT_EQ(list.GetCells().size(), 1u);
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

// The game's own tray and entries.
class DefaultTrayTest : public RecipeTrayTest {
protected:
    void Open(const std::string& settings, const std::string& ofTray = "") {
        std::string text = "<Tray " + ofTray + "><ScrollData name='Fruits' spacing='14' " + settings + ">";
        for (const char letter : std::string("ABCDEFGHIJKL"))
            text += std::string("<ScrollItem name='") + letter + "'/>";
        m_Recipe = std::make_shared<FakeRecipe>(text + "</ScrollData></Tray>");
        CoreServices::Set<ITrayRecipe>(m_Recipe);
        MakeTray().SetTrayListener(&m_Screen);
        m_Tray->OpenTray();
        StepSeconds(6);
        Cells().SnapToItem(0);
        Step();
    }
    Vector2 PlaceOf(std::string_view id) const {
        for (const auto& cell : Cells().GetItemContainers())
            if (cell->GetItemId() == id) return cell->GetTransform().GetPosition().XY();
        return {};
    }
    StepScreen m_Screen;
};

TEST_F(DefaultTrayTest, TheClearEntryComesFirstAndKeepsItsFlagToItself) {
    Open("useClearItem='true' highlightSelected='true'");
    EXPECT_TRUE(Ids().starts_with("Clear A B")) << Ids();
    ScrollData& list = *m_Tray->GetTrayDataController()->CurrentScrollData();
    list.SetComponentVisible(list.GetItem(list.GetIndex("Clear")), true); // it was the last to scroll in
    Tap(PlaceOf("C"));
    EXPECT_EQ(m_Screen.heard, "tap C");
    for (const auto* entry : Scenes::FindAll<DraggableScrollDataItem>())
        EXPECT_EQ(entry->IsDraggable(), entry->GetItemId() != "Clear") << entry->GetItemId();
}

TEST_F(DefaultTrayTest, WhatIsSwitchedOffFromAfarIsInNoTray) {
    WriteContent("Configs/ActiveItems.json",
                 R"({"INACTIVE": ["B", "VanillaGlaze", "PinkIcing", "Grape", "HoneySpread", "HeartSprinkles"]})");
    ActiveItemManager::Instance().Initialize();
    for (const auto& [name, item] : {std::pair{"Glaze", "VanillaGlaze"},
                                     {"Icing", "PinkIcing"},
                                     {"Kabob", "Grape"},
                                     {"Spread", "HoneySpread"},
                                     {"Sprinkles", "HeartSprinkles"}}) {
        const auto source =
            Resources::Load<Template>(std::string("Templates/GameScene/Tray/ScrollData/") + name + "ScrollData");
        auto& list = *source->Make().GetComponent<ScrollData>();
        list.FeedComponentList();
        EXPECT_GT(list.CountItems(), 3) << name;
        EXPECT_EQ(list.GetIndex(item), -1) << name;
    }
    Open("");
    EXPECT_TRUE(Ids().starts_with("A C D")) << Ids();
}

TEST_F(DefaultTrayTest, WhatLiesBeyondTheEndsIsNeitherSeenNorTouched) {
    WriteContent("Templates/GameScene/Tray/ScrollDataItem/Sprinkles.template", R"(<Object name="Item">
        <BoxCollider enabled="false" size="94 106 0"/><SprinklesDataItem toBeDisplayed="Shown" itemCollider="."/>
        <Object name="Shown"><MeshRenderer material="Textures/Sparkle"/></Object></Object>)");
    for (const char* cells : {"true", "false"}) {
        WriteContent(
            "Templates/GameScene/Tray/Mine.template",
            std::string("<Use template='Templates/GameScene/Tray/DefaultTray' name='Tray'><Set object='Carousel'>"
                        "<CustomDraggableScrollItemController itemContainerIsDraggable='") +
                cells + "'/></Set></Use>");
        Resources::ReleaseUnused();
        Open("itemTemplate='Sprinkles'", "template='Mine'");
        const Vector2 ninth = PlaceOf("I");
        Tap(ninth + Vector2(20, 0));
        EXPECT_EQ(m_Screen.heard, "") << cells;
        Tap(ninth - Vector2(30, 0));
        EXPECT_EQ(std::exchange(m_Screen.heard, ""), "tap I") << "it peeps in";
        const auto* shown = Cells().GetItemContainer(8)->GetItem()->GetComponent<Renderer>();
        EXPECT_NEAR(shown->GetSharedMaterial()->GetNumber("_PositionTop"), 455.0f, 10.0f);
        DestroyNow(&m_Tray->GetObject());
    }
}

} // namespace
