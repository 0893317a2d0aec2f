#pragma once
// Decides where pieces go: it opens a gap for one that hovers, and threads or throws away one that is let go. It
// observes its laces (by its list of subjects) and the pieces that it is given. It stands on the thing that is
// threaded.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Event.h"
#include "engine/base/Math.h"

class ThreadableObject;
class ThreadingLace;

class ThreadController : public SubjectObserver {
public:
    static void Describe(Engine::Class<ThreadController>& type);

    // What its observers are told.
    enum class eThreadEvents { DELETED = 0, INSERTED = 1, NEW = 2, SHIFTED = 3, SLIDE_ENDED = 4, SLIDE_STARTED = 5 };
    enum class eThreadState { FULL = 0, NOT_FULL = 1 };
    static constexpr const char* THREAD_PATH_ID = "ThreadPath";

    // A piece was put on a lace; one was thrown away, or has left its old place. Pieces that others push off aren't
    // told here: whoever keeps count asks the laces.
    Engine::Event<ThreadableObject&> m_OnThreadableObjectAdded, m_OnThreadableObjectRemoved;

    const std::vector<Engine::Ref<ThreadingLace>>& ThreadingLaces() const { return m_ThreadingLaces; }
    Engine::Transform* ThreadingLaceAnchor() const { return m_ThreadingLaceAnchor.Get(); }
    bool ThreadingLaceIsFull() const; // all of them
    virtual bool AreAllThreadingLacesEmpty() const;
    virtual ThreadingLace* FindClosestThreadingLace(Engine::Vector2 point) const;

    // Onto the first lace with room; if none has any, it is discarded.
    virtual void AddThreadableObject(ThreadableObject& piece);
    virtual void SetMaxThreadableObjectWidth(float width);
    virtual void EnableAllThreadableObjects();
    virtual void DisableAllThreadableObjects();

    virtual void AddThreadingLace(ThreadingLace& lace);
    virtual void ClearThreadingLaces();
    virtual void InitializeThreadingLaces();
    // After the laces have moved.
    virtual void RebuildCurves();

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    // Only if it has changed.
    virtual void SendThreadingLaceState();

private:
    void OnPieceDragged(ThreadableObject& piece, ThreadingLace& closest);
    void OnPieceReleased(ThreadableObject& piece, ThreadingLace& closest);
    void OnLaceNews(const Engine::Value& args);
    bool WelcomeIfNew(ThreadableObject& piece);

    std::vector<Engine::Ref<ThreadingLace>> m_ThreadingLaces;
    Engine::Ref<Engine::Transform> m_ThreadingLaceAnchor;
    bool m_ThreadingLaceWasPreviouslyFull = false;
};

// On kabobs a tapped piece always finds room, at the cost of the last one. A stick is full when less than half of the
// widest piece would fit.
class KabobSticksThreadController : public ThreadController {
public:
    static void Describe(Engine::Class<KabobSticksThreadController>& type);

    void AddThreadableObject(ThreadableObject& piece) override;
    void SetMaxThreadableObjectWidth(float width) override;

private:
    void SetRoomForPiece(float width);

    float m_BiggestThreadableObject = 0.0f;
};
