#pragma once
// What must hold in every frame, whatever a player does. Looked at while a toddler or a follower plays, and in
// scripted runs that are held against an earlier one; they fail by it. Owned by the guide.

#include <string>

class RecipeStep;

class FrameRules {
public:
    // At the end of a frame, when all that it did is done.
    void Check();
    // The first one that was broken, and by what. Empty while all hold.
    const std::string& GetFault() const { return m_Fault; }

private:
    // Each says what is wrong, if anything is.
    std::string FindForgottenFinger() const;
    std::string FindStepThatEndedInPause();
    std::string FindWhatCoversPause() const;
    std::string FindPopupThatClosedItself();
    std::string FindLostHold();
    std::string FindEndlessChange() const;
    std::string FindNoise() const;
    std::string FindWhatHangs() const;

    void TakeNotes();
    bool IsLeftAlone(float seconds) const { return m_Untouched >= seconds; }

    std::string m_Fault;
    // Seconds since
    float m_Untouched = 0.0f;                 // the player's hands did anything, not counting changes of screens
    float m_HeldFor = 0.0f;                   // something was switched off though nothing lies over the game
    float m_ChangingFor = 0.0f;               // the screens began to change
    const RecipeStep* m_PausedStep = nullptr; // the one in which the present pause began
    std::string m_OpenPopup;                  // its view
};
