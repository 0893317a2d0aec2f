#pragma once
// The phone's film player: a film above the whole game, with buttons to skip it, to pause, and for the game's own use.
// The game makes one through the bridge and keeps it; it lies on the native layer while its film plays.

#include "engine/audio/films/Film.h"
#include "engine/audio/films/FilmScreen.h"
#include "engine/phone/NativeSurface.h"

#include <bitset>
#include <memory>
#include <string>

namespace Engine {

class MoviePlayer final : public NativeSurface, public std::enable_shared_from_this<MoviePlayer> {
public:
    // The numbers that the game sends. A button that isn't always visible comes and goes with a tap beside it.
    enum class Variable {
        SkipEnabled = 0,
        SkipAlwaysVisible = 1,
        SkipVisibleAtStart = 2,
        TapAnywhereSkips = 4,
        ActionEnabled = 5,
        ActionVisibleAtStart = 6,
        ActionAlwaysVisible = 7,
        ControlsEnabled = 8, // a button that pauses
        ControlsVisibleAtStart = 9,
        ControlsAlwaysVisible = 10,
        LoadFromDocuments = 11,
        UseSkipButton = 13,
        Count = 14
    };

    MoviePlayer();

    // The game's calls.
    void SetBooleanVariable(int id, bool value);
    void SetDelayValue(int milliseconds); // before the buttons come
    void SetVolume(float volume);
    void SetScale(int scaleType) { m_Scale = FilmScale(scaleType); }
    void SetEngineObjectName(std::string name) { m_Listener = std::move(name); }
    // From the packed content. Without a soundtrack of its own the film's is heard.
    void PlayFromAsset(std::string videoPath, std::string audioPath);
    void PlayURL(std::string url);
    bool AssetExists(std::string path);

    void Update() override;
    void DrawGround() override;
    bool IsLeaving() const override { return !m_Film; }

private:
    struct Button {
        bool isShown = false;
        bool isAlwaysShown = false;
        Rect place; // empty while it isn't there
    };
    bool Is(Variable variable) const { return m_Variables[size_t(variable)]; }
    void Start(const std::string& film, const std::string& sound);
    // Another program came to the front: the last picture stays until the game plays the film anew.
    void OnPauseTold(bool isPaused);
    void Stop();
    // Tells the game. The last picture stays while the game prepares what comes next, and then goes out.
    void End(const char* message);
    void PlaceButtons();
    void Tap(Vector2 point);

    std::bitset<size_t(Variable::Count)> m_Variables;
    double m_Delay = 0.0;
    float m_Volume = 1.0f;
    FilmScale m_Scale = FilmScale::FitBest;
    std::string m_Listener;

    std::unique_ptr<Film> m_Film;
    std::unique_ptr<FilmScreen> m_Screen;
    float m_SecondsSinceEnd = 0.0f;
    bool m_IsPaused = false;
    Button m_Skip, m_Action, m_Pause;
    std::shared_ptr<Material> m_SkipPicture, m_ActionPicture, m_PausePicture, m_PlayPicture;
};

} // namespace Engine
