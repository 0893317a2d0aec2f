/*
 * Sets which orientations are allowed and checks the side shown, without a frame in between where
 * the turn must be immediate. With every side allowed, the shape of the window decides.
 */
#include "RegisterGame.h"
#include "engine/graphics/device/Screen.h"
#include "engine/phone/Rotation.h"
#include "graphics/helpers/OrientationSetup.h"
#include "tests/support/EngineTest.h"

using namespace Engine;
using Rotation::Side;

using OrientationTest = EngineTest;

TEST_F(OrientationTest, ThePictureTurnsAtOnceAndFollowsTheDeviceOnlyLater) {
    RegisterGame();
    Screen::SetSize(1024, 768);
    auto& setup = SceneObject::Create("Setup").AddComponent<OrientationSetup>();
    setup.SetAllowedOrientation(OrientationSetup::Orientation::PortraitUpsideDown);
    EXPECT_EQ(Rotation::GetShownSide(), Side::PortraitUpsideDown);
    // Waits more than two seconds, so that a delayed turn would show.
    StepSeconds(2.1f);
    EXPECT_EQ(Rotation::GetShownSide(), Side::PortraitUpsideDown) << "it isn't allowed to follow";
    setup.SetAllowedOrientation(OrientationSetup::Orientation::LandscapeRight);
    EXPECT_EQ(Rotation::GetShownSide(), Side::LandscapeRight);
    setup.SetAllowedOrientation(OrientationSetup::Orientation::All);
    Screen::SetSize(768, 1024);
    EXPECT_EQ(Rotation::GetShownSide(), Side::Portrait);
    // The size is set through a static call and would outlast this test, so it is put back.
    Screen::SetSize(1024, 768);
}
