/*
 * Carries text lines over an inherited socket and pictures through shared memory. Listen hooks
 * Receive into the main loop, where bytes gather until a line is whole and goes to the callback.
 * SendPicture writes the pixels first and announces them with a line afterwards, so the reader
 * finds a finished picture. Nothing here guards that memory against the next picture; the caller
 * has to wait its turn. A closed line ends the program, whether noticed in reading or in sending.
 */
#include "tools/webview/GameLine.h"

#include "engine/phone/web/WebProtocol.h"

#include <algorithm>
#include <fcntl.h>
#include <glib-unix.h>
#include <stdexcept>
#include <sys/mman.h>
#include <sys/socket.h>
#include <unistd.h>

using namespace Engine::WebProtocol;

GameLine::GameLine() {
    void* memory = mmap(nullptr, MemorySize, PROT_READ | PROT_WRITE, MAP_SHARED, MemoryDescriptor, 0);
    if (memory == MAP_FAILED) throw std::runtime_error("This program is started by the game.");
    m_Memory = static_cast<uint8_t*>(memory);
    close(MemoryDescriptor);
    fcntl(SocketDescriptor, F_SETFD, FD_CLOEXEC); // the browser's processes get neither
}

void GameLine::Listen(std::function<void(const std::string&)> hear) {
    m_Hear = std::move(hear);
    const auto receive = [](int, GIOCondition, void* self) -> gboolean {
        static_cast<GameLine*>(self)->Receive();
        return G_SOURCE_CONTINUE;
    };
    g_unix_fd_add(SocketDescriptor, GIOCondition(G_IO_IN | G_IO_HUP | G_IO_ERR), receive, this);
}

void GameLine::Receive() {
    char bytes[4096];
    const ssize_t count = read(SocketDescriptor, bytes, sizeof bytes);
    if (count <= 0) _exit(0);
    // One read may end inside a line: "ta" and then "p 3 4\nsc" give "tap 3 4", and "sc" waits for
    // the rest.
    m_Received.append(bytes, size_t(count));
    for (size_t end; (end = m_Received.find('\n')) != std::string::npos; m_Received.erase(0, end + 1))
        m_Hear(m_Received.substr(0, end));
}

void GameLine::Send(std::string line) const {
    constexpr size_t Longest = 64 * 1024;
    line.resize(std::min(line.size(), Longest));
    std::ranges::replace(line, '\n', ' '); // or a page could say more than one thing
    line += '\n';
    if (send(SocketDescriptor, line.data(), line.size(), MSG_NOSIGNAL) < 0) _exit(0);
}

void GameLine::SendPicture(cairo_surface_t* surface, int width, int height) const {
    width = std::min(width, LongestSide);
    height = std::min(height, LongestSide);
    {
        // The braces end cairo's hold on the memory before the loop below changes the pixels
        // directly.
        const Owned<cairo_surface_t, cairo_surface_destroy> target(
            cairo_image_surface_create_for_data(m_Memory, CAIRO_FORMAT_RGB24, width, height, width * 4));
        const Owned<cairo_t, cairo_destroy> brush(cairo_create(target.get()));
        cairo_translate(brush.get(), 0, height);
        cairo_scale(brush.get(), 1, -1); // rows from the bottom up
        cairo_set_source_surface(brush.get(), surface, 0, 0);
        cairo_set_operator(brush.get(), CAIRO_OPERATOR_SOURCE);
        cairo_paint(brush.get());
    }
    // On a little-endian machine cairo stores blue, green, red and an unused byte; this makes it
    // red, green, blue and opaque.
    for (uint8_t *pixel = m_Memory, *end = pixel + size_t(width) * height * 4; pixel != end; pixel += 4) {
        std::swap(pixel[0], pixel[2]);
        pixel[3] = 255;
    }
    Send("picture " + std::to_string(width) + " " + std::to_string(height));
}
