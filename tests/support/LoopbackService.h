#pragma once
// The developers' loopback service as its own process, on free ports, for as long as this object lives.

#include <string>
#include <vector>

class LoopbackService {
public:
    // folder: where it keeps its files. The game finds the settings that lead to it in ContentFolder().
    explicit LoopbackService(std::string folder, std::vector<std::string> options = {});
    ~LoopbackService();
    LoopbackService(const LoopbackService&) = delete;
    LoopbackService& operator=(const LoopbackService&) = delete;

    std::string ContentFolder() const { return m_Folder + "/content"; }
    const std::string& Address() const { return m_Address; }
    void SetConfiguration(const std::string& key, const std::string& json) const;
    // "configurations=garbage&time=silent"
    void Control(const std::string& faults) const;
    // The keys that were asked for, one line for each request.
    std::vector<std::string> Queries() const;
    void Stop();

private:
    std::string ReadOutput() const;

    std::string m_Folder;
    std::string m_Address;
    int m_Process = -1;
};
