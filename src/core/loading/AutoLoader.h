#pragma once
// Lets the Loader beside it load one key when the scene starts, and tells its observers when that is done.

#include "core/loading/Loader.h"
#include "core/observers/Subject.h"

class AutoLoader : public Subject {
public:
    static constexpr const char* AUTO_LOAD_COMPLETE_KEY = "AUTO_LOAD_COMPLETE";
    static void Describe(Engine::Class<AutoLoader>& type);

    // Whether any of them may load across frames.
    static bool CanAutoLoadAsync();
    static void SetCanAutoLoadAsync(bool canLoadAsync);

    // Told each loaded object. Observers get an sNotification with the key above and the object.
    Engine::Event<Engine::SceneObject*> ItemLoaded;
    Engine::SceneObject* GeneratedSceneObject() const { return m_GeneratedSceneObject.Get(); }

    // Loads again, at once; only ItemLoaded is told.
    void TriggerAutoLoad();

protected:
    void OnStarted() override;
    void OnApplicationPause(bool isPaused) override { m_ApplicationIsPaused = isPaused; }
    void OnApplicationFocus(bool hasFocus) override { m_ApplicationIsPaused = !hasFocus; }

private:
    Loader* PrepareLoader();
    sAssetPlacement GetChosenPlacement() const;
    sAssetPlacement GetPlacementAtStart() const;
    void OnAssetLoaded(const std::string& key, Engine::SceneObject* object);
    Engine::Routine NotifyWhenShown();

    std::string ResourceToLoad;
    int NbToLoad = 1;
    bool LoadAsync = false;
    bool ForceTemplateToParentScaleAndPosition = false;
    bool ForceLayerToParentLayer = true;
    bool ForcePosition = true, ForceRotation = true, ForceScale = true; // which of them, unless it loads across frames
    bool m_DeactivateGeneratedObjectOnLoad = false;
    Engine::Ref<Engine::SceneObject> m_GeneratedSceneObject;
    bool m_IsLoadingInitiated = false;
    bool m_ApplicationIsPaused = false;
};
