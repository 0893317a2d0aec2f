#pragma once
// The slush machine while it is being filled: a bowl of bowls, one for each tank, of which one has its turn.
// The recipe manager owns it, until the playable machine takes its place.

#include "cooking/bowls/Bowl.h"

#include <map>

class SlushMachineBowl : public Bowl {
public:
    static void Describe(Engine::Class<SlushMachineBowl>& type);

    static constexpr const char* RecipeID = "SlushMachineBowl";

    // The tank whose turn it is.
    Bowl& GetSlushBowl() const { return *m_SlushBowls.at(m_SlushBowlIndex); }
    // After the last one comes the first.
    void IncrementBowlIndex();
    // A step begins with the tank whose turn it is, and returns to the same one when the player comes back.
    void BeginStep(int stepIndex) { m_BowlIndexOfStep[stepIndex] = m_SlushBowlIndex; }
    void ReturnToStep(int stepIndex);
    // From that tank to the machine, when it is shown at this scale.
    Engine::Vector3 ContainerOffset(Engine::Vector3 scale) const;

    bool IsReadyToExit() const override { return true; }

protected:
    void OnCreated() override;

private:
    void SetBowlIndex(size_t index);

    std::vector<Engine::Ref<Bowl>> m_SlushBowls;
    size_t m_SlushBowlIndex = 0;
    std::map<int, size_t> m_BowlIndexOfStep;
};
