#pragma once
// Whether every text that the content asks for exists. English must be whole; the other languages may still grow.

#include <string>
#include <vector>

class Texts {
public:
    // Remembers the texts that an authored file asks for.
    void Look(const std::string& file);
    void Need(const std::string& key, const std::string& place) { m_Uses.push_back({key, place}); }
    std::vector<std::string> ListKeys() const; // of the English texts
    // What English lacks.
    std::vector<std::string> FindErrors() const;
    // A line for each language that isn't whole.
    std::vector<std::string> FindGaps() const;

private:
    struct Use {
        std::string key;
        std::string place; // file and line
    };
    std::vector<Use> m_Uses;
};
