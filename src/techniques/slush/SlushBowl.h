#pragma once
// The glass below the slush machine. It counts no millilitres: the nozzle tells it its level and its next colour.
// The recipe manager owns it.

#include "cooking/bowls/GlassBowl.h"

class SlushMixture;

class SlushBowl : public GlassBowl {
public:
    static void Describe(Engine::Class<SlushBowl>& type);

    SlushMixture& GetMixture() const; // raises std::bad_cast if its content is another

    virtual void Fill(float ratio);
    // One frame's worth, at its own speed.
    virtual void Fill();
    // Of the band that begins now.
    virtual void SetColor(Engine::Color color);

    void UpdateState(int stateIndex) override;

private:
    float m_FillingSpeed = 0.1f;
    float m_Ratio = 0.0f;
};
