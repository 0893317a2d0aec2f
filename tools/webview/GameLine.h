#pragma once
// The helper's end of the line to the game, and the memory that they share (see WebProtocol.h). Owned by main.

#include "tools/webview/Owned.h"

#include <cairo.h>
#include <functional>
#include <gio/gio.h>
#include <string>

class GameLine {
public:
    // Throws if it wasn't the game that started this program.
    GameLine();

    // From now on, in the main loop. The program ends when the game closes the line.
    void Listen(std::function<void(const std::string& line)> hear);
    void Send(std::string line) const;
    void SendPicture(cairo_surface_t* surface, int width, int height) const;

private:
    void Receive();

    uint8_t* m_Memory;
    std::function<void(const std::string&)> m_Hear;
    std::string m_Received;
};
