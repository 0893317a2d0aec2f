/*
 * Prints to standard output what a class takes and where it is used. PrintClass looks the name up
 * as a recipe step first and as a class of any other kind second. For a step it reads the recipes
 * under a watch and prints the attributes that were asked for; otherwise it makes an instance and
 * prints the fields with the values that a fresh one holds. Both ways end with a search through
 * the text of the content files for elements of that name.
 */
#include "tools/check_content/Lookup.h"

#include "engine/data/Describe.h"
#include "engine/platform/Files.h"
#include "engine/scene/Component.h"
#include "recipes/run/RecipeStep.h"
#include "tools/check_content/Unread.h"

#include <cstdio>
#include <filesystem>

using namespace Engine;

namespace {

constexpr std::string_view OfSteps = "RecipeStep";

void PrintFields(const ClassInfo& type) {
    SceneObject& place = SceneObject::Create("Place");
    place.SetActive(false); // what is added stays asleep
    const bool isComponent = type.DerivesFrom(ClassOf<Component>());
    const std::unique_ptr<Object> alone = isComponent || !type.CanBeMade() ? nullptr : type.Create();
    // A component comes from being added to an object, anything else is created on its own and
    // owned by 'alone'. For a class that can't be made this stays null, and its fields are printed
    // without values.
    const Object* made = isComponent && type.CanBeMade() ? &place.AddComponent(type) : alone.get();
    for (const Field* field : type.GetFields()) {
        const std::string first =
            made && field->locate ? field->type->Write(field->locate(const_cast<Object*>(made))) : "";
        std::printf("  %-30s %s%s%s\n", field->name.c_str(), field->type->Describe().c_str(),
                    first.empty() ? "" : (" = " + first).c_str(), field->isNeeded ? " (needed)" : "");
    }
}

// What the readers of all recipes ask of it; what they ask of every step comes last.
void PrintAttributes(const std::string& step) {
    // The watch must stand before the reading starts, as its answers come from what the readers
    // ask for meanwhile.
    const XmlWatch watch;
    ReadAsTheGame();
    std::set<std::string> common = watch.GetAsked(step);
    for (const ClassInfo* type : ClassRegistry::GetAll()) {
        const std::string_view other = type->GetShortName();
        if (!other.ends_with(OfSteps)) continue;
        const auto& asked = watch.GetAsked(other.substr(0, other.size() - OfSteps.size()));
        // A step that nobody asked anything of is left out, since its empty set would leave
        // nothing in common.
        if (!asked.empty()) std::erase_if(common, [&](const std::string& name) { return !asked.contains(name); });
    }
    for (const std::string& name : watch.GetAsked(step))
        if (!common.contains(name)) std::printf("  %s\n", name.c_str());
    std::printf("as every step:\n");
    for (const std::string& name : common)
        std::printf("  %s\n", name.c_str());
}

void PrintUses(const std::string& element) {
    std::printf("used in:\n");
    for (const std::string& folder : Resources::GetFolders()) {
        if (!std::filesystem::is_directory(folder)) continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            const std::string extension = entry.path().extension();
            if (extension != ".scene" && extension != ".template" && extension != ".asset" && extension != ".xml")
                continue;
            const std::string text = Files::Read(entry.path()).value_or("");
            // The character after the name keeps a search for "Mix" from finding "<MixBowl". The
            // break lists a file once, however many of the ends match.
            for (const char* end : {" ", ">", "/", "\n"})
                if (text.find("<" + element + end) != std::string::npos) {
                    std::printf("  %s\n", entry.path().lexically_relative(folder).c_str());
                    break;
                }
        }
    }
}

} // namespace

bool PrintClass(const std::string& name) {
    // "Mix" and "MixRecipeStep" lead to the same step. A step goes before a plain class that is
    // called "Mix".
    const ClassInfo* step = ClassRegistry::Find(name.ends_with(OfSteps) ? name : name + std::string(OfSteps));
    const ClassInfo* type = step ? step : ClassRegistry::Find(name);
    if (!type) {
        std::printf("There is no class '%s'.\n", name.c_str());
        return false;
    }
    std::printf("%s\n", type->GetName().c_str());
    if (!step) {
        PrintFields(*type);
        PrintUses(type->GetName());
        return true;
    }
    const std::string element(step->GetShortName().substr(0, step->GetShortName().size() - OfSteps.size()));
    PrintAttributes(element);
    PrintUses(element);
    return true;
}
