/*
 * Sends tagged messages and compares what a listener receives with what lands in the log. Reader
 * joins tags and message into one text, so the order of messages shows as well.
 */
#include "core/log/Vevovov.h"
#include "tests/support/EngineTest.h"

namespace {

struct Reader : Engine::Object {
    void Read(const std::vector<std::string>& tags, const std::string& message, const std::string& stackTrace) {
        read += Vevovov::Serialize(tags) + message + "\n";
        hasStack = !stackTrace.empty();
    }
    std::string read;
    bool hasStack = false;
};

class VevovovTest : public EngineTest {};

TEST_F(VevovovTest, TheTagsReachTheListenerAndNotTheLog) {
    Reader reader;
    Vevovov::AddVevovovLogger({&reader, &Reader::Read});
    // Adding the same listener again has no effect, or each line below would be read twice.
    Vevovov::AddVevovovLogger({&reader, &Reader::Read});
    Vevovov::LogWarningFormat("Oven, Pie;;Jam ", "{0} degrees", 200);
    Vevovov::LogException(" ;", std::runtime_error("burnt"));
    Vevovov::LogError("hot");
    // Commas and semicolons both separate, blanks are trimmed and empty tags dropped. A list with
    // nothing but separators gives no tags, while a call without a list gets DEFAULT.
    EXPECT_EQ(reader.read, "Oven,Pie,Jam,200 degrees\nburnt\nDEFAULT,hot\n");
    EXPECT_TRUE(reader.hasStack);
    EXPECT_EQ(TakeProblems(), (std::vector<std::string>{"200 degrees", "burnt", "hot"}));
    Vevovov::RemoveVevovovLogger({&reader, &Reader::Read});
    Vevovov::LogError("cold");
    EXPECT_EQ(reader.read.find("cold"), std::string::npos);
}

} // namespace
