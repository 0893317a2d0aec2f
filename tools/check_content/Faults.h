#pragma once
// All that is wrong with the content, each thing once: the fault of a template is met in every file that uses it.
// What the game's own readers log as errors meanwhile counts, too.

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"

#include <algorithm>
#include <set>
#include <string>
#include <vector>

class Faults : public Engine::Object {
public:
    Faults() { Engine::Log::Written().Add(this, &Faults::Hear); }

    void Add(const std::string& place, const std::string& fault) { m_All.insert(place + ": " + fault); }
    // In the first line of a JSON file that has this name in it.
    void Add(const std::string& file, const std::string& name, const std::string& fault) {
        const std::string text = Engine::Files::Read(file).value_or("");
        const auto place = text.begin() + ptrdiff_t(std::min(text.find('"' + name + '"'), text.size()));
        Add(Engine::Text::Format("{0}:{1}", file, 1 + std::count(text.begin(), place, '\n')), fault);
    }
    void Add(const std::vector<std::string>& faults) { m_All.insert(faults.begin(), faults.end()); }
    const std::set<std::string>& GetAll() const { return m_All; }

private:
    void Hear(Engine::LogLevel level, const std::string& text) {
        if (level >= Engine::LogLevel::Error) m_All.insert(text);
    }

    std::set<std::string> m_All;
};
