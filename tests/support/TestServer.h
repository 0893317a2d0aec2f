#pragma once
// A web server on this machine whose answers a test writes itself. Owned by the test; it listens from Start on.

#include <httplib.h>
#include <string>
#include <thread>
#include <type_traits>

template <class Server>
class TestServerOf : public Server {
public:
    using Server::Server;
    ~TestServerOf() override {
        this->stop();
        if (m_Thread.joinable()) m_Thread.join();
    }

    void Start() {
        this->set_keep_alive_max_count(1); // or stopping waits for idle connections
        m_Port = this->bind_to_any_port("127.0.0.1");
        m_Thread = std::thread([this] { this->listen_after_bind(); });
        while (!this->is_running())
            std::this_thread::yield();
    }
    std::string Address(const std::string& path) const {
        const std::string scheme = std::is_same_v<Server, httplib::SSLServer> ? "https" : "http";
        return scheme + "://127.0.0.1:" + std::to_string(m_Port) + path;
    }

private:
    int m_Port = 0;
    std::thread m_Thread;
};

using TestServer = TestServerOf<httplib::Server>;
using EncryptedTestServer = TestServerOf<httplib::SSLServer>; // made from a certificate's file and its key's
