#pragma once
// What a game does when the parents ask it to begin anew, behind a question whether they mean it.
// Owned by the settings' configuration, once a game has given it one.

#include "engine/base/Event.h"

class SettingsFunctionHandler : public Engine::Object {
public:
    explicit SettingsFunctionHandler(const std::vector<Engine::Callback<>>& actions = {});

    Engine::Event<> Actions;
    void InvokeActions() { Actions.Raise(); }
};

class ResetHandler : public SettingsFunctionHandler {
public:
    using SettingsFunctionHandler::SettingsFunctionHandler;

    // The question has closed before the actions run.
    void ShowConfirmationPrompt();

private:
    static void TriggerCloseFlowAction();
};
