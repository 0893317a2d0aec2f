/*
 * Takes the program from its command line to its exit code. Run checks the options, locks the save
 * folder, builds one Application on its stack and hands over to Play, which sets up the systems,
 * loads the first scene and calls RunFrame until it answers false; Finish then writes what was
 * asked for and settles the exit code. Quit, Fail and the signal handlers only leave a mark in
 * file-wide state, which the loop reads between frames. The loop owns its systems, so the raw
 * pointers to guide, script and the others hold only as long as it does.
 */
#include "engine/app/Application.h"

#include "engine/animation/Animation.h"
#include "engine/app/ContactSheet.h"
#include "engine/app/Guide.h"
#include "engine/app/Keepsakes.h"
#include "engine/app/LocalServices.h"
#include "engine/app/Script.h"
#include "engine/app/Toddler.h"
#include "engine/audio/AudioSystem.h"
#include "engine/audio/Mixer.h"
#include "engine/base/Allocations.h"
#include "engine/base/Log.h"
#include "engine/base/OutsideWait.h"
#include "engine/base/Probes.h"
#include "engine/base/Random.h"
#include "engine/base/Threads.h"
#include "engine/base/Time.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/developer/DeveloperOverlay.h"
#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Image.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Drawing.h"
#include "engine/input/Input.h"
#include "engine/phone/Links.h"
#include "engine/phone/NativeLayer.h"
#include "engine/phone/Reachability.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/DateTime.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/resources/Resources.h"
#include "engine/scene/World.h"

#include <SDL.h>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <thread>

namespace Engine {

namespace {

// Caps a run by the clock at 60 frames a second. It is also the length of frames that have no
// measured time, such as the first one.
constexpr double ShortestFrame = 1.0 / 60.0;
// An undrawn run still draws a frame now and then, so that what fails only in drawing is met.
constexpr int64_t FramesBetweenGlances = 240;

// Set by the terminal or the system, read once a frame.
volatile std::sig_atomic_t s_IsAskedToEnd = 0;
// Points at a local of Run, so it must not outlive that call; the destructor of Application clears
// it.
const CommandLine* s_CommandLine = nullptr;
std::string s_Failure;

// A steady clock, so that setting the system's time can't make a frame negative or hours long.
double Now() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// "0.02" or "1/60"; 0 for anything else.
double ReadSeconds(std::string_view text) {
    // "1/60" becomes 1 and 60 and gives about 0.0167; "0.5" has one part and is divided by 1. A
    // lower part that is zero or unreadable gives 0 instead of a division by zero.
    const auto parts = Text::Split(text, '/');
    const double upper = Text::ToDouble(parts[0]).value_or(0.0);
    const double lower = parts.size() == 2 ? Text::ToDouble(parts[1]).value_or(0.0) : 1.0;
    return lower > 0.0 ? upper / lower : 0.0;
}

// Goes in at the front, so the folder added last is looked up first. The services' content
// therefore comes before that of '--content'.
void AddContent(const std::string& folder) {
    auto folders = Resources::GetFolders();
    folders.insert(folders.begin(), folder);
    Resources::SetFolders(std::move(folders));
}

// What the script asks for counts where the command line says nothing. The answer is what is wrong, if anything.
std::string ReadScript(CommandLine& options, std::optional<ScriptFile>& script) {
    const std::string file = options.Get("script");
    std::string problem;
    script = ScriptFile::Read(file, problem);
    if (!script) return problem;
    // A script "runs/first.txt" brings the folder "runs/first" along as content if there is one.
    const std::string folder = std::filesystem::path(file).replace_extension();
    if (Files::IsFolder(folder)) script->options.insert(script->options.end(), {"--content", folder});
    problem = options.Parse(script->options);
    return problem.empty() ? "" : file + ": " + problem;
}

void ShowIcon(Window& window) {
    constexpr const char* path = "Sprites/WindowIcon.png";
    std::string error;
    if (const auto icon = Image::Decode(AsBytes(Files::Read(Resources::Locate(path)).value_or("")), error))
        window.SetIcon(*icon);
    else
        Log::Warning("The window's icon '{0}' can't be read. {1}", path, error);
}

} // namespace

int Application::Run(int count, char** arguments, const Game& game) {
    KeepFreedMemory();
    CommandLine options(game.options);
    if (std::string problem = options.Parse(count, arguments); !problem.empty()) {
        std::fprintf(stderr, "%s\n%s", problem.c_str(), options.GetHelp().c_str());
        return 2;
    }
    std::optional<ScriptFile> script;
    if (std::string problem = options.Has("script") ? ReadScript(options, script) : ""; !problem.empty()) {
        std::fprintf(stderr, "%s\n", problem.c_str());
        return 2;
    }
    // Checked only after the script was read, since its options may hold these times as well.
    for (const char* name : {"step", "seconds", "toddler"}) {
        if (!options.Has(name) || ReadSeconds(options.Get(name)) > 0.0) continue;
        std::fprintf(stderr, "'--%s %s' is no time; write seconds like 0.5 or 1/60.\n", name,
                     options.Get(name).c_str());
        return 2;
    }
    if (const std::string task = options.Get("kept");
        options.Has("kept") && !std::ranges::count(Keepsakes::Tasks, task)) {
        std::fprintf(stderr, "'--kept %s' is none of compare, renew and allow.\n", task.c_str());
        return 2;
    }
    if (options.Has("help")) {
        std::printf("%s", options.GetHelp().c_str());
        return 0;
    }
    s_CommandLine = &options;
    Folders::SetGame(game.folder);
    // Has to come before the lock, which is taken on whatever folder Folders::Data() names by
    // then.
    if (options.Has("data")) Folders::UseForAll(options.Get("data"));
    // Two games would write their saves over each other's. One with services gets a new folder, unless it names one.
    std::optional<Files::FolderLock> lock;
    if (options.Has("data") || !options.Has("services")) lock.emplace(Folders::Data());
    if (lock && lock->IsTakenByAnother()) {
        std::fprintf(stderr, "%s is running already, with its saves in \"%s\".\n", game.title.c_str(),
                     Folders::Data().c_str());
        if (!options.Has("headless")) Window::ShowMessage(game.title, game.title + " is running already.");
        return 1;
    }
    // Declared after the options and the lock, so it is destroyed before them: the folder stays
    // locked while the destructor runs, and the reference to the options stays valid.
    Application application(options, game);
    if (!SystemInfo::UseDevice(options.Get("device"), options.Get("language"))) return 2;
    if (options.Has("services") && !application.StartServices()) return 1;
    if (!application.OpenWindow(game.title)) return 1;
    return application.Play(std::move(script));
}

void Application::Quit() {
    // Nothing stops here. The frame under way runs to its end, and the loop then goes on to
    // Finish.
    s_IsAskedToEnd = 1;
}

void Application::Fail(std::string reason) {
    // Finish prints the reason and answers 1 for it, unless a later step there puts its own
    // failure in its place.
    s_Failure = std::move(reason);
    Quit();
}

const CommandLine& Application::GetCommandLine() {
    // Gives callers a valid reference even while no run has set its options.
    static const CommandLine none;
    return s_CommandLine ? *s_CommandLine : none;
}

Application::Application(const CommandLine& options, const Game& game) : m_Options(options), m_Game(game) {
    // The mark is static, so one left by an earlier Application would end this one after a frame.
    s_IsAskedToEnd = 0;
    const auto end = [](int) { s_IsAskedToEnd = 1; };
    std::signal(SIGTERM, end);
    std::signal(SIGINT, end);
    // std::signal answers with the handler that was there before. If the signal was ignored, that
    // is put back.
    if (std::signal(SIGHUP, end) == SIG_IGN) std::signal(SIGHUP, SIG_IGN); // by nohup: it outlives its terminal
    // Whoever reads the log, or a server, may go at any time. Programs that the game starts don't inherit a handler.
    std::signal(SIGPIPE, [](int) {});
    Log::SetQuiet(options.Has("quiet"));
    m_Step = ReadSeconds(options.Get("step"));
    m_End = ReadSeconds(options.Get("seconds"));
    Jobs::SetPatient(m_Step > 0.0);
    m_IsUndrawn = options.Has("undrawn") || options.Has("sheet");
    if (options.Has("stats")) m_Stats.emplace();
    m_Loop = std::make_unique<FrameLoop>();
    if (options.Has("content")) AddContent(options.Get("content"));
    // A seed that isn't a number counts as 0. Without a seed the system's time is used, so runs
    // differ.
    Random::Seed(options.Has("seed") ? uint64_t(Text::ToInt64(options.Get("seed")).value_or(0))
                                     : uint64_t(std::chrono::system_clock::now().time_since_epoch().count()));
}

Application::~Application() {
    // The order matters: the script in the loop holds a pointer to the services, and the services
    // work inside the temporary folder. So the loop goes first, then the services, then the
    // folder. The window, a member, outlives all of this body.
    m_Loop.reset(); // what draws goes before the window
    m_Services.reset();
    if (!m_TemporaryData.empty()) Files::DeleteTree(m_TemporaryData);
    s_CommandLine = nullptr;
}

// What they sign and say is kept apart from the player's own data.
bool Application::StartServices() {
    try {
        if (!m_Options.Has("data")) {
            // mkdtemp writes the real name over the six X in the string's own buffer, so
            // afterwards 'folder' holds the folder that was made. It is kept in m_TemporaryData
            // for the destructor to delete; with '--data' that stays empty and nothing is deleted.
            std::string folder = std::filesystem::temp_directory_path() / (m_Game.folder + "-XXXXXX");
            if (!mkdtemp(folder.data())) throw std::runtime_error("No temporary folder can be made.");
            Folders::UseForAll(m_TemporaryData = folder);
        }
        std::vector<std::string> options{"--samples"};
        if (m_Options.Has("content"))
            options.insert(options.end(), {"--answers", m_Options.Get("content") + "/services"});
        m_Services = std::make_unique<LocalServices>(m_Options.Get("data", m_TemporaryData) + "/services", options);
    } catch (const std::runtime_error& error) {
        Log::Error("{0}", error.what());
        return false;
    }
    AddContent(m_Services->ContentFolder());
    Log::Information("The services answer at {0} out of {1}", m_Services->Address(), m_Services->GetFolder());
    return true;
}

bool Application::OpenWindow(const std::string& title) {
    Window::Options options;
    options.title = title;
    options.isHeadless = m_Options.Has("headless");
    options.width = Screen::GetWidth();
    options.height = Screen::GetHeight();
    if (m_Options.Has("size")) {
        const std::string size = m_Options.Get("size");
        // "1024x768" gives 1024 and 768. "1024" alone, or a third part, leaves the height at 0 and
        // is refused below.
        const auto parts = Text::Split(size, 'x');
        options.width = Text::ToInt(parts[0]).value_or(0);
        options.height = parts.size() == 2 ? Text::ToInt(parts[1]).value_or(0) : 0;
        if (options.width <= 0 || options.height <= 0) {
            Log::Error("'{0}' isn't a size; write it like 1024x768.", size);
            return false;
        }
    } else {
        options.isFitted = !options.isHeadless;
    }
    if (!m_Window.Open(options)) return false;
    if (!options.isHeadless) ShowIcon(m_Window);
    return true;
}

// Who takes part in a frame, in this order. A new part of the engine adds its line here.
void Application::AddSystems() {
    m_Loop->Add(std::make_unique<Input>());
    m_Loop->Add(std::make_unique<CanvasSystem>());
    m_Loop->Add(std::make_unique<Animation>());
    m_Loop->Add(std::make_unique<Drawing>());
    m_Loop->Add(std::make_unique<NativeLayer>());
    if (m_Options.Has("developer")) m_Loop->Add(std::make_unique<DeveloperOverlay>());
    // The sound card sets the pace only in a run by the clock with a display. With a fixed step,
    // frames don't last as long as the time they stand for, so sound has to follow the frames.
    const bool isHeard = m_Step == 0.0 && !m_Options.Has("headless");
    m_Loop->Add(std::make_unique<AudioSystem>(isHeard ? AudioSystem::Pace::Device : AudioSystem::Pace::Frames));
    if (m_Options.Has("sound")) Mixer::RecordToFile(m_Options.Get("sound"));
    // The loop takes ownership; m_Guide only looks on. It is set before the keepsakes, the script
    // and the toddler, which are all handed a reference to it.
    m_Guide = &m_Loop->Add(m_Game.makeGuide(m_Options));
    if (m_Options.Has("kept") && m_Options.Has("script")) {
        // A clock that stands still lets what depends on the date come out alike in the runs that
        // are compared.
        if (!m_Services) DateTime::StopDeviceClock(DateTime(2025, 6, 1, 10));
        m_Keepsakes = &m_Loop->Add(std::make_unique<Keepsakes>(*m_Guide, m_Options.Get("script")));
    }
    if (m_Options.Has("sheet")) m_Sheet = &m_Loop->Add(std::make_unique<ContactSheet>());
}

int Application::Play(std::optional<ScriptFile> script) {
    m_Game.registerClasses();
    Reachability::Use(m_Options.Get("internet", m_Services ? m_Services->Address() : ""),
                      m_Options.Has("headless") ? "no" : "machine");
    SetOpeningLink(m_Options.Get("link"));
    AddSystems();
    Window::EventArrived().Add(this, &Application::OnWindowEvent);
    // Added after the other systems, because it needs the guide, the services and the keepsakes to
    // exist.
    if (script)
        m_Script = &m_Loop->Add(
            std::make_unique<Script>(std::move(script->commands), *m_Guide, m_Services.get(), m_Keepsakes));
    if (m_Game.beforeFirstScene) m_Game.beforeFirstScene();
    const std::string first = m_Options.Get("scene", m_Guide->GetFirstScene());
    if (!Scenes::Load(first, LoadMode::Additive)) return 1;
    // Its answer isn't looked at. A Quit during this frame isn't lost, since the mark stays set
    // until the next frame reads it.
    RunFrame(m_Step > 0.0 ? m_Step : ShortestFrame);
    if (m_Game.afterFirstScene) m_Game.afterFirstScene();

    // Taken only now, so the time spent on loading doesn't count as part of the next frame.
    double last = Now();
    bool isGoingOn = true;
    while (isGoingOn) {
        if (m_IsAway) {
            isGoingOn = WaitForReturn();
            continue;
        }
        // Fixed frames follow each other as fast as the machine allows. Only while something
        // outside is waited for are they held to real time, so that the game's time doesn't run
        // ahead of the answer.
        if (m_Step > 0.0) {
            isGoingOn = RunFrame(m_Step);
            while (OutsideWait::IsAny() && Now() < last + m_Step)
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            // Kept up to date here too, because FindPlayer may set m_Step to 0; the first frame by
            // the clock then has a normal length.
            last = Now();
            continue;
        }
        // 'last' is when the previous frame began, so its own work counts. After 4 ms of work
        // about 12.7 ms are slept; after 50 ms the wait is negative and the next frame starts at
        // once, 0.05 seconds long.
        const double wait = last + ShortestFrame - Now();
        if (wait > 0.0) std::this_thread::sleep_for(std::chrono::duration<double>(wait));
        const double now = Now();
        isGoingOn = RunFrame(now - last);
        last = now;
    }
    return Finish();
}

bool Application::RunFrame(double seconds) {
    if (m_Stats) m_Stats->BeginFrame();
    const bool isOnTheWay = m_Script && !m_Script->IsOver() && m_Guide->HasHandover(); // only what follows matters
    // An undrawn run draws frames 0, 240, 480 and so on, but none while a script is still on its
    // way to a handover.
    Picture::SetWanted(!m_IsUndrawn || (!isOnTheWay && Time::Frame() % FramesBetweenGlances == 0));
    const bool isOpen = m_Window.PumpEvents();
    m_Loop->Step(seconds);
    // Asked anew after the step instead of reusing the value from above, so a picture that is
    // wanted during the step is presented.
    if (Picture::IsWanted())
        m_Window.Present();
    else
        Device::FinishFrame();
    if (m_Stats) m_Stats->EndFrame();
    if (m_End > 0.0 && Time::Real() >= m_End) return false;
    // FindPlayer stands first because it does more than answer: it brings in the toddler or hands
    // over to a person. Behind the other tests it could be skipped.
    return FindPlayer() && isOpen && !s_IsAskedToEnd;
}

bool Application::FindPlayer() {
    // Once there is a toddler, it alone decides; the script was over before it came.
    if (m_Toddler) return !m_Toddler->IsOver();
    if (m_Script && !m_Script->IsOver()) return true;
    if (m_Script && !m_Script->GetFailure().empty()) return false;
    // Reached on each frame after the script's end while a person plays on, so Stop is called
    // repeatedly.
    if (m_Keepsakes) m_Keepsakes->Stop();
    if (m_Options.Has("toddler")) {
        m_Toddler = &m_Loop->Add(std::make_unique<Toddler>(ReadSeconds(m_Options.Get("toddler")), *m_Guide));
    } else if (m_Script && !m_Guide->HasPlayer()) {
        // With a display and a handover, a person takes the script's place: from here on the game
        // runs by the clock and is drawn.
        if (m_Options.Has("headless") || !m_Guide->HasHandover()) return false;
        m_Step = 0.0;
        m_IsUndrawn = false;
        Jobs::SetPatient(false);
    }
    return true;
}

bool Application::WaitForReturn() {
    // Looks for events about 20 times a second. PumpEvents is what leads to OnWindowEvent, which
    // clears m_IsAway and so ends the waiting.
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    return m_Window.PumpEvents() && !s_IsAskedToEnd;
}

void Application::OnWindowEvent(const SDL_Event& event) {
    if (event.type != SDL_WINDOWEVENT) return;
    const auto change = event.window.event;
    if (change == SDL_WINDOWEVENT_FOCUS_GAINED || change == SDL_WINDOWEVENT_FOCUS_LOST)
        World::TellFocus(change == SDL_WINDOWEVENT_FOCUS_GAINED);
    const bool isGone = change == SDL_WINDOWEVENT_MINIMIZED || change == SDL_WINDOWEVENT_HIDDEN;
    const bool isBack = change == SDL_WINDOWEVENT_RESTORED || change == SDL_WINDOWEVENT_SHOWN;
    // Lets only real changes through. A window that is minimized and then hidden is paused once,
    // and one that is shown while it was never away isn't told of a return.
    if (m_IsAway ? !isBack : !isGone) return;
    m_IsAway = isGone;
    World::TellPause(m_IsAway);
}

int Application::Finish() {
    // The sheet and the screenshot overwrite an earlier failure, and so does the script's own; the
    // other checks only fill in where there is none yet.
    std::string failure = std::exchange(s_Failure, {});
    if (m_Sheet && !m_Sheet->Save(m_Options.Get("sheet"))) failure = "No contact sheet could be written.";
    if (m_Options.Has("screenshot")) {
        // An undrawn run may have no current picture, so one more frame is drawn for it. This
        // moves the game on by 1/60 second.
        if (std::exchange(m_IsUndrawn, false)) RunFrame(ShortestFrame);
        auto png = Picture::Get()->ReadImage().EncodePng();
        const std::string file = m_Options.Get("screenshot");
        if (!Files::Write(file, {reinterpret_cast<const char*>(png.data()), png.size()}))
            failure = "The screenshot '" + file + "' can't be written.";
    }
    if (m_Keepsakes && failure.empty()) failure = m_Guide->GetFault();
    // One that went wrong is no run to keep or to compare.
    if (m_Keepsakes && failure.empty() && (!m_Script || m_Script->GetFailure().empty()))
        failure = m_Keepsakes->Finish(m_Options.Get("kept"));
    if (m_Options.Has("tree")) std::printf("%s", World::Print().c_str());
    if (m_Stats) std::printf("%s\n", m_Stats->ToJson().c_str());
    // Comes before saving, so that preferences changed while the scenes end are written too.
    World::Quit();
    Preferences::Save();
    if (m_Script && !m_Script->GetFailure().empty()) failure = m_Script->GetFailure();
    if (m_Script && failure.empty() && !m_Script->IsOver() && !m_Script->ExpectsEnd())
        failure = "The game ended before its script.";
    if (m_Toddler && failure.empty()) failure = m_Toddler->GetFailure();
    // Errors are counted after World::Quit, so those from ending the scenes make the run fail as
    // well.
    if (m_Toddler && failure.empty() && Log::CountErrors() > 0)
        failure = "The toddler's game gave an error at its end.";
    if (!failure.empty()) std::fprintf(stderr, "%s\n", failure.c_str());
    return failure.empty() ? 0 : 1;
}

} // namespace Engine
