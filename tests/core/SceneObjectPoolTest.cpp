/*
 * Follows instances through a pool: out with Get, back with Release, made ahead with Fill or
 * TemporalFill and dropped with Clear. The fixture registers the game's classes before it adds the
 * pool component to an object of its own. The counts tell instances that are out from those that
 * wait inside.
 */
#include "core/loading/SceneObjectPool.h"
#include "RegisterGame.h"
#include "tests/support/EngineTest.h"

#include "engine/data/Template.h"

using namespace Engine;

namespace {

class SceneObjectPoolTest : public EngineTest {
protected:
    SceneObjectPoolTest() {
        RegisterGame();
        m_Pool = &SceneObject::Create("pool").AddComponent<SceneObjectPool>();
    }
    Ref<SceneObjectPool> m_Pool;
};

TEST_F(SceneObjectPoolTest, InstancesGoOutAndComeBack) {
    WriteContent("Templates/Cup.template", "<Object name='Cup' position='3 4' scale='2'/>");
    m_Pool->SetTemplate(Resources::Load<Template>("Templates/Cup"));
    Ref<SceneObject> cup = m_Pool->Get();
    EXPECT_EQ(cup->GetName(), "Cup");
    // The template's position of 3 4 is not kept, while its scale of 2 is.
    EXPECT_EQ(cup->GetTransform().GetLocalPosition(), Vector3());
    EXPECT_EQ(cup->GetTransform().GetLocalScale(), Vector3(2, 2, 2));
    EXPECT_TRUE(cup->IsActive());
    EXPECT_EQ(cup->GetParent(), nullptr);
    EXPECT_EQ(m_Pool->CountActive(), 1);

    cup->GetComponent<SceneObjectPoolTag>()->Release();
    EXPECT_FALSE(cup->IsActive());
    // A waiting instance hangs below a child of the pool's object, not below that object itself.
    EXPECT_EQ(cup->GetParent()->GetParent(), &m_Pool->GetObject());
    EXPECT_EQ(m_Pool->Get(), cup);
}

TEST_F(SceneObjectPoolTest, OneOnAnObjectThatIsSwitchedOffWorksToo) {
    SceneObject& shelf = SceneObject::Create("shelf");
    shelf.SetActive(false);
    auto& pool = shelf.AddComponent<SceneObjectPool>();
    const Ref<SceneObject> cup = pool.Get();
    pool.Release(cup);
    shelf.SetActive(true);
    // Release has to work before the pool's object was ever active. Switching the object on
    // afterwards must not make a second holder, or there would be two children here.
    EXPECT_EQ(shelf.CountChildren(), 1);
    EXPECT_EQ(cup->GetParent(), shelf.GetChild(0));
}

TEST_F(SceneObjectPoolTest, AnInstanceIsNeverInsideTwice) {
    auto cups = m_Pool->Get(2);
    m_Pool->Release(cups);
    EXPECT_THROW(m_Pool->Release(cups[1]), std::logic_error);
    EXPECT_THROW(m_Pool->Release(cups[0]), std::logic_error) << "also below the last one";
    EXPECT_EQ(m_Pool->CountInactive(), 2);
    m_Pool->Clear();
    EXPECT_EQ(m_Pool->CountInactive(), 0);
    // The Ref turns empty once the frame has run, as Clear has the waiting instances destroyed.
    Step();
    EXPECT_FALSE(cups[0]);
}

TEST_F(SceneObjectPoolTest, FillsItselfOverTime) {
    // One instance comes every 0.5 seconds: none at 0.4, the first by 0.6, and at 3.6 it has
    // stopped at three although there was time for more.
    m_Pool->TemporalFill(3, 0.5f);
    StepSeconds(0.4f);
    EXPECT_EQ(m_Pool->CountAll(), 0);
    StepSeconds(0.2f);
    EXPECT_EQ(m_Pool->CountAll(), 1);
    StepSeconds(3.0f);
    EXPECT_EQ(m_Pool->CountAll(), 3);
    // Fill takes the total to five, so it adds two to the three that are there.
    m_Pool->Fill(5);
    EXPECT_EQ(m_Pool->CountInactive(), 5);
}

} // namespace
