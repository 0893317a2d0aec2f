#pragma once
// The game's servers (tools/services) as a process of their own, on free ports of this machine, for as long as this
// object lives. Owned by the application (--services) or by a test.

#include <string>
#include <vector>

namespace Engine {

class LocalServices {
public:
    // They keep their key and their files in the folder. Throws if they don't come up.
    explicit LocalServices(std::string folder, std::vector<std::string> options = {});
    ~LocalServices() { Stop(); }
    LocalServices(const LocalServices&) = delete;
    LocalServices& operator=(const LocalServices&) = delete;

    const std::string& GetFolder() const { return m_Folder; }
    // Holds the settings that lead the game to them, with their public key.
    std::string ContentFolder() const { return m_Folder + "/content"; }
    const std::string& Address() const { return m_Address; }
    // "configurations=garbage&time=silent". Waits for the answer; false if they refuse it.
    bool TryControl(const std::string& faults) const;
    // All that they have printed.
    std::string ReadOutput() const;
    void Stop();

private:
    void WaitUntilReady();

    std::string m_Folder;
    std::string m_Address;
    int m_Process = -1;
};

} // namespace Engine
