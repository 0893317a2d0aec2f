#include "engine/phone/NativeLayer.h"
#include "engine/input/Input.h"
#include "engine/phone/Java.h"
#include "engine/phone/NativeSpinner.h"
#include "tests/engine/graphics/GraphicsTest.h"

using namespace Engine;

class NativeLayerTest : public GraphicsTest {};

// Cameras that clear nothing draw on the picture of the frame before: the popup must not stay on it.
TEST_F(NativeLayerTest, WhatLiesOverTheGameLeavesNoTraceOnItsPicture) {
    m_Loop.Add(std::make_unique<Input>());
    m_Loop.Add(std::make_unique<NativeLayer>());
    AddCamera().SetBackgroundColor({0, 1, 0});
    Step();
    ASSERT_EQ(At(0, 0), "0 255 0 255");
    Scenes::FindObject("Camera")->GetComponent<Camera>()->SetClearing(Clearing::Nothing);

    JavaClass("com.NativeUtilities.Utils.Utils").Call("ShowSpinner", true, true, "");
    Step();
    EXPECT_EQ(At(30, 30), "0 115 0 255");
    Step();
    EXPECT_EQ(At(30, 30), "0 115 0 255") << "it gets darker from frame to frame";
    JavaClass("com.NativeUtilities.Utils.Utils").Call("ShowSpinner", false, false, "");
    Step();
    EXPECT_EQ(At(30, 30), "0 255 0 255");
}
