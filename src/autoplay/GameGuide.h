#pragma once
// This game as scripts and toddlers see it: who gets a finger, where a tray has its entries, which step plays and which
// hints show. It also starts the recipe that the command line names. Owned by the frame loop.

#include "engine/app/Guide.h"

#include <string>

namespace Engine {
class CommandLine;
}

class RecipeStep;

class GameGuide final : public Engine::Guide {
public:
    explicit GameGuide(const Engine::CommandLine& options);

    std::string GetFirstScene() const override;
    bool IsTakingTouches() const override;
    Reach GetReach(const Engine::SceneObject& object, Engine::Vector2 pixel) const override;
    std::optional<TrayEntry> FindInTray(std::string_view id) const override;
    std::string GetFault() const override { return m_Fault; }
    std::string GetProgress() const override;
    std::string GetChapter() const override;
    bool IsChapterPlayed() const override;
    Still GetStill() const override;
    std::vector<const Engine::SceneObject*> FindThings() const override;
    std::string DescribeSound(std::string_view clip) const override;
    bool IsAtHome() const override;
    std::vector<const Engine::SceneObject*> FindButtons() const override;
    int GetRankOnWayHome(const Engine::SceneObject& button) const override;
    bool HasHandover() const override { return m_LastStep > 0; }
    bool IsAtHandover() const override;

    void BeginFrame() override;

private:
    void LookForFaults();

    std::string m_RecipeToStart;
    int m_LastStep = 0; // to which the script plays; 0: to its end

    mutable std::string m_Chapter;
    std::string m_Fault;
    const RecipeStep* m_PausedStep = nullptr; // the one in which the present pause began
    float m_HeldFor = 0.0f;                   // seconds
};
