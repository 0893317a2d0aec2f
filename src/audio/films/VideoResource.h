#pragma once
// One full-screen film: its file, how it fits the screen, who may skip it, and what comes after it.
// Authored as settings; the subclasses know where the files lie.

#include "engine/base/Math.h"
#include "engine/data/Asset.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

class VideoResource : public Engine::Asset {
public:
    static constexpr const char* VIEW_COUNT_SUFFIX = "_ViewCount";
    enum class eScaleType { NONE = 0, FIT_BEST = 1, FIT_HEIGHT = 2, FIT_WIDTH = 3, FULLSCREEN = 4 };
    // How it fits screens of this shape, and wider ones.
    struct AspectRatioScaleType {
        static void Describe(Engine::Class<AspectRatioScaleType>& type);
        Engine::Vector2 ScreenSize{4.0f, 3.0f};
        eScaleType ScaleType = eScaleType::NONE;
    };
    static void Describe(Engine::Class<VideoResource>& type);

    const std::string& VideoFileName() const { return m_VideoFileName; }
    const std::string& AudioFileName() const { return m_AudioFileName.empty() ? m_VideoFileName : m_AudioFileName; }
    // Without one the film is heard as it is, also while the music is off.
    bool UseSeparateAudioFile() const { return !m_AudioFileName.empty(); }
    float Volume() const { return m_Volume; }
    void SetVolume(float volume) { m_Volume = Engine::Clamp01(volume); }
    eScaleType GetScaleType(float screenRatio) const;
    // The flow action that leads on.
    const std::string& OnSkipOrCompleteAction() const { return m_OnSkipOrCompleteAction; }
    Engine::LoadMode LoadingMode() const { return m_LoadingMode; } // of the screen that it leads to

    // What lies behind the film, while it is there and afterwards. None leaves it as it is.
    const Engine::Color* ClearOnLoadColor() const { return m_GLClearOnLoad ? &m_ClearOnLoadColor : nullptr; }
    const Engine::Color* ClearOnCloseColor() const { return m_GLClearOnClose ? &m_ClearOnCloseColor : nullptr; }

    // How often it was seen to its end, over all starts of the game.
    std::string ViewCountKey() const { return m_VideoFileName + VIEW_COUNT_SUFFIX; }
    int ViewCount() const;
    void SetViewCount(int count) const;
    bool CanSkip() const { return ViewCount() >= m_ViewsBeforeSkipEnabled; }
    float SkipDelay() const { return m_SkipDelay; } // seconds
    // Seconds, too. The phone's player can't fade, and leaves them alone.
    float FadeInDuration() const { return m_FadeInDuration; }
    void SetFadeInDuration(float seconds) { m_FadeInDuration = seconds; }
    float FadeOutDuration() const { return m_FadeOutDuration; }
    void SetFadeOutDuration(float seconds) { m_FadeOutDuration = seconds; }

    // The phone's own buttons over the film.
    struct Buttons {
        bool isUsed = false, isShownAtStart = false, isAlwaysVisible = false;
    };
    Buttons NativeControls() const {
        return {m_UseNativeControls, m_ShowNativeControlsAtStart, m_AreNativeControlsAlwaysVisible};
    }
    Buttons ActionButton() const {
        return {m_UseActionButton, m_ShowActionButtonAtStart, m_IsActionButtonAlwaysVisible};
    }
    Buttons SkipButton() const { return {m_UseSkipButton, m_ShowSkipButtonAtStart, m_IsSkipButtonAlwaysVisible}; }
    bool UseFullScreenTransparentSkipButton() const { return m_UseFullScreenTransparentSkipButton; }

private:
    std::string m_VideoFileName = "Intro"; // without its ending
    bool m_IsUsingAdjustableScaling = false;
    eScaleType m_ScaleType = eScaleType::FIT_BEST;
    std::vector<AspectRatioScaleType> m_AspectRatioScales;
    bool m_GLClearOnLoad = true, m_GLClearOnClose = true;
    Engine::Color m_ClearOnLoadColor = Engine::Color::White, m_ClearOnCloseColor = Engine::Color::Clear;
    std::string m_AudioFileName;
    float m_Volume = 1.0f;
    std::string m_OnSkipOrCompleteAction = "CLOSE";
    Engine::LoadMode m_LoadingMode = Engine::LoadMode::Additive;
    bool m_AreNativeControlsAlwaysVisible = true, m_ShowNativeControlsAtStart = true, m_UseNativeControls = false;
    bool m_IsActionButtonAlwaysVisible = false, m_ShowActionButtonAtStart = false, m_UseActionButton = false;
    bool m_IsSkipButtonAlwaysVisible = true, m_ShowSkipButtonAtStart = true, m_UseSkipButton = true;
    bool m_UseFullScreenTransparentSkipButton = false;
    int m_ViewsBeforeSkipEnabled = 1;
    float m_SkipDelay = 0.0f;
    float m_FadeInDuration = 0.0f, m_FadeOutDuration = 0.0f;
};

// A film at a network address. The film screen plays none of them.
class HTTPVideoResource : public VideoResource {
public:
    std::string URL() const { return GetURL(); }

protected:
    virtual std::string GetURL() const = 0;
};

namespace Engine {
inline EnumMembers MembersOf(LoadMode) {
    return {{"Single", int(LoadMode::Single)}, {"Additive", int(LoadMode::Additive)}};
}
} // namespace Engine

inline Engine::EnumMembers MembersOf(VideoResource::eScaleType) {
    return {{"NONE", 0}, {"FIT_BEST", 1}, {"FIT_HEIGHT", 2}, {"FIT_WIDTH", 3}, {"FULLSCREEN", 4}};
}
