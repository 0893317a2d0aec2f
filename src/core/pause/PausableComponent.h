#pragma once
// Lets any object hear of the pause through IPausable. Owned by that object; made during a pause, it isn't told of it.

#include "engine/base/Object.h"

#include <string>

class IPausable {
public:
    virtual ~IPausable() = default;
    virtual void OnPause() = 0;
    virtual void OnResume() = 0;
};

class PausableComponent : public Engine::Object {
public:
    explicit PausableComponent(IPausable& owner, std::string identifier = {});

    void PauseBegin();
    void PauseEnd();
    bool IsPaused() const { return m_isPaused; }
    const std::string& GetIdentifier() const { return m_identifier; }
    // From here on its owner hears nothing more.
    void Unregister();

private:
    Engine::Ref<IPausable> m_PausableObj;
    bool m_isPaused = false;
    std::string m_identifier;
};
