#include "RegisterGame.h"
#include "engine/app/Application.h"

int main(int count, char** arguments) {
    Engine::Application::Game game;
    game.title = "Tavrin Fair";
    game.registerClasses = RegisterGame;
    game.beforeFirstScene = nullptr;
    game.afterFirstScene = nullptr;
    return Engine::Application::Run(count, arguments, game);
}
