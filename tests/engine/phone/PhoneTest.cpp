#include "engine/base/Threads.h"
#include "engine/graphics/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "engine/phone/Java.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/Links.h"
#include "engine/phone/NativeLayer.h"
#include "engine/phone/Reachability.h"
#include "engine/phone/SystemInfo.h"
#include "tests/support/EngineTest.h"
#include "tests/support/TemporaryFolder.h"

#include <thread>

using namespace Engine;

namespace {

// Writes down every message that the phone sends to its object.
class Receiver : public Component {
public:
    static void Describe(Class<Receiver>& type) {
        type.Method("InternetIsReachableCallback", &Receiver::Hear)
            .Method("OnNativePopupCancel", &Receiver::Hear)
            .Method("OnNativePopupOtherButton", &Receiver::HearOther)
            .Method("SpinnerCancel", &Receiver::Hear)
            .Method("OnOpenUrl", &Receiver::Hear)
            .Method("OnAnswer", &Receiver::Hear);
    }
    void Hear(const std::string& text) { heard.push_back(text); }
    void HearOther(const std::string& text) { heard.push_back("other " + text); }
    std::vector<std::string> heard;
};

class PhoneTest : TemporaryFolder, public EngineTest {
protected:
    PhoneTest() {
        ClassRegistry registry;
        registry.Add<Receiver>("PhoneTestListener");
        m_Loop.Add(std::make_unique<Input>());
        m_Loop.Add(std::make_unique<NativeLayer>());
        m_Receiver = &SceneObject::Create("Receiver").AddComponent<Receiver>();
    }
    std::vector<std::string> TakeHeard() { return std::exchange(m_Receiver->heard, {}); }

    Ref<Receiver> m_Receiver;
};

using Heard = std::vector<std::string>;

TEST_F(PhoneTest, NoAnswerComesInsideTheCallThatAskedForIt) {
    const JavaClass utilities("com.NativeUtilities.Utils.Utils");
    const JavaClass popup("com.NativeUtilities.NativePopup.NativePopup");
    const JavaClass reachability("com.NativeUtilities.NetworkReachability.NetworkReachability");
    const JavaObject permissions = JavaObject::Create("com.Permissions.Permissions");
    auto showPopup = [&](const char* press) {
        popup.Call("ShowPopup", "Title", "", "No", "Maybe__-__Yes", "__-__", "Receiver", true);
        NativeLayer::Press(press);
    };
    auto ask = [&](const char* press) {
        permissions.Call("RequestPermission", 7, "Receiver", "OnAnswer");
        NativeLayer::Press(press);
    };
    Reachability::Use("yes");
    SetOpeningLink("tavrin://fair");
    const struct {
        const char* what;
        std::function<void()> call;
        Heard answer;
    } cases[] = {
        {"cancel button", [&] { showPopup("No"); }, {"0"}},
        {"last button", [&] { showPopup("Yes"); }, {"other 2"}},
        {"advertising id",
         [&] { utilities.Call("GetAndroidAdvertisingID", "Receiver", "OnAnswer"); },
         {"00000000-0000-0000-0000-000000000000"}},
        {"opening link",
         [&] { JavaClass("com.NativeUtilities.ZuvekEngineInterface").Call("RegisterCallback", "Receiver"); },
         {"tavrin://fair"}},
        {"denied", [&] { ask("Don't allow"); }, {"DENIED"}},
        {"granted", [&] { ask("Allow"); }, {"GRANTED"}},
        {"granted before", [&] { permissions.Call("RequestPermission", 7, "Receiver", "OnAnswer"); }, {"GRANTED"}},
        {"reachability", [&] { reachability.Call("InitializeReachabilityWrapper", "Receiver"); }, {"true"}},
    };
    for (const auto& one : cases) {
        one.call();
        EXPECT_EQ(TakeHeard(), Heard()) << one.what;
        Step(3);
        EXPECT_EQ(TakeHeard(), one.answer) << one.what;
    }
    EXPECT_TRUE(permissions.Call<bool>("CheckPermission", 7));
    EXPECT_FALSE(permissions.Call<bool>("CheckPermission", 0));
}

TEST_F(PhoneTest, WhatThePhoneLacksIsAnErrorOfTheCaller) {
    const JavaClass utilities("com.NativeUtilities.Utils.Utils");
    EXPECT_THROW(JavaClass("com.NoSuchClass"), JavaError);
    EXPECT_THROW(utilities.Call("NoSuchMethod"), JavaError);
    EXPECT_THROW(utilities.Call("HasInternalFile", "folder"), JavaError);
    EXPECT_THROW(utilities.Call("HasInternalFile", "folder", 3), JavaError);
    EXPECT_THROW(utilities.Call<int>("GetDeviceName"), JavaError);
    EXPECT_THROW(JavaObject().Call("exists"), JavaError);
}

TEST_F(PhoneTest, LocalFilesStayInTheirFolder) {
    const JavaClass utilities("com.NativeUtilities.Utils.Utils");
    const std::string folder = utilities.Call<std::string>("PersistentDataPath");
    EXPECT_TRUE(utilities.Call<bool>("CreateLocalFile", folder, "old.json", "{}"));
    EXPECT_EQ(utilities.Call<std::string>("RetrieveLocalFile", folder, "old.json"), "{}");
    EXPECT_TRUE(JavaObject::Create("java.io.File", folder + "/old.json").Call<bool>("exists"));
    EXPECT_FALSE(utilities.Call<bool>("CreateLocalFile", folder, "../old.json", "{}"));
    EXPECT_EQ(utilities.Call<std::optional<std::string>>("RetrieveLocalFile", folder, "new.json"), std::nullopt);
}

class Proxy : public JavaProxy {
public:
    Proxy() { Listen("OnServiceConnected", &Proxy::OnServiceConnected); }
    void OnServiceConnected() { wasOnMainThread = IsMainThread(); }
    std::optional<bool> wasOnMainThread;
};

TEST_F(PhoneTest, ProxiesAreCalledOnTheMainThread) {
    Proxy proxy;
    auto gone = std::make_unique<Proxy>();
    Ref<JavaProxy> first = &proxy, second = gone.get();
    std::thread([=] {
        JavaProxy::Answer(first, "OnServiceConnected");
        JavaProxy::Answer(second, "OnServiceConnected");
    }).join();
    gone.reset();
    EXPECT_FALSE(proxy.wasOnMainThread);
    Step();
    EXPECT_EQ(proxy.wasOnMainThread, true);
}

// A child's finger must not reach the game through a popup, and one that was down must not stay down for ever.
TEST_F(PhoneTest, TheGameSeesNoTouchesUnderAPopup) {
    InputFeed::PressFinger(1, {10, 10});
    Step();
    ASSERT_EQ(Input::GetTouches().size(), 1u);
    JavaClass("com.NativeUtilities.NativePopup.NativePopup")
        .Call("ShowPopup", "Title", "", "OK", "", "__-__", "Receiver", false);
    InputFeed::LiftFinger(1);
    InputFeed::PressFinger(2, {20, 20});
    InputFeed::PressKey(Key::Back);
    Step();
    ASSERT_EQ(Input::GetTouches().size(), 1u);
    EXPECT_EQ(Input::GetTouches()[0].phase, TouchPhase::Canceled);
    EXPECT_FALSE(Input::WentDown(Key::Back));
    EXPECT_TRUE(NativeLayer::GetTop()) << "it can't be dismissed";
    Step();
    EXPECT_TRUE(Input::GetTouches().empty());

    EXPECT_TRUE(NativeLayer::Press("OK"));
    InputFeed::PressFinger(3, {30, 30});
    Step();
    EXPECT_EQ(Input::GetTouches().size(), 1u);
}

TEST_F(PhoneTest, LocalesAreWrittenAsJavaDoes) {
    const JavaClass hardware("com.HardwareManager.ZuvekHardwareManager");
    const JavaClass localization("com.Zuvek.Localization.Localization");
    const struct {
        const char *language, *java, *id;
    } cases[] = {{"fr-CA", "fr_CA", "fr-CA"}, {"de", "de", "de"}, {"zh-Hans-CN", "zh_CN_#Hans", "zh-Hans-CN"}};
    for (const auto& one : cases) {
        SystemInfo::UseDevice("", one.language);
        EXPECT_EQ(hardware.Call<std::string>("GetHardwareLocale"), one.java);
        EXPECT_EQ(localization.Call<std::string>("getLocaleID"), one.id);
    }
    SystemInfo::UseDevice("", "");
    const struct {
        const char *machine, *java;
    } machines[] = {{"de_AT.UTF-8", "de_AT"}, {"C", "en_US"}, {"C.UTF-8", "en_US"}, {"ca_ES@valencia", "ca_ES"}};
    for (const auto& one : machines) {
        setenv("LC_ALL", one.machine, true);
        EXPECT_EQ(hardware.Call<std::string>("GetHardwareLocale"), one.java);
    }
    unsetenv("LC_ALL");
}

TEST_F(PhoneTest, ADeviceThatIsTriedOutTakesTheMachinesPlace) {
    WriteContent("Phone/Tiny.asset",
                 "<DeviceProfile model='Tiny' memory='512' apiLevel='28' operatingSystemVersion='9' size='320 200' "
                 "unsafeMargins='20 0 0 0'/>");
    ASSERT_TRUE(SystemInfo::UseDevice("Tiny", ""));
    EXPECT_EQ(SystemInfo::GetMemorySize(), 512);
    EXPECT_EQ(Screen::GetSafeArea(), (Rect{20, 0, 300, 200}));
    EXPECT_EQ(SystemInfo::GetOperatingSystem(), "Android OS 9 / API-28 (Tiny)");
    EXPECT_FALSE(SystemInfo::UseDevice("Unknown", ""));
    TakeProblems();
}

} // namespace
