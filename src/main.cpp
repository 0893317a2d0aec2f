#include "LoadHooks.h"
#include "RegisterGame.h"
#include "engine/app/Application.h"

int main(int count, char** arguments) {
    Engine::Application::Game game;
    game.title = "Tavrin Fair";
    game.folder = "tavrin-fair";
    game.options = {{"events", nullptr, "prints every analytics event while one plays"}};
    game.registerClasses = RegisterGame;
    game.beforeFirstScene = RunHooksBeforeFirstScene;
    game.afterFirstScene = RunHooksAfterFirstScene;
    return Engine::Application::Run(count, arguments, game);
}
