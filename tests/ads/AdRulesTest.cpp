/*
 * Tests when an ad may be shown, which network is asked and what happens if one doesn't answer.
 * Configure sets the general rules and Fill gives a network its entries, whose ids set how the
 * test network behaves: "good" shows, "empty" fails and "silent" doesn't answer. Outcomes gather
 * in m_Heard as "shown " or "none ", one for each request, and TakeAsked lists the calls that
 * reached the networks. Many limits are times, so the tests step frames or shift the clock to pass
 * them.
 */
#include "tests/ads/AdsTest.h"

#include "ads/AdvertisementConsole.h"
#include "ads/chartboost/CBWrapper.h"
#include "engine/audio/Mixer.h"
#include "engine/phone/NativeLayer.h"
#include "native/ZuvekInternetReachability.h"
#include "tests/support/TestServer.h"

#include <chrono>
#include <thread>

#include <utility>

using enum AdWrapper::eShowInterstitialResult;

TEST_F(AdsTest, NothingIsShownOrFetchedBeforeBothAnswersOfTheServer) {
    Helper::PreloadAdvertisement("Here"); // must not stop the queue
    EXPECT_EQ(Show(), "none ");
    // The general settings alone aren't enough. The network's own answer comes with Fill, and
    // until then no call may reach it.
    Configure();
    EXPECT_EQ(Show(), "none ");
    EXPECT_EQ(TakeAsked(), "");
    Fill("A", Entry("good"));
    EXPECT_EQ(Show(), "shown ");
    // The show is followed at once by a load, which fetches the next ad for the place.
    EXPECT_EQ(TakeAsked(), "A.show:good A.load:good ");
    EXPECT_EQ(GetLastEvent("ADIMPRESSION"), "view=Menu custom=True ad_type=INTERSTITIAL provider=A location_name=Here "
                                            "duration=0 previous_network=FIRST_IMPRESSION ");
    EXPECT_EQ(GetLastEvent("CompleteAd.INTERSTITIAL.HERE.A"), "view=Menu custom=True ");
    // The two refused requests before must not have counted.
    EXPECT_EQ(SaveManager::Instance().Load("INTERSTITIAL_WATCHED_COUNT", 0), 1);
}

TEST_F(AdsTest, EachRuleRefusesWithItsOwnFlag) {
    // Results are sets of bits compared as a whole, so a flag too many fails a row just like one
    // too few. With a frequency of 3, attempt 2 is refused and attempt 6 passes. Places are told
    // apart by case, so an entry for "here" doesn't serve "Here".
    const struct {
        const char *entry, *network, *prefix;
        int attempt, result;
    } cases[] = {
        {"", "", "", 1, SUCCESS},
        {"", "'Enabled': false", "", 1, ADVERTISEMENT_DISABLED},
        {"'PaidFrequency': 0", "'InterstitialsFirstRun': false", "", 1,
         FIRST_LAUNCH_CHECK_FAILED | FREQUENCY_CHECK_FAILED},
        {"'Enabled': false", "", "", 1, NO_ADS_IN_LOCATION_ENABLED},
        {"'Location': 'here'", "", "", 1, NO_ADS_IN_LOCATION_ENABLED},
        {"'LocationPrefix': 'X'", "", "Y", 1, LOCATION_PREFIX_UNDEFINED},
        {"'LocationPrefix': 'X'", "", "", 1, SUCCESS},
        {"", "", "Y", 1, SUCCESS},
        {"'PaidFrequency': 3", "", "", 2, FREQUENCY_CHECK_FAILED},
        {"'PaidFrequency': 3", "", "", 6, SUCCESS},
        {"'RequiredKeys': {'Flag': false, 'Five': 5, 'Half': 0.5, 'Word': 'x'}", "", "", 1, SUCCESS},
        {"'RequiredKeys': {'Flag': true}", "", "", 1, REQUIRED_KEY_CHECK_FAILED},
        {"'RequiredKeys': {'Unsaved': false}", "", "", 1, REQUIRED_KEY_CHECK_FAILED},
        {"'RequiredKeys': {'Word': 0}", "", "", 1, REQUIRED_KEY_CHECK_FAILED},
    };
    SaveManager& saves = SaveManager::Instance();
    // A required key must be saved and have the same value. "Unsaved" therefore fails although
    // false is asked of it, and "Word" fails against 0 because it holds "x".
    saves.Save("Flag", false);
    saves.Save("Five", 5);
    saves.Save("Half", 0.5f);
    saves.Save("Word", "x");
    Configure();
    for (const auto& one : cases) {
        Fill("A", Entry("good", one.entry), one.network);
        EXPECT_EQ(Network("A").CanShowInterstitial("Here", one.prefix, one.attempt), one.result)
            << one.entry << one.network;
    }

    // The second entry is whitelisted, which lifts the promo toggle for its place but neither the
    // free loop nor the internet check below.
    Fill("A", Entry("good") + Entry("good", "'Location': 'Own', 'IsWhiteListed': true"));
    saves.Save("AdvertisementPromoKey", false);
    EXPECT_EQ(Network("A").CanShowInterstitial("Here", "", 1), PROMO_TOGGLE_DISABLED);
    EXPECT_EQ(Network("A").CanShowInterstitial("Own", "", 1), SUCCESS);
    Helper::IsFreeLoopCompleted() = [] { return false; };
    ZuvekInternetReachability::Instance().InternetIsReachableCallback("false");
    EXPECT_EQ(Network("A").CanShowInterstitial("Own", "", 1), SHOW_BEFORE_FREE_LOOP_FAILED | INTERNET_UNREACHABLE);
}

TEST_F(AdsTest, EachOfTheThreeTimersKeepsTheNextAdAwayForItsSeconds) {
    const struct {
        const char *all, *network, *entry, *second;
    } cases[] = {
        {"'SecondsBetweenInterstitials': 60", "", "", "none "},
        {"", "'InterstitialsTimeInterval': 60", "", "none "},
        {"", "", "'SecondsBetweenInterstitials': 60", "none "},
        {"", "'IgnoreTimeLocations': ['Here']", "'SecondsBetweenInterstitials': 60", "shown "},
    };
    for (const auto& one : cases) {
        Configure(one.all);
        Fill("A", Entry("good", one.entry), one.network);
        // The 61 seconds let the 60 of the row before run out. The 50 that follow stay within this
        // row's own timer, so the second ad is refused unless the place ignores the time.
        DateTime::ShiftDeviceClock(61.0);
        EXPECT_EQ(Show(), "shown ");
        DateTime::ShiftDeviceClock(50.0);
        EXPECT_EQ(Show(), one.second) << one.all << one.network << one.entry;
    }
}

TEST_F(AdsTest, PlacesCanBeForbiddenDependOnOthersOrBeNamedByEvents) {
    Configure(
        "'ListOfDisabledLocations': ['Never'], 'ListOfEnabledTelemetryLocations': ['Event'], 'ConditionalLocations': "
        "[{'LocationsCheckedForCondition': ['Event'], 'SkipDisplayForTheseLocations': ['Here'], 'ServicesToCheck': "
        "['a']}]");
    Fill("A", Entry("good") + Entry("good", "'Location': 'Never'") +
                  Entry("good", "'Location': 'Event', 'LocationPrefix': 'LogEvent'"));
    EXPECT_EQ(Show("Never"), "none ");
    EXPECT_EQ(Show(), "shown ");
    ZuvekTelemetry::StartTimedEvent("Event");
    ZuvekTelemetry::LogEvent("Other");
    ZuvekTelemetry::LogEvent("Event");
    // The timed event is refused, as the entry's prefix is LogEvent. "Other" isn't listed and
    // leaves no word, and the logged "Event" gets its ad. The last "none " belongs to "Here",
    // which was served before "Event" had its ad and is skipped afterwards.
    EXPECT_EQ(Show(), "none shown none ");
}

TEST_F(AdsTest, NetworksTakeTheirTurnsAsAWaterfallOrInACycle) {
    // A name without a network must be passed over without breaking the chain.
    Configure("'ListOfAdServices': ['a', 'unknown', 'b']");
    Fill("A", Entry("empty", "'Priority': 2") + Entry("silent", "'Priority': 1"), "'AdHandlerWaitTime': 1");
    Fill("B", Entry("good"));
    Helper::ShowAdvertisement("Here");
    StepSeconds(3.0f);
    // Priority 1 goes before 2, whatever the order of the entries. The silent ad is given up after
    // its second, the empty one fails, and only then is B asked. The loads for the next time wait
    // until an ad has been shown.
    EXPECT_EQ(TakeAsked(), "A.show:silent A.show:empty B.show:good A.load:silent A.load:empty B.load:good ");
    EXPECT_EQ(std::exchange(m_Heard, ""), "shown ");

    Configure("'ListOfAdServices': ['a', 'b'], 'PriorityType': 'cycle'");
    Fill("A", Entry("good"));
    for (const char* next : {"A", "B", "A"}) {
        Show();
        EXPECT_EQ(Helper::LastServedService(), next);
    }
    // After A, B and A the turn is B's again, which is index 1.
    EXPECT_EQ(SaveManager::Instance().Load("ADVERTISEMENT_INDEX", 0), 1);
    // One ad from the waterfall and three from the cycle make four.
    EXPECT_EQ(SaveManager::Instance().Load("Here", 0), 4);
}

TEST_F(AdsTest, AHandlerThatHangsCountsAsShownOnlyIfItsAdWasSeenAndGivesTheSoundBack) {
    Mixer::SetVolume(0.5f);
    Helper::OnAdRewardResult().Add({&m_Owner, [this](AdRewardInfo::eRewardResult result, const AdRewardInfo& info) {
                                        m_Heard += result == AdRewardInfo::eRewardResult::REWARD_SUCCESS
                                                       ? Text::From(info.Amount) + " "
                                                       : "0 ";
                                    }});
    Configure();
    // The first word is the reward: all 7 if the ad was seen, 0 if it never appeared. The last
    // "none " answers the second request, which shows that a hanging handler doesn't hold up the
    // queue for good.
    const std::pair<const char*, const char*> cases[] = {{"endless", "7 shown none "}, {"silent", "0 none none "}};
    for (const auto& [id, outcome] : cases) {
        Fill("A", Entry(id, "'Type': 'Reward'"),
             "'AdHandlerCleanupTimer': 1, 'AdHandlerWaitTime': 2, 'PreloadRequired': true");
        Helper::ShowAdvertisement("Here", 7.0f);
        Helper::ShowAdvertisement("Nowhere");
        Step(30);
        EXPECT_EQ(m_Heard, "");
        // The sound is off while the endless ad plays; the silent one never opened, so it leaves
        // the volume alone. The ids are compared as pointers, which works because id refers to the
        // row itself.
        EXPECT_EQ(Mixer::GetVolume(), id == cases[0].first ? 0.0f : 0.5f);
        StepSeconds(4.0f);
        EXPECT_EQ(std::exchange(m_Heard, ""), outcome);
        EXPECT_EQ(Mixer::GetVolume(), 0.5f);
    }
}

TEST_F(AdsTest, AShowWaitsForTheSilentPreloadOfTheStartWhichEndsByItself) {
    Configure();
    Fill("A", Entry("silent", "'Location': 'Other'") + Entry("good"),
         "'PreloadOnInitialize': true, 'AdHandlerWaitTime': 1");
    // The request has no answer yet, because the preload of the silent entry still holds its turn.
    EXPECT_EQ(Show(), "");
    // Just the preload has a handler so far; the waiting show must not have made a second.
    EXPECT_EQ(Scenes::FindAll<AdHandler>().size(), 1u);
    // A little more than the wait time of one second, after which the preload is given up.
    StepSeconds(1.2f);
    EXPECT_EQ(m_Heard, "shown ");
    EXPECT_EQ(TakeAsked(), "A.load:silent A.load:good A.show:good A.load:good ");
}

TEST_F(AdsTest, APlaceIsRefusedOnlyIfNoneOfItsAdsIsLoaded) {
    Configure();
    // An ad that isn't loaded is passed over wherever it stands in the list. The place is refused
    // only when nothing else is left.
    for (const auto& [entries, outcome] : {std::pair{Entry("unloaded") + Entry("good"), "shown "},
                                           {Entry("good") + Entry("unloaded"), "shown "},
                                           {Entry("unloaded"), "none "}}) {
        Fill("A", entries, "'PreloadRequired': true");
        EXPECT_EQ(Show(), outcome) << entries;
        EXPECT_EQ(TakeAsked().find("show:unloaded"), std::string::npos);
    }
}

TEST_F(AdsTest, ParentsKeepTheirSwitchWhileAnyAdIsntRewarded) {
    CBWrapper::Load();
    const std::string reward = Entry("a", "'Type': 'Reward'"), plain = Entry("b");
    // One plain ad beside a rewarded one is enough to keep the switch; a list of rewarded ads
    // alone takes it away.
    for (const auto& [entries, canToggle] : {std::pair{plain, true}, {reward + plain, true}, {reward, false}}) {
        Answer(Helper::GetAdWrapper<CBWrapper>()->Configuration(), "'Locations': [" + entries + "]");
        EXPECT_EQ(Helper::CanToggleAdvertisement(), canToggle) << entries;
    }
}

TEST_F(AdsTest, ARequestThatWaitedLapsesOnAnotherScreenOrWhenItIsWithdrawn) {
    Configure();
    // The silent ad keeps the queue busy for a second, so the request for "Here" is still waiting
    // when it is withdrawn or the screen changes.
    Fill("A", Entry("silent", "'Location': 'Slow'") + Entry("good"), "'AdHandlerWaitTime': 1");
    for (const bool isWithdrawn : {true, false}) {
        Helper::ShowAdvertisement("Slow");
        Helper::ShowAdvertisement("Here");
        if (isWithdrawn)
            Helper::WithdrawAdvertisement();
        else
            FlowManager::Instance().TriggerAction("GO_TO_SETTINGS");
        StepSeconds(3.0f);
        EXPECT_EQ(std::exchange(m_Heard, ""), "none none ");
        // A new request is served again, so neither way of lapsing may block later ones.
        EXPECT_EQ(Show(), "shown ");
    }
}

TEST_F(AdsTest, AnAdThatComesLateOrWeighsTooMuchIsntShown) {
    TestServer server;
    const auto bytes = Image(4, 4).EncodePng();
    std::string picture(bytes.begin(), bytes.end());
    server.Get("/ads/start", [](const auto&, auto&) {});
    server.Get("/ads/fill", [](const auto&, auto& answer) {
        answer.set_content(R"({"picture": "ad.png", "link": "https://a.test/ not well formed"})", "application/json");
    });
    // The picture is captured by reference, so the change of its size further down also changes
    // what the server sends.
    server.Get("/ad.png", [&](const auto&, auto& answer) { answer.set_content(picture, "image/png"); });
    server.Start();
    WriteContent("Initialization/Settings/AdNetwork.asset", "<CBSettings address='" + server.Address("/") + "'/>");
    CBWrapper::Load();
    Configure("'ListOfAdServices': ['chartboost']");
    Answer(Helper::GetAdWrapper<CBWrapper>()->Configuration(),
           "'InterstitialsFirstRun': true, 'PreloadRequired': false, 'Locations': [" + Entry("one") +
               Entry("two", "'Location': 'There'") + Entry("three", "'Location': 'Elsewhere'") + "]");
    // The answers come over a real connection and take real time, so each frame also sleeps for a
    // millisecond. After 5000 frames the wait ends, and the checks that follow report the failure.
    const auto waitFor = [this](auto condition) {
        for (int frames = 0; frames < 5000 && !condition(); ++frames, Step())
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
    };
    Helper::ShowAdvertisement("Here");
    waitFor([] { return NativeLayer::HasText("Advertisement"); });
    EXPECT_FALSE(NativeLayer::FindButton("Learn more")) << "a link that is malformed leads nowhere";
    EXPECT_TRUE(NativeLayer::Press("Close"));
    waitFor([this] { return !m_Heard.empty(); });
    EXPECT_EQ(std::exchange(m_Heard, ""), "shown ");

    Helper::ShowAdvertisement("There");
    // The screen changes while the ad is still being fetched, so it arrives too late for the place
    // that asked.
    FlowManager::Instance().TriggerAction("GO_TO_SETTINGS");
    // Also ends when something appears on the screen, so an ad shown by mistake is noticed at
    // once.
    waitFor([this] { return !m_Heard.empty() || NativeLayer::GetTop(); });
    EXPECT_EQ(std::exchange(m_Heard, ""), "none ");

    // 5 << 20 is 5242880 bytes. The picture can still be read, so its weight alone is the reason
    // for the refusal.
    picture.resize(5 << 20); // what stands behind a picture's end is passed over
    Helper::ShowAdvertisement("Elsewhere");
    waitFor([this] { return !m_Heard.empty() || NativeLayer::GetTop(); });
    EXPECT_EQ(m_Heard, "none ");
}

TEST_F(AdsTest, ARefreshGoesThroughAllEntriesAndTakesSilenceForFailure) {
    Configure();
    Fill("A", Entry("good") + Entry("silent") + Entry("empty"), "'AdHandlerWaitTime': 1");
    Helper::RefreshCache();
    EXPECT_TRUE(Helper::IsCacheRefreshing());
    // Longer than the wait time of one second, so the silent entry has been given up as well.
    StepSeconds(1.5f);
    EXPECT_FALSE(Helper::IsCacheRefreshing());
    std::vector<AdWrapper::eCacheStatus> found;
    for (const auto& entry : Network("A").Configuration().Locations)
        found.push_back(Network("A").GetCacheStatus(entry));
    using Status = AdWrapper::eCacheStatus;
    // The results stand in the order of the entries, and silence counts the same as an empty
    // answer.
    EXPECT_EQ(found, (std::vector{Status::SUCCESS, Status::FAILED, Status::FAILED}));
}

TEST_F(AdsTest, TheCacheCheckGoesFromNetworkToNetworkUntilOneHasAnAd) {
    Helper::AdvertisementsReady().Add(Note("ready"));
    Configure("'ListOfAdServices': ['a', 'b'], 'HourlyIntervalToCheckCacheStatus': 24");
    Fill("A", Entry("empty"));
    // A has nothing to offer and B hasn't answered yet, so nothing may be announced.
    EXPECT_EQ(m_Heard, "");
    Fill("B", Entry("good"));
    EXPECT_EQ(m_Heard, "ready ");
    Step(10);
    // The ten steps before this must add no further loads: each network is asked once, and the
    // check stops at B.
    EXPECT_EQ(TakeAsked(), "A.load:empty B.load:good ");
    EXPECT_TRUE(Helper::HasSuccessfullyCachedAnAd());
    // The time is kept in Unix seconds; a minute's difference allows for a slow run.
    EXPECT_NEAR(Helper::LastCacheStatusCheck(), DateTime::Utc().UnixSeconds(), 60.0);
}

TEST_F(AdsTest, WhatANetworkAnswersAfterAResetIsNotHeard) {
    Configure();
    Fill("A", Entry("good"));
    Helper::ShowAdvertisement("Here");
    // No frame has passed since the request, so the network's answer is still to come when
    // everything is reset.
    Helper::ResetAll();
    // Drops the problems reported so far, so that the last check sees only what the late answer
    // causes.
    TakeProblems();
    Step(10);
    EXPECT_EQ(m_Heard, "");
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}

TEST_F(AdsTest, AListOfKeysCountsOnlyWithItsOwnDigest) {
    CBWrapper::Load();
    auto& network = *Helper::GetAdWrapper<CBWrapper>();
    Answer(network.Configuration(), "'InterstitialsFirstRun': true, 'SDKPrimaryID': 'two'");
    // The digest is taken over the ids joined without a separator, so "one" and "two" go in as
    // "onetwo".
    const std::string digest =
        AdKeyEncryption::SHA1HashStringForUTF8String("tavrin-fairMasterKeys/chartboost", "onetwo");
    WriteContent("MasterKeys/chartboost.json", R"({"ids": ["one", "two"], "hash": ")" + digest + "\"}");
    // The key is "two", which is on the list, but it doesn't count until the list has been loaded.
    EXPECT_FALSE(network.IsValidSDKKey());
    network.LoadMasterKey();
    EXPECT_TRUE(network.IsValidSDKKey());
    MasterKey other("MasterKeys/chartboost");
    // The same file read with another salt gives another digest, so its signature no longer
    // matches.
    other.Load("another salt");
    EXPECT_FALSE(other.SecuritySignMatch());
}

TEST_F(AdsTest, ANetworkThatIsntThereIsNamedInTheLog) {
    // Must come before the lookup, since the log keeps nothing while recording is off.
    AdvertisementConsole::SetRecording(true);
    EXPECT_FALSE(Helper::GetAdWrapper<CBWrapper>());
    ASSERT_EQ(AdvertisementConsole::GetContents().size(), 1u);
    EXPECT_EQ(AdvertisementConsole::GetContents()[0].log, "The AdWrapper CBWrapper attempting to be obtainned is null");
}

TEST_F(AdsTest, TheLogKeepsNothingUnlessAskedAndNeverGrowsWithoutEnd) {
    Show();
    EXPECT_TRUE(AdvertisementConsole::GetContents().empty());
    AdvertisementConsole::SetRecording(true);
    // The lines are numbered from 0 to 201. Only the last is left, so a full log is emptied as a
    // whole instead of losing its oldest line.
    for (int i = 0; i < 202; ++i)
        AdvertisementConsole::LogInfo("{0}", i);
    ASSERT_EQ(AdvertisementConsole::GetContents().size(), 1u);
    EXPECT_EQ(AdvertisementConsole::GetContents()[0].log, "201");
}
