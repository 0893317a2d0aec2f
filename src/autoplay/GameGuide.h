#pragma once
// This game as scripts and toddlers see it: who gets a finger, where a tray has its entries, which step plays and which
// hints show. It also starts the recipe that the command line names. Owned by the frame loop.

#include "autoplay/Follower.h"
#include "autoplay/FrameRules.h"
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
    std::string GetFault() const override { return m_Rules ? m_Rules->GetFault() : ""; }
    bool HasPlayer() const override { return m_Follower.has_value(); }
    std::string GetProgress() const override;
    std::string GetChapter() const override;
    bool IsChapterPlayed() const override;
    Still GetStill() const override;
    std::vector<const Engine::SceneObject*> FindThings() const override;
    std::string DescribeSound(std::string_view clip) const override;
    bool IsSoundOfWork(std::string_view clip) const override;
    bool IsAtHome() const override;
    std::vector<const Engine::SceneObject*> FindButtons() const override;
    int GetRankOnWayHome(const Engine::SceneObject& button) const override;
    bool HasHandover() const override { return m_LastStep > 0; }
    bool IsAtHandover() const override;

    void BeginFrame() override;
    void EndFrame() override;

private:
    std::string m_RecipeToStart;
    int m_LastStep = 0; // to which the script plays; 0: to its end
    mutable std::string m_Chapter;
    std::optional<FrameRules> m_Rules; // in runs that fail by them
    std::optional<Follower> m_Follower;
};
