#pragma once
// Plays like a child that does just what the hint's hand does, for as long and as often, and knows nothing else. So a
// dish that it can't finish, or an order that it doesn't win, is one that a hint explains badly. Something may come in
// between: the pause, the back key, a second finger, another program. Owned by the guide.

#include "engine/app/Stroke.h"
#include "engine/base/Object.h"

#include <deque>
#include <string>

class ZuvekSprite;

namespace Engine {
class Guide;
}

class Follower {
public:
    // Interrupted after so many seconds on average; 0: never.
    Follower(const Engine::Guide& guide, float betweenInterruptions);

    // Ends the run when the dish is cooked, or has failed.
    void BeginFrame();

private:
    struct Sight {
        Engine::Vector2 place;
        bool isPressed = false;
    };

    void Watch();
    void Copy();
    void LetGo();
    void Interrupt();
    void LeavePause();
    void Tap(const char* button);
    void WatchProgress();
    void Fail(const std::string& why);

    const Engine::Guide& m_Guide;
    Engine::Ref<const ZuvekSprite> m_Hand; // that it looks at
    std::deque<Sight> m_Sights;            // what the hand did in each frame, or what of it is still to be copied
    bool m_HasSeenAll = false;             // since the hand came
    bool m_IsCopying = false, m_IsDown = false;
    Engine::Vector2 m_Place;

    float m_BetweenInterruptions;
    Engine::Finger m_SecondFinger;
    bool m_IsAway = false;

    std::string m_Step, m_Order;
    double m_LastProgress = 0.0;
};
