// Reads every scene, template, asset, clip and recipe of the content and prints what is wrong in them, without starting
// the game.
// Missing English texts count as errors; what other languages lack is only listed.

#include "RegisterGame.h"
#include "engine/animation/ClipFile.h"
#include "engine/app/FrameLoop.h"
#include "engine/data/SceneFile.h"
#include "engine/resources/Resources.h"
#include "recipes/screens/RecipeRules.h"
#include "shell/flow/FlowGraph.h"
#include "tools/check_content/Texts.h"

#include <cstdio>
#include <filesystem>

int main() {
    Engine::FrameLoop loop;
    RegisterGame();
    int files = 0, errors = 0;
    Texts texts;
    for (const std::string& folder : Engine::Resources::GetFolders()) {
        if (!std::filesystem::is_directory(folder)) continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            const std::string extension = entry.path().extension().string();
            if (extension == ".xml") texts.Look(entry.path().string()); // recipes name texts too
            if (extension != ".scene" && extension != ".template" && extension != ".asset" && extension != ".clip")
                continue;
            ++files;
            texts.Look(entry.path().string());
            const bool isClip = extension == ".clip";
            for (const std::string& error : isClip ? Engine::ClipFile::Check(entry.path().string())
                                                   : Engine::SceneFile::Check(entry.path().string())) {
                ++errors;
                std::printf("%s\n", error.c_str());
            }
        }
    }
    FlowGraph::Settings settings;
    for (const std::string& error : RecipeRules::CheckAll(FlowGraph::Load("XML/Flow", settings))) {
        ++errors;
        std::printf("%s\n", error.c_str());
    }
    for (const std::string& error : texts.FindErrors()) {
        ++errors;
        std::printf("%s\n", error.c_str());
    }
    for (const std::string& gap : texts.FindGaps())
        std::printf("%s\n", gap.c_str());
    std::printf("%d files checked, %d errors\n", files, errors);
    return errors ? 1 : 0;
}
