#pragma once
// The program: a window, the frame loop and its systems, and whoever plays, a person or a script.
// Made by main with what the game adds.

#include "engine/app/CommandLine.h"
#include "engine/app/FrameLoop.h"
#include "engine/app/ScriptFile.h"
#include "engine/app/Stats.h"
#include "engine/graphics/device/Window.h"

#include <memory>

union SDL_Event;

namespace Engine {

class ContactSheet;
class Guide;
class Keepsakes;
class LocalServices;
class Script;
class Toddler;

class Application final : public Object {
public:
    struct Game {
        std::string title;
        std::string folder;          // what its saves lie in, below the player's own folders
        std::vector<Option> options; // those of the game itself
        void (*registerClasses)();   // makes its classes known by name
        void (*beforeFirstScene)();  // load-time hooks, in their order
        void (*afterFirstScene)();
        std::unique_ptr<Guide> (*makeGuide)(const CommandLine& options);
    };
    // Runs until the player, the game or a script ends it. The answer is the program's exit code.
    static int Run(int count, char** arguments, const Game& game);

    // The game asks to end; everything is saved first.
    static void Quit();
    // The same, but the run has failed: what the command line asked for can't be done.
    static void Fail(std::string reason);
    static const CommandLine& GetCommandLine();

private:
    Application(const CommandLine& options, const Game& game);
    ~Application() override;
    void AddSystems();
    bool StartServices();
    bool OpenWindow(const std::string& title);
    int Play(std::optional<ScriptFile> script);
    bool RunFrame(double seconds);
    // First the script, then the toddler or a person. False when nobody is left to play.
    bool FindPlayer();
    // As on a phone, nothing runs in the background. The next frame is as long as the player was away.
    bool WaitForReturn();
    void OnWindowEvent(const SDL_Event& event);
    int Finish();

    const CommandLine& m_Options;
    const Game& m_Game;
    Window m_Window;
    std::unique_ptr<FrameLoop> m_Loop;
    Guide* m_Guide = nullptr;
    ContactSheet* m_Sheet = nullptr;
    Keepsakes* m_Keepsakes = nullptr;
    Script* m_Script = nullptr;
    Toddler* m_Toddler = nullptr;
    std::optional<Stats> m_Stats;
    std::unique_ptr<LocalServices> m_Services;
    std::string m_TemporaryData;
    bool m_IsAway = false;
    bool m_IsUndrawn = false;
    double m_Step = 0.0; // seconds of a fixed frame; 0: by the clock
    double m_End = 0.0;  // of the game's time; 0: never
};

} // namespace Engine
