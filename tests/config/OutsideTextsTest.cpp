/*
 * Throws generated texts at the JSON reader and at the client that takes the server's answers.
 * Fuzz hands each text to a lambda: the reader may refuse it, but what it accepts must survive
 * being written and read again, and the client must still deliver an ordinary answer after all the
 * odd ones.
 */
#include "config/json/JSONFile.h"
#include "config/server/DataServerClient.h"
#include "engine/base/Log.h"
#include "tests/support/Fuzz.h"
#include "tests/support/GameRun.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

TEST(OutsideTexts, NoJsonBreaksTheReader) {
    Fuzz("json", [](const std::string& text) {
        try {
            const JsonValue value = ZuvekJson::jsonDecode(text);
            // Success is a state of the latest decode, so it is asked for before anything else is
            // decoded.
            if (!ZuvekJson::lastDecodeSuccessful()) {
                ZuvekJson::getLastErrorSnippet();
                return;
            }
            const auto written = ZuvekJson::jsonEncode(value);
            ASSERT_TRUE(written);
            // The first writing may differ from the lenient input, so the comparison starts from
            // the written form, which must come back unchanged, also by way of jsonFormat.
            EXPECT_EQ(ZuvekJson::jsonEncode(ZuvekJson::jsonDecode(*written)), written);
            EXPECT_EQ(ZuvekJson::jsonEncode(ZuvekJson::jsonDecode(ZuvekJson::jsonFormat(*written))), written);
            JSONFile().ParseFromString(text);
        } catch (const JsonFormatError&) {
        }
    });
}

TEST(OutsideTexts, NoServerAnswerKeepsTheClientFromTheNext) {
    TemporaryFolder folder;
    GameRun run;
    Engine::Log::SetQuiet(true);
    DataServerClient& client = DataServerClient::Instance();
    Fuzz("answer", [&](const std::string& text) {
        // A request is queued before each text, so that the answer meets one that waits.
        client.QueueRequest(std::make_shared<DataServerRequest>("Booth"));
        client.ParseData(text, {"Booth", "Oven"});
    });
    struct Listener : Engine::Object {
        std::string error;
        // The message is copied into the listener, so the check below doesn't depend on how long
        // the request lives.
        void Hear(DataServerRequest* request) { error = request->ErrorMessage(); }
    } listener;
    client.QueueRequest(std::make_shared<DataServerRequest>(
        "Last", DataServerRequest::DataServerRequestCallback(&listener, &Listener::Hear)));
    // The callback must have run by the time ParseData returns, since the error is checked right
    // after it.
    client.ParseData("{\"query\":{\"s\":[\"Last\"]}, \"Last\":{\"error\":\"none such\"}}", {"Last"});
    EXPECT_EQ(listener.error, "none such");
}
