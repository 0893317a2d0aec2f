#include "tests/parents/ParentsTest.h"

#include "engine/canvas/EventSystem.h"
#include "engine/platform/DateTime.h"
#include "parents/gate/AccessCodeAgeGate.h"
#include "parents/gate/AgeGateBuilder.h"
#include "parents/gate/AgeGateInitializer.h"
#include "parents/gate/AgeGateNavigationLayout.h"
#include "parents/gate/AgeGateTelemetry.h"
#include "save/SaveManager.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIText.h"

using enum AgeGate::eChallengeType;
using eLabel = IAgeGateLabels::eLabel;

namespace {

class GateTest : public ParentsTest {
protected:
    void Show(AgeGateBuilder gate) {
        m_Heard.clear();
        gate.Succeeded().Add(Note("passed"));
        gate.Failed().Add(Note("failed"));
        gate.Cancelled().Add(Note("cancelled"));
        gate.ShowAgeGate();
        Step(30);
    }
    void Show(AgeGate::eChallengeType type, const char* action = "GO_TO_AGE_GATE") {
        AgeGateBuilder gate;
        gate.ChallengeType = type;
        gate.FlowAction = action;
        Show(gate);
    }
    static std::string YearsAgo(int years) { return Text::From(DateTime::Local().Year() - years); }
    static void Configure(const char* json) { AgeGateInitializer::Configuration()->LoadFromJsonString(json); }
    // Of the same length.
    static std::string Wrong(std::string answer) {
        answer.back() = answer.back() == '1' ? '3' : '1';
        return answer;
    }
    static std::string Multiply() {
        int first = 0, second = 0;
        std::sscanf(Read(eLabel::ChallengePrompt).c_str(), "%d x %d", &first, &second);
        return Text::From(first * second);
    }
    // Of the four, by what it looks like.
    static std::string FindShape(bool isRight) {
        for (const char* name : {"Shape0", "Shape1", "Shape2", "Shape3"}) {
            const auto& image = *Find(name).FindBelow("Shape")->GetComponent<ZUIImage>();
            const float light = image.GetColor().r;
            std::string words = light > 0.9f ? "white" : light < 0.1f ? "black" : "gray";
            for (const std::string shape : {"Triangle", "Square", "Circle", "Heart"})
                if (image.GetSprite()->GetMaterial()->GetTexture() == Resources::Load<Texture>("Sprites/" + shape))
                    words += " " + Text::Lower(shape);
            if ((Read(eLabel::Title).find(words) != std::string::npos) == isRight) return name;
        }
        return "";
    }
};

TEST_F(GateTest, NumbersPassWhenRightWaitWhenShortAndFailWhenTheAttemptsAreUsedUp) {
    const struct {
        AgeGate::eChallengeType type;
        const char* action;
        std::function<std::string()> right, wrong;
        int attempts;
    } cases[] = {
        {SEQUENCE, "GO_TO_AGE_GATE", ReadDigits, [] { return Wrong(ReadDigits()); }, 2},
        {MULTIPLICATION, "GO_TO_AGE_GATE", Multiply, [] { return Wrong(Multiply()); }, 2},
        {BIRTH_YEAR, "GO_TO_AGE_GATE", [] { return YearsAgo(14); }, [] { return YearsAgo(13); }, 2},
        {BIRTH_YEAR, "GO_TO_AGE_GATE", [] { return YearsAgo(114); }, [] { return YearsAgo(115); }, 2},
        {ACCESS_CODE, "GO_TO_AGE_GATE", [] { return "58317"; }, [] { return "58318"; }, 1},
        {DEFAULT, "GO_TO_LEGACY_SEQUENCE_GATE", ReadDigits, [] { return Wrong(ReadDigits()); }, 2},
        {DEFAULT, "GO_TO_LEGACY_MULTIPLICATION_GATE", Multiply, [] { return Wrong(Multiply()); }, 2},
        {DEFAULT, "GO_TO_LEGACY_BIRTH_YEAR_GATE", [] { return YearsAgo(30); }, [] { return YearsAgo(5); }, 2},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(EnumToText(one.type) + " " + one.action);
        Show(one.type, one.action);
        const std::string answer = one.right();
        Enter(answer.substr(0, answer.size() - 1));
        StepSeconds(2);
        EXPECT_EQ(m_Heard, "");
        Enter(answer.substr(answer.size() - 1));
        EXPECT_EQ(Read(eLabel::UserInput), "Thank you!");
        StepSeconds(1.2f);
        EXPECT_EQ(m_Heard, "passed ");

        Show(one.type, one.action);
        for (int attempt = 1; attempt <= one.attempts; ++attempt) {
            EXPECT_EQ(m_Heard, "");
            const std::string question = Read(eLabel::ChallengePrompt);
            Enter(one.wrong());
            Enter("5"); // the keys are locked meanwhile
            EXPECT_EQ(Read(eLabel::UserInput), attempt < one.attempts ? "Try again" : "Ask a grown-up");
            StepSeconds(1.2f);
            if (one.type == MULTIPLICATION && attempt < one.attempts) // the others may draw the same again
                EXPECT_NE(Read(eLabel::ChallengePrompt), question);
        }
        EXPECT_EQ(m_Heard, "failed ");
        EXPECT_EQ(GetViewKey(), "MENU");
    }
    EXPECT_FALSE(SaveManager::Instance().ContainsKey("BIRTHYEAR"));
}

TEST_F(GateTest, TheArrowKeysReachEveryDigit) {
    const auto press = [&](Key key, int times = 1) {
        for (; times > 0; --times) {
            InputFeed::PressKey(key);
            Step();
            InputFeed::ReleaseKey(key);
            Step(2);
        }
    };
    Show(DEFAULT);
    for (const char digit : ReadDigits()) {
        press(Key::Up, 6); // to the button that closes it, and from there to the 3
        press(Key::Down);
        const int place = digit == '0' ? 10 : digit - '1';
        press(Key::Left, 2 - place % 3);
        press(Key::Down, place / 3);
        press(Key::Enter);
    }
    StepSeconds(1.2f);
    EXPECT_EQ(m_Heard, "passed ");
}

TEST_F(GateTest, WithoutACodeNoEntryIsRight) {
    WriteContent("Security/AccessCodeAgeGate.asset", "<AccessCodeAgeGate/>");
    Show(ACCESS_CODE);
    Enter("58317");
    StepSeconds(1.2f);
    EXPECT_EQ(m_Heard, "failed ");
}

TEST_F(GateTest, ShapesPassOnlyTwoInARowAndNeverAgainAfterAWrongOne) {
    for (const auto type : {SHAPE, SHAPE_IMAGE}) {
        SaveManager::Instance().Remove("AGE_GATE_WRONG_SHAPE");
        for (int round = 0; round < 5; ++round) {
            Show(type);
            const std::string first = FindShape(true);
            Tap(first);
            StepSeconds(1.2f);
            ASSERT_EQ(m_Heard, "") << "one blind tap in four passes";
            ASSERT_NE(FindShape(true), first) << "tapping on at one place passes";
            Tap(FindShape(true));
            EXPECT_EQ(Read(eLabel::Title), "Thank you!");
            StepSeconds(1.2f);
            ASSERT_EQ(m_Heard, "passed ");
        }

        Show(type);
        Tap(FindShape(true));
        StepSeconds(1.2f);
        Tap(FindShape(false));
        EXPECT_EQ(Read(eLabel::Title), "Try again");
        StepSeconds(1.2f);
        EXPECT_EQ(m_Heard, "");
        EXPECT_TRUE(Find("Numbers").IsActive());
        EXPECT_TRUE(SaveManager::Instance().ContainsKey("AGE_GATE_WRONG_SHAPE")) << "each start brings a free guess";
        PassGate();
        EXPECT_EQ(m_Heard, "passed ");
        Show(type);
        EXPECT_TRUE(Find("Numbers").IsActive()) << "each parent who passes gives the child a free guess";
        PassGate();
    }
}

TEST_F(GateTest, DigitsAfterAWrongShapeHaveTheCallersAttempts) {
    for (const int attempts : {1, 3}) {
        AgeGateBuilder gate;
        gate.ChallengeType = SHAPE;
        gate.MaxAttempts = attempts;
        Show(gate);
        Tap(FindShape(false));
        StepSeconds(1.2f);
        for (int attempt = 1; attempt <= attempts; ++attempt) {
            EXPECT_EQ(m_Heard, "");
            Enter(Wrong(ReadDigits()));
            StepSeconds(1.2f);
        }
        EXPECT_EQ(m_Heard, "failed ");
        SaveManager::Instance().Remove("AGE_GATE_WRONG_SHAPE");
    }
}

TEST_F(GateTest, AnAgeCountsOnceItIsConfirmedAndIsSavedAsAYear) {
    for (const char* action : {"GO_TO_AGE_GATE", "GO_TO_MIXED_AUDIENCE_AGE_GATE", "GO_TO_LEGACY_YEARS_GATE"})
        for (const auto& [entered, outcome] : {std::pair{"7", "passed "}, {"1144", "passed "}, {"115", "failed "}}) {
            SCOPED_TRACE(std::string(action) + " " + entered);
            SaveManager::Instance().Save("BIRTHYEAR", 0);
            Show(action == std::string("GO_TO_AGE_GATE") ? AGE : DEFAULT, action);
            Tap("Confirm");
            Enter(entered);
            StepSeconds(2);
            EXPECT_EQ(m_Heard, "");
            Tap("Confirm");
            StepSeconds(1.2f);
            EXPECT_EQ(m_Heard, outcome);
            const int age = *Text::ToInt(std::string(entered).substr(0, 3));
            EXPECT_EQ(Text::From(SaveManager::Instance().Load("BIRTHYEAR", 0)), age > 114 ? "0" : YearsAgo(age));
        }
}

TEST_F(GateTest, OnlyAnAgeAboveAdulthoodIsReportedAsAnAdult) {
    for (const auto& [age, isAdult] : {std::pair{"14", "False"}, {"15", "True"}}) {
        Show(AGE, "GO_TO_MIXED_AUDIENCE_AGE_GATE");
        Enter("999");
        Tap("Clear");
        Enter(age);
        Tap("Confirm");
        StepSeconds(1.5f);
        EXPECT_EQ(GetLastEvent("AgeGate.UserType"), std::string("result=") + isAdult + " ");
    }
}

TEST_F(GateTest, ClosingItCancelsEvenAfterTheRightAnswer) {
    Show(DEFAULT);
    Enter(ReadDigits());
    Tap("Close");
    StepSeconds(2);
    EXPECT_EQ(m_Heard, "cancelled ");
    EXPECT_EQ(GetLastEvent("AgeGate"), "result=SUCCESS type=SEQUENCE location=MENU failedAttempts=0 ");
}

TEST_F(GateTest, ATapBesideItsPanelClosesItOnlyWhereThatIsAllowed) {
    for (const bool isAllowed : {false, true}) {
        AgeGateBuilder gate;
        gate.FullScreenCloseButtonEnabled = isAllowed;
        Show(gate);
        InputFeed::PressFinger(1, {8, 8});
        Step();
        InputFeed::LiftFinger(1);
        StepSeconds(2);
        EXPECT_EQ(m_Heard, isAllowed ? "cancelled " : "");
        if (!isAllowed) Tap("Close");
        Step(30);
    }
}

TEST_F(GateTest, EachKeyBearsItsDigit) {
    Show(DEFAULT);
    for (int digit = 0; digit < 10; ++digit)
        EXPECT_EQ(Find("Key" + Text::From(digit)).FindBelow("Digit")->GetComponent<ZUIText>()->Value(),
                  Text::From(digit));
}

TEST_F(GateTest, WhatItGuardsFindsFingersChanceAndFlowAsTheyWere) {
    const Random::State chance = Random::GetState();
    AgeGateBuilder gate;
    gate.Succeeded().Add({&m_Owner, [&] {
                              EXPECT_TRUE(Input::AreSeveralTouchesAllowed());
                              EXPECT_EQ(Random::GetState(), chance);
                              Input::SetSeveralTouches(false);
                              FlowManager::Instance().TriggerAction("GO_TO_DIALOG_PROMPT");
                          }});
    Show(gate);
    EXPECT_FALSE(Input::AreSeveralTouchesAllowed());
    PassGate();
    EXPECT_EQ(GetViewKey(), "DIALOG_PROMPT");
    EXPECT_FALSE(Input::AreSeveralTouchesAllowed());
}

TEST_F(GateTest, TheCallerCountsBeforeThePlaceAndThePlaceBeforeTheDefault) {
    Configure(
        R"({"DefaultAgeGateChallengeType": 5, "AgeGateOverrides": [{"Location": "shop", "OverrideChallengeType": "SEQUENCE"}]})");
    const std::tuple<const char*, Value, AgeGate::eChallengeType> cases[] = {
        {"", {}, SHAPE}, {"Shop", {}, SEQUENCE}, {"Shop", "MULTIPLICATION", MULTIPLICATION}, {"", "AGE", SHAPE}};
    for (const auto& [location, wish, expected] : cases) {
        AgeGateBuilder gate;
        gate.FlowParameters = {{"AGE_GATE_FIRING_LOCATION", location}, {"CHALLENGE_TYPE", wish}};
        Show(gate);
        EXPECT_EQ(GetGate().ChallengeType(), expected);
        EXPECT_EQ(Find("Numbers").IsActive(), expected != SHAPE);
        expected == SEQUENCE ? PassGate() : Tap("Close");
    }
    EXPECT_EQ(SaveManager::Instance().Load("AGE_GATE_SUCCESSES_SHOP", 0), 1);

    Configure(R"({"DefaultAgeGateChallengeType": "AGE"})"); // which any child could answer
    EXPECT_EQ(AgeGateInitializer::Configuration()->AgeGateChallengeType(), DEFAULT);
    EXPECT_EQ(AgeGateInitializer::Configuration()->GetLocationOverride("SHOP"), SEQUENCE);
}

TEST_F(GateTest, KeysCanBeginAtAControlThatSuitsTheQuestion) {
    WriteContent("Scenes/Keys.scene", R"(<Object name="Keys"><EventSystem/>
        <AgeGateEventSystemInitializer eventSystem="." defaultFirstSelected="Digit" shapeGateFirstSelected="Shape"/>
        <Object name="Digit"/><Object name="Shape"/></Object>)");
    Scenes::Load("Keys", LoadMode::Additive);
    Step(3);
    auto& keys = *Scenes::FindFirst<AgeGateEventSystemInitializer>();
    for (const auto& [type, first] : {std::pair{SHAPE, "Shape"}, {SEQUENCE, "Digit"}}) {
        keys.Initialize(type);
        EXPECT_EQ(keys.GetComponent<EventSystem>()->GetSelected(), keys.GetObject().FindChild(first));
    }
}

TEST_F(GateTest, AResultThatOthersReportIsLoggedInWords) {
    AgeGates::TelemetryEvents::LogResult("Shop", "Door", SHAPE, AgeGate::eResult::CANCELLED, 2, "");
    EXPECT_EQ(GetLastEvent("Shop"), "Location=Door Age Gate Result=Closed Failed Attempts=2 Challenge Type=SHAPE ");
}

} // namespace
