/*
 * Tests how the audience's age decides what is shown: the birth year gate, the question asked anew
 * in another country, and the warning and intro screens before the main menu. The fixture opens a
 * view through the flow and types ages or years into the gates. Results gather as words in
 * m_Heard, so one comparison checks both their order and their number.
 */
#include "tests/ads/AdsTest.h"

#include "ads/screens/AdvertisementWarningView.h"
#include "parents/gate/AgeGateBuilder.h"

#include <utility>

namespace {

class AdAudienceTest : public AdsTest {
protected:
    AdAudienceTest() {
        WriteContent("Scenes/Shell/MainMenu.scene", "<Object name='MainMenu'><View/></Object>");
        // Adds a word each time the view is passed, so leaving twice would read "left left ".
        AdvertisementWarningView::OnDidPassAdWarningView().Add(Note("left"));
    }
    void Open(const char* view) {
        FlowManager::Instance().LaunchWithAction("", view, true, {}, "");
        Step(30);
    }
    // Works with calendar years alone; the month of birth plays no part.
    static int YearsAgo(int years) { return DateTime::Local().Year() - years; }
    void EnterYear(int age) {
        Enter(Text::From(YearsAgo(age)));
        StepSeconds(2.0f);
    }
    void EnterAge(int age) {
        Enter(Text::From(age));
        Tap("Confirm");
        StepSeconds(2.0f);
    }
};

} // namespace

TEST_F(AdAudienceTest, OfflineTheBirthYearGateStopsAChild) {
    AgeGateBuilder gate;
    gate.ChallengeType = AgeGate::eChallengeType::BIRTH_YEAR;
    // With a single attempt, the first year that is too late already fails the gate.
    gate.MaxAttempts = 1;
    gate.Succeeded().Add(Note("passed"));
    gate.Failed().Add(Note("failed"));
    // The two ages stand on either side of the limit: 13 fails and 14 passes. The same gate is
    // shown twice, so a failure must not block the next showing.
    for (const int age : {13, 14}) {
        gate.ShowAgeGate();
        Step(30);
        EnterYear(age);
    }
    EXPECT_EQ(m_Heard, "failed passed ");
}

TEST_F(AdAudienceTest, AnotherCountryAsksTheYearOfBirthAnewButOnlyOnce) {
    // The rows build on each other, since the country is remembered between them. The first "US"
    // drops the answer, while the second is no change and keeps it.
    const struct {
        const char* country;
        bool isKept;
    } answers[] = {{"CA", true}, {"XX", true}, {"US", false}, {"US", true}, {"", true}, {"CA", false}};
    for (const auto& answer : answers) {
        // An adult's year is saved anew for every row. If the user then counts as underage, the
        // country check has dropped it.
        SaveManager::Instance().Save("BIRTHYEAR", YearsAgo(30));
        Helper::CheckCountryChange(answer.country);
        EXPECT_EQ(Helper::IsUnderage(), !answer.isKept) << answer.country;
    }
}

TEST_F(AdAudienceTest, TheWarningIsDueOnceOrAtEverySoManyStartsWithAnAnswer) {
    EXPECT_FALSE(Helper::ShouldShowAdvertisementWarning());
    // Each character stands for one question, x for a yes. A frequency of 3 says yes to the third
    // and the sixth; a frequency of 0 never does.
    const std::pair<const char*, const char*> cases[] = {{"'AdvertisementWarningShowOnce': true", "x-----"},
                                                         {"'AdvertisementWarningFrequency': 3", "--x--x"},
                                                         {"'AdvertisementWarningFrequency': 0", "------"},
                                                         {"'AdvertisementWarningEnabled': false", "------"}};
    for (const auto& [members, expected] : cases) {
        Configure(std::string("'AdvertisementWarningEnabled': true, ") + members);
        std::string due;
        while (due.size() < 6) {
            due += Helper::ShouldShowAdvertisementWarning() ? 'x' : '-';
            Show("Nowhere"); // has a count of its own
        }
        EXPECT_EQ(due, expected) << members;
        // The count is saved and would otherwise carry over into the next row.
        SaveManager::Instance().Save(Helper::WARNING_FREQUENCY, 0);
    }
}

TEST_F(AdAudienceTest, TheWarningShowsItsPartsInOrderAndLeavesExactlyOnce) {
    // The action names the parts and their order, but the age can leave some out.
    // AGE_GATE_MESSAGE_BOX shows the message to a child of 5 after the gate, yet not to someone of
    // 30. With a saved age there is no gate at all.
    const struct {
        const char* action;
        int savedAge, enteredAge; // 0: none is saved; the gate is closed
        const char* seen;
    } cases[] = {
        {"NONE", 0, 0, "left "},
        {"MESSAGE_BOX", 0, 0, "message left "},
        {"AGE_GATE", 0, 30, "gate left "},
        {"AGE_GATE", 0, 0, "gate left "},
        {"AGE_GATE", 30, 0, "left "},
        {"AGE_GATE", 5, 0, "message left "},
        {"MESSAGE_BOX_AGE_GATE", 0, 30, "message gate left "},
        {"MESSAGE_BOX_AGE_GATE", 30, 0, "message left "},
        {"AGE_GATE_MESSAGE_BOX", 0, 5, "gate message left "},
        {"AGE_GATE_MESSAGE_BOX", 0, 30, "gate left "},
    };
    // Both kinds of gate must lead through the same parts, so each runs the whole table.
    for (const char* gate : {"BIRTH_YEAR", "CUSTOM_MIXED_AUDIENCE_GATE"})
        for (const auto& one : cases) {
            SCOPED_TRACE(Text::Format("{0} {1} {2} {3}", gate, one.action, one.savedAge, one.enteredAge));
            // The row before may have left a year behind, by saving it or by entering it in the
            // gate.
            SaveManager::Instance().Remove("BIRTHYEAR");
            if (one.savedAge > 0) SaveManager::Instance().Save("BIRTHYEAR", YearsAgo(one.savedAge));
            Configure(
                Text::Format("'AdvertisementWarningEnabled': true, 'ChallengeType': '{0}', 'WarningViewAction': '{1}'",
                             gate, one.action));
            Open("ADVERTISEMENT_WARNING_VIEW");
            // No row expects more than two popups. The limit of three ends the loop if a view
            // keeps coming back, and the checks below then fail instead of the test hanging.
            for (int popups = 0; popups < 3 && GetViewKey() != "MAIN_MENU"; ++popups) {
                const bool isGate = GetViewKey() != "DIALOG_PROMPT";
                m_Heard += isGate ? "gate " : "message ";
                // The AGE_GATE view wants a year and no confirmation; the other gate wants the age
                // and a tap on Confirm.
                if (isGate && one.enteredAge > 0)
                    GetViewKey() == "AGE_GATE" ? EnterYear(one.enteredAge) : EnterAge(one.enteredAge);
                else
                    Tap(isGate ? "Close" : "Yes");
                Step(30);
            }
            EXPECT_EQ(std::exchange(m_Heard, ""), one.seen);
            EXPECT_EQ(GetViewKey(), "MAIN_MENU");
        }
}

TEST_F(AdAudienceTest, TheIntroScreenShowsItsAdOnceOrGivesUpInTime) {
    Configure("'IntroAdvertisementTimeOutTime': 2");
    Fill("A", Entry("good", "'Location': 'IntroVideo'"));
    Open("ADVERTISEMENT_INTRO_VIEW");
    EXPECT_EQ(std::exchange(m_Heard, ""), "shown left ");

    Fill("A", Entry("silent", "'Location': 'IntroVideo'"));
    Open("ADVERTISEMENT_INTRO_VIEW");
    // Open has run only 30 steps, too few for the timeout of two seconds, so the screen must still
    // be waiting for its ad. The two seconds that follow carry it past the limit.
    EXPECT_EQ(GetViewKey(), "ADVERTISEMENT_INTRO_VIEW");
    StepSeconds(2.0f);
    EXPECT_EQ(m_Heard, "left ");
}

TEST_F(AdAudienceTest, TheOlderGateLeadsStraightOnAndCountsAsPassed) {
    FlowManager::Instance().TriggerAction("GO_TO_ADVERTISEMENT_AGE_GATE_POPUP");
    StepSeconds(1.0f);
    EXPECT_EQ(GetViewKey(), "MAIN_MENU");
    // No age was entered on the way, yet the gate is saved as passed.
    EXPECT_TRUE(SaveManager::Instance().Load("PASSED_ADVERTISEMENT_AGEGATE", false));
}
