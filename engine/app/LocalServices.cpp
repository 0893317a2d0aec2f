/*
 * Starts the services program as a child process and learns from its printed output where it
 * listens. The constructor sends the child's output to a file in the folder, and WaitUntilReady
 * polls that file until the address is there. TryControl then builds its requests on that address.
 * Stop ends the child and waits for it, also when the start takes too long.
 */
#include "engine/app/LocalServices.h"

#include "engine/base/Threads.h"
#include "engine/platform/Files.h"
#include "engine/platform/WebRequest.h"

#include <chrono>
#include <csignal>
#include <fcntl.h>
#include <filesystem>
#include <spawn.h>
#include <stdexcept>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace Engine {

using namespace std::chrono_literals;

LocalServices::LocalServices(std::string folder, std::vector<std::string> options) : m_Folder(std::move(folder)) {
    const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "services";
    options.insert(options.begin(), {program, "--folder", m_Folder, "--port", "0", "--time-port", "0", "--attached"});
    // Points into the strings of options, so those mustn't change or move until the spawn is done.
    // The null at the end is how posix_spawn finds the list's length.
    std::vector<char*> arguments;
    for (std::string& option : options)
        arguments.push_back(option.data());
    arguments.push_back(nullptr);
    Files::MakeFolder(m_Folder);
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    // Emptied at the start, or WaitUntilReady could take the address that an earlier run left in
    // the same folder.
    posix_spawn_file_actions_addopen(&actions, 1, (m_Folder + "/output").c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    const int error = posix_spawn(&m_Process, program.c_str(), &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    if (error != 0) throw std::runtime_error("The services can't be started; is '" + program + "' built?");
    WaitUntilReady();
}

void LocalServices::WaitUntilReady() {
    const auto end = std::chrono::steady_clock::now() + 30s;
    while (std::chrono::steady_clock::now() < end) {
        if (const std::string output = ReadOutput(); output.find("Start the game") != std::string::npos) {
            const size_t begin = output.find("http");
            m_Address = output.substr(begin, output.find(',') - begin);
            return;
        }
        // With WNOHANG this gives 0 while the child runs, and its number once it has ended.
        if (waitpid(m_Process, nullptr, WNOHANG) == m_Process)
            throw std::runtime_error("The services ended at their start.");
        std::this_thread::sleep_for(10ms);
    }
    // The constructor is about to fail, so no destructor will run to do this.
    Stop();
    throw std::runtime_error("The services didn't come up.");
}

bool LocalServices::TryControl(const std::string& faults) const {
    WebRequest request(m_Address + "control?" + faults);
    request.Send();
    while (!request.IsDone()) { // its own time limit ends this
        std::this_thread::sleep_for(1ms);
        Jobs::DeliverAnswers();
    }
    return request.Status() == 200;
}

std::string LocalServices::ReadOutput() const {
    return Files::Read(m_Folder + "/output").value_or("");
}

void LocalServices::Stop() {
    // A second call does nothing. It matters, since kill with -1 would signal every process that
    // this one may signal.
    if (m_Process < 0) return;
    kill(m_Process, SIGTERM);
    waitpid(m_Process, nullptr, 0);
    m_Process = -1;
}

} // namespace Engine
