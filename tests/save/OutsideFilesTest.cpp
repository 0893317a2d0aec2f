#include "engine/platform/Files.h"
#include "save/SignedSaveFile.h"
#include "save/clock/NtpClientRequest.h"
#include "tests/support/Fuzz.h"
#include "tests/support/TemporaryFolder.h"

#include <fstream>
#include <gtest/gtest.h>

TEST(OutsideFiles, NoSaveFileBreaksTheReader) {
    TemporaryFolder folder;
    const std::string path = folder / "save.ssf";
    Fuzz("save", [&](const std::string& content) {
        std::ofstream(path, std::ios::binary) << content; // without waiting for the disk each time
        SignedSaveFile file(path, {"device"});
        try {
            file.Load();
        } catch (const SaveFileError&) {
        } catch (const InvalidSignatureException&) {
        }
        file.Save("Stars", 1);
        EXPECT_EQ(file.Load("Stars", 0), 1);
    });
}

TEST(OutsideFiles, NoTimeServersMessageBreaksTheReader) {
    Fuzz("time", [](const std::string& message) {
        if (const auto time = NtpClientRequest::ReadAnswer(message)) EXPECT_GT(time->Year(), 1967);
    });
}
