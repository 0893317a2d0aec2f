#include "tools/packaging/GradleFile.h"
#include "tools/packaging/Plugin.h"

#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

using namespace Packaging;

namespace {

constexpr const char* Script = "tests/data/packaging/build.gradle";

std::string ReadWhole(const std::filesystem::path& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

TEST(GradleFile, AScriptComesBackAsItWasButForTheExportersMark) {
    GradleFile file;
    file.Read(Script);
    const auto copy = std::filesystem::temp_directory_path() / ("tavrin-" + std::to_string(getpid()) + ".gradle");
    file.Write(copy);
    EXPECT_EQ(std::string(GradleFile::AUTOGEN_FLAG) + '\n' + ReadWhole(copy) + '\n', ReadWhole(Script));
    std::filesystem::remove(copy);
}

TEST(GradleFile, ValuesAreReplacedAddedAndRemoved) {
    GradleFile file;
    file.Read(Script);
    file.SetValueForKey("android.defaultConfig", "minSdkVersion", "21");
    file.SetValueForKey("android.defaultConfig", "applicationId", "'zuvek'");
    file.SetValueForKey("android.missing", "minSdkVersion", "1");
    EXPECT_EQ(file.GetNodeByPath("android.defaultConfig")->Lines(),
              (std::vector<std::string>{"defaultConfig {\n", "\tapplicationIdSuffix '.fair'\n", "\tminSdkVersion 21\n",
                                        "\tapplicationId 'zuvek'\n", "}\n"}));
    file["dependencies"]->RemoveNode("implementation");
    EXPECT_TRUE(file["dependencies"]->ChildNodes.empty());
    EXPECT_THROW(file.GetNodeByPath("ios.defaultConfig"), std::out_of_range);
}

TEST(GradleFile, BracesThatDontPairLoseNothing) {
    GradleFile file;
    file.Parse("dependencies { implementation 'x' }");
    for (const char* broken : {"android\n{\n}", "android {\nversion 1"})
        EXPECT_THROW(file.Parse(broken), std::runtime_error) << broken;
    EXPECT_EQ(file.ToString(), "dependencies {\n\t implementation 'x' \n}");
}

TEST(Plugin, RequirementsAreReadWithTheirDefaults) {
    pugi::xml_document document;
    document.load_string("<a name='libs/ads-1.2.aar' version=':3' value='28x'/><b name='Key'>text</b>");
    const pugi::xml_node a = document.child("a"), b = document.child("b");
    EXPECT_EQ(CompileFileDependency::From(a).ToString(), "compile(name: 'ads-1.2', ext:'aar')");
    EXPECT_EQ(ManifestDependency::From(a).ToString(), "api 'libs/ads-1.2.aar:3'");
    EXPECT_EQ(TargetSdkVersion::From(a).Value, 0);
    EXPECT_EQ(MetaData::From(b).DataValue, "text");
    EXPECT_THROW(Feature::From(b), std::runtime_error);
    EXPECT_TRUE((Receiver{"first", {}, 5} < Receiver{"last", {}, -1}));
}

} // namespace
