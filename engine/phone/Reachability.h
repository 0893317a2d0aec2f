#pragma once
// Whether the internet answers: asks a configured address again and again, and tells the game of each change.
// Lives on an object of its own from the moment that the game starts to watch.

#include "engine/platform/WebRequest.h"
#include "engine/scene/Component.h"

#include <memory>
#include <optional>
#include <string>

namespace Engine {

class Reachability : public Component {
public:
    // Reports to this object from now on, first what is known or found out next.
    static void Watch(std::string object);

    // For start options and scripts: "yes", "no", or the address to ask. Empty for the configured one.
    static void Use(std::string answerOrAddress);

protected:
    void OnStarted() override;

private:
    Routine Probe();
    void Report(bool isReachable);

    std::string m_Object;
    std::optional<bool> m_Reported;
};

} // namespace Engine
