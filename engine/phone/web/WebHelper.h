#pragma once
// The process that loads and paints one web page (tools/webview), so that the game never holds a browser or trusts a
// page. Owned by the page's surface; the process ends with it. Nothing here waits.

#include "engine/graphics/device/Image.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {

class WebHelper {
public:
    // One that can't be started has ended at once.
    explicit WebHelper(std::vector<std::string> arguments);
    WebHelper(const WebHelper&) = delete;
    ~WebHelper();

    void Send(const std::string& line);
    std::optional<std::string> Receive();
    bool HasEnded() const { return m_HasEnded; }
    // The picture that it has announced; none for a size that can't be.
    std::optional<Image> ReadPicture(int width, int height) const;

private:
    bool Start(std::vector<std::string> arguments);

    int m_Process = -1, m_Socket = -1, m_Memory = -1;
    std::string m_Received;
    bool m_HasEnded = false;
};

} // namespace Engine
