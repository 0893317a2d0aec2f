#pragma once
// Which object serves a purpose that an interface names: texts, for example. It owns what was set.

#include "engine/base/Object.h"

#include <memory>
#include <typeindex>
#include <unordered_map>

class ServiceLocator {
public:
    // None takes the present one away; one that isn't a T is ignored.
    template <class T>
    void Set(std::shared_ptr<Engine::Object> service) {
        if (!service)
            m_Services.erase(typeid(T));
        else if (dynamic_cast<T*>(service.get()))
            m_Services[typeid(T)] = std::move(service);
    }
    // None if nobody serves as a T.
    template <class T>
    T* Get() const {
        auto found = m_Services.find(typeid(T));
        return found == m_Services.end() ? nullptr : dynamic_cast<T*>(found->second.get());
    }
    void Clear() { m_Services.clear(); }

private:
    std::unordered_map<std::type_index, std::shared_ptr<Engine::Object>> m_Services;
};

// The services of the whole game.
class CoreServices {
public:
    template <class T>
    static void Set(std::shared_ptr<Engine::Object> service) {
        GetServices().Set<T>(std::move(service));
    }
    template <class T>
    static T* Get() {
        return GetServices().Get<T>();
    }

private:
    static ServiceLocator& GetServices();
};
