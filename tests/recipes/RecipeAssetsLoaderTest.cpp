/*
 * Checks that RecipeAssetsLoader finds a template under Templates/GameScene by folder and name,
 * makes an object from it and returns the wanted component, or nothing.
 */
#include "tests/support/EngineTest.h"

#include "RegisterGame.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "core/observers/Subject.h"
#include "core/observers/SubjectObserver.h"

using namespace Engine;

namespace {

TEST_F(EngineTest, TemplatesOfTheKitchenAreMadeByTheirNames) {
    RegisterGame();
    WriteContent("Templates/GameScene/Subject/Bowl.template", R"(<Object name="Bowl"><SubjectObserver/></Object>)");
    WriteContent("Templates/GameScene/Plain.template", R"(<Object name="Plain"/>)");

    Subject* bowl = RecipeAssetsLoader::LoadAssetItem<Subject>("Bowl");
    ASSERT_TRUE(bowl) << "the class's name is the folder, and derived classes count";
    EXPECT_EQ(bowl->GetObject().GetName(), "Bowl(Clone)");
    EXPECT_TRUE(RecipeAssetsLoader::LoadAssetItem<SubjectObserver>("Bowl", "Subject"));
    // An empty folder means GameScene itself.
    EXPECT_TRUE(RecipeAssetsLoader::LoadAsset("Plain", ""));
    // An empty name quietly gives nothing, while a name without a template also leaves a problem
    // with the path that was tried.
    EXPECT_FALSE(RecipeAssetsLoader::LoadAsset("", "Subject"));
    EXPECT_TRUE(TakeProblems().empty());

    EXPECT_FALSE(RecipeAssetsLoader::LoadAssetItem<Subject>("Spoon"));
    EXPECT_EQ(TakeProblems(),
              std::vector<std::string>{"Resource doesn't exist in this path Templates/GameScene/Subject/Spoon"});
}

} // namespace
