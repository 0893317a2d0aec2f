#pragma once
// One stick or string with its pieces, which are its children. It lays them side by side along its path, lets them
// slide to their places, opens a gap for one that hovers, and throws off what doesn't fit. Its controller observes it.

#include "core/observers/Subject.h"
#include "engine/base/Math.h"
#include "techniques/threading/LaceLayout.h"

#include <string>
#include <vector>

class ThreadPath;
class ThreadableObject;

class ThreadingLace : public Subject {
public:
    static void Describe(Engine::Class<ThreadingLace>& type);

    // What its observers are told.
    enum class eThreadableObjectEvents { SHIFTED = 0, DELETED = 1, NEW = 2 };
    enum class eThreadableObjectSlide { STARTED = 0, ENDED = 1, NO_SLIDE = 2 };

    static constexpr float THREADABLE_OBJECT_MOVING_SPEED = 0.5f, THREADABLE_OBJECT_FALLING_SPEED = 1.0f;
    static constexpr float BIGGEST_THREADABLE_OBJECT_WIDTH = 100.0f;
    static constexpr float THREADABLE_OBJECT_Z_DEPTH = -1.0f, DEPTH_BETWEEN_OBJECTS = -0.01f;
    static constexpr const char* DEFAULT_LAYER_TYPE = "Default";
    static constexpr const char* EMPTY_OBJECT_PATH = "Templates/EmptyThreadableObject";

    ThreadPath& GetThreadPath() const { return *m_ThreadPath; }
    // In their order along the curve, without gap and spacer.
    std::vector<ThreadableObject*> ThreadableObjectsList() const;
    int NumThreadableObjects() const;
    bool Holds(const ThreadableObject& piece) const { return IndexOf(&piece) >= 0; }
    // By where its pieces will be. A gap fills nothing.
    bool ThreadingLaceFull() const;
    // With less room than this it is full.
    void SetMaxThreadableObjectWidth(float width) { m_MaxThreadableObjectWidth = width; }
    virtual bool IsInSafeZone(Engine::Vector2 point) const;

    // --- Pieces come and go

    // At a free end. Without room it is discarded.
    virtual void AddThreadableObject(ThreadableObject& piece, bool fromDrag);
    // Into the gap; without one, at a free end.
    virtual void InsertThreadableObject(ThreadableObject& piece);
    // The piece itself stays as it is.
    virtual void RemoveThreadableObject(ThreadableObject& piece);
    // It is discarded, and nobody is told.
    virtual void RemoveLastThreadableObjectAdded();
    virtual void EnableAllThreadableObjects();
    virtual void DisableAllThreadableObjects();

    // --- The gap, for the first piece that hovers

    virtual void ShiftThreadableObjectsAtClosestOpening(const ThreadableObject& dragged);
    virtual void RemoveShift();
    bool IsShiftedFor(const ThreadableObject& dragged) const { return m_HoveringThreadableObject == &dragged; }

    // --- The whole row

    // All are in their places at once.
    virtual void CenterThreadableObjects();
    // Held in the middle of a MIDDLE lace, with the others to both sides.
    virtual void InsertCenteredSpacer(ThreadableObject& centeredSpacer);
    virtual void RemoveCenteredSpacer();
    // For the one of this template.
    virtual void SwitchThreadPath(const std::string& id);
    virtual void SetLayer(std::string_view name);
    // Of all that is seen of it, in the world.
    virtual Engine::Vector2 ThreadingLaceDimensions() const { return GetExtents().Size().XY(); }
    virtual Engine::Vector2 ThreadingLaceCenter() const { return GetExtents().center.XY(); }

protected:
    void OnUpdate() override;

private:
    int IndexOf(const ThreadableObject* piece) const;
    // Good until the next one is asked for.
    LaceLayout GetLayout(bool withGap) const;
    Engine::Vector2 GetThreadPathPosition(float ratio) const;
    float GetClosestRatio(const ThreadableObject& piece) const;
    Engine::Bounds GetExtents() const;

    void Welcome(ThreadableObject& piece);
    void AutoDeleteExcessThreadableObjects();
    void SetThreadableObjectsGoalRatio();
    void SetThreadableObjectOnThreadingLace(ThreadableObject& piece, float ratio);
    void SetThreadableObjectOnThreadingLaceWithoutAnimation(ThreadableObject& piece);
    void SlideOn(ThreadableObject& piece);

    void InsertEmptyThreadableObject(ThreadableObject& neighbour, const ThreadableObject& inserted, bool isLeft);
    void DestroyEmptyThreadableObject();
    void CheckForNewShift();

    Engine::Ref<ThreadPath> m_ThreadPath;
    std::string m_ThreadableLayerType = DEFAULT_LAYER_TYPE;
    float m_ThreadableObjectMovingSpeed = THREADABLE_OBJECT_MOVING_SPEED;   // of those that make room
    float m_ThreadableObjectFallingSpeed = THREADABLE_OBJECT_FALLING_SPEED; // of one that has just come
    float m_DepthBetweenObjects = DEPTH_BETWEEN_OBJECTS;

    std::vector<Engine::Ref<ThreadableObject>> m_ThreadableObjects; // gap and spacer among them
    Engine::Ref<ThreadableObject> m_EmptySpaceThreadableObject, m_CenteredSpacerThreadableObject;
    Engine::Ref<const ThreadableObject> m_HoveringThreadableObject; // for which there is a gap
    float m_MaxThreadableObjectWidth = BIGGEST_THREADABLE_OBJECT_WIDTH;
    int m_LastEmptyThreadableObjectIndex = -1;
    mutable std::vector<float> m_Widths; // kept, so that dragging asks for no memory
};
