#pragma once
// A folder for one test, with everything of the player's below it. Gone when the test ends.

#include "engine/base/Static.h"
#include "engine/platform/Files.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

class TemporaryFolder {
public:
    TemporaryFolder() {
        char path[] = "/tmp/tavrin-test-XXXXXX";
        if (!mkdtemp(path)) throw std::runtime_error("No temporary folder can be made.");
        m_Path = path;
        Engine::Folders::UseForAll(m_Path);
    }
    ~TemporaryFolder() {
        Engine::Files::FailChanges();
        Engine::ForgetStatics(); // what is written at the end still lands here
        Engine::Folders::UseForAll("");
        Engine::Files::DeleteTree(m_Path);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::string& Path() const { return m_Path; }
    std::string operator/(const std::string& name) const { return m_Path + "/" + name; }

private:
    std::string m_Path;
};
