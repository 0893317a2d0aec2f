#pragma once
// The phone's film player: a film above the whole game, with a button to skip it and one for the game's own use.
// The game makes one through the bridge and keeps it; MovieLayer shows the film that was started last.

#include "engine/app/FrameLoop.h"
#include "engine/audio/Film.h"
#include "engine/audio/FilmScreen.h"
#include "engine/base/Math.h"

#include <bitset>
#include <memory>
#include <string>

namespace Engine {

class MoviePlayer final : public Object {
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
        LoadFromDocuments = 11,
        UseSkipButton = 13,
        Count = 14
    };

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

    static MoviePlayer* GetPlaying();
    void Update();
    void Draw();

private:
    struct Button {
        bool isShown = false;
        bool isAlwaysShown = false;
        Rect place;
    };
    bool Is(Variable variable) const { return m_Variables[size_t(variable)]; }
    void Start(const std::string& film, const std::string& sound);
    // Tells the game, and lets it be seen again.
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
    Button m_Skip, m_Action;
    std::shared_ptr<Material> m_SkipPicture, m_ActionPicture;
};

// The place of films in a frame: above the cameras. Owned by the frame loop.
class MovieLayer final : public FrameSystem {
public:
    void BeginFrame() override;
    void Render() override;
};

} // namespace Engine
