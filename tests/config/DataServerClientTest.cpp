/*
 * Runs the settings client against servers on this machine and checks which answers it takes,
 * keeps or refuses. Most tests make a LoopbackService and then a ConnectedRun, which reports the
 * internet as reachable and initializes the client. Questions are gathered for a second before
 * they go out, so the tests step a little longer than that before they look for an answer. The two
 * tests of encrypted servers use WebRequest directly and need only a plain GameRun. A ConnectedRun
 * keeps a reference to its service, which must therefore be declared first.
 */
#include "config/server/DataServerClient.h"
#include "config/ConfigurationManager.h"
#include "config/server/DataServerClientSettings.h"
#include "engine/base/OutsideWait.h"
#include "engine/phone/Reachability.h"
#include "engine/resources/Resources.h"
#include "localization/LocalizationConfiguration.h"
#include "native/ZuvekInternetReachability.h"
#include "save/SaveManager.h"
#include "tests/support/GameRun.h"
#include "tests/support/LoopbackService.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TestServer.h"

#include <atomic>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

// A game that asks the loopback service for its settings.
class ConnectedRun : public GameRun {
public:
    explicit ConnectedRun(const LoopbackService& service) : m_Service(service) {
        auto folders = Resources::GetFolders();
        // The service's folder goes in front of the others, and this has to happen before the
        // client is initialized.
        folders.insert(folders.begin(), service.ContentFolder());
        Resources::SetFolders(folders);
        SaveManager::PrewarmInstance(); // as the start-up does: it knows the player's country
        Reachability::Use("yes");
        EXPECT_TRUE(StepUntil([] { return ZuvekInternetReachability::Instance().IsInternetReachable(); }));
        DataServerClient::Instance().Initialize(DataServerClient::Settings(), "",
                                                DataServerClient::eDataServerCallbackMode::Single);
    }
    // Asks anew, and takes whatever the answer brings.
    float AskForDuration() {
        ConfigurationManager& manager = ConfigurationManager::Instance();
        manager.Initialize();
        // The count is taken before loading, so that the check below can tell a question really
        // sent from a value that was merely still there.
        const size_t asked = m_Service.Queries().size();
        manager.CurrentConfiguration()->Load();
        StepSeconds(1.1); // questions are gathered for a second
        EXPECT_TRUE(StepUntil([] { return !OutsideWait::IsAny(); }));
        EXPECT_GT(m_Service.Queries().size(), asked);
        // The fallback of 0 differs from the numbers the tests use, so a lost setting shows.
        return manager.GetFloatValue("ManualBlenderDuration", 0.0f);
    }

private:
    const LoopbackService& m_Service;
};

} // namespace

TEST(DataServerClient, FollowsTheServerAndKeepsTheLastGoodAnswer) {
    TemporaryFolder folder;
    LoopbackService service(folder / "service");
    service.SetConfiguration("Configurations", "{\"ManualBlenderDuration\":21}");
    service.SetConfiguration("location", "{\"country_iso_code\":\"CA\", \"subdivision_1_name\":\"../Quebec\"}");
    {
        ConnectedRun run(service);
        EXPECT_EQ(run.AskForDuration(), 21.0f);
        EXPECT_EQ(DataServerClient::ClientCountryCode(), "CA");
        service.SetConfiguration("Configurations", "{\"ManualBlenderDuration\":22}");
        EXPECT_EQ(run.AskForDuration(), 22.0f) << "a running game follows";
        for (const char* fault : {"signature", "typo", "garbage", "status", "unanswered"}) {
            service.Control(std::string("configurations=") + fault);
            // The server offers 99 along with the fault, so a 99 would mean that a faulty answer
            // was taken, and a 0 that the last good one was lost.
            service.SetConfiguration("Configurations", "{\"ManualBlenderDuration\":99}");
            EXPECT_EQ(run.AskForDuration(), 22.0f) << fault;
        }
        service.Control("configurations=none");
        service.SetConfiguration("Configurations", "{\"ManualBlenderDuration\":23}");
        EXPECT_EQ(run.AskForDuration(), 23.0f) << "no fault lasts";
        service.SetConfiguration("location", "{\"country_iso_code\":\"FR\"}"); // the player has travelled
        EXPECT_EQ(run.AskForDuration(), 23.0f);
        EXPECT_EQ(DataServerClient::ClientCountryCode(), "FR");
    }
    service.Stop();
    // The server is stopped and this is a new run, so 23 can come only from what the earlier run
    // stored.
    ConnectedRun run(service);
    ConfigurationManager::Instance().Initialize();
    EXPECT_EQ(ConfigurationManager::Instance().GetFloatValue("ManualBlenderDuration", 0.0f), 23.0f);
}

TEST(DataServerClient, ACachedAnswerThatIsRefusedLeavesTheBuiltInContent) {
    TemporaryFolder folder;
    LoopbackService service(folder / "service");
    service.SetConfiguration("Localization", "{\"DefaultLocale\":\"fr\"}"); // without any supported language
    // Both rounds share the service and its folder, so the second one starts with the answer that
    // the first has cached. The answer names a default language but no supported ones; the locales
    // expected below must come from the built-in content.
    for (const char* start : {"the answer arrives", "it is in the cache"}) {
        ConnectedRun run(service);
        const auto configuration = DynamicConfiguration::Create<LocalizationConfiguration>();
        configuration->Load();
        run.StepSeconds(1.1);
        ASSERT_TRUE(run.StepUntil([&] { return configuration->DidReceiveServerResponse(); }));
        // Makes sure that the refused answer does lie in the cache; otherwise the check below
        // would pass without having tested anything.
        ASSERT_TRUE(DataServerClient::GetLocalFilePath("Localization").starts_with(DataServerClient::CachePath()));
        EXPECT_FALSE(configuration->SupportedLocales().empty()) << start;
    }
}

TEST(DataServerClient, AsksForManyKeysInFewRequestsAndSurvivesABadOne) {
    TemporaryFolder folder;
    LoopbackService service(folder / "service");
    ConnectedRun run(service);
    struct Listener : Object {
        int good = 0;
        std::vector<std::string> errors;
        void Hear(DataServerRequest* request) {
            if (request->DidError())
                errors.push_back(request->ErrorMessage());
            else
                ++good;
        }
        void Fail(DataServerRequest*) { throw std::runtime_error("a configuration that can't read its answer"); }
    } listener;
    // Key7 has no configuration on the server and Key3 has a callback that throws. Neither may
    // keep the others from being answered: 248 good ones and one error make the 249 awaited below,
    // as Key3 is counted nowhere.
    for (int i = 0; i < 250; ++i) {
        const std::string key = "Key" + std::to_string(i);
        if (i != 7) service.SetConfiguration(key, "{\"x\":1}");
        DataServerRequest::Send(std::make_shared<DataServerRequest>(
            key, i == 3 ? DataServerRequest::DataServerRequestCallback(&listener, &Listener::Fail)
                        : DataServerRequest::DataServerRequestCallback(&listener, &Listener::Hear)));
    }
    run.StepSeconds(2.1);
    EXPECT_TRUE(run.StepUntil([&] { return listener.good + listener.errors.size() == 249; }));
    EXPECT_EQ(listener.errors, std::vector<std::string>{"There is no configuration \"Key7\"."});
    // The 250 keys go out in two requests, which is why the test steps over two seconds and not
    // one.
    EXPECT_EQ(service.Queries().size(), 2u);
}

TEST(DataServerClient, SendsWhatWaitedWhenTheInternetReturns) {
    TemporaryFolder folder;
    LoopbackService service(folder / "service");
    service.SetConfiguration("Key", "{\"x\":1}");
    ConnectedRun run(service);
    struct Listener : Object {
        std::vector<eRequestError> errors;
        void Hear(DataServerRequest* request) { errors.push_back(request->ErrorType()); }
    } listener;
    ZuvekInternetReachability::Instance().InternetIsReachableCallback("false");
    DataServerRequest::Send(std::make_shared<DataServerRequest>(
        "Key", DataServerRequest::DataServerRequestCallback(&listener, &Listener::Hear)));
    run.StepSeconds(1.5);
    // The listener hears of the missing connection at once, but the request isn't given up: when
    // the internet returns it is sent without being asked again, and the same callback runs a
    // second time.
    EXPECT_EQ(listener.errors, std::vector{eRequestError::NO_INTERNET});
    EXPECT_TRUE(service.Queries().empty());
    ZuvekInternetReachability::Instance().InternetIsReachableCallback("true");
    EXPECT_TRUE(run.StepUntil([&] { return listener.errors.size() == 2; }));
    EXPECT_EQ(listener.errors.back(), eRequestError::OK);
}

TEST(DataServerClient, TrustsAnEncryptedServerOnlyByItsCertificate) {
    TemporaryFolder folder;
    LoopbackService service(folder / "service", {"--tls"});
    const std::string certificates = folder / "service/certificate.pem";
    // A status of -1 means that no answer was had. With neither a file nor a check the server is
    // refused, and either of them alone is enough to accept it. Where both are given the check
    // decides: the last row trusts the file and still fails.
    const struct {
        bool trustsFile;
        std::optional<bool> check;
        int status;
    } cases[] = {{false, {}, -1}, {true, {}, 200}, {false, true, 200}, {true, false, -1}};
    GameRun run;
    for (const auto& row : cases) {
        WebRequest request(service.Address());
        if (row.trustsFile) request.SetTrustedCertificates(certificates);
        if (row.check)
            request.SetCertificateCheck([answer = *row.check](const std::string& certificate) {
                // The size and the first byte are looked at too, so a check that is handed an
                // empty or shortened certificate fails.
                return answer && certificate.size() > 500 && certificate[0] == '\x30';
            });
        request.Send();
        ASSERT_TRUE(run.StepUntil([&] { return request.IsDone(); }));
        EXPECT_EQ(request.Status(), row.status) << request.Error();
    }
}

TEST(DataServerClient, BreaksOffAnAnswerThatIsTooSlowOrTooLarge) {
    // One byte every 10 milliseconds would need almost three hours to reach 1048576, so only the
    // timeout can end the first case. In the second, a single write of 2 << 20 = 2097152 bytes is
    // already twice the limit.
    const struct {
        size_t bytesAtOnce;
        double secondsLater;
        const char* error;
    } cases[] = {{1, 10.5, "Request timeout"}, {2 << 20, 0.0, "larger than 1048576 bytes"}};
    for (const auto& row : cases) {
        TemporaryFolder folder;
        LoopbackService service(folder / "service");
        // The server's handlers set these from another thread, hence atomic. They are declared
        // before the server so that they outlive it.
        std::atomic<bool> isAsked = false, isBrokenOff = false;
        TestServer endless;
        endless.Get("/query", [&](const httplib::Request&, httplib::Response& answer) {
            isAsked = true;
            // Never reports an end to the sink, so the answer goes on until the client drops the
            // connection and the write fails. The last argument below is called when the provider
            // is released, which is how the test learns of it.
            const auto goOn = [&](size_t, httplib::DataSink& sink) {
                std::this_thread::sleep_for(std::chrono::milliseconds(10));
                return sink.write(std::string(row.bytesAtOnce, ' ').data(), row.bytesAtOnce);
            };
            answer.set_chunked_content_provider("application/octet-stream", goOn, [&](bool) { isBrokenOff = true; });
        });
        endless.Start();
        ConnectedRun run(service);
        // Initializes the client a second time, to turn its questions from the service to the
        // endless server.
        DataServerClient::Instance().Initialize(DataServerClient::Settings(), endless.Address("/"),
                                                DataServerClient::eDataServerCallbackMode::Single);
        struct Listener : Object {
            std::string error;
            void Hear(DataServerRequest* request) { error = request->ErrorMessage(); }
        } listener;
        DataServerRequest::Send(std::make_shared<DataServerRequest>(
            "Key", DataServerRequest::DataServerRequestCallback(&listener, &Listener::Hear)));
        run.StepSeconds(1.1);
        // The slow case counts its 10.5 seconds from the moment the server has been asked, not
        // from the sending.
        ASSERT_TRUE(run.StepUntil([&] { return isAsked.load(); }));
        run.StepSeconds(row.secondsLater);
        EXPECT_TRUE(run.StepUntil([&] { return isBrokenOff && !listener.error.empty(); })) << row.error;
        EXPECT_NE(listener.error.find(row.error), std::string::npos) << listener.error;
    }
}

TEST(DataServerClient, AnEncryptedServerCantSendItsClientToAPlainOne) {
    TemporaryFolder folder;
    // Started and stopped just for the two files it leaves in the folder.
    LoopbackService(folder / "service", {"--tls"}).Stop(); // it has made a key and a certificate
    const std::string certificate = folder / "service/certificate.pem";
    TestServer plain;
    EncryptedTestServer encrypted(certificate.c_str(), (folder / "service/key.pem").c_str());
    const auto arrive = [](const httplib::Request&, httplib::Response& answer) { answer.body = "arrived"; };
    plain.Get("/there", arrive);
    encrypted.Get("/there", arrive);
    encrypted.Get("/go", [](const httplib::Request& request, httplib::Response& answer) {
        answer.set_redirect(request.get_param_value("to"));
    });
    plain.Start();
    encrypted.Start();
    GameRun run;
    // The same redirection is followed to an encrypted address and refused to a plain one. The
    // first target shows that redirections work at all, so the empty body of the second is due to
    // where it leads.
    for (const std::string& target : {encrypted.Address("/there"), plain.Address("/there")}) {
        // The target is an address inside a query, so its own special characters have to be
        // escaped.
        WebRequest request(encrypted.Address("/go?to=" + EscapeForAddress(target)));
        request.SetTrustedCertificates(certificate);
        request.Send();
        ASSERT_TRUE(run.StepUntil([&] { return request.IsDone(); }));
        EXPECT_EQ(request.Body(), target.starts_with("https") ? "arrived" : "") << request.Error();
        EXPECT_EQ(request.HasConnectionError(), !target.starts_with("https"));
    }
}
