#pragma once
// Whether the internet answers: a thread of its own asks a configured address again and again, and the game is told of
// each change. Lives on an object of its own from the moment that the game starts to watch.

#include "engine/scene/Component.h"

#include <atomic>
#include <optional>
#include <string>
#include <thread>

namespace Engine {

class Reachability : public Component {
public:
    // Reports to this object from now on, first what is known or found out next.
    static void Watch(std::string object);

    // For start options and scripts: "yes", "no", "machine" (whether it has a network, which sends nothing), or the
    // address to ask. Empty for the configured address and, where there is none, for the second answer.
    static void Use(std::string answerOrAddress, std::string withoutAddress = "no");

protected:
    void OnUpdate() override;
    void OnDestroyed() override { m_Probe = {}; }

private:
    void StartProbe(const std::string& address);
    void AskMachine();
    void Report(bool isReachable);

    std::string m_Object;
    std::optional<bool> m_Reported;
    double m_NextLook = 0.0; // at the machine, in real time

    std::string m_Address; // that the probe asks
    std::atomic<bool> m_HasAnswer = false, m_IsAnswered = false;
    std::jthread m_Probe;
};

} // namespace Engine
