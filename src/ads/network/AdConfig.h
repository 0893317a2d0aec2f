#pragma once
// One entry of an ad network's configuration: which of its placements serves a place of the game, and when. A value.

#include "engine/base/Value.h"
#include "engine/data/FieldType.h"

#include <string>
#include <vector>

struct AdConfig {
    enum class AdType { None, Interstitial, Video, Banner, Reward };

    struct AdEntry {
        // What isn't a table gives the defaults; a switch that isn't a boolean raises what a failed cast does.
        static AdEntry FromHashtable(const Engine::Value& table);
        Engine::Table ToHashtable() const;
        std::vector<Engine::Table::Entry> ToList() const;
        // Whether every one of them is saved, with that value.
        bool CheckRequiredKeys() const;
        bool operator==(const AdEntry&) const = default;

        bool Enabled = false;
        std::string Location = "Default";
        std::string LocationPrefix; // empty: for every request
        std::string Id;             // the network's name of the placement
        std::string Type = "Interstitial";
        int Priority = 0;      // the lowest first
        int PaidFrequency = 0; // every so many attempts; 0: never, -1: always
        int SecondsBetweenInterstitials = 0;
        bool UseAgeGate = true;     // before a click leads anywhere
        bool IsWhiteListed = false; // also where the parents or a conditional rule forbid others
        Engine::Table RequiredKeys;

        // Carried for networks that want them.
        int Orientation = 0, ConfigLocation = 1;
        bool ShowCloseButton = true, CloseAutomatically = true, UseBumperPage = false, CanSmallClick = true;
    };
};

using AdEntries = std::vector<AdConfig::AdEntry>;

Engine::EnumMembers MembersOf(AdConfig::AdType);
