/*
 * Gives VOAnimation other clip names and a material that clips. The base asks the two name
 * getters, so StopAnimation leads to "pose1_blink" and an empty name in PlayAnimation to
 * "pose1_blink_mouth". The other poses play when their names are handed to PlayAnimation.
 */
#pragma once
// A friend with five poses, seen only between two heights: as if he looked out of a window.

#include "audio/voice/VOAnimation.h"

namespace Engine {
class Renderer;
class Shader;
} // namespace Engine

class CustomVOAnimation : public VOAnimation {
public:
    static constexpr const char* ANIMATION_NAME_IDLE = "pose1_blink";
    static constexpr const char* ANIMATION_NAME_INSTRUCTION = "pose1_blink_mouth";
    static constexpr const char* ANIMATION_NAME_REACT_NORMAL = "pose2_mouth_blink";
    static constexpr const char* ANIMATION_NAME_TIP = "pose3_mouth_blink";
    static constexpr const char* ANIMATION_NAME_REACT_VICTORY = "pose4_mouth_blink";

    static void Describe(Engine::Class<CustomVOAnimation>& type);

    void UpdateClipping();
    std::string GetIdleAnimationName() const override { return ANIMATION_NAME_IDLE; }
    std::string GetDefaultAnimationName() const override { return ANIMATION_NAME_INSTRUCTION; }

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    Engine::Ref<Engine::SceneObject> m_FrameAsset;
    std::shared_ptr<Engine::Shader> m_ClipShader;
    Engine::Ref<Engine::Transform> m_ClipTop, m_ClipBottom;
    // Looked up in OnCreated; it stays empty without an asset, and UpdateClipping then does
    // nothing.
    Engine::Ref<Engine::Renderer> m_AssetAnimationRenderer;
};
