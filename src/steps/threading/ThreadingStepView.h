#pragma once
// The screen on which sticks are filled. It wires its tray to the skewer's controllers, keeps the step's added items
// equal to what is on the sticks, and shows Next while all of them are full.

#include "recipes/screens/RecipeStepView.h"
#include "recipes/screens/SceneSetup.h"
#include "steps/threading/ThreadingRecipeStep.h"

class ScrollItemController;
class ThreadController;
class ThreadableObject;
class ThreadingController;

class ThreadingSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<ThreadingSceneSetup>& type);

    Engine::Transform& SkewerAnchor() const { return *m_SkewerAnchor; }

private:
    Engine::Ref<Engine::Transform> m_SkewerAnchor;
};

class ThreadingStepView : public RecipeStepView<ThreadingRecipeStep> {
public:
    static void Describe(Engine::Class<ThreadingStepView>& type);
    static constexpr const char* THREAD_VO_KEY = "Thread";
    static constexpr const char* FULL_VO_KEY = "FULL";

protected:
    void OnStepViewLoaded(const Parameters& parameters) override;
    void OnStepStarted() override;
    virtual void RegisterDelegates();
    virtual void UpdateNextButtonState();
    void OnStepFinish() override;
    void OnStepChanged() override;

private:
    ScrollItemController* GetCarousel() const;
    void OnSticksChanged();
    void OnPieceMoved(ThreadableObject& piece) { OnSticksChanged(); }
    void CountPieces();
    void StopThreading();

    Engine::Ref<Engine::SceneObject> m_Hint;  // on while there is room
    Engine::Ref<Engine::Transform> m_HintEnd; // is put on a stick that has some

    Engine::Ref<ThreadingController> m_ThreadingController;
    Engine::Ref<ThreadController> m_ThreadController;
    bool m_IsThreading = false;
    bool m_HasBeenFull = false;
};
