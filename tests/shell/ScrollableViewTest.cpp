#include "shell/title/ScrollableView.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "input/touch/TouchManager.h"
#include "tests/gameui/SceneTest.h"

using namespace Engine;

namespace {

// A page of 1000 by 1000 behind a window of 400 by 400: it has 600 to go.
class ScrollableViewTest : public SceneTest {
protected:
    void Load(const std::string& fields = "") {
        SceneObject& top = LoadScene("<Object name='Top'><Object name='Window'><BoxCollider size='400 400 "
                                     "0'/><ScrollableView scrollingObject='Page' " +
                                     fields +
                                     "/></Object><Object name='Page' position='0 0 5'><BoxCollider size='1000 1000 0'/>"
                                     "<MeshRenderer><material shader='Sprite'/></MeshRenderer></Object></Object>");
        m_View = top.GetComponentInChildren<ScrollableView>(Inactive::Included);
        m_Page = top.FindChild("Page");
    }
    Vector2 Place() const { return m_Page->GetTransform().GetPosition().XY(); }
    static TouchEvent At(float pixels) { return {.position = {0, pixels}}; }

    ScrollableView* m_View;
    SceneObject* m_Page;
};

} // namespace

TEST_F(ScrollableViewTest, ItStopsAtBothEndsOfEitherAxis) {
    for (const bool isVertical : {true, false}) {
        Load(isVertical ? "" : "isVertical='false'");
        const Vector2 onward = isVertical ? Vector2(0, 1) : Vector2(-1, 0);
        EXPECT_EQ(Place(), onward * -300);
        Draw({onward * -150, onward * -100, onward * 300, onward * 700});
        EXPECT_EQ(Place(), onward * 300);
        Draw({onward * 150, onward * 100, onward * -300, onward * -700});
        EXPECT_EQ(Place(), onward * -300);
        DestroyNow(m_Page->GetParent());
    }
}

TEST_F(ScrollableViewTest, ItFollowsTheFingerOnEveryScreenAlsoTwiceInAFrame) {
    Load();
    for (const int height : {384, 768, 1536}) {
        Screen::SetSize(height * 2, height);
        m_View->SnapTopOrLeft();
        m_View->OnTouchBegan(At(0));
        for (const float units : {20.0f, 20.0f, 70.0f, 120.0f})
            m_View->OnTouchMoved(At(units * float(height) / 768));
        m_View->OnTouchEnded(At(0));
        Step(5);
        EXPECT_NEAR(Place().y, -200.0f, 0.01f) << height;
    }
}

TEST_F(ScrollableViewTest, AFlingGlidesAndComesToRest) {
    Load();
    Draw({{0, -100}, {0, -80}, {0, -40}});
    StepSeconds(1.0f);
    EXPECT_NEAR(Place().y, -300 + 40 + 112.5f, 4.0f); // from 300 a second to none in 0.75 s
}

TEST_F(ScrollableViewTest, ItStandsStillOnceAWindowOpens) {
    Load();
    Draw({{0, -100}, {0, -80}, {0, -40}});
    TouchManager::Instance().SetIsHandlingTouches(false);
    const Vector2 place = Place();
    Step();
    TouchManager::Instance().SetIsHandlingTouches(true);
    StepSeconds(1.0f);
    EXPECT_EQ(Place(), place);
}

TEST_F(ScrollableViewTest, ItFollowsItsOwnMovesAndAPageThatShrinks) {
    Load();
    m_View->GetTransform().SetPosition({0, 50, 0});
    Step();
    m_View->SnapBottomOrRight();
    m_Page->GetComponent<BoxCollider>()->SetSize({1000, 300, 0});
    Step();
    const auto& material = *m_Page->GetComponent<Renderer>()->GetSharedMaterial();
    EXPECT_EQ(material.GetNumber("_PositionTop"), 250.0f);
    EXPECT_EQ(material.GetNumber("_PositionBottom"), -150.0f);
    EXPECT_FALSE(m_View->OnTouchBegan(At(0))) << "there is nothing to scroll";
    EXPECT_EQ(Place().y, 0.0f) << "no gap below it";
}
