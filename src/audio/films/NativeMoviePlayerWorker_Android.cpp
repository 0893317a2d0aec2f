/*
 * Passes settings and play calls on to the Java object that shows films. A single Player holds
 * that object along with copies of the variables, volume and scale type. Variables, volume and
 * skip delay are sent as soon as they are set, whereas the scale type waits for Play(). The
 * settings belong to the player and not to a film, so they last until they are set again.
 */
#include "audio/films/NativeMoviePlayerWorker_Android.h"

#include "engine/base/Static.h"
#include "engine/phone/Java.h"

#include <bitset>

namespace {

struct Player {
    Engine::JavaObject m_MoviePlayer = Engine::JavaObject::Create("com.NativeMoviePlayer.MoviePlayerController");
    std::bitset<size_t(NativeMoviePlayerWorker_Android::MoviePlayerVariables::Count)> m_Variables;
    float m_Volume = 1.0f;
    VideoResource::eScaleType m_ScaleType = VideoResource::eScaleType::NONE;

    Player() {
        using enum NativeMoviePlayerWorker_Android::MoviePlayerVariables;
        // These starting values are only noted here and not sent; the Java side hears of a
        // variable when SetBooleanVariable() is called.
        for (const auto variable : {SkipEnabled, UseSkipButton, UseSeparateAudioFile})
            m_Variables[size_t(variable)] = true;
    }
};

Player& GetPlayer() {
    static Engine::Static<std::unique_ptr<Player>> player;
    if (!*player) *player = std::make_unique<Player>();
    return **player;
}

} // namespace

bool NativeMoviePlayerWorker_Android::GetBooleanVariable(MoviePlayerVariables variable) {
    return GetPlayer().m_Variables[size_t(variable)];
}
void NativeMoviePlayerWorker_Android::SetBooleanVariable(MoviePlayerVariables variable, bool value) {
    GetPlayer().m_Variables[size_t(variable)] = value;
    // The enumerator's number is what crosses the bridge, so reordering or renumbering
    // MoviePlayerVariables would switch the wrong setting.
    GetPlayer().m_MoviePlayer.Call("SetBooleanVariable", int(variable), value);
}

void NativeMoviePlayerWorker_Android::SetSkipDelay(float seconds) {
    // Sent as whole thousandths: 2.5 seconds become 2500, and any fraction beyond that is cut off.
    GetPlayer().m_MoviePlayer.Call("SetDelayValue", int(seconds * 1000.0f));
}
void NativeMoviePlayerWorker_Android::SetVolume(float volume) {
    GetPlayer().m_Volume = volume;
    GetPlayer().m_MoviePlayer.Call("SetVolume", volume);
}
void NativeMoviePlayerWorker_Android::SetScaleType(VideoResource::eScaleType scaleType) {
    GetPlayer().m_ScaleType = scaleType;
}

void NativeMoviePlayerWorker_Android::Play(const std::string& videoPath, const std::string& audioPath,
                                           const std::string& engineObjectName) {
    const Player& player = GetPlayer();
    // The name goes first, so that the player knows whom to tell before the film can start or
    // fail.
    player.m_MoviePlayer.Call("SetEngineObjectName", engineObjectName);
    player.m_MoviePlayer.Call("SetScale", int(player.m_ScaleType));
    player.m_MoviePlayer.Call("SetVolume", player.m_Volume);
    player.m_MoviePlayer.Call("PlayFromAsset", videoPath, audioPath);
}

void NativeMoviePlayerWorker_Android::PlayURL(const std::string& url, const std::string& engineObjectName) {
    const Player& player = GetPlayer();
    player.m_MoviePlayer.Call("SetEngineObjectName", engineObjectName);
    player.m_MoviePlayer.Call("PlayURL", url);
    player.m_MoviePlayer.Call("SetVolume", player.m_Volume);
}

bool NativeMoviePlayerWorker_Android::AssetExists(const std::string& path) {
    return GetPlayer().m_MoviePlayer.Call<bool>("AssetExists", path);
}
