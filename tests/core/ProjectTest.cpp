#include "core/extensions/MethodInvoker.h"
#include "core/project/ModuleVersion.h"
#include "core/project/PlatformDirectoryResolver.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class Pot : public Component {
public:
    static void Describe(Class<Pot>& type) { type.Method("ResetLid", &Pot::ResetLid).Method("Boil", &Pot::Boil); }
    virtual void ResetLid() { done += "lid "; }
    void Boil() { done += "boil "; }
    std::string done;
};

class Kettle : public Pot {
public:
    static void Describe(Class<Kettle>& type) {
        type.Base<Pot>().Method("FullReset", &Kettle::FullReset).Method("ResetLid", &Kettle::ResetLid);
    }
    void FullReset(int times) { done += Text::Format("{0} times ", times); }
};

using MethodInvokerTest = EngineTest;

TEST_F(MethodInvokerTest, EachFittingMethodIsCalledOnce) {
    ClassRegistry().Add<Pot>("Pot");
    ClassRegistry().Add<Kettle>("Kettle");
    auto& kettle = SceneObject::Create("Kettle").AddComponent<Kettle>();
    MethodInvoker::CallMethodWithNameContaining(kettle, "Reset", 2);
    MethodInvoker::CallMethodWithNameContaining(kettle, "oil");
    EXPECT_EQ(kettle.done, "2 times lid boil ");
}

TEST(Project, VersionsCompareByTheirNumbersAndPlatformsHaveFolders) {
    EXPECT_TRUE(ModuleVersion("1.10") > ModuleVersion("1.9"));
    EXPECT_TRUE("1.2.3" < ModuleVersion("1.2.4"));
    EXPECT_TRUE(ModuleVersion("1.2") == "1.2.0");
    EXPECT_EQ(PlatformDirectoryResolver::GetPlatformName("iPhone"), "iOS");
    EXPECT_EQ(PlatformDirectoryResolver::GetPlatformName("Linux"), "Linux");
}

} // namespace
