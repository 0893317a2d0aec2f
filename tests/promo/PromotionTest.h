#pragma once
// A fixture with the game's own gate and dialogs over an empty menu, online, and pictures that lie in the cache
// already.

#include "engine/base/Threads.h"
#include "engine/graphics/device/Image.h"
#include "engine/phone/Reachability.h"
#include "native/ZuvekInternetReachability.h"
#include "tests/parents/ParentsTest.h"

#include <chrono>
#include <thread>

class PromotionTest : public ParentsTest {
protected:
    PromotionTest() { SetOnline(true); }

    void SetOnline(bool isOnline) {
        Reachability::Use(isOnline ? "yes" : "no");
        ZuvekInternetReachability::Instance();
        Step(4);
    }
    static void WritePicture(const std::string& file) {
        const auto bytes = Image(4, 4).EncodePng();
        Files::Write(file, std::string(bytes.begin(), bytes.end()));
    }
    static void Cache(const std::string& path) { WritePicture(Folders::Persistent() + "/" + path); }
    // They are decoded in the background.
    void WaitForPictures() {
        for (; Jobs::IsBusy(); Step())
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    void TapObject(const SceneObject& object) {
        InputFeed::PressFinger(
            1, CameraManager::Instance().GUICamera()->WorldToScreen(object.GetTransform().GetPosition()).XY());
        Step();
        InputFeed::LiftFinger(1);
        Step(40);
    }
};
