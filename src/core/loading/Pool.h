#pragma once
// Instances that are used again instead of being made anew; the one that came back last goes out first.
// T is a handle that can be none, like Engine::Ref.

#include "engine/base/Event.h"

#include <algorithm>
#include <functional>
#include <stdexcept>
#include <vector>

template <class T>
class Pool {
public:
    using Factory = std::function<T()>;
    using Action = Engine::Callback<T>;

    // Without a factory its instances are none.
    Pool(Factory factoryFunction, Action actionOnCreate, Action actionOnGet, Action actionOnRelease)
        : m_FactoryFunction(std::move(factoryFunction)) {
        ActionOnCreate.Add(std::move(actionOnCreate));
        ActionOnGet.Add(std::move(actionOnGet));
        ActionOnRelease.Add(std::move(actionOnRelease));
    }

    Engine::Event<T> ActionOnCreate, ActionOnGet, ActionOnRelease;

    int CountAll() const { return m_CountAll; } // ever made
    int CountActive() const { return m_CountAll - CountInactive(); }
    int CountInactive() const { return int(m_Instances.size()); }

    void Create() {
        T instance = m_FactoryFunction ? m_FactoryFunction() : T();
        m_Instances.push_back(instance);
        ++m_CountAll;
        ActionOnCreate.Raise(instance);
    }
    T Get() {
        if (m_Instances.empty()) Create();
        T instance = m_Instances.back();
        m_Instances.pop_back();
        ActionOnGet.Raise(instance);
        return instance;
    }
    // Without those that are none.
    std::vector<T> Get(int count) {
        std::vector<T> instances;
        for (int i = 0; i < count; ++i)
            if (T instance = Get()) instances.push_back(instance);
        return instances;
    }
    void Release(T instance) {
        if (!instance) return;
        if (std::ranges::find(m_Instances, instance) != m_Instances.end())
            throw std::logic_error("Attempted to release an object that is already released to Pool.");
        ActionOnRelease.Raise(instance);
        m_Instances.push_back(instance);
    }
    void Release(const std::vector<T>& instances) {
        for (const T& instance : instances)
            Release(instance);
    }
    // So many are inactive afterwards, at least.
    void Fill(int count) { Release(Get(count)); }
    // Forgets the inactive ones. They stay counted.
    void Clear() { m_Instances.clear(); }

private:
    std::vector<T> m_Instances;
    Factory m_FactoryFunction;
    int m_CountAll = 0;
};
