/*
 * Checks the flight, the place and the number of particles. Each test writes a small template with
 * the fields it needs, makes an object from it and lets time pass in steps. Size and speed are set
 * to 0 where they would blur the result, so that the centre of the bounds is the place of the
 * single particle.
 */
#include "engine/data/Template.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

class ParticleTest : public EngineTest {
protected:
    ParticleSystem& Add(const std::string& fields, const std::string& more = {}) {
        WriteContent("P.template",
                     "<Object name=\"P\"><ParticleSystem " + fields + ">" + more + "</ParticleSystem></Object>");
        // All templates here have the same name, so the earlier one is released before loading;
        // otherwise it could be found again in place of the new text.
        Resources::ReleaseUnused();
        return *Resources::Load<Template>("P")->Make().GetComponent<ParticleSystem>();
    }
};

TEST_F(ParticleTest, ParticleFliesTheWrongWay) {
    ParticleSystem& straight = Add(R"(rate="0" startSpeed="100" startLifetime="2" startSize="0")");
    straight.Emit(1);
    StepSeconds(1.9f);
    EXPECT_NEAR(straight.GetBounds().center.y, 190.0f, 1.0f) << "speed times time";
    // The age is now 2.1 seconds, past the lifetime of 2.
    StepSeconds(0.2f);
    EXPECT_EQ(straight.CountParticles(), 0);
    ParticleSystem& falling = Add(R"(rate="0" startSpeed="0" startLifetime="2" startSize="0" gravity="0.5")");
    falling.Emit(1);
    StepSeconds(1.0f);
    // Half of acceleration times time squared: 0.5 * 0.5 * 1 = 0.25 of the world's gravity.
    EXPECT_NEAR(falling.GetBounds().center.y, ParticleSystem::WorldGravity.y * 0.25f, 1.0f);
}

TEST_F(ParticleTest, OnlyTheCarriedGoWhereTheirObjectGoes) {
    for (const bool isCarried : {false, true}) {
        ParticleSystem& snow =
            Add(isCarried ? R"(rate="0" startSpeed="0" carried="true")" : R"(rate="0" startSpeed="0")");
        Step();
        snow.Emit(1);
        // Moved only after the birth: a free particle stays at the origin, a carried one comes
        // along.
        snow.GetTransform().SetPosition({300, 40, 0});
        Step();
        EXPECT_EQ(snow.GetBounds().center, isCarried ? Vector3(300, 40) : Vector3());
    }
}

TEST_F(ParticleTest, WrongNumberIsBorn) {
    ParticleSystem& system = Add(R"(rate="30" startLifetime="9" duration="1" startDelay="0.5" playsAtStart="false")",
                                 R"(<bursts><Item time="0" count="5"/></bursts>)");
    StepSeconds(1.0f);
    EXPECT_EQ(system.CountParticles(), 0);
    system.Play();
    StepSeconds(0.45f);
    EXPECT_EQ(system.CountParticles(), 0) << "still waiting";
    StepSeconds(0.55f);
    // Half a second is left after the delay: the burst of 5 and 30 * 0.5 = 15.
    EXPECT_NEAR(system.CountParticles(), 5 + 15, 1);
    StepSeconds(1.0f);
    // After 1.5 seconds of emission there are 45 from the rate, and the second round has begun
    // with its burst. With a lifetime of 9 none has died yet.
    EXPECT_NEAR(system.CountParticles(), 10 + 45, 1) << "one burst in each round";
    system.SetEmitting(false);
    StepSeconds(1.0f);
    // Had it gone on, a third burst and 30 more would have come.
    EXPECT_NEAR(system.CountParticles(), 10 + 45, 1);
    system.Stop();
    EXPECT_TRUE(system.IsAlive()) << "the living ones finish";
    system.Clear();
    EXPECT_FALSE(system.IsAlive());
}
