/*
 * Runs the check_content program on small content files in a temporary folder and judges it by its
 * exit code and printed output. A test writes its files first, starts the program on the folder,
 * and then searches the output for texts of the form "file:line: message". Helper functions wrap a
 * fragment of XML so that a fault lands in a known line. The tests also pin what must stay
 * unreported, mostly through the total in the closing "N errors" line, so an additional message
 * fails them just as a lost one does.
 */
#include "engine/base/Text.h"
#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

// Each has its fault in the second line.
std::string InObject(const std::string& fault) {
    return "<Object name='A'><ZuvekSprite atlasData='SpriteCollections/Controls/Buttons'/>\n" + fault + "</Object>";
}
std::string InRecipe(const std::string& attributes, const std::string& inside = "") {
    return "<Recipe><steps>\n<Empty " + attributes + ">" + inside + "</Empty></steps></Recipe>";
}
// Ties a step's event to a telemetry operation. Binding("STARTED", "Nil") has a known key and an
// unknown name, and Binding("BEGUN", "InGameGame_Start") the reverse, so each case has one fault.
std::string Binding(const std::string& key, const std::string& name) {
    return InRecipe("", "<Telemetry><Method key='" + key + "' name='" + name + "'/></Telemetry>");
}

} // namespace

// All the cases share one folder and one run of the program. A fault must therefore be found among
// the others, and no two cases may use the same file name.
TEST(CheckContent, EachSilentFaultGivesOneMessageWithFileAndLine) {
    // The message is a part of the expected output line, not the whole of it.
    const struct {
        std::string file, text, message;
        int line = 2;
    } cases[] = {
        {"Sprite.template",
         InObject("<ZuvekSprite atlasData='SpriteCollections/Controls/Buttons' currentSprite='Nil'/>"),
         "has no sprite 'Nil'"},
        {"Button.template", InObject("<UIButton buttonDownSpriteName='Nil'/>"), "has no sprite 'Nil'"},
        {"Frames.template",
         InObject("<ZuvekSpriteAnimationData><animationClips><Item spriteNames='Play_Up, Nil' "
                  "spriteAtlas='SpriteCollections/Controls/Buttons'/></animationClips></ZuvekSpriteAnimationData>"),
         "has no sprite 'Nil'"},
        {"Family.template",
         InObject("<Object name='B'><SpriteFamily model='Play' familyName='Nil'/>"
                  "<ZuvekSprite atlasData='SpriteCollections/Controls/Buttons' currentSprite='Play_Up'/></Object>"),
         "has no sprite 'Nil_Up'"},
        {"Clip.template", InObject("<ClipPlayer clips='Lid'/>"), "keys 'Lid', which isn't there"},
        {"Needed.template", InObject("<CrankingBehaviour/>"), "needs the field 'centerPositionAnchor'"},
        {"Emptied.template", "<Use template='Whole'>\n<CrankingBehaviour centerPositionAnchor=''/></Use>",
         "needs the field"},
        {"Observer.template", InObject("<TelemetryEventObserver telemetryMethodName='Nil'/>"),
         "no telemetry operation 'Nil'"},
        {"Way.template", InObject("<FlowButtonEffect action='GO_TO_NIL'/>"),
         "no screen has the flow action 'GO_TO_NIL'"},
        {"Bare.atlas",
         "<atlas name='Bare' version='1'><resolution scale='1'><page image='Bare-1.png' width='8' height='8'/>"
         "</resolution></atlas>",
         "its page", 1},
        {"Configs/Cut.json", "{\"a\": 1,\n\"b\": [", "broken JSON"},
        {"Configs/Localization.json", "{\n\"b\": 1.2.3}", "isn't a number"},
        {"XML/Recipes/Setup.xml", InRecipe("sceneSetupIndex='40'"), "no sceneSetupIndex 40"},
        {"XML/Recipes/Dessert.xml", InRecipe("dessert='Soup'"), "no dessert 'Soup'"},
        {"XML/Recipes/Misspelt.xml", InRecipe("stepNickNme='A'"), "nobody reads 'stepNickNme' of <Empty>"},
        {"XML/Recipes/Name.xml", Binding("STARTED", "Nil"), "no telemetry operation 'Nil'"},
        {"XML/Recipes/Argument.xml", Binding("STARTED", "InGamePause"), "can't be called with no argument"},
        {"XML/Recipes/Key.xml", Binding("BEGUN", "InGameGame_Start"), "no step sends it"},
        {"XML/Recipes/Icon.xml",
         InRecipe("", "<Appliances><Appliance name='Nil'/><Appliance name='HandMixer'/></Appliances>"),
         "an icon is missing"},
        {"XML/Recipes/Tray.xml",
         InRecipe("", "<Tray><ScrollData name='A' spriteAtlas='Fruits'><ScrollItem name='Nil'/></ScrollData></Tray>"),
         "has no sprite 'Nil'"},
    };
    const TemporaryFolder folder;
    for (const auto& one : cases)
        Engine::Files::Write(folder / one.file, one.text);
    // No faults: a template that its user completes, one that only passes on another's fault, and a film to be named.
    Engine::Files::Write(folder / "Lid.clip",
                         "<Clip length='1'><Object><Object name='Lid' active='0: true'/></Object></Clip>");
    // This lacks the same field as Needed.template, yet no message is expected, because
    // Whole.template uses it and fills the field in. Emptied.template then blanks the field again,
    // and there the message is due.
    Engine::Files::Write(folder / "Half.template", InObject("<CrankingBehaviour/>"));
    // The value '.' supplies what Half lacks, so neither of the two templates may add to the
    // total.
    Engine::Files::Write(folder / "Whole.template",
                         "<Use template='Half'><CrankingBehaviour centerPositionAnchor='.'/></Use>");
    // Sprite.template has a fault of its own. It must be told once, in that file, and not a second
    // time for the file that uses it.
    Engine::Files::Write(folder / "User.template", "<Use template='Sprite'/>");
    Engine::Files::Write(folder / "Film.template", "<Object name='Film'><VideoView/></Object>");

    const ProgramResult result = RunProgram("check_content", folder.Path());
    EXPECT_EQ(result.exitCode, 1);
    // Splitting by lines makes sure that place and message belong to the same report, not to two
    // different ones.
    const auto lines = Engine::Text::Split(result.output, '\n');
    for (const auto& one : cases) {
        const auto tellsIt = [&](std::string_view line) {
            return line.find(Engine::Text::Format("{0}:{1}: ", one.file, one.line)) != line.npos &&
                   line.find(one.message) != line.npos;
        };
        // Exactly one line must fit, so a fault that is reported twice fails like one that is
        // overlooked.
        EXPECT_EQ(std::ranges::count_if(lines, tellsIt), 1) << one.file;
    }
    // The 20 cases must give "20 errors" as the last line. This is what catches a false alarm
    // about Lid.clip, Half, Whole, User or Film, since none of them has a check of its own.
    EXPECT_TRUE(result.output.ends_with(Engine::Text::Format("\n{0} errors\n", std::size(cases)))) << result.output;
}

// An element with a wrong name hides everything inside it from the game. One message about the
// outer name is wanted, without a series about its content.
TEST(CheckContent, OneMisspeltNameDoesntDrownInWhatIsUnreadBehindIt) {
    const TemporaryFolder folder;
    Engine::Files::Write(folder / "XML/Recipes/Step.xml",
                         "<Recipe><steps><Emtpy><Tray/></Emtpy>\n<Empty stepNickName='A'/></steps></Recipe>");
    Engine::Files::Write(folder / "XML/Recipes/Inside.xml",
                         InRecipe("", "<Trya><ScrollData name='A'><ScrollItem name='B'/></ScrollData></Trya>"));
    const std::string seen = RunProgram("check_content", folder.Path()).output;
    EXPECT_NE(seen.find("Step.xml:1: <Emtpy> is no kind of step"), seen.npos) << seen;
    EXPECT_NE(seen.find("Inside.xml:2: nobody reads <Trya>"), seen.npos) << seen;
    EXPECT_EQ(seen.find("Step.xml:2"), seen.npos) << seen;
    // The list lies inside <Trya>, which has been reported already, so its own name must not turn
    // up.
    EXPECT_EQ(seen.find("<ScrollData>"), seen.npos) << seen;
}

TEST(CheckContent, ALanguageByAnotherNameIsNamedWhereverConfigurationsChooseByIt) {
    const TemporaryFolder folder;
    Engine::Files::Write(folder / "Configs/Localization.json",
                         "{\"DefaultLocale\": \"en\", \"SupportedLocales\": [\"en\", \"fr-CA\"],\n"
                         "\"LocaleFallbacks\": {\"pt-BR\": \"en\", \"fr-CA\": \"fra\"}}");
    // DEFAULT is accepted beside the names of languages, while 'fre' is not.
    Engine::Files::Write(folder / "Configs/Help.json", "{\"HelpAndFaqUrl\": {\"DEFAULT\": \"a\",\n\"fre\": \"b\"}}");
    // 'EN' differs from 'en' only in its capitals, and that is enough to make it an unknown
    // language.
    Engine::Files::Write(folder / "Configs/LocalizationOverrides.json", "{\"fr-CA\": {},\n\"EN\": {}}");
    // These keys choose by something other than the language, so the file must add nothing to the
    // total.
    Engine::Files::Write(folder / "Configs/RateThisApp.json", "{\"Url\": {\"DEFAULT\": \"a\", \"AMAZON\": \"b\"}}");

    const std::string seen = RunProgram("check_content", folder.Path()).output;
    // The line break before "3 errors" matters: without it, "13 errors" would fit as well.
    for (const char* fault :
         {"Localization.json:2: there is no language 'fra'", "Help.json:2: the game has no language 'fre'",
          "LocalizationOverrides.json:2: the game has no language 'EN'", "\n3 errors"})
        EXPECT_NE(seen.find(fault), std::string::npos) << fault << "\n" << seen;
}

TEST(CheckContent, WhatTheSheetCantNameIsNamed) {
    const TemporaryFolder folder;
    Engine::Files::Write(folder / "Templates/GameScene/Tray/ScrollData/IcingScrollData.template",
                         "<Object name='IcingScrollData'><LockedScrollData/><IcingScrollDataItem itemId='RedIcing'/>\n"
                         "<Object name='Nil'><IcingScrollDataItem itemId='NilIcing'/></Object></Object>");
    const std::string seen = RunProgram("check_content", folder.Path()).output;
    // Message and total are searched as one text, so the message must be the last one and the only
    // one counted.
    EXPECT_NE(seen.find("IcingScrollData.template:2: there is no English text 'INGREDIENT_NIL_ICING'\n1 errors"),
              seen.npos)
        << seen;
}

TEST(CheckContent, LinesAndClipsThatDontBelongTogetherAreNamed) {
    const TemporaryFolder folder;
    // The path is relative, so the test has to run in the directory that contains "content". If
    // the file can't be read, the clip is empty and the expectations below no longer hold.
    const std::string clip = Engine::Files::Read("content/resources/Audio/VO/en/Fruit_Kiwi.ogg").value_or("");
    // Every line is a clip's name, a colon and the spoken words. English has Nil and New, German
    // has Nil alone, and no other language gets either.
    Engine::Files::Write(folder / "Audio/VO/en/Nil.txt", "Nil: Hello!\nNew: Kiwi, kiwi!\n");
    Engine::Files::Write(folder / "Audio/VO/de/Nil.txt", "Nil: Hallo!\n");
    // A byte for byte copy of the kiwi clip. The line New is still expected to count as not
    // recorded, although a clip of its name exists.
    Engine::Files::Write(folder / "Audio/VO/en/New.ogg", clip);
    // Half of the bytes leave a clip that begins properly and breaks off.
    Engine::Files::Write(folder / "Audio/VO/en/Nil.ogg", clip.substr(0, clip.size() / 2));
    Engine::Files::Write(folder / "Audio/VO/ja/Spare.ogg", clip);

    const std::string seen = RunProgram("check_content", folder.Path()).output;
    // Five of the messages are spelt out here. The total of 13 pins the others, so a change to the
    // set of languages is likely to change this number.
    for (const char* fault : {"en/Nil.txt:1: the language 'es' lacks this line",
                              "en/Nil.txt:2: this isn't recorded yet", "de/Nil.txt:1: this isn't recorded yet",
                              "en/Nil.ogg: the clip is damaged", "ja/Spare.ogg: no line has this name", "\n13 errors"})
        EXPECT_NE(seen.find(fault), std::string::npos) << fault << "\n" << seen;
}
