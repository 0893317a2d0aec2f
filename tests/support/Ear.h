#pragma once
// An observer that writes down what it is told. Owned by the test.

#include "core/observers/ISubject.h"
#include "engine/base/Object.h"
#include "engine/base/Value.h"

#include <functional>
#include <string>
#include <utility>
#include <vector>

struct Ear : Engine::Object, IObserver {
    // Gives a notice its word in `heard`; none for what the test doesn't care about.
    using Wording = std::function<std::string(const Engine::Value&)>;

    explicit Ear(Wording wording = nullptr) : m_Wording(std::move(wording)) {}

    void OnNotify(ISubject&, const Engine::Value& args) override {
        notices.push_back(args);
        if (m_Wording) Note(m_Wording(args));
    }
    void Note(const std::string& word) {
        if (!word.empty()) heard += (heard.empty() ? "" : " ") + word;
    }
    std::string Take() { return std::exchange(heard, ""); }
    // How often this very notice came.
    template <class T>
    int Count(const T& notice) const {
        int count = 0;
        for (const Engine::Value& told : notices)
            count += told.Get<T>() && *told.Get<T>() == notice;
        return count;
    }

    std::vector<Engine::Value> notices;
    std::string heard;

private:
    Wording m_Wording;
};
