/*
 * Tests the readers of the two plain text formats behind the sounds and the tables, tunes and
 * "NAME: text" entries. Faulty text must throw a SourceError whose message names the line and the
 * trouble. Correct tunes are judged by their length and by looking for certain bytes in the MIDI
 * data made from them.
 */
#include "tools/workshop/base/Files.h"
#include "tools/workshop/base/SourceError.h"
#include "tools/workshop/base/TextTable.h"
#include "tools/workshop/sounds/Tune.h"

#include <gtest/gtest.h>

using namespace Workshop;

namespace {

constexpr const char* Head = "tempo 120\ntrack a 74 90 64\ntrack d 0 90 64\nsection s\n";

TEST(Tune, FaultsNameTheirLine) {
    // A bar missing from a track is reported at that track's line, here 6. The missing order has
    // no line of its own, so none is expected in the last case.
    const std::pair<std::string, std::string> cases[] = {
        {"a | c5 h5 |\norder s", "5: \"h5\" isn't a note"},
        {"d | kick boom |\norder s", "5: there is no drum \"boom\""},
        {"a | c5 | d5 |\nd | kick |\norder s", "6: track \"d\" has 1 bars, the section 2"},
        {"b | c5 |\norder s", "5: \"b\" is neither a track"},
        {"a | c5 |\norder s t", "6: the order names the section \"t\""},
        {"a | c5 |\norder s:a=b", "6: \"a=b\" should name two tracks"},
        {"a | c5 |", "an \"order\" of sections is needed"},
    };
    for (const auto& [text, expected] : cases) {
        try {
            Tune("x.tune", Head + text);
            FAIL() << text;
        } catch (const SourceError& error) {
            EXPECT_NE(std::string(error.what()).find(expected), std::string::npos) << error.what();
        }
    }
}

TEST(Tune, HeldNotesSoundOnAndSharedSlotsDivide) {
    // At 480 ticks a beat: c5 holds two beats, then e5 and g5 half a beat each, then a beat of silence.
    const Tune tune("x.tune", Head + std::string("a | c5 - (e5 g5) . |\norder s s"));
    // Four beats at 120 a minute last 2 seconds, and the order plays the section twice.
    EXPECT_DOUBLE_EQ(tune.Length(), 4);
    const std::string midi = tune.MakeMidi(1);
    // MIDI writes a time in groups of seven bits: 87 3f is 7 * 128 + 63 = 959. Then 80 ends a note
    // on the first channel, and 48 is c5. The note stops one tick before its two beats of 960 are
    // over.
    const std::string offAfterTwoBeats("\x87\x3f\x80\x48", 4); // 959 ticks: until the next note
    EXPECT_NE(midi.find(offAfterTwoBeats), std::string::npos);
    // 81 6f is 128 + 111 = 239, one tick less than half a beat, and 4c is e5.
    const std::string offAfterHalf("\x81\x6f\x80\x4c", 4); // 239 ticks
    EXPECT_NE(midi.find(offAfterHalf), std::string::npos);
}

TEST(Tune, ASectionIsPlayedByOthersWhereTheOrderSaysSo) {
    const std::string tune = "tempo 120\ntrack a 74 90 64\ntrack b 72 90 64\nsection s\na | c5 |\norder ";
    // Looks for the start of a c5 on the given channel: 90 with the channel in its lower bits,
    // then the note 48. Track a is channel 0 and track b is channel 1.
    const auto plays = [&](const std::string& order, char channel) {
        return Tune("x.tune", tune + order).MakeMidi(1).find({char(0x90 | channel), 0x48}) != std::string::npos;
    };
    EXPECT_TRUE(plays("s", 0) && !plays("s", 1));
    // With "a=b" track b plays the bar written for a, and a itself is silent.
    EXPECT_TRUE(!plays("s:a=b", 0) && plays("s:a=b", 1));
    // With nothing after the equals sign no other track takes over. The c5 on channel 0 comes from
    // the plain "s" before it.
    EXPECT_TRUE(plays("s s:a=", 0) && !plays("s s:a=", 1));
}

TEST(TextTable, AMissingOrDoubleEntryStopsTheBuild) {
    const std::string file = testing::TempDir() + "workshop-table.txt";
    const std::pair<std::string, std::string> cases[] = {
        {"# note\nTitle: Title.ttf\nText:\n", "3: \"Text\" has no text"},
        {"Title: Title.ttf\nTitle: Text.ttf\n", "2: \"Title\" is given twice"},
        {"Title\n", "1: expected \"NAME: text\""},
    };
    for (const auto& [text, expected] : cases) {
        WriteFile(file, text);
        try {
            ReadTextTable(file);
            FAIL() << text;
        } catch (const SourceError& error) {
            EXPECT_NE(std::string(error.what()).find(expected), std::string::npos) << error.what();
        }
    }
    // Indented lines belong to the entry above them, and each becomes a line of its own.
    WriteFile(file, "Pop:\n  first layer\n  second layer\n");
    EXPECT_EQ(ReadTextTable(file)[0].lines.size(), 2u);
    std::remove(file.c_str());
}

} // namespace
