#pragma once
// The screen on which a film plays: it tells the phone's player what to play and leads on when that tells of the end.
// The player finds it by its object's name.

#include "audio/films/NativeMoviePlayer.h"
#include "shell/flow/View.h"

class NativeMoviePlayerView : public View {
public:
    static constexpr const char* VIDEO_RESOURCE_PARAMETER_KEY = "VIDEO_RESOURCE";
    static constexpr const char* CALLBACK_KEY = "OBSERVER_KEY";
    static constexpr const char* FLOW_SKIPPED_PARAMETER_KEY = "SKIPPED";
    static constexpr const char* ON_MOVIE_PLAYER_CLOSED = "ON_MOVIE_PLAYER_CLOSED";
    static void Describe(Engine::Class<NativeMoviePlayerView>& type);

    void OnViewLoaded(const Parameters& parameters) override;

    // What the player says. Only the first end of each film counts.
    void OnMovieCompleted();
    void OnMovieSkipped();
    void OnActionFired();
    // Does something else when the action button is pressed than to end the film. Forgotten when the screen closes.
    static Engine::Callback<>& OnActionButtonFire();

protected:
    bool IsOfFilm(std::string_view fileName) const;
    void OnUpdate() override;
    void OnApplicationPause(bool isPaused) override;
    void OnViewClosed() override;

private:
    static constexpr float RESTART_DELAY = 1.0f; // seconds, after the game has come back

    void PlayVideoResource();
    bool IsFirstEnd(const char* method);
    void GoOn();

    std::shared_ptr<VideoResource> m_VideoResource;
    bool m_RestartMovie = false;
    float m_RestartTimer = 0.0f;
    bool m_SkippedOrCompleted = false;
    bool m_IsSkipped = false;
    bool m_HasGoneOn = false;
    NativeMoviePlayer::MovieEvent m_MovieActionCallback;
};

// The game's own: it also reports whether the player wanted to see the intro.
class Tavrin_NativeMoviePlayerView : public NativeMoviePlayerView {
public:
    static void Describe(Engine::Class<Tavrin_NativeMoviePlayerView>& type);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void StartClosingSequence() override;

private:
    bool m_UserHasSkipped = false; // with a button of this screen
};
