#pragma once
// Advertisements, as screens ask for them. Whoever shows them sets itself as a service (see CoreServices).

#include <string_view>

class IAdvertisements {
public:
    virtual ~IAdvertisements() = default;
    // So that it is there when the player reaches that place.
    virtual void PreloadAdvertisement(std::string_view location) = 0;
    // If the rules allow one there. The reward is what a rewarded one is worth; a prefix narrows the location's
    // entries.
    virtual void ShowAdvertisement(std::string_view location, float reward = 0.0f,
                                   std::string_view locationPrefix = "") = 0;
    // The player has gone on: what was asked for and isn't there yet would break into something else.
    virtual void WithdrawAdvertisement() {}

    // For the gate. What is answered here holds for a game without advertisements.
    static constexpr int DefaultAdulthoodAge = 14;
    virtual int AdulthoodAge() const { return DefaultAdulthoodAge; }
    virtual bool IsUnderage() const { return true; }
    virtual void UpdateUnderageStatus() {} // a year of birth was saved

    // For the parents' section.
    virtual bool CanToggleAdvertisement() const { return false; }
    virtual bool IsAttemptingToShowAd() const { return false; }
};
