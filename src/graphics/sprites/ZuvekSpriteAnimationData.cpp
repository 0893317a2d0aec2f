/*
 * Ties the clips' fields to their names in the data and makes loaded clips fit to play. OnLoaded
 * brings both ways of writing a clip into one list of frames, after which players need only
 * m_ClipFrames. It also settles the ids, and nothing here adds or removes clips later, so pointers
 * from GetClip hold as long as the component.
 */
#include "graphics/sprites/ZuvekSpriteAnimationData.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"

void ZuvekSpriteAnimationFrame::Describe(Engine::Class<ZuvekSpriteAnimationFrame>& type) {
    type.Field("spriteAtlas", &ZuvekSpriteAnimationFrame::m_SpriteAtlas);
    type.Field("spriteName", &ZuvekSpriteAnimationFrame::m_SpriteName);
    type.Field("triggerEvent", &ZuvekSpriteAnimationFrame::m_TriggerEvent);
    type.Field("eventInfo", &ZuvekSpriteAnimationFrame::m_EventInfo);
    type.Field("eventInt", &ZuvekSpriteAnimationFrame::m_EventInt);
    type.Field("eventFloat", &ZuvekSpriteAnimationFrame::m_EventFloat);
}

void ZuvekSpriteAnimationClip::Describe(Engine::Class<ZuvekSpriteAnimationClip>& type) {
    // A clip may give names, frames or both; OnLoaded joins them.
    type.Field("spriteAtlas", &ZuvekSpriteAnimationClip::m_SpriteAtlas);
    type.Field("spriteNames", &ZuvekSpriteAnimationClip::m_SpriteNames);
    type.Field("clipFrames", &ZuvekSpriteAnimationClip::m_ClipFrames);
    type.Field("clipName", &ZuvekSpriteAnimationClip::m_ClipName);
    type.Field("FPS", &ZuvekSpriteAnimationClip::m_FPS);
    type.Field("loopIndexStart", &ZuvekSpriteAnimationClip::m_LoopIndexStart);
    type.Field("numberOfFrameToIncrementBy", &ZuvekSpriteAnimationClip::m_NumberOfFrameToIncrementBy);
    type.Field("wrapMode", &ZuvekSpriteAnimationClip::m_WrapMode);
}

void ZuvekSpriteAnimationData::Describe(Engine::Class<ZuvekSpriteAnimationData>& type) {
    type.Field("animationClips", &ZuvekSpriteAnimationData::m_AnimationClips);
}

void ZuvekSpriteAnimationData::OnLoaded() {
    for (ZuvekSpriteAnimationClip& clip : m_AnimationClips) {
        for (const std::string& name : clip.m_SpriteNames) {
            // Names are added behind the frames already listed: 2 frames and 3 names make 5, with
            // the names at 2 to 4. Frames made from names report no event.
            ZuvekSpriteAnimationFrame& frame = clip.m_ClipFrames.emplace_back();
            frame.m_SpriteAtlas = clip.m_SpriteAtlas;
            frame.m_SpriteName = name;
        }
        // Emptied so that a second run wouldn't add the same pictures again.
        clip.m_SpriteNames.clear();
        // Written as a negation to catch NaN too; GetClipLength divides by this rate.
        if (!(clip.m_FPS > 0.0f)) clip.m_FPS = ZuvekSpriteAnimationClip::DEFAULT_FPS;
    }
    // A clip without a picture has nothing to play.
    const size_t removed = std::erase_if(m_AnimationClips, [](const auto& clip) { return clip.m_ClipFrames.empty(); });
    // Later clips have moved up: if the first of three was empty, the former clip 1 is now 0.
    if (removed) Engine::Log::Error("'{0}' has clips without frames; they are left out.", GetObject().GetPath());
}

// The pointer leads into the list itself, so a player sees a later change of rate.
const ZuvekSpriteAnimationClip* ZuvekSpriteAnimationData::GetClip(int id) const {
    return id >= 0 && id < int(m_AnimationClips.size()) ? &m_AnimationClips[id] : nullptr;
}

// Of clips with equal names the first is found.
int ZuvekSpriteAnimationData::GetClipIdByName(std::string_view name) const {
    for (size_t i = 0; i < m_AnimationClips.size(); ++i)
        if (m_AnimationClips[i].m_ClipName == name) return int(i);
    return -1;
}

void ZuvekSpriteAnimationData::SetClipFPS(int id, float fps) {
    // GetClip serves as the check of the range, which makes the cast of the id harmless.
    if (GetClip(id) && fps > 0.0f) m_AnimationClips[size_t(id)].m_FPS = fps;
}
