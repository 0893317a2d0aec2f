#pragma once
// The observed base of things that are pressed: buttons, toggles, anchors, the surface of a tray.

#include "core/observers/Subject.h"

class BaseTouchable : public Subject {
public:
    static void Describe(Engine::Class<BaseTouchable>& type);

    enum class BaseTouchableState { isActive = 0, isDeactive = 1 };

    bool IsActive() const { return m_IsActive; }
    void SetActive(bool isActive) {
        if (!m_activeStateOverride) m_IsActive = isActive;
    }
    // While it is set, SetActive has no effect.
    bool IsActiveStateOverride() const { return m_activeStateOverride; }
    void SetActiveStateOverride(bool isOverridden) { m_activeStateOverride = isOverridden; }

    int GetObjKey() const { return m_objKey; }
    void SetObjKey(int key) { m_objKey = key; }
    int GetGroupKey() const { return m_groupKey; }
    void SetGroupKey(int key) { m_groupKey = key; }

    bool IsTouchLocked() const { return isTouchLocked; }
    void SetTouchLocked(bool isLocked) { isTouchLocked = isLocked; }

protected:
    BaseTouchableState m_State = BaseTouchableState::isActive;

private:
    bool m_IsActive = true;
    bool m_activeStateOverride = false;
    int m_objKey = -1;
    int m_groupKey = -1;
    bool isTouchLocked = false;
};
