#include "tests/support/LoopbackService.h"

#include "engine/base/Text.h"
#include "engine/platform/Files.h"

#include <chrono>
#include <csignal>
#include <fcntl.h>
#include <filesystem>
#include <httplib.h>
#include <spawn.h>
#include <stdexcept>
#include <sys/wait.h>
#include <thread>

namespace Files = Engine::Files;

LoopbackService::LoopbackService(std::string folder, std::vector<std::string> options) : m_Folder(std::move(folder)) {
    const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "services";
    options.insert(options.begin(), {program, "--folder", m_Folder, "--port", "0", "--time-port", "0"});
    std::vector<char*> arguments;
    for (std::string& option : options)
        arguments.push_back(option.data());
    arguments.push_back(nullptr);
    Files::MakeFolder(m_Folder);
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_addopen(&actions, 1, (m_Folder + "/output").c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    const int error = posix_spawn(&m_Process, program.c_str(), &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    if (error != 0) throw std::runtime_error("The loopback service can't be started: " + program);

    for (int i = 0; i < 1000 && m_Address.empty(); ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        const std::string output = ReadOutput();
        const size_t begin = output.find("http"), end = output.find(',');
        if (output.find("Start the game") != std::string::npos) m_Address = output.substr(begin, end - begin);
    }
    if (m_Address.empty()) throw std::runtime_error("The loopback service didn't come up.");
}

LoopbackService::~LoopbackService() {
    Stop();
}

void LoopbackService::Stop() {
    if (m_Process < 0) return;
    kill(m_Process, SIGTERM);
    waitpid(m_Process, nullptr, 0);
    m_Process = -1;
}

std::string LoopbackService::ReadOutput() const {
    return Files::Read(m_Folder + "/output").value_or("");
}

void LoopbackService::SetConfiguration(const std::string& key, const std::string& json) const {
    Files::Write(m_Folder + "/configurations/" + key + ".json", json);
}

void LoopbackService::Control(const std::string& faults) const {
    httplib::Client client(m_Address.substr(0, m_Address.size() - 1));
    const auto answer = client.Get("/control?" + faults);
    if (!answer || answer->status != 200) throw std::runtime_error("The loopback service refused: " + faults);
}

std::vector<std::string> LoopbackService::Queries() const {
    std::vector<std::string> queries;
    const std::string output = ReadOutput();
    for (const std::string_view line : Engine::Text::Split(output, '\n'))
        if (line.starts_with("query ")) queries.emplace_back(line.substr(6));
    return queries;
}
