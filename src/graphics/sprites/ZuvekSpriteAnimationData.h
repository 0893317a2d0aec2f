#pragma once
// The clips that an animated sprite can play: pictures in a row, shown one after the other.
// Owned by the object that carries them; a clip's id is its place in the list.

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class ZuvekSpriteAtlasData;

struct ZuvekSpriteAnimationFrame {
    static void Describe(Engine::Class<ZuvekSpriteAnimationFrame>& type);

    std::shared_ptr<ZuvekSpriteAtlasData> m_SpriteAtlas;
    std::string m_SpriteName;
    bool m_TriggerEvent = false; // listeners are told when it is passed, and read what follows
    std::string m_EventInfo;
    int m_EventInt = 0;
    float m_EventFloat = 0.0f;
};

class ZuvekSpriteAnimationClip {
public:
    enum class eWrapMode { LOOP = 0, ONCE = 1, PING_PONG = 2, PING_PONG_ONCE = 3, SINGLE = 4 };
    static constexpr float DEFAULT_FPS = 24.0f;
    static void Describe(Engine::Class<ZuvekSpriteAnimationClip>& type);

    // Pictures of one atlas in the order in which they are shown, written shorter than as frames.
    std::shared_ptr<ZuvekSpriteAtlasData> m_SpriteAtlas;
    std::vector<std::string> m_SpriteNames;

    std::vector<ZuvekSpriteAnimationFrame> m_ClipFrames;
    std::string m_ClipName;
    float m_FPS = DEFAULT_FPS;
    int m_LoopIndexStart = 0, m_NumberOfFrameToIncrementBy = 1; // kept for its tools; playing ignores them
    eWrapMode m_WrapMode = eWrapMode::LOOP;

    int CountFrames() const { return int(m_ClipFrames.size()); }
    float GetClipLength() const { return float(CountFrames()) / m_FPS; }
};

inline Engine::EnumMembers MembersOf(ZuvekSpriteAnimationClip::eWrapMode) {
    using Mode = ZuvekSpriteAnimationClip::eWrapMode;
    return {{"LOOP", int(Mode::LOOP)},
            {"ONCE", int(Mode::ONCE)},
            {"PING_PONG", int(Mode::PING_PONG)},
            {"PING_PONG_ONCE", int(Mode::PING_PONG_ONCE)},
            {"SINGLE", int(Mode::SINGLE)}};
}

class ZuvekSpriteAnimationData : public Engine::Component {
public:
    static void Describe(Engine::Class<ZuvekSpriteAnimationData>& type);

    const std::vector<ZuvekSpriteAnimationClip>& GetAnimationClips() const { return m_AnimationClips; }
    // None for an id that the list lacks.
    const ZuvekSpriteAnimationClip* GetClip(int id) const;
    // -1 for a name that no clip has.
    int GetClipIdByName(std::string_view name) const;
    // Counts at once, also while the clip plays. Nothing for a missing clip or a rate that isn't above 0.
    void SetClipFPS(int id, float fps);

protected:
    void OnLoaded() override;

private:
    std::vector<ZuvekSpriteAnimationClip> m_AnimationClips;
};
