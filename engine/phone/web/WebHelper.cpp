/*
 * Starts the "webview" program that lies beside the game's executable, exchanges lines of text
 * with it over a socket pair and reads its pictures from shared memory. Sending and receiving
 * return at once; a closed or clogged socket sets m_HasEnded, which the owner has to check. Lines
 * that arrived whole before the end can still be received after it.
 */
#include "engine/phone/web/WebHelper.h"

#include "engine/phone/web/WebProtocol.h"

#include <cerrno>
#include <csignal>
#include <fcntl.h>
#include <filesystem>
#include <spawn.h>
#include <sys/mman.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

namespace Engine {

namespace {

// Out of the way of the numbers under which the helper gets them.
int MoveUp(int descriptor) {
    // Gives a descriptor of 5 or more. If the memory were at 3, putting the socket there in the
    // child would overwrite it before it was copied to 4.
    const int moved = fcntl(descriptor, F_DUPFD_CLOEXEC, WebProtocol::MemoryDescriptor + 1);
    close(descriptor);
    return moved;
}

// Those that were told to end. They are waited for when the next one starts, not in the frame that closes a page.
std::vector<int> s_Ending;

} // namespace

WebHelper::WebHelper(std::vector<std::string> arguments) {
    // waitpid gives 0 only while the process still runs; one that was reaped now, or can't be
    // waited for, leaves the list.
    std::erase_if(s_Ending, [](int process) { return waitpid(process, nullptr, WNOHANG) != 0; });
    m_HasEnded = !Start(std::move(arguments));
}

bool WebHelper::Start(std::vector<std::string> arguments) {
    int ends[2];
    m_Memory = MoveUp(memfd_create("web page", MFD_CLOEXEC));
    if (ftruncate(m_Memory, WebProtocol::MemorySize) != 0) return false;
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0) return false;
    m_Socket = ends[0];
    const int theirs = MoveUp(ends[1]);

    arguments.insert(arguments.begin(), std::filesystem::read_symlink("/proc/self/exe").parent_path() / "webview");
    // These point into the strings of arguments, which must not change until the spawn; the null
    // ends the list.
    std::vector<char*> pointers;
    for (std::string& argument : arguments)
        pointers.push_back(argument.data());
    pointers.push_back(nullptr);
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    // The copies made by dup2 don't close on exec, unlike their sources, so the child keeps
    // exactly these two numbers beside the standard streams.
    posix_spawn_file_actions_adddup2(&actions, theirs, WebProtocol::SocketDescriptor);
    posix_spawn_file_actions_adddup2(&actions, m_Memory, WebProtocol::MemoryDescriptor);
    posix_spawn_file_actions_addclosefrom_np(&actions, WebProtocol::MemoryDescriptor + 1);
    if (posix_spawn(&m_Process, pointers[0], &actions, nullptr, pointers.data(), environ) != 0) m_Process = -1;
    posix_spawn_file_actions_destroy(&actions);
    // While the game held this end too, recv would never report that the helper had closed its
    // own.
    close(theirs);
    return m_Process > 0;
}

WebHelper::~WebHelper() {
    if (m_Socket >= 0) close(m_Socket);
    if (m_Memory >= 0) close(m_Memory);
    if (m_Process <= 0) return;
    kill(m_Process, SIGTERM); // one that hangs doesn't see its socket close
    s_Ending.push_back(m_Process);
}

void WebHelper::Send(const std::string& line) {
    const std::string bytes = line + "\n";
    if (m_HasEnded) return;
    // A full socket means that it has stopped reading.
    if (send(m_Socket, bytes.data(), bytes.size(), MSG_DONTWAIT | MSG_NOSIGNAL) < 0 && errno == EAGAIN)
        m_HasEnded = true;
}

std::optional<std::string> WebHelper::Receive() {
    size_t end;
    // Reads only while no whole line is buffered. Half a line stays in m_Received for a later
    // call.
    while ((end = m_Received.find('\n')) == std::string::npos) {
        if (m_HasEnded) return std::nullopt;
        char bytes[4096];
        const ssize_t count = recv(m_Socket, bytes, sizeof bytes, MSG_DONTWAIT);
        if (count < 0 && (errno == EAGAIN || errno == EINTR)) return std::nullopt;
        if (count <= 0)
            m_HasEnded = true;
        else
            m_Received.append(bytes, size_t(count));
    }
    std::string line = m_Received.substr(0, end);
    m_Received.erase(0, end + 1);
    return line;
}

std::optional<Image> WebHelper::ReadPicture(int width, int height) const {
    // The limits also keep the read inside the memory: 4096 x 4096 x 4 is just MemorySize.
    if (width < 1 || height < 1 || width > WebProtocol::LongestSide || height > WebProtocol::LongestSide) return {};
    Image image(width, height);
    const ssize_t size = ssize_t(width) * height * 4;
    // Reads at offset 0 without moving the file position, which the helper's descriptor shares. A
    // short read gives no picture.
    if (pread(m_Memory, image.GetPixels(), size_t(size), 0) != size) return {};
    image.SetPremultiplied(true);
    return image;
}

} // namespace Engine
