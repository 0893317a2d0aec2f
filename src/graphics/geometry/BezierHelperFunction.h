#pragma once
// What a tool that edits a path does while one key is held: it may find a place when the key goes down, and may change
// each place that it is given afterwards. Owned by that tool.

#include "engine/base/Math.h"
#include "engine/input/Key.h"

#include <cmath>
#include <functional>
#include <string>

class BezierHelperFunction {
public:
    using EventFunction = std::function<Engine::Vector3()>;
    using PositionFunction = std::function<Engine::Vector3(Engine::Vector3)>;

    BezierHelperFunction(Engine::Key key, std::string name, EventFunction event = {}, PositionFunction position = {})
        : m_ShortcutKeyCode(key), m_EventFunction(std::move(event)), m_PositionFunction(std::move(position)),
          m_FunctionName(std::move(name)) {}

    const std::string& FunctionName() const { return m_FunctionName; }
    Engine::Key ShortcutKeyCode() const { return m_ShortcutKeyCode; }
    bool IsBeingUsed() const { return m_IsBeingUsed; }
    Engine::Vector3 OutputPosition() const { return m_OutputPosition; }

    void ProcessHelperFunction(Engine::Key currentlyHeldKey) {
        if (currentlyHeldKey != m_ShortcutKeyCode) return;
        if (m_EventFunction) m_OutputPosition = m_EventFunction();
        m_IsBeingUsed = !m_EventFunction || IsOutputValid(m_OutputPosition);
    }
    void ProcessHelperFunction(Engine::Vector3 position) {
        if (!m_IsBeingUsed) return;
        if (m_PositionFunction)
            m_OutputPosition = m_PositionFunction(position);
        else
            m_IsBeingUsed = IsOutputValid(m_OutputPosition);
    }
    void CheckFunctionRelease(Engine::Key currentlyHeldKey) {
        if (currentlyHeldKey != m_ShortcutKeyCode) m_IsBeingUsed = false;
    }
    // A function says "nowhere" by a place that is no number.
    static bool IsOutputValid(Engine::Vector3 output) {
        return !std::isnan(output.x) && !std::isnan(output.y) && !std::isnan(output.z);
    }

private:
    Engine::Key m_ShortcutKeyCode;
    bool m_IsBeingUsed = false;
    Engine::Vector3 m_OutputPosition;
    EventFunction m_EventFunction;
    PositionFunction m_PositionFunction;
    std::string m_FunctionName;
};
