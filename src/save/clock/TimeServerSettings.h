#pragma once
// Which server the trusted clock asks for the time.

#include "engine/data/Asset.h"

#include <string>

namespace Engine {
template <class T>
class Class;
}

class TimeServerSettings : public Engine::Asset {
public:
    static constexpr const char* ResourcePath = "Initialization/Settings/TimeServer";
    static void Describe(Engine::Class<TimeServerSettings>& type);

    const std::string& HostName() const { return m_HostName; }
    int Port() const { return m_Port; }

private:
    std::string m_HostName; // empty: nobody is asked
    int m_Port = 123;
};
