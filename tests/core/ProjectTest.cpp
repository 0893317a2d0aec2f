/*
 * Checks lookups that work by name. The method call runs on two registered classes, where the
 * derived one lists a method that its base lists too. The module search reads files from the
 * content folder, so each one has to be written before the call that should see it. The platform
 * names need no engine and run without the fixture.
 */
#include "core/extensions/MethodInvoker.h"
#include "core/project/PlatformDirectoryResolver.h"
#include "core/project/ProjectMetadata.h"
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
    // The 2 goes to FullReset, which takes an int; ResetLid takes nothing and is called all the
    // same. Both classes list ResetLid, yet "lid " must come up once.
    MethodInvoker::CallMethodWithNameContaining(kettle, "Reset", 2);
    MethodInvoker::CallMethodWithNameContaining(kettle, "oil");
    EXPECT_EQ(kettle.done, "2 times lid boil ");
}

using ProjectMetadataTest = EngineTest;

TEST_F(ProjectMetadataTest, ModulesAreFoundByTheirVersionFiles) {
    WriteContent("ExternalModules/Oven/version.xml", "<module name='Oven' version='2.1.0-dev'/>");
    WriteContent("ExternalModules/Oven/Timer/version.xml", "<module name='Timer' version='1.4' sdk_version='3.2'/>");
    WriteContent("ExternalModules/Oven/notes.xml", "<notes/>");
    std::string found;
    for (const ModuleMetadata& module : ProjectMetadata::GetModulesMetadata())
        found +=
            Text::Format("{0} {1} ({2}) ", module.Name(), module.Version().ToString(), module.SdkVersion().Value());
    // The nested Timer comes before the Oven around it, a missing sdk_version gives empty text,
    // and notes.xml adds nothing.
    EXPECT_EQ(found, "Timer 1.4 (3.2) Oven 2.1.0-dev () ");
    // A version.xml with a root other than module makes the whole query throw, even with two good
    // modules beside it.
    WriteContent("ExternalModules/Pan/version.xml", "<pan/>");
    EXPECT_THROW(ProjectMetadata::GetModulesMetadata(), std::runtime_error);
}

TEST(Project, PlatformsHaveFolders) {
    EXPECT_EQ(PlatformDirectoryResolver::GetPlatformName("iPhone"), "iOS");
    EXPECT_EQ(PlatformDirectoryResolver::GetPlatformName("Linux"), "Linux");
}

} // namespace
