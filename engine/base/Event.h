#pragma once
// A list of listeners that are all told when something happens. Owned by whoever raises it.
// A listener added twice is told twice; removing takes one away, so "remove, then add" keeps it single.

#include "engine/base/Callback.h"

#include <memory>

namespace Engine {

template <class... Arguments>
class Event {
public:
    using Listener = Callback<Arguments...>;

    void Add(Listener listener) {
        if (listener) Writable().push_back(std::move(listener));
    }
    template <class T, class M>
    void Add(T* target, void (M::*method)(Arguments...)) {
        Add(Listener(target, method));
    }
    void Remove(const Listener& listener) {
        if (!m_Listeners) return;
        auto& listeners = Writable(); // before the search: it takes out those whose owners are gone
        for (auto one = listeners.begin(); one != listeners.end(); ++one) {
            if (*one == listener) {
                listeners.erase(one);
                return;
            }
        }
    }
    template <class T, class M>
    void Remove(T* target, void (M::*method)(Arguments...)) {
        Remove(Listener(target, method));
    }
    void Clear() { m_Listeners.reset(); }
    bool IsEmpty() const { return !m_Listeners || m_Listeners->empty(); }

    // Tells the listeners that are there now; those added or removed meanwhile count from the next time on.
    // What a listener throws reaches the caller, and those behind it aren't told.
    void Raise(Arguments... arguments) const {
        auto listeners = m_Listeners;
        if (!listeners) return;
        for (const Listener& listener : *listeners)
            listener(arguments...);
    }

private:
    std::vector<Listener>& Writable() {
        if (!m_Listeners) {
            m_Listeners = std::make_shared<std::vector<Listener>>();
        } else if (m_Listeners.use_count() > 1) { // being raised: the pass keeps its own list
            m_Listeners = std::make_shared<std::vector<Listener>>(*m_Listeners);
        }
        std::erase_if(*m_Listeners, [](const Listener& listener) { return !listener.IsAlive(); });
        return *m_Listeners;
    }

    std::shared_ptr<std::vector<Listener>> m_Listeners;
};

} // namespace Engine
