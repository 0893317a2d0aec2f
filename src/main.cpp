/*
 * Starts the game: it fills one description with the title, the folder, the options and the hooks,
 * and hands it to the engine. The functions are only stored here, and what Run returns becomes the
 * program's exit code.
 */
#include "LoadHooks.h"
#include "RegisterGame.h"
#include "autoplay/GameGuide.h"
#include "engine/app/Application.h"

int main(int count, char** arguments) {
    Engine::Application::Game game;
    game.title = "Tavrin Fair";
    game.folder = "tavrin-fair";
    // Each entry has a name, a word for its value and a help text; null stands where the option
    // takes no value.
    game.options = {
        {"events", nullptr, "prints every analytics event while one plays"},
        {"ads-debugger", nullptr, "begins on the screen on which ads are tried out; use it with --services"},
        {"recipe", "NAME", "starts this recipe as its booth would"},
        {"follow", nullptr, "cooks it by doing what the hints' hand does"},
        {"interrupt", "SECONDS", "with the pause, a second finger or another program in between, so often on average"},
        {"two-hands", "SECONDS", "and lets two hands play as they please before, so long in each step"},
        {"until-step", "N", "ends the script when this step plays; a window or a toddler goes on"}};
    game.registerClasses = RegisterGame;
    game.beforeFirstScene = RunHooksBeforeFirstScene;
    game.afterFirstScene = RunHooksAfterFirstScene;
    // The guide is built from the command line, and the caller owns it.
    game.makeGuide = [](const Engine::CommandLine& options) -> std::unique_ptr<Engine::Guide> {
        return std::make_unique<GameGuide>(options);
    };
    return Engine::Application::Run(count, arguments, game);
}
