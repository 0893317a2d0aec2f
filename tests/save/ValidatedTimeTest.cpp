#include "save/clock/ValidatedTime.h"
#include "engine/base/OutsideWait.h"
#include "engine/phone/Reachability.h"
#include "engine/resources/Resources.h"
#include "native/ZuvekInternetReachability.h"
#include "save/SaveManager.h"
#include "save/clock/NtpClient.h"
#include "save/clock/NtpClientRequest.h"
#include "save/clock/NtpDatagram.h"
#include "tests/support/GameRun.h"
#include "tests/support/LoopbackService.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

class ClockRun : public GameRun {
public:
    explicit ClockRun(const LoopbackService& service) {
        auto folders = Resources::GetFolders();
        folders.insert(folders.begin(), service.ContentFolder());
        Resources::SetFolders(folders);
        Reachability::Use("yes");
        EXPECT_TRUE(StepUntil([] { return ZuvekInternetReachability::Instance().IsInternetReachable(); }));
        ValidatedTime::InitializeOnLoad();
    }
    // And takes whatever the server answers.
    void Ask() {
        ValidatedTime::Refresh();
        EXPECT_TRUE(StepUntil([] { return !OutsideWait::IsAny(); }));
        Step(2); // it is saved
    }
};

double ErrorOfClock() {
    return std::abs(ValidatedTime::UtcTime().UnixSeconds() - double(time(nullptr)));
}

} // namespace

TEST(ValidatedTime, FollowsTheTimeServerAndNotTheDevice) {
    TemporaryFolder folder;
    LoopbackService service(folder / "service");
    {
        ClockRun run(service);
        EXPECT_TRUE(run.StepUntil([] { return ValidatedTime::IsTrusted(); }));
        EXPECT_LT(ErrorOfClock(), 3.0);
        DateTime::ShiftDeviceClock(86400.0 * 30);
        EXPECT_TRUE(ValidatedTime::IsTrusted());
        EXPECT_LT(ErrorOfClock(), 3.0);
        EXPECT_EQ(SaveManager::Instance().Load("SecondsSinceServerResponse", ""), "0") << "starting isn't playing";
    }
    service.Control("time=silent");
    {
        ClockRun run(service);
        DateTime::ShiftDeviceClock(86400.0 * 30);
        ValidatedTime::Refresh();
        run.StepSeconds(6.0); // all attempts
        EXPECT_FALSE(ValidatedTime::IsTrusted()) << "the device's clock was moved and nobody answers";
        service.Control("time=garbage");
        run.Ask();
        EXPECT_FALSE(ValidatedTime::IsTrusted());
        service.Control("time=0");
        run.Ask();
        EXPECT_TRUE(ValidatedTime::IsTrusted());
        EXPECT_LT(ErrorOfClock(), 3.0);
    }
}

TEST(ValidatedTime, RecoversFromAnAnswerOfTheFarFuture) {
    TemporaryFolder folder;
    LoopbackService service(folder / "service");
    service.Control("time=%2B315360000"); // ten years
    ClockRun run(service);
    EXPECT_TRUE(run.StepUntil([] { return ErrorOfClock() > 3e8; }));
    run.Step(10);
    service.Control("time=0");
    run.Ask();
    EXPECT_GT(ErrorOfClock(), 3e8) << "one older answer could be the wrong one";
    run.Ask();
    EXPECT_LT(ErrorOfClock(), 3.0);
    EXPECT_TRUE(ValidatedTime::IsTrusted());
}

TEST(NtpClientRequest, TakesOnlyGoodAnswers) {
    using Datagram = NtpDatagram;
    const auto answer = [](Datagram::eMode mode, int stratum, Datagram::eLeapIndicator leap, uint32_t seconds) {
        Datagram datagram(mode, Datagram::eVersion::V4, leap);
        datagram.SetStratum(uint8_t(stratum));
        std::string bytes = datagram.Bytes();
        for (int i = 0; i < 4; ++i)
            bytes[size_t(40 + i)] = char(seconds >> (24 - 8 * i));
        bytes[44] = char(0x80); // half a second
        return bytes;
    };
    constexpr auto Server = Datagram::eMode::SERVER;
    constexpr auto NoWarning = Datagram::eLeapIndicator::NO_WARNING;
    EXPECT_EQ(NtpClientRequest::ReadAnswer(answer(Server, 2, NoWarning, 3'900'000'000u)),
              DateTime(2023, 8, 2, 21, 20, 0) + 0.5);
    EXPECT_EQ(NtpClientRequest::ReadAnswer(answer(Server, 2, NoWarning, 0)), DateTime(2036, 2, 7, 6, 28, 16) + 0.5);
    for (const std::string& bad :
         {answer(Datagram::eMode::CLIENT, 2, NoWarning, 3'900'000'000u), answer(Server, 0, NoWarning, 3'900'000'000u),
          answer(Server, 16, NoWarning, 3'900'000'000u),
          answer(Server, 2, Datagram::eLeapIndicator::RESERVED, 3'900'000'000u), std::string(47, '\x24'),
          std::string("")})
        EXPECT_EQ(NtpClientRequest::ReadAnswer(bad), std::nullopt);
    EXPECT_EQ(Datagram(Datagram::eMode::CLIENT, Datagram::eVersion::V4, NoWarning).Bytes(),
              "\x23" + std::string(47, '\0'));
    EXPECT_EQ(Datagram::ToTimestamp(std::string("\0\0\0\1\x80\0\0\0", 8), 0), 1500u);
}

TEST(NtpClient, TellsEverybodyOneOutcomeOnce) {
    TemporaryFolder folder;
    LoopbackService service(folder / "service");
    service.Control("time=silent");
    ClockRun run(service);
    struct Listener : Object {
        int answers = 0, timeouts = 0;
        void Hear(DateTime) { ++answers; }
        void GiveUp() { ++timeouts; }
    } first, second;
    NtpClient client;
    for (Listener* listener : {&first, &first, &second})
        client.RequestInternetTime({listener, &Listener::Hear}, {listener, &Listener::GiveUp}, 0.1f);
    EXPECT_TRUE(run.StepUntil([&] { return first.timeouts > 0; }));
    service.Control("time=0");
    client.RequestInternetTime({&second, &Listener::Hear}, nullptr, 1.0f);
    EXPECT_TRUE(run.StepUntil([&] { return second.answers > 0; }));
    EXPECT_EQ(first.timeouts + second.timeouts, 2);
    EXPECT_EQ(first.answers + second.answers, 1);
}
