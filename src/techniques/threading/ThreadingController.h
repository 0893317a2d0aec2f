#pragma once
// The tray's side of threading: it hands what is tapped or pulled out to the thread controller, and turns what that
// tells into events and sounds. It stands beside it.

#include "core/pause/StoppableRoutine.h"
#include "engine/base/Event.h"
#include "input/scrolling/ItemManager.h"
#include "techniques/threading/ThreadController.h"

class ThreadingController : public ItemManager {
public:
    static void Describe(Engine::Class<ThreadingController>& type);

    // Each is raised before its sound is played.
    Engine::Event<> m_OnThreadableObjectCreation, m_OnThreadableObjectDeletion, m_OnThreadableObjectInsertion;
    Engine::Event<> m_OnThreadableObjectShifted, m_OnThreadableObjectSlideStarted, m_OnThreadableObjectSlideEnded;
    Engine::Event<> m_OnThreadingLaceFull, m_OnThreadingLaceNotFull;
    // What happens in the tray, before it is acted on.
    Engine::Event<ItemContainer&> m_OnItemTouchTap, m_OnItemTouchDrag, m_OnItemTouchDrop;
    Engine::Event<ScrollDataItem*> m_ScrollItemSelected;

    ThreadController* GetThreadController() const { return m_ThreadController.Get(); }
    void SetThreadController(ThreadController* controller);
    // Only if it has none.
    virtual void LoadThreadController(const std::string& templatePath);
    virtual void UnloadThreadController();

    // The laces are full when the widest of these has no room.
    virtual void CalculateMaxThreadableObjectWidth(const ScrollData& scrollData);
    virtual void SetMaxThreadableObjectWidth(float width);
    // Those that are being pulled out of the tray are let go where they are.
    void ReleaseCarriedPieces();

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

    // A copy is threaded; the tray keeps its piece.
    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrag(ItemContainer& container) override;
    void OnItemTouchDrop(ItemContainer& container) override;
    void OnScrollSelectItem(ScrollDataItem* dataItem) override { m_ScrollItemSelected.Raise(dataItem); }

    virtual void HandleThreadingLaceEvent(ThreadController::eThreadEvents event);
    virtual void HandleThreadState(ThreadController::eThreadState state);

private:
    using Clip = std::shared_ptr<Engine::AudioClip>;

    // A finger that pulls something out of the tray.
    struct Pull {
        Engine::Ref<ItemContainer> cell;
        Engine::Ref<ThreadableObject> piece;
    };

    void TakeOver(ThreadableObject& piece);
    // None stands for all cells that are gone.
    void EndPulls(const ItemContainer* cell);
    Engine::Routine ThreadableObjectSlidingSFXCoroutine();

    std::string m_ThreadingLaceTemplatePath = "Templates/ThreadingLace";
    Engine::Ref<ThreadController> m_ThreadController;
    Clip m_ThreadableObjectInsertedSFX, m_ThreadableObjectRemovedSFX, m_ThreadableObjectSlideEndSFX;
    std::vector<Clip> m_ThreadableObjectShiftSFX;   // one of them
    std::vector<Clip> m_ThreadableObjectSlidingSFX; // one after another

    std::vector<Pull> m_Pulls;
    StoppableRoutine m_ThreadableObjectSlidingCoroutine;
};
