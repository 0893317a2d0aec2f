#pragma once
// A web server on this machine whose answers a test writes itself. Owned by the test; it listens from Start on.

#include <httplib.h>
#include <string>
#include <thread>

class TestServer : public httplib::Server {
public:
    ~TestServer() override {
        stop();
        if (m_Thread.joinable()) m_Thread.join();
    }

    void Start() {
        set_keep_alive_max_count(1); // or stopping waits for idle connections
        m_Port = bind_to_any_port("127.0.0.1");
        m_Thread = std::thread([this] { listen_after_bind(); });
        while (!is_running())
            std::this_thread::yield();
    }
    std::string Address(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(m_Port) + path; }

private:
    int m_Port = 0;
    std::thread m_Thread;
};
