#pragma once
// One callback for each key. The web view keeps two such tables for the whole run: its own reactions to the phone's
// answers, and the callbacks that came with the present request.

#include "engine/base/Static.h"
#include "native/features/NativeWebViewOption.h"

#include <map>
#include <stdexcept>

template <class T>
class CallbackHandlerOf {
public:
    // Throws for a key that has one, which stays.
    void Register(T key, Engine::Callback<> callback) {
        if (!m_NativeCallbacks.emplace(key, std::move(callback)).second)
            throw std::invalid_argument("An item with the same key has already been added.");
    }
    void Unregister(T key) { m_NativeCallbacks.erase(key); }
    void Invoke(T key) const {
        const auto found = m_NativeCallbacks.find(key);
        if (found != m_NativeCallbacks.end()) Engine::Callback<>(found->second)(); // it may clear the table
    }
    void Clear() { m_NativeCallbacks.clear(); }

private:
    std::map<T, Engine::Callback<>> m_NativeCallbacks;
};

struct CallbackHandler {
    enum class eKey { CLOSE = 0, TIMEOUT = 1, PAGE_LOAD = 2 };

    static CallbackHandlerOf<eKey>& Native() {
        static Engine::Static<CallbackHandlerOf<eKey>> handler;
        return *handler;
    }
    static CallbackHandlerOf<NativeWebViewOption::eType>& User() {
        static Engine::Static<CallbackHandlerOf<NativeWebViewOption::eType>> handler;
        return *handler;
    }
};
