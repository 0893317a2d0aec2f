#pragma once
// One face for everything that plays by name, so that who starts it needn't know whether pictures or a clip move.
// A component on or above what it plays; it tells what it has ended.

#include "core/observers/Subject.h"
#include "engine/base/Event.h"

#include <string>

class BaseAnimation : public Subject {
public:
    static void Describe(Engine::Class<BaseAnimation>& type);

    Engine::Event<const std::string&> m_OnAnimationEnd; // with its name

    virtual void Play() {}
    virtual void Play(const std::string& animationName) {}
    virtual void Stop() {}
    virtual bool IsPlaying() const { return false; }
    virtual bool IsPlaying(const std::string& animationName) const { return false; }
    virtual void OnAnimationEnded(std::string animationName);

protected:
    std::string m_CurrentAnimation; // empty: none
};
