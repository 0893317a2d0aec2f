#pragma once
// What a rewarded ad is worth to whoever asked for it. A value.

#include <string>

struct AdRewardInfo {
    enum class eRewardResult { NONE, REWARD_SUCCESS, REWARD_FAILED };

    std::string CurrencyType;
    float Amount = 0.0f;
    std::string AdvertisementID;
};
