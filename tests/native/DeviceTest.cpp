#include "native/Device.h"
#include "RegisterGame.h"
#include "engine/graphics/device/Screen.h"
#include "engine/phone/NativeLayer.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/Files.h"
#include "native/HardwareManager.h"
#include "native/NativePopupProxy.h"
#include "native/NativeUtilitiesModule.h"
#include "native/ScreenSafeArea.h"
#include "native/features/expansion/OBBDownloader.h"
#include "save/SaveManager.h"
#include "tests/support/EngineTest.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TestServer.h"

#include <chrono>
#include <thread>

using Engine::Screen;
using Resolution = HardwareManager::eScreenResolutionType;

class DeviceTest : TemporaryFolder, public EngineTest {
protected:
    DeviceTest() { RegisterGame(); }

    HardwareManager& DetectAnew() {
        if (!HardwareManager::IsInstanceNull()) HardwareManager::Instance().Clear();
        return HardwareManager::Instance();
    }
    void UseDevice(const std::string& fields) {
        const std::string name = "Device" + std::to_string(++m_Devices);
        WriteContent("Phone/" + name + ".asset", "<DeviceProfile " + fields + "/>");
        ASSERT_TRUE(Engine::SystemInfo::UseDevice(name, ""));
    }
    int m_Devices = 0;
};

TEST_F(DeviceTest, ScreensFallIntoClasses) {
    const struct {
        int width, height;
        Resolution resolution;
        float ratio;
    } cases[] = {{320, 480, Resolution::REZ_1X, 1.5f},
                 {481, 300, Resolution::REZ_2X, 481.0f / 300.0f},
                 {1536, 1536, Resolution::REZ_2X, 1.0f},
                 {1080, 1920, Resolution::REZ_4X, 1920.0f / 1080.0f}};
    for (const auto& one : cases) {
        Screen::SetSize(one.width, one.height);
        const HardwareManager& hardware = DetectAnew();
        EXPECT_EQ(hardware.ScreenResolutionType(), one.resolution) << one.width;
        EXPECT_FLOAT_EQ(hardware.ScreenRatio(), one.ratio) << one.width;
        EXPECT_EQ(hardware.IsPortrait(), one.height > one.width);
    }
    Screen::SetDensity(480);
    EXPECT_NEAR(HardwareManager::Instance().GetDeviceScreenSize(), 4.59f, 0.01f);
    EXPECT_FALSE(HardwareManager::Instance().IsTablet());
}

TEST_F(DeviceTest, LocalesAndSystemsAreRewritten) {
    const std::pair<const char*, const char*> locales[] = {{"in_ID", "id_ID"},
                                                           {"in", "id"},
                                                           {"zh_CN_#Hans", "zh_Hans_CN"},
                                                           {"zh_TW_#Hant", "zh_Hant_TW"},
                                                           {"sr_RS_#Latn", "sr_RS_Latn"},
                                                           {"en_US", "en_US"}};
    for (const auto& [java, rewritten] : locales) {
        UseDevice(std::string("locale='") + java + "' memory='512' operatingSystemVersion='8.1.0' apiLevel='27'");
        EXPECT_EQ(DetectAnew().HardwareLocale(), rewritten);
    }
    EXPECT_EQ(HardwareManager::Instance().GetOSVersion(), "8.1.0");
    EXPECT_TRUE(HardwareManager::Instance().IsLowEndDevice());
    UseDevice("memory='513'");
    EXPECT_FALSE(DetectAnew().IsLowEndDevice());
}

// The player's statistics hang on it.
TEST(InstallTest, TheIdStaysAfterARestartAndAfterADamagedSave) {
    const TemporaryFolder folder;
    auto run = [](bool isDamaged) {
        Engine::FrameLoop loop;
        RegisterGame();
        if (isDamaged) Engine::Files::Write(SaveManager::GetSignedSaveFilePath(), "{\"damaged");
        return HardwareManager::Instance().UUID();
    };
    const std::string id = run(false);
    EXPECT_EQ(id.size(), 36u);
    EXPECT_EQ(run(false), id);
    EXPECT_EQ(run(true), id);
    EXPECT_EQ(run(false), id);
}

TEST_F(DeviceTest, TheSafeAreaIsSymmetric) {
    Screen::SetSize(1080, 2340);
    Screen::SetUnsafeMargins({0, 0, 0, 90});
    EXPECT_EQ(ScreenSafeArea::GetInsets(), (ScreenSafeArea::Pixels{0, 0}));
    EXPECT_EQ(ScreenSafeArea::GetSymmetricInsets(), (ScreenSafeArea::Pixels{0, 90}));
    EXPECT_FLOAT_EQ(ScreenSafeArea::GetNormalizedSymmetricSize().y, 1.0f - 180.0f / 2340.0f);
    Screen::SetUnsafeMargins({80, 0, 0, 0});
    EXPECT_FLOAT_EQ(ScreenSafeArea::GetNormalizedSymmetricInsets().x, 80.0f / 1080.0f);
}

TEST_F(DeviceTest, InternalDevicesAreKnownByNameOrFile) {
    UseDevice("name='Tablet'");
    EXPECT_FALSE(Device::IsInternal());
    Engine::Files::Write(Engine::Folders::External() + "/.ZuvekGameFiles/internaldevice.json", "{}");
    EXPECT_TRUE(Device::IsInternal());
    Engine::Files::Delete(Engine::Folders::External() + "/.ZuvekGameFiles/internaldevice.json");
    UseDevice("name='QA ZUVEK 7'");
    EXPECT_TRUE(Device::IsInternal());
}

TEST_F(DeviceTest, APopupAnswersWithTheButtonThatWasPressed) {
    auto& popup = Engine::SceneObject::Create("Popup").AddComponent<NativePopupProxy>();
    struct : Engine::Object {
        void Hear() { ++count; }
        int count = 0;
    } player;
    popup.Message = "Message";
    popup.SetButton(0, "No", nullptr);
    popup.SetButton(1, "Yes", {&player, &decltype(player)::Hear});
    popup.OnNativePopupOtherButton("x");
    popup.OnNativePopupOtherButton("7");
    popup.Show();
    EXPECT_TRUE(Engine::NativeLayer::HasText("Message"));
    EXPECT_TRUE(Engine::NativeLayer::Press("Yes"));
    EXPECT_EQ(player.count, 0);
    Step();
    EXPECT_EQ(player.count, 1);
    EXPECT_EQ(Engine::Scenes::FindObject("Popup"), nullptr) << "it goes with its answer";
}

// As from a network that answers everything with its own page.
TEST_F(DeviceTest, AnExpansionFileOfAnotherSizeIsRefused) {
    TestServer server;
    server.Get("/.*", [](const auto&, httplib::Response& answer) { answer.set_content("File", "text/plain"); });
    server.Start();
    for (const int size : {5, 3, 4}) {
        WriteContent("Phone/Expansion.asset",
                     Engine::Text::Format("<ExpansionSource address='{0}' size='{1}'/>", server.Address("/"), size));
        Engine::Resources::ReleaseUnused();
        OBBDownloader::Instance().DownloadOBB();
        bool isRefused = false;
        while (!isRefused && !OBBDownloader::Instance().GetMainOBBPath()) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            Step();
            isRefused = Engine::NativeLayer::Press("OK");
        }
        EXPECT_EQ(isRefused, size != 4) << size;
    }
}

TEST_F(DeviceTest, TheStartWaitsForThePlayerWhenThereIsTooLittleRoom) {
    WriteContent("Initialization/FrameworkSettings.asset",
                 "<FrameworkSettings><settings><Item>Small</Item></settings></FrameworkSettings>");
    WriteContent("Small.asset", "<NativeUtilitiesSettings requiredFreeSpace='9000000000000000000'/>");
    const auto module = Engine::Asset::Make<NativeUtilitiesInitializer>();
    struct : Engine::Object {
        void Hear(ScriptableInitializer*) { ++failures; }
        int failures = 0;
    } start;
    module->Failed.Add(&start, &decltype(start)::Hear);
    module->Initialize();
    Step();
    EXPECT_FALSE(module->IsInitialized());
    EXPECT_EQ(start.failures, 0);
    EXPECT_TRUE(Engine::NativeLayer::Press("OK"));
    Step();
    EXPECT_EQ(start.failures, 1);
}
