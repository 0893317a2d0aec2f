#pragma once
// The screen on which a jar is blended. It puts the jar on the blender and the lid on the jar, again after each
// explosion, and leads on when the blender tells of success.

#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"
#include "steps/blending/BlendRecipeStep.h"

namespace Engine {
class AudioClip;
}
class BlenderBase;
class BlenderContentController;
class Bowl;
class InterpolationAnimation;

class BlendSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<BlendSceneSetup>& type);

    Engine::Ref<Engine::Transform> m_BowlAnchor; // where the jar waits; where it is, without one
    bool m_MoveBlenderBaseFromLeftSide = true;   // the jar comes from the other side
};

class BlendStepView : public RecipeStepView<BlendRecipeStep> {
public:
    static void Describe(Engine::Class<BlendStepView>& type);

    // For its listener.
    static constexpr const char* SuccessEvent = "BlendSuccess";
    static constexpr const char* FailedEvent = "BlendFailed";

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStepViewLoaded(const Parameters& parameters) override;
    void InitAppliance(ApplianceTool* appliance) override;
    virtual void MountBlenderOnBase();
    virtual void OnMountCompleted(Engine::SceneObject& jar);
    virtual void OnSuccess();
    bool PlayPromptVO(std::string_view promptVOKey) override;

    void OnStepChanged() override;
    void OnPreviousStep() override;
    void StartClosingSequence() override;
    void OnDestroyed() override;

    Engine::Ref<BlenderBase> m_CurrentBlenderBase;
    Engine::Ref<Bowl> m_Blender; // the jar

private:
    BlenderContentController* GetJarContent() const;
    bool IsBaseFromLeftSide() const;
    void StageBase(BlenderBase& base);
    void Glide(Engine::SceneObject& object, Engine::Vector3 place, Engine::Callback<Engine::SceneObject&> onArrived);
    void OnReadyToBlend(Engine::SceneObject& lastPart);
    void StopMounting();
    void UnmountJar();

    Engine::Ref<Engine::Transform> m_BlenderBaseAnchor;
    std::shared_ptr<Engine::AudioClip> m_MountedSFX; // jar and lid are in their places
    Engine::Ref<InterpolationAnimation> m_MountBlenderOnBaseAnimation;
    Engine::Ref<Engine::SceneObject> m_BlenderOriginalParent;
    bool m_IsMounted = false;
};
