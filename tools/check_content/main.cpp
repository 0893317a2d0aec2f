// Reads every scene, template, asset, clip, atlas, configuration, recipe and spoken line of the content and prints what
// is wrong in them, without starting the game. "check_content FOLDER" looks only at that folder, which lies over the
// content; "check_content --class NAME" tells what may be written about a component, a setting or a step. Missing
// English texts and what nobody uses count as errors; what other languages lack is only listed.

#include "RegisterGame.h"
#include "config/DynamicConfiguration.h"
#include "config/json/ZuvekJson.h"
#include "engine/animation/ClipFile.h"
#include "engine/app/FrameLoop.h"
#include "engine/graphics/device/AtlasFile.h"
#include "engine/graphics/device/Material.h"
#include "engine/platform/Files.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "localization/LocalizationConfiguration.h"
#include "parents/settings/LanguageSection.h"
#include "recipes/screens/RecipeRules.h"
#include "shell/flow/FlowGraph.h"
#include "tools/check_content/Dishes.h"
#include "tools/check_content/Faults.h"
#include "tools/check_content/Languages.h"
#include "tools/check_content/Lookup.h"
#include "tools/check_content/Objects.h"
#include "tools/check_content/RecipeLinks.h"
#include "tools/check_content/Texts.h"
#include "tools/check_content/Unread.h"
#include "tools/check_content/Unused.h"
#include "tools/check_content/Voices.h"

#include <cstdio>
#include <filesystem>

using namespace Engine;

namespace {

using Paths = std::vector<std::string>;

// Goes through each folder with its subfolders and skips one that doesn't exist. Extensions are
// compared exactly, with their dot and case. The order within a folder is whatever the file system
// gives.
Paths ListFiles(const Paths& folders, std::initializer_list<std::string_view> extensions) {
    Paths files;
    for (const std::string& folder : folders)
        if (std::filesystem::is_directory(folder))
            for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
                if (std::ranges::count(extensions, entry.path().extension().string())) files.push_back(entry.path());
    return files;
}

// False if it can't be read.
bool CheckJson(const std::string& file, Faults& faults) {
    const auto text = std::dynamic_pointer_cast<TextResource>(TextResource::Kind.load(file));
    const std::string json = text ? text->GetText() : "";
    std::string fault = "broken JSON";
    try {
        // Success and result are asked separately: JSON that decodes but is no table, such as a
        // bare number, is a fault too.
        const bool isTable = ZuvekJson::jsonDecode(json).Is<Table>();
        if (isTable && ZuvekJson::lastDecodeSuccessful()) return true;
        if (ZuvekJson::lastDecodeSuccessful()) fault += ": expected a table in { }";
    } catch (const JsonFormatError& error) {
        fault += std::string(": ") + error.what();
    }
    std::vector<char32_t> read = Text::ToCodePoints(json);
    read.resize(std::min(read.size(), size_t(std::max(ZuvekJson::getLastErrorIndex(), 0))));
    faults.Add(Text::Format("{0}:{1}", file, 1 + std::ranges::count(read, U'\n')), fault);
    return false;
}

void CheckAtlas(const std::string& file, Faults& faults) {
    const AtlasFile atlas = AtlasFile::Read(file).value_or(AtlasFile());
    for (const auto& resolution : atlas.resolutions)
        for (const std::string& page : resolution.pages)
            if (!Resources::Exists<Material>(page)) faults.Add(file + ":1", "its page '" + page + "' is missing");
}

// Works in two passes, because whether a file serves another as a template is known only after
// each one has been examined. An examination has the same index as its file.
void CheckScenes(const Paths& files, const FlowGraph& flow, Texts& texts, Faults& faults) {
    std::vector<SceneFile::Examination> examinations;
    std::set<std::string> used;
    for (const std::string& file : files) {
        const auto& examination = examinations.emplace_back(SceneFile::Examine(file));
        used.insert(examination.templates.begin(), examination.templates.end());
        faults.Add(examination.errors);
        if (examination.root) texts.Look(file);
    }
    for (size_t i = 0; i < files.size(); ++i)
        CheckObjects(examinations[i], used.contains(files[i]), flow, faults);
}

// Expects the first folder to lie two levels below the project: "/p/a/b" gives "/p". With a folder
// given on the command line the first would be that one, but main calls this only without
// arguments.
void CheckUse(const Paths& folders, const Texts& texts, Faults& faults) {
    const Unused unused(std::filesystem::path(folders.front()).parent_path().parent_path());
    for (const std::string& folder : folders)
        for (const std::filesystem::path file : ListFiles({folder}, {".atlas", ".clip", ".ogg", ".png"}))
            unused.CheckFile(file, file.lexically_relative(folder).replace_extension(), faults);
    // Nothing catches a JsonFormatError here; main comes this far only after CheckJson has passed
    // these files.
    for (const std::string& folder : folders)
        for (const std::string& file : ListFiles({folder + "/Configs"}, {".json"}))
            unused.CheckMembers(file, ZuvekJson::jsonDecode(Files::Read(file).value_or("")), faults);
    for (const std::string& key : texts.ListKeys())
        if (!unused.IsNamed(key)) faults.Add("XML/LocalizedStrings/EN", "nobody uses the text '" + key + "'");
}

// What the game's parts save while they are asked lies in a folder of this run alone, and goes with it: no player's
// saves are touched, nor read.
class OwnSaves final {
public:
    OwnSaves() { Folders::UseForAll(m_Folder); }
    ~OwnSaves() { Files::DeleteTree(m_Folder); }

private:
    // mkdtemp writes the chosen name over the six X, so this must be a writable array. It must
    // also be declared before m_Folder, since members are initialised in the order of their
    // declaration.
    char m_Pattern[32] = "/tmp/tavrin-check-XXXXXX";
    std::string m_Folder =
        mkdtemp(m_Pattern) ? m_Pattern : throw std::runtime_error("No temporary folder can be made.");
};

} // namespace

int main(int count, char** arguments) {
    // Stands first, so that the folder is set before RegisterGame and the checks run, and is
    // deleted only after the other locals of main are gone.
    const OwnSaves saves;
    Log::SetQuiet(true);
    FrameLoop loop;
    RegisterGame();
    Paths folders = Resources::GetFolders();
    // Asks about registered classes, so it must follow RegisterGame, but it needs no folder.
    if (count > 2 && std::string_view(arguments[1]) == "--class") return PrintClass(arguments[2]) ? 0 : 1;
    if (count > 1) {
        // The resources get the given folder in front of the usual ones, so references into the
        // content can still be resolved, while the local list shrinks to the given folder and only
        // its files are checked.
        folders.insert(folders.begin(), std::filesystem::absolute(arguments[1]));
        Resources::SetFolders(folders);
        folders.resize(1);
    }
    Faults faults;
    faults.Add(FindUnread());
    Texts texts;
    bool isJsonSound = true;
    // The &= calls CheckJson for each file even after one has failed, where && would stop at the
    // first.
    for (const std::string& file : ListFiles(folders, {".json"}))
        isJsonSound &= CheckJson(file, faults);
    for (const std::string& file : ListFiles(folders, {".atlas"}))
        CheckAtlas(file, faults);
    for (const std::string& file : ListFiles(folders, {".clip"}))
        faults.Add(ClipFile::Check(file));
    for (const std::string& file : ListFiles(folders, {".asset"})) {
        faults.Add(SceneFile::Check(file));
        texts.Look(file);
    }

    FlowGraph::Settings settings;
    const FlowGraph flow = FlowGraph::Load("XML/Flow", settings);
    // An empty defaultAction is allowed. Any other must be known to the view itself or to the flow
    // as a whole.
    for (const auto& [key, view] : flow.Views)
        if (!view->DefaultAction.empty() && !view->GetAction(view->DefaultAction) &&
            !flow.FindAction(view->DefaultAction))
            faults.Add("XML/Flow", "the view " + key + " doesn't know its defaultAction '" + view->DefaultAction + "'");
    CheckScenes(ListFiles(folders, {".scene", ".template"}), flow, texts, faults);
    for (const std::string& file : ListFiles(folders, {".xml"})) {
        CheckRecipeLinks(file, flow, faults);
        texts.Look(file);
    }
    CheckDishes(texts, faults);
    if (isJsonSound) { // these need the languages, which stand in such a file
        const auto languages = DynamicConfiguration::Create<LocalizationConfiguration>();
        languages->Load();
        for (const Locale& locale : languages->SupportedLocales())
            texts.Need(LanguageData::GetNameKey(locale, true), "Configs/Localization.json");
        for (const std::string& folder : folders)
            for (const std::string& file : ListFiles({folder + "/Configs"}, {".json"}))
                CheckLanguages(file, ZuvekJson::jsonDecode(Files::Read(file).value_or("")), *languages, faults);
        CheckVoices(folders, *languages, faults);
        faults.Add(RecipeRules::CheckAll(flow));
        // Must stay after the calls of Look and Need above, which tell the texts what is wanted.
        faults.Add(texts.FindErrors());
        if (count == 1) CheckUse(folders, texts, faults);
        // Gaps are printed but don't join the faults, so they leave the count and the exit code
        // alone.
        for (const std::string& gap : texts.FindGaps())
            std::printf("%s\n", gap.c_str());
    }
    for (const std::string& fault : faults.GetAll())
        std::printf("%s\n", fault.c_str());
    std::printf("%zu errors\n", faults.GetAll().size());
    return faults.GetAll().empty() ? 0 : 1;
}
