/*
 * Describes a film's settings to the engine by name and works out those that aren't simply stored.
 * The scale type is chosen from the screen's ratio. The view count lives in the preferences and
 * not in the asset, which is why it outlasts a run and why SetViewCount() can be const.
 */
#include "audio/films/VideoResource.h"

#include "engine/data/Describe.h"
#include "engine/platform/Preferences.h"

void VideoResource::AspectRatioScaleType::Describe(Engine::Class<AspectRatioScaleType>& type) {
    type.Field("screenSize", &AspectRatioScaleType::ScreenSize).Field("scaleType", &AspectRatioScaleType::ScaleType);
}

void VideoResource::Describe(Engine::Class<VideoResource>& type) {
    using Self = VideoResource;
    type.Base<Engine::Asset>()
        .Field("videoFileName", &Self::m_VideoFileName)
        .Field("audioFileName", &Self::m_AudioFileName)
        .Field("loadingMode", &Self::m_LoadingMode);
    type.Field("isUsingAdjustableScaling", &Self::m_IsUsingAdjustableScaling).Field("scaleType", &Self::m_ScaleType);
    // Volume is a property and not a field, so a value that comes in this way passes through
    // SetVolume() and is clamped: 1.5 becomes 1.
    type.Field("aspectRatioScales", &Self::m_AspectRatioScales).Property("volume", &Self::Volume, &Self::SetVolume);
    type.Field("glClearOnLoad", &Self::m_GLClearOnLoad).Field("clearOnLoadColor", &Self::m_ClearOnLoadColor);
    type.Field("glClearOnClose", &Self::m_GLClearOnClose).Field("clearOnCloseColor", &Self::m_ClearOnCloseColor);
    type.Field("onSkipOrCompleteAction", &Self::m_OnSkipOrCompleteAction);
    type.Field("areNativeControlsAlwaysVisible", &Self::m_AreNativeControlsAlwaysVisible);
    type.Field("showNativeControlsAtStart", &Self::m_ShowNativeControlsAtStart);
    type.Field("useNativeControls", &Self::m_UseNativeControls).Field("useActionButton", &Self::m_UseActionButton);
    type.Field("isActionButtonAlwaysVisible", &Self::m_IsActionButtonAlwaysVisible);
    type.Field("showActionButtonAtStart", &Self::m_ShowActionButtonAtStart);
    type.Field("isSkipButtonAlwaysVisible", &Self::m_IsSkipButtonAlwaysVisible);
    type.Field("showSkipButtonAtStart", &Self::m_ShowSkipButtonAtStart).Field("useSkipButton", &Self::m_UseSkipButton);
    type.Field("useFullScreenTransparentSkipButton", &Self::m_UseFullScreenTransparentSkipButton);
    type.Field("viewsBeforeSkipEnabled", &Self::m_ViewsBeforeSkipEnabled).Field("skipDelay", &Self::m_SkipDelay);
    type.Field("fadeInDuration", &Self::m_FadeInDuration).Field("fadeOutDuration", &Self::m_FadeOutDuration);
}

// The widest listed shape that isn't wider than the screen.
VideoResource::eScaleType VideoResource::GetScaleType(float screenRatio) const {
    // Stays in force if adjustable scaling is off or if every listed shape is wider than the
    // screen.
    eScaleType scale = m_ScaleType;
    float widest = 0.0f;
    for (const AspectRatioScaleType& one : m_AspectRatioScales) {
        const float ratio = one.ScreenSize.x / one.ScreenSize.y;
        // Take 4:3 (1.33) and 16:9 (1.78) as the list. A screen of 1.6 gets the entry for 4:3, one
        // of 2.0 gets that for 16:9, and one of 1.25 gets neither. The order of the list doesn't
        // matter, except that of two equal shapes the later one wins.
        if (!m_IsUsingAdjustableScaling || ratio > screenRatio || ratio < widest) continue;
        widest = ratio;
        scale = one.ScaleType;
    }
    return scale;
}

int VideoResource::ViewCount() const {
    // The key is built from the film's file name, as in Intro_ViewCount, so resources that name
    // the same film share one count.
    return Engine::Preferences::GetInt(ViewCountKey());
}

void VideoResource::SetViewCount(int count) const {
    Engine::Preferences::SetInt(ViewCountKey(), count);
    Engine::Preferences::SaveInBackground();
}
