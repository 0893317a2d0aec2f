#pragma once
// A wish for an ad at a place of the game, and the queue in which such wishes wait for their turn. Values.

#include <deque>
#include <optional>
#include <string>

struct AdvertisementLocationName {
    static constexpr const char *INTRO_VIDEO = "IntroVideo", *LAUNCH = "Launch", *MAIN_MENU = "MainMenu";
    static constexpr const char *HOME_BUTTON = "HomeButton", *IN_GAME = "InGame", *PARENT = "Parent";
    static constexpr const char *PAYOFF = "Payoff", *ACTIVITY = "Activity", *MOREAPPS = "MoreApps";
    static constexpr const char *REWARD = "Reward", *DEFAULT = "Default";
};

struct Advertisement {
    std::string Location;
    float RewardValue = 0.0f;
    std::string LocationPrefix = ""; // narrows the location's entries
    std::string ViewLocation = "";   // the screen on which a show was asked for; on another one it lapses
};

struct AdRequest {
    enum class eType { NONE, PRELOAD_AD, SHOW_AD };

    const char* GetTypeName() const { return Type == eType::PRELOAD_AD ? "PRELOAD_AD" : "SHOW_AD"; }

    Advertisement Ad;
    eType Type = eType::NONE;
};

class AdRequestQueue {
public:
    void Add(AdRequest request);
    std::optional<AdRequest> Get();
    // So that each show lapses when its turn comes.
    void ForgetViews();

private:
    std::deque<AdRequest> m_RequestQueue;
};
