/*
 * Exercises web requests, host look-ups and UDP sockets against a local test server and a name
 * server that never answers in time. Work goes on in other threads, and its results reach a test
 * only while RunUntil delivers them, so a test sends, then runs until its condition holds, then
 * looks at the outcome. The replaced getaddrinfo counts the questions for one host and holds each
 * of them up, which shows whether callers wait.
 */
#include "engine/base/Threads.h"
#include "engine/platform/Udp.h"
#include "engine/platform/WebRequest.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TestServer.h"

#include <atomic>
#include <chrono>
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <httplib.h>
#include <netdb.h>
#include <thread>

using namespace Engine;

namespace {

// Atomic because look-ups raise it in other threads while the test reads it.
std::atomic<int> s_SilentQuestions = 0;

} // namespace

// In place of the system's own, also for its libraries: this one host's name server is silent.
extern "C" int getaddrinfo(const char* host, const char* service, const addrinfo* wanted, addrinfo** found) {
    // RTLD_NEXT finds the definition that comes after this one. Calling getaddrinfo by name here
    // would only call this function again.
    static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    // The null check has to come first, since a string_view can't be made from a null pointer.
    if (!host || std::string_view(host) != "silent.test") return system(host, service, wanted, found);
    ++s_SilentQuestions;
    std::this_thread::sleep_for(std::chrono::seconds(30));
    return EAI_AGAIN;
}

namespace {

// Delivers answers every millisecond until the condition holds or the time is up. The condition is
// asked before the clock, so an answer from the last round still counts. With a condition that is
// never true, it simply delivers for the given time.
template <class Condition>
bool RunUntil(Condition condition, double seconds = 60.0) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end) return false;
        Jobs::DeliverAnswers();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}

class WebRequestTest : public testing::Test {
protected:
    WebRequestTest() {
        m_Server.Get("/text", [](const httplib::Request&, httplib::Response& answer) {
            answer.set_header("Last-Modified", "Thu, 29 Feb 2024 11:59:58 GMT");
            // The length is given because the text holds a zero byte, at which a plain literal
            // would end: 3 + 1 + 4 = 8.
            answer.set_content(std::string("pay\0load", 8), "text/plain");
        });
        m_Server.Get("/moved",
                     [](const httplib::Request&, httplib::Response& answer) { answer.set_redirect("/text"); });
        // Blocks for as long as the flag is false, so this address gives no answer before the
        // fixture ends.
        m_Server.Get("/silent", [this](const httplib::Request&, httplib::Response&) { m_IsOver.wait(false); });
        m_Server.Get("/huge", [](const httplib::Request&, httplib::Response& answer) {
            answer.set_content(std::string(2 << 20, 'a'), "text/plain"); // the server packs it into a few bytes
        });
        m_Server.Post("/echo", [](const httplib::Request& request, httplib::Response& answer) {
            answer.set_content(request.get_header_value("X-Note") + "|" + request.body, "text/plain");
        });
        m_Server.Start();
    }
    // Releases handlers still waiting in "/silent" before the members go, as the server could not
    // finish them otherwise.
    ~WebRequestTest() override {
        m_IsOver = true;
        m_IsOver.notify_all();
    }
    std::string Address(const std::string& path) const { return m_Server.Address(path); }

    // Declared before the server and so destroyed after it, because a handler may still read the
    // flag while the server shuts down.
    std::atomic<bool> m_IsOver = false;
    TestServer m_Server;
};

} // namespace

TEST_F(WebRequestTest, TellsAnswersFromBadStatusesAndFailedConnections) {
    // Nobody listens on port 1, and a file address is not fetched at all. Both end as connection
    // errors with status -1, while a 404 is an answer with a bad status.
    const struct {
        std::string address;
        WebRequest::Method method;
        int status;
        bool isBadStatus, isConnectionError;
        std::string body;
    } cases[] = {
        {Address("/text"), WebRequest::Method::Get, 200, false, false, std::string("pay\0load", 8)},
        {Address("/moved"), WebRequest::Method::Get, 200, false, false, std::string("pay\0load", 8)},
        {Address("/text"), WebRequest::Method::Head, 200, false, false, ""},
        {Address("/missing"), WebRequest::Method::Get, 404, true, false, ""},
        {"http://127.0.0.1:1/", WebRequest::Method::Get, -1, false, true, ""},
        {"file:///etc/hostname", WebRequest::Method::Get, -1, false, true, ""},
    };
    for (const auto& row : cases) {
        WebRequest request(row.address, row.method);
        request.Send();
        EXPECT_EQ(request.Status(), -1) << "before there is an answer";
        ASSERT_TRUE(RunUntil([&] { return request.IsDone(); }));
        EXPECT_EQ(request.Status(), row.status) << row.address;
        EXPECT_EQ(request.HasBadStatus(), row.isBadStatus) << row.address;
        EXPECT_EQ(request.HasConnectionError(), row.isConnectionError) << row.address;
        EXPECT_EQ(request.Error().empty(), row.status == 200) << request.Error();
        EXPECT_EQ(request.Body(), row.body);
        // The header is asked for in lower case though the server writes it with capitals. After
        // the redirect it is the final answer's header that counts.
        if (row.status == 200) EXPECT_TRUE(request.FindHeader("last-modified").has_value());
    }
}

TEST_F(WebRequestTest, AnAnswerIsBrokenOffAtItsUnpackedLimit) {
    // The answer unpacks to 2,097,152 bytes. A limit of exactly that size lets it through, while
    // half of it ends in a connection error and leaves no partial body. The shift binds tighter
    // than the comparison, so the limit is compared with 2 << 20.
    for (const size_t limit : {1 << 20, 2 << 20}) {
        WebRequest request(Address("/huge"));
        request.SetSizeLimit(limit);
        request.Send();
        ASSERT_TRUE(RunUntil([&] { return request.IsDone(); }));
        EXPECT_EQ(request.HasConnectionError(), limit < 2 << 20);
        EXPECT_EQ(request.Body().size(), limit < 2 << 20 ? 0 : limit);
    }
}

TEST_F(WebRequestTest, AFileStaysOnlyIfAllOfItCame) {
    const TemporaryFolder folder;
    const struct {
        std::string address, file, content;
    } cases[] = {{Address("/text"), folder / "Whole", std::string("pay\0load", 8)},
                 {Address("/missing"), folder / "Missing", ""},
                 {Address("/huge"), folder / "TooLarge", ""},
                 {Address("/text"), folder / "NoFolder/File", ""}};
    for (const auto& [address, file, content] : cases) {
        WebRequest request(address);
        request.SetSizeLimit(1 << 20);
        request.SaveTo(file);
        request.Send();
        ASSERT_TRUE(RunUntil([&] { return request.IsDone(); }));
        EXPECT_EQ(request.Error().empty(), !content.empty()) << file;
        EXPECT_EQ(Files::Read(file).value_or(""), content) << file;
        // The line above reads a missing file as empty text, so only this check tells that no
        // empty or partial file was left behind.
        EXPECT_EQ(Files::Exists(file), !content.empty()) << file;
        EXPECT_EQ(request.Body(), "");
    }
}

// Both requests write to the same path. Whatever the cancelled one still does to clean up must not
// touch the file of the one that follows, whether or not it had already begun.
TEST_F(WebRequestTest, AFileThatIsCancelledAndAtOnceFetchedAgainStays) {
    const TemporaryFolder folder;
    const std::string file = folder / "Again";
    for (const bool hasBegun : {true, false}) {
        WebRequest cancelled(Address("/silent")), again(Address("/text"));
        cancelled.SaveTo(file);
        again.SaveTo(file);
        cancelled.Send();
        // The file appears before any byte of the answer, as "/silent" sends none.
        if (hasBegun) ASSERT_TRUE(RunUntil([&] { return Files::Exists(file); }));
        cancelled.Abort();
        again.Send();
        ASSERT_TRUE(RunUntil([&] { return again.IsDone(); }));
        EXPECT_EQ(again.Error(), "");
        EXPECT_EQ(Files::Read(file).value_or(""), std::string("pay\0load", 8)) << hasBegun;
        // Otherwise the next round could pass on the content left by this one.
        Files::Delete(file);
    }
}

TEST_F(WebRequestTest, SendsBodyAndHeaders) {
    WebRequest request(Address("/echo"), WebRequest::Method::Post);
    request.SetHeader("X-Note", "hello");
    request.SetBody(std::string("a\0b", 3), "application/octet-stream");
    request.Send();
    ASSERT_TRUE(RunUntil([&] { return request.IsDone(); }));
    EXPECT_EQ(request.Body(), std::string("hello|a\0b", 9));
    // A line break in the value would start another header, so it is refused when set, before
    // anything is sent.
    EXPECT_THROW(WebRequest("http://x").SetHeader("A", "b\r\nC: d"), std::invalid_argument);
}

TEST_F(WebRequestTest, GivesUpInTimeAndStaysSilentWhenAborted) {
    WebRequest late(Address("/silent"));
    late.SetTimeLimits(1.0f, 0.2f);
    late.Send();
    ASSERT_TRUE(RunUntil([&] { return late.IsDone(); }, 20.0)) << "its own limit, not the usual one";
    EXPECT_TRUE(late.HasConnectionError());

    // Static, so that the lambdas can use it without capturing. Only then can the plus sign turn
    // them into plain function pointers.
    static int s_Answers;
    s_Answers = 0;
    auto destroyed = std::make_unique<WebRequest>(Address("/text"));
    destroyed->Send(+[](WebRequest&) { ++s_Answers; });
    destroyed.reset();
    WebRequest aborted(Address("/text"));
    aborted.Send(+[](WebRequest&) { ++s_Answers; });
    aborted.Abort();
    struct Owner : Object {
        std::unique_ptr<WebRequest> request;
        // The request is destroyed inside its own callback, so its sender must not touch it after
        // the call.
        void OnDone(WebRequest&) { request.reset(), ++s_Answers; }
    } owner;
    owner.request = std::make_unique<WebRequest>(Address("/text"));
    owner.request->Send({&owner, &Owner::OnDone});
    ASSERT_TRUE(RunUntil([&] { return s_Answers > 0; }));
    // Gives the two silenced requests time to answer wrongly; only the owner's may count.
    RunUntil([] { return false; }, 0.05);
    EXPECT_EQ(s_Answers, 1);
}

TEST(HostLookUp, NobodyWaitsForASilentNameServer) {
    const auto begin = std::chrono::steady_clock::now();
    const HostLookUp first("silent.test"), again("silent.test");
    ASSERT_TRUE(RunUntil([] { return s_SilentQuestions > 0; }));
    EXPECT_FALSE(first.Receive());
    Jobs::Finish();
    // Two look-ups of one host at the same time share a single question.
    EXPECT_EQ(s_SilentQuestions, 1);

    EXPECT_FALSE(WebRequest::CanConnect("http://silent.test/", 0.1f, {}));
    WebRequest request("http://silent.test/");
    request.SetTimeLimits(0.1f, 0.1f);
    request.Send();
    EXPECT_TRUE(RunUntil([&] { return request.IsDone(); }));
    // CanConnect and the request each add a question to the first one. The last may be counted
    // only after the request has given up, hence the wait.
    EXPECT_TRUE(RunUntil([] { return s_SilentQuestions == 3; }));
    // One silent question takes 30 seconds, so staying below 20 shows that nothing waited for it,
    // Jobs::Finish included.
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(20));
}

TEST(Udp, SendsAndReceivesWithoutWaiting) {
    const HostLookUp local("localhost");
    ASSERT_TRUE(RunUntil([&] { return local.Receive().has_value(); }));
    EXPECT_FALSE(local.Receive()->empty());

    auto nobody = UdpSocket::Connect("127.0.0.1", 1);
    ASSERT_TRUE(nobody);
    EXPECT_EQ(nobody->Receive(), std::nullopt);
    // Connecting a UDP socket sends nothing, so the refusal can come only after a first datagram.
    nobody->Send("x");
    EXPECT_TRUE(RunUntil([&] { return nobody->Receive() || nobody->HasFailed(); })) << "a refusal is noticed";
    EXPECT_FALSE(UdpSocket::Connect("not an address", 123));
}
