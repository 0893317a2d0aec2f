#pragma once
// Takes the game's analytics and writes one line of JSON for each event into "events.jsonl", with all that is known of
// the player by then. What it has seen is kept in its folder, so that a record that comes again is written once.

#include "engine/base/Value.h"

#include <atomic>
#include <mutex>
#include <set>
#include <string>

namespace httplib {
class Server;
}

class Collector {
public:
    // json: held by whoever reads or writes JSON.
    Collector(std::string folder, std::mutex& json);

    // POST /collect
    void Serve(httplib::Server& server);
    // "none", "status" (500), "slow", "silent" (nothing is taken), "lost" (taken, but the answer is 500). False for
    // any other.
    bool SetFault(const std::string& name);

private:
    enum class Fault { None, Status, Slow, Silent, Lost };

    bool Take(const std::string& body, const std::string& sender);
    static void Apply(Engine::Table& record, Engine::Table& user);

    std::string m_Folder;
    std::mutex& m_Json;
    std::atomic<Fault> m_Fault = Fault::None;
    std::set<std::string> m_Seen;
    Engine::Table m_Users; // by their devices
};
