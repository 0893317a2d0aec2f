#pragma once
// All that is wrong with the content, each thing once: the fault of a template is met in every file that uses it.
// What the game's own readers log as errors meanwhile counts, too.

#include "engine/base/Log.h"

#include <set>
#include <string>
#include <vector>

class Faults : public Engine::Object {
public:
    Faults() { Engine::Log::Written().Add(this, &Faults::Hear); }

    void Add(const std::string& place, const std::string& fault) { m_All.insert(place + ": " + fault); }
    void Add(const std::vector<std::string>& faults) { m_All.insert(faults.begin(), faults.end()); }
    const std::set<std::string>& GetAll() const { return m_All; }

private:
    void Hear(Engine::LogLevel level, const std::string& text) {
        if (level >= Engine::LogLevel::Error) m_All.insert(text);
    }

    std::set<std::string> m_All;
};
