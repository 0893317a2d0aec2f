/*
 * Checks which picture, page and material a sprite shows as the screen scale, the window or the
 * chosen name changes. A sprite takes its picture from an atlas that may hold several scales, and
 * the material's path reveals which page was taken. Tint is kept in a mesh of each sprite's own,
 * so that sprites can share a material. The scale is set through static calls, so it has to be in
 * place before a test makes the sprites it looks at.
 */
#include "tests/support/EngineTest.h"

#include "RegisterGame.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"

using namespace Engine;

namespace {

class SpriteTest : public EngineTest {
protected:
    SpriteTest() {
        RegisterGame();
        auto folders = Resources::GetFolders();
        folders.push_back("tests/data");
        Resources::SetFolders(folders);
    }
    // Switches atlas and picture in one call, so the sprite comes back ready to be asked for its
    // material. The atlas is found through the folder added in the constructor.
    ZuvekSprite& Make(const char* name) {
        auto& sprite = SceneObject::Create("sprite").AddComponent<ZuvekSprite>();
        sprite.SwitchCollectionAndSprite(Resources::Load<ZuvekSpriteAtlasData>("atlas/Sample"), name);
        return sprite;
    }
};

TEST_F(SpriteTest, TakesTheLargestScaleThatTheScreenCanUse) {
    struct Case {
        float screen;
        const char* page;
    };
    // Takes the largest scale that doesn't exceed the screen's: 2.42 gets the 2x page, 1.21 stays
    // with 1x. Below the smallest, as with 0.45, the smallest is used.
    for (const Case& one : {Case{2.42f, "atlas/Sample@2x-1"},
                            {2.0f, "atlas/Sample@2x-1"},
                            {1.21f, "atlas/Sample@1x-1"},
                            {0.45f, "atlas/Sample@1x-1"}}) {
        ZuvekSprite::SetScreenScale(one.screen);
        EXPECT_EQ(Make("Soft").GetMeshRenderer().GetSharedMaterial()->GetPath(), one.page) << one.screen;
    }
    // A negative scale is ignored, and the last valid one stays in force.
    ZuvekSprite::SetScreenScale(-1.0f);
    EXPECT_EQ(ZuvekSprite::GetScreenScale(), 0.45f);
}

TEST_F(SpriteTest, AWindowThatGrowsGetsSharperPictures) {
    Screen::SetDensity(0.0f);
    Screen::SetSize(1024, 768);
    ZuvekSprite &seen = Make("Soft"), &hidden = Make("Soft");
    ASSERT_EQ(seen.GetMeshRenderer().GetSharedMaterial()->GetPath(), "atlas/Sample@1x-1");
    // Inactive while the window grows, this sprite has to catch up when it is switched on again;
    // the other one changes while it is shown.
    hidden.GetObject().SetActive(false);
    Screen::SetSize(2048, 1536);
    hidden.GetObject().SetActive(true);
    for (const ZuvekSprite* sprite : {&seen, &hidden})
        EXPECT_EQ(sprite->GetMeshRenderer().GetSharedMaterial()->GetPath(), "atlas/Sample@2x-1");
}

TEST_F(SpriteTest, AnOldPhoneWithAFineScreenGetsSmallPictures) {
    WriteContent("Phone/Device.asset", "<DeviceProfile model='iPHONE4,1'/>");
    Screen::SetDensity(326.0f);
    // The dense screen alone would ask for larger pictures, but the device's model holds the scale
    // at 1.
    EXPECT_EQ(ZuvekSprite::GetScreenScale(), 1.0f);
}

TEST_F(SpriteTest, TakesAnotherScaleForAPictureThatTheFirstOneLacks) {
    const auto sprite = [](const char* name, int page) {
        return Text::Format(
            R"(<sprite name="{0}" page="{1}" width="2" height="2" original="2 2" vertices="0 0  1 0  1 1"
                               texels="0 0  2 0  2 2" triangles="0 1 2"/>)",
            name, page);
    };
    // The large scale lacks Pear altogether and lists Cherry on a page whose material doesn't
    // exist. Both must therefore come from the small scale, which has all three fruits.
    WriteContent("Fruit.atlas",
                 R"(<atlas name="Fruit"><resolution scale="2"><page image="Large.png"/><page image="Lost.png"/>)" +
                     sprite("Apple", 0) + sprite("Cherry", 1) +
                     R"(</resolution><resolution scale="1"><page image="Small.png"/>)" + sprite("Apple", 0) +
                     sprite("Pear", 0) + sprite("Cherry", 0) + "</resolution></atlas>");
    for (const char* page : {"Large.material", "Small.material"})
        WriteContent(page, R"(<Material shader="Sprite"/>)");
    ZuvekSprite::SetScreenScale(2.0f);
    auto& shown = SceneObject::Create("sprite").AddComponent<ZuvekSprite>();
    shown.SwitchCollection(Resources::Load<ZuvekSpriteAtlasData>("Fruit"));
    // Apple comes a second time after Pear, to show that falling back to the small scale holds for
    // one picture only and the sprite returns to the large one.
    for (const auto& [name, page] :
         {std::pair("Apple", "Large"), {"Pear", "Small"}, {"Apple", "Large"}, {"Cherry", "Small"}}) {
        shown.SwitchSprite(name);
        EXPECT_EQ(shown.GetMeshRenderer().GetSharedMaterial()->GetPath(), page) << name;
    }
}

TEST_F(SpriteTest, ShowsTheFirstPictureForANameThatTheAtlasLacks) {
    ZuvekSprite& sprite = Make("Soft");
    EXPECT_EQ(sprite.GetSpriteId(), 2);
    sprite.SwitchSprite("Hard");
    // An unknown name isn't an error to the caller: the sprite goes from "Soft" to the atlas's
    // first picture. The number set afterwards ends at the same one.
    EXPECT_EQ(sprite.GetCurrentSprite(), "Leaf2");
    sprite.SetSpriteId(7);
    EXPECT_EQ(sprite.GetCurrentSprite(), "Leaf2");
}

TEST_F(SpriteTest, TintLiesInItsOwnMeshAndTheMaterialIsShared) {
    ZuvekSprite &a = Make("Soft"), &b = Make("Leaf2");
    a.SetColor({1, 0, 0, 0.5f});
    a.SetAlpha(0.2f);
    // The alpha set separately replaces the colour's own in the mesh: 0.2, and not 0.5 * 0.2 =
    // 0.1. The getter still answers with the colour's 0.5.
    EXPECT_EQ(a.GetSpriteMesh()->GetColors().front(), Color(1, 0, 0, 0.2f));
    EXPECT_EQ(a.GetAlpha(), 0.5f);
    EXPECT_EQ(b.GetSpriteMesh()->GetColors().front(), Color::White);
    EXPECT_EQ(a.GetMeshRenderer().GetSharedMaterial(), b.GetMeshRenderer().GetSharedMaterial());
    a.SwitchSprite("Leaf10");
    // Another picture may have another number of vertices, so the colours must be laid out anew
    // and keep the tint up to the last one.
    EXPECT_EQ(a.GetSpriteMesh()->GetColors().size(), a.GetSpriteMesh()->GetVertices().size());
    EXPECT_EQ(a.GetSpriteMesh()->GetColors().back(), Color(1, 0, 0, 0.2f));
}

TEST_F(SpriteTest, AMaterialOfOnesOwnStaysOnceItWasNoticed) {
    ZuvekSprite& sprite = Make("Soft");
    auto page = sprite.GetMeshRenderer().GetSharedMaterial();
    // A copy of the page's material, so the two are told apart by identity and not by what they
    // contain.
    auto own = std::make_shared<Material>(*page);
    sprite.GetMeshRenderer().SetSharedMaterial(own);
    sprite.SwitchSprite("Leaf2");
    EXPECT_EQ(sprite.GetMeshRenderer().GetSharedMaterial(), page) << "not noticed: the atlas's comes back";

    sprite.GetMeshRenderer().SetSharedMaterial(own);
    // Tells the sprite to look at its renderer's present material. Only after this does a material
    // set from outside survive a change of picture; without it the switch above put the atlas's
    // back.
    sprite.CheckForOriginalMaterial();
    sprite.SwitchSprite("Soft");
    EXPECT_EQ(sprite.GetMeshRenderer().GetSharedMaterial(), own);
}

TEST_F(SpriteTest, HiddenSpritesHaveTheirSize) {
    WriteContent(
        "Templates/Hidden.template",
        R"(<Object name="Hidden" active="false"><ZuvekSprite atlasData="atlas/Sample" currentSprite="Soft"/></Object>)");
    SceneObject& hidden = Resources::Load<Template>("Templates/Hidden")->Make();
    EXPECT_FALSE(hidden.IsActive());
    // The object has been inactive since it was made, so its bounds can't depend on being switched
    // on or drawn first.
    EXPECT_EQ(hidden.GetComponent<Renderer>()->GetBounds().Size(), Vector3(60, 60, 0));
}

} // namespace
