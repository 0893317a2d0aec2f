/*
 * Loads copies of one asset through the Loader on the same object, either at the start of the
 * scene or on demand. At the start each copy is loaded at once or across frames, and both ways
 * meet in OnAssetLoaded, which announces it through NotifyWhenShown at the end of a frame.
 * TriggerAutoLoad skips that wait. Both entries go through PrepareLoader, whose flag keeps the
 * start from loading again after an earlier trigger.
 */
#include "core/loading/AutoLoader.h"

#include "core/observers/sNotification.h"
#include "engine/base/Static.h"
#include "engine/data/Describe.h"

using namespace Engine;

// The quoted names are separate from those of the C++ members, as with
// deactivateGeneratedObjectOnLoad. State that arises while running, such as the generated object
// and the pause flag, is left out.
void AutoLoader::Describe(Class<AutoLoader>& type) {
    type.Base<Subject>()
        .Field("resourceToLoad", &AutoLoader::ResourceToLoad)
        .Field("nbToLoad", &AutoLoader::NbToLoad)
        .Field("loadAsync", &AutoLoader::LoadAsync)
        .Field("deactivateGeneratedObjectOnLoad", &AutoLoader::m_DeactivateGeneratedObjectOnLoad)
        .Field("forceTemplateToParentScaleAndPosition", &AutoLoader::ForceTemplateToParentScaleAndPosition)
        .Field("forceLayerToParentLayer", &AutoLoader::ForceLayerToParentLayer)
        .Field("forcePosition", &AutoLoader::ForcePosition)
        .Field("forceRotation", &AutoLoader::ForceRotation)
        .Field("forceScale", &AutoLoader::ForceScale);
}

// Holds the opposite of what the two functions below speak of.
static Static<bool> s_IsAsyncForbidden;

bool AutoLoader::CanAutoLoadAsync() {
    return !*s_IsAsyncForbidden;
}
void AutoLoader::SetCanAutoLoadAsync(bool canLoadAsync) {
    *s_IsAsyncForbidden = !canLoadAsync;
}

sAssetPlacement AutoLoader::GetChosenPlacement() const {
    return {ForcePosition, ForceRotation, ForceScale, ForceLayerToParentLayer};
}

// The three single choices count only if placement is forced and LoadAsync is off. Otherwise
// position, rotation and scale are all forced or all left alone. LoadAsync alone decides here,
// even where CanAutoLoadAsync makes the loading immediate.
sAssetPlacement AutoLoader::GetPlacementAtStart() const {
    const bool isForced = ForceTemplateToParentScaleAndPosition;
    if (isForced && !LoadAsync) return GetChosenPlacement();
    return {isForced, isForced, isForced, ForceLayerToParentLayer};
}

Loader* AutoLoader::PrepareLoader() {
    Loader* loader = GetComponent<Loader>();
    // Without a Loader the flag stays unset, so a later call can still succeed.
    if (!loader) return nullptr;
    m_IsLoadingInitiated = true;
    loader->SetDeactivateGeneratedObjectOnLoad(m_DeactivateGeneratedObjectOnLoad);
    return loader;
}

void AutoLoader::OnStarted() {
    // A null loader, whether missing or already used by TriggerAutoLoad, ends the loop before its
    // first turn.
    Loader* loader = m_IsLoadingInitiated ? nullptr : PrepareLoader();
    for (int i = 0; loader && i < NbToLoad; ++i) {
        if (LoadAsync && CanAutoLoadAsync())
            StartRoutine(loader->LoadAndAssignAssetAsChildrenAsync(ResourceToLoad, &GetObject(), GetPlacementAtStart(),
                                                                   {this, &AutoLoader::OnAssetLoaded}));
        else
            OnAssetLoaded(ResourceToLoad,
                          loader->LoadAndAssignAssetAsChildren(ResourceToLoad, GetObject(), GetPlacementAtStart()));
    }
}

void AutoLoader::OnAssetLoaded(const std::string& key, SceneObject* object) {
    m_GeneratedSceneObject = object;
    StartRoutine(NotifyWhenShown());
}

Routine AutoLoader::NotifyWhenShown() {
    // Waits for at least one end of frame, then for as long as the application is paused or out of
    // focus.
    do {
        co_await EndOfFrame();
    } while (m_ApplicationIsPaused);
    NotifyObservers(sNotification(AUTO_LOAD_COMPLETE_KEY, {m_GeneratedSceneObject}));
    ItemLoaded.Raise(m_GeneratedSceneObject.Get());
}

void AutoLoader::TriggerAutoLoad() {
    Loader* loader = PrepareLoader();
    if (!loader) return;
    for (int i = 0; i < NbToLoad; ++i)
        m_GeneratedSceneObject =
            loader->LoadAndAssignAssetAsChildren(ResourceToLoad, GetObject(), GetChosenPlacement());
    // Raised once after the loop, with the last object only.
    ItemLoaded.Raise(m_GeneratedSceneObject.Get());
}
