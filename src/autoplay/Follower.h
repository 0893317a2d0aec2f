#pragma once
// Plays like a child that does just what the hint's hand does, for as long and as often, and knows nothing else. So a
// dish that it can't finish, or an order that it doesn't win, is one that a hint explains badly. Something may come in
// between: the pause, the back key, a second finger, another program; or two hands that play first, as they please.
// Owned by the guide.

#include "autoplay/TwoHands.h"
#include "engine/app/Stroke.h"
#include "engine/base/Object.h"

#include <set>
#include <string>
#include <vector>

class ZuvekSprite;

namespace Engine {
class Guide;
}

class Follower {
public:
    // Interrupted after so many seconds on average; 0: never. Wherever it comes for the first time, two hands play for
    // some seconds before it follows any hint; then no order needs to be won.
    Follower(const Engine::Guide& guide, float betweenInterruptions, float secondsOfTwoHands);

    // Ends the run when the dish is cooked, or has failed.
    void BeginFrame();

private:
    struct Sight {
        Engine::Vector2 place;
        bool isPressed = false;
    };

    bool IsTurnOfTwoHands();
    void Watch();
    void Copy();
    bool IsPumping() const;
    void LetGo();
    void Interrupt(float onAverage);
    void LeavePopup();
    void Tap(const char* button);
    void WatchProgress();
    void Fail(const std::string& why);

    const Engine::Guide& m_Guide;
    Engine::Ref<const ZuvekSprite> m_Hand; // that it looks at
    std::vector<Sight> m_Sights;           // what it did in each frame
    bool m_HasSeenAll = false;             // since the hand came
    size_t m_Next = 0;                     // of them, to be copied
    int m_Rounds = 0;
    bool m_IsCopying = false, m_IsDown = false;
    Engine::Vector2 m_Place;

    float m_BetweenInterruptions;
    Engine::Finger m_SecondFinger;
    bool m_IsAway = false;

    float m_SecondsOfTwoHands;
    TwoHands m_TwoHands;
    double m_TwoHandsUntil = 0.0;
    std::set<std::string> m_KnownPlaces; // where they have played

    std::string m_Step, m_Order;
    bool m_IsLastStep = false;
    double m_LastProgress = 0.0;
};
