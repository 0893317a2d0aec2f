/*
 * Listens to the log, steps the loop by a fixed 1/60 s whatever the clock says, and keeps the
 * content a case writes in a folder of its own. That folder is made at the first write and put in
 * front of the others, so its files are found first.
 */
#include "tests/support/EngineTest.h"

#include <cmath>
#include <filesystem>
#include <fstream>

namespace fs = std::filesystem;

EngineTest::EngineTest() {
    Engine::Log::Written().Add(&m_Listener, &LogListener::Hear);
}

EngineTest::~EngineTest() {
    if (!m_Folder.empty()) fs::remove_all(m_Folder);
}

void EngineTest::Step(int frames) {
    for (int i = 0; i < frames; ++i)
        m_Loop.Step(1.0 / 60.0);
}

void EngineTest::StepSeconds(float seconds) {
    // Rounded to whole frames: 0.3 s gives 18, and less than half a frame gives none.
    Step(int(std::lround(seconds * 60.0f)));
}

std::vector<std::string> EngineTest::TakeProblems() {
    return std::exchange(m_Listener.problems, {});
}

void EngineTest::LogListener::Hear(Engine::LogLevel level, const std::string& text) {
    if (level != Engine::LogLevel::Information) problems.push_back(text);
}

void EngineTest::WriteContent(const std::string& path, const std::string& text) {
    if (m_Folder.empty()) {
        std::string pattern = (fs::temp_directory_path() / "content-XXXXXX").string();
        // mkdtemp writes the chosen name into its argument, so the pattern must be a changeable
        // string.
        m_Folder = mkdtemp(pattern.data());
        auto folders = Engine::Resources::GetFolders();
        folders.insert(folders.begin(), m_Folder);
        Engine::Resources::SetFolders(folders);
    }
    fs::path file = fs::path(m_Folder) / path;
    fs::create_directories(file.parent_path());
    std::ofstream(file) << text;
    Engine::Resources::SetFolders(Engine::Resources::GetFolders()); // lists the files anew
}
