/*
 * Runs web requests against a local test server and checks the helpers for headers and for bytes
 * written as text. The server answers on its own threads while the test steps a GameRun until the
 * requests are over, so results may be read only after that wait.
 */
#include "core/loading/LegacyWebRequest.h"
#include "core/loading/LegacyWebTranscoder.h"
#include "engine/graphics/device/Texture.h"
#include "tests/support/GameRun.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TestServer.h"

#include <atomic>
#include <gtest/gtest.h>

using namespace Engine;

TEST(LegacyWebRequest, ReadsTextsAndPicturesAndPostsEvenNothing) {
    TemporaryFolder folder;
    GameRun run;
    // The handler changes this from a server thread, hence the atomic. It is declared before the
    // server and so outlives it.
    std::atomic<int> posts = 0;
    TestServer server;
    server.Post("/text", [&](const httplib::Request&, httplib::Response& answer) {
        ++posts;
        // E8 is è in ISO-8859-1. The charset has to be found despite its capital letter, the
        // quotes and the parameter behind it.
        answer.set_content("cr\xE8me", "text/plain; Charset=\"ISO-8859-1\"; other=1");
    });
    server.Get("/picture", [](const httplib::Request&, httplib::Response& answer) {
        const auto png = Image(5, 3).EncodePng();
        answer.set_content(std::string(png.begin(), png.end()), "image/png");
    });
    server.Start();

    LegacyWebRequest text(server.Address("/text"), ""), picture(server.Address("/picture"));
    // Before the end, reading the text throws, while asking for the texture just gives null.
    EXPECT_THROW(text.text(), std::logic_error);
    EXPECT_FALSE(picture.GetTexture());
    ASSERT_TRUE(run.StepUntil([&] { return text.UntilDone().IsOver() && picture.isDone(); }));
    EXPECT_EQ(text.text(), "crème");
    EXPECT_EQ(picture.GetTexture()->GetSize(), Vector2(5, 3));

    LegacyWebRequest dropped(server.Address("/text"), "");
    Until wait = dropped.UntilDone();
    // The wait must end although its request is dropped, or whoever waits would hang. With false
    // the data is still sent, which makes the second post.
    dropped.DestroyRequest(false);
    EXPECT_TRUE(wait.IsOver());
    EXPECT_EQ(dropped.url(), "");
    EXPECT_TRUE(run.StepUntil([&] { return posts == 2; })) << "it wasn't cancelled";
}

TEST(LegacyWebRequest, HeadersAreReadAndJudged) {
    // Names become upper case, the first line is kept as STATUS, only the first colon splits, and
    // a line without one is left out.
    EXPECT_EQ(LegacyWebRequest::ParseHTTPHeaderString("HTTP/1.1 200 OK\r\nEtag: a: b\r\nnothing\r\n"),
              (LegacyWebRequest::Headers{{"STATUS", "HTTP/1.1 200 OK"}, {"ETAG", "a: b"}}));
    EXPECT_EQ(LegacyWebRequest::ParseHTTPHeaderString("Etag: a")["eTag"], "a");
    EXPECT_NO_THROW(LegacyWebRequest::CheckSecurityOnHeaders({"X-Note", "two words"}));
    const char* refused[][2] = {{"user-agent", "x"}, {"Sec-Key", "x"}, {"two words", "x"}, {"X-Note", "a\nb"}};
    for (auto [name, value] : refused)
        EXPECT_THROW(LegacyWebRequest::CheckSecurityOnHeaders({name, value}), std::invalid_argument) << name;
}

TEST(LegacyWebTranscoder, OldWaysToWriteBytesAsText) {
    EXPECT_EQ(LegacyWebTranscoder::URLEncode("a b&cé"), "a+b%26c%c3%a9");
    // € doesn't exist in ISO-8859-1 and is replaced by a question mark, 3f.
    EXPECT_EQ(LegacyWebTranscoder::URLEncode("é€!", "ISO-8859-1"), "%e9%3f%21");
    EXPECT_EQ(LegacyWebTranscoder::URLDecode("%e9", "ISO-8859-1"), "é");
    EXPECT_EQ(LegacyWebTranscoder::QPEncode("a b=c"), "a_b=3Dc");
    // An escape that is cut short stays as it is, while one with wrong digits becomes a single
    // question mark.
    const char* decoded[][2] = {{"%4A%4b+x", "JK x"}, {"%4", "%4"}, {"%zz1", "?1"}};
    for (auto [text, bytes] : decoded)
        EXPECT_EQ(LegacyWebTranscoder::URLDecode(text), bytes);
}
