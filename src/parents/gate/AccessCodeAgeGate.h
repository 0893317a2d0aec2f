#pragma once
// The gate that asks for a code, and the settings that hold it. One for the whole game.

#include "core/singletons/ScriptableSingleton.h"
#include "engine/base/Callback.h"

namespace Engine {
template <class T>
class Class;
}

class AccessCodeAgeGate : public ScriptableSingleton<AccessCodeAgeGate> {
public:
    static void Describe(Engine::Class<AccessCodeAgeGate>& type);
    static constexpr const char* ResourcePath = "Security/AccessCodeAgeGate";

    static void Show(const Engine::Callback<>& onSucceeded);
    const std::string& AccessCode() const { return m_AccessCode; }

private:
    std::string m_AccessCode;
};
