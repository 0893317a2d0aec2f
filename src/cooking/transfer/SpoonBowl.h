#pragma once
// What a spoon scoops from: it hears of each scoop, and subclasses show it. Part of the item that has the spoon.

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class ClipPlayer;
}

class SpoonBowl : public Engine::Component {
public:
    virtual void Copy() {}
    virtual void Reset() {}
    virtual void OnScoopAnimation() {}
};

// A blender's jar, which stands as blending has left it: in the last pose of that clip.
class SpoonBowlBlender : public SpoonBowl {
public:
    static void Describe(Engine::Class<SpoonBowlBlender>& type);

    static constexpr const char* END_ANIMATION_NAME = "mix_end";

    void Reset() override;

protected:
    void OnStarted() override { Reset(); }

private:
    Engine::Ref<Engine::ClipPlayer> m_Animation;
    std::string m_EndAnimationName = END_ANIMATION_NAME;
};

// A bowl of batter whose level sinks: each scoop plays the next of its clips.
class SpoonBowlBatter : public SpoonBowl {
public:
    static void Describe(Engine::Class<SpoonBowlBatter>& type);

    void OnScoopAnimation() override;

private:
    Engine::Ref<Engine::ClipPlayer> m_Animation;
    size_t m_ScoopCount = 0;
};
