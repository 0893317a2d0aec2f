/*
 * Drives authored sliders and rockers with a finger and checks which value or side they take from
 * its place. Both tests load a scene under "Top", touch it in world units, then read the component
 * and its children back.
 */
#include "tests/gameui/SceneTest.h"

#include "RegisterGame.h"
#include "gameui/buttons/UIDirectionalButton.h"
#include "gameui/buttons/UISlider.h"

using namespace Engine;

namespace {

class SliderTest : public SceneTest {
protected:
    // The scenes name game components such as UISlider, so the types are registered before a test
    // loads one.
    SliderTest() { RegisterGame(); }
    static Transform& Find(const char* name) { return Scenes::FindObject(name)->GetTransform(); }
};

TEST_F(SliderTest, TheThumbFollowsTheFingerBetweenItsMarks) {
    auto& slider = *LoadScene(R"(<Object name='Top' position='100 0'><BoxCollider size='240 60 1'/>
      <UISlider minBound='Min' maxBound='Max' slider='Thumb' maxValue='10'/>
      <Object name='Min' position='-100 0'/><Object name='Max' position='100 0'/><Object name='Thumb'/></Object>)")
                        .GetComponent<UISlider>();
    // Top stands at 100, which puts the marks at 0 and 200 in the world; 150 is three quarters of
    // the way, so 7.5 of 10.
    Press({150, 0});
    EXPECT_NEAR(slider.CurrentValue(), 7.5, 1e-3);
    EXPECT_NEAR(Find("Thumb").GetPosition().x, 150, 1e-2);
    // The finger is now beyond Max and off the collider, yet the drag goes on and the ratio stops
    // at 1. The value set below is held at the lower end in the same way.
    Move({400, 200});
    EXPECT_EQ(slider.Ratio(), 1);
    slider.SetCurrentValue(-3);
    EXPECT_EQ(Find("Thumb").GetPosition().x, 0);
}

TEST_F(SliderTest, ARockerHoldsTheButtonOfTheFingersSide) {
    auto& rocker = *LoadScene(R"(<Object name='Top'><BoxCollider size='200 60 1'/>
      <UIDirectionalButton buttonLeft='Left' buttonRight='Right'/>
      <Object name='Left' scale='2'><UIButton/><UIButtonScaleEffect useScaleByFactor='true' scaleByFactor='0.9'/></Object>
      <Object name='Right'><UIButton/><UIButtonScaleAndOffsetEffect offset='0 -5 0'/></Object></Object>)")
                        .GetComponent<UIDirectionalButton>();
    Press({-50, 0});
    // The factor works on the authored scale: 2 × 0.9 = 1.8.
    EXPECT_FLOAT_EQ(Find("Left").GetLocalScale().x, 1.8f);
    // The finger crosses the middle without lifting, so Left has to get its scale of 2 back while
    // Right goes down by 5.
    Move({50, 0});
    EXPECT_EQ(rocker.Direction(), UIDirectionalButton::eDirection::RIGHT);
    EXPECT_EQ(Find("Left").GetLocalScale().x, 2);
    EXPECT_EQ(Find("Right").GetLocalPosition().y, -5);
    Lift();
    EXPECT_EQ(rocker.Direction(), UIDirectionalButton::eDirection::NONE);
    EXPECT_EQ(Find("Right").GetLocalPosition().y, 0);
}

} // namespace
