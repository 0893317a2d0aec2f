#pragma once
// This game as scripts and toddlers see it: who gets a finger, where a tray has its entries, which step plays and which
// hints show. It also starts the recipe that the command line names. Owned by the frame loop.

#include "engine/app/Guide.h"

#include <string>

namespace Engine {
class CommandLine;
}

class GameGuide final : public Engine::Guide {
public:
    explicit GameGuide(const Engine::CommandLine& options);

    std::string GetFirstScene() const override;
    bool IsTakingTouches() const override;
    Reach GetReach(const Engine::SceneObject& object, Engine::Vector2 pixel) const override;
    std::optional<TrayEntry> FindInTray(std::string_view id) const override;
    bool HasHandover() const override { return !m_LastStep.empty(); }
    bool IsAtHandover() const override;

    void BeginFrame() override;

private:
    std::string m_RecipeToStart;
    std::string m_LastStep;
};
