#include "engine/base/Text.h"
#include "engine/phone/Reachability.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/Digests.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "native/NetworkConfiguration.h"
#include "native/NetworkFileRequest.h"
#include "native/ToggleInternet.h"
#include "native/ZuvekInternetReachability.h"
#include "tests/support/GameRun.h"
#include "tests/support/LoopbackService.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

namespace Digests = Engine::Digests;
namespace Files = Engine::Files;

namespace {

struct Listener : Engine::Object {
    void Hear(bool isReachable) { heard.push_back(isReachable); }
    std::vector<bool> heard;
};

// Looked up before the game's own.
void UseContent(const TemporaryFolder& folder) {
    auto folders = Engine::Resources::GetFolders();
    folders.insert(folders.begin(), folder.Path());
    Engine::Resources::SetFolders(folders);
}

// As the settings of the game write the key of a certificate.
std::string ReadKey(const std::string& pemFile) {
    const std::string pem = Files::Read(pemFile).value_or("");
    const size_t begin = pem.find('\n'), end = pem.find("-----END");
    const auto certificate = Digests::FromBase64(pem.substr(begin, end - begin));
    return Engine::Text::Upper(Digests::ToHex(Digests::ReadPublicKey(certificate.value_or(""))));
}

} // namespace

TEST(NetworkTest, ObjectsComeAndGoWithTheInternet) {
    TemporaryFolder folder;
    auto service = std::make_unique<LoopbackService>(folder / "service");
    GameRun run;
    UseContent(folder);
    Files::Write(folder / "Phone/Application.asset", "<ApplicationInfo reachabilitySeconds='0.1'/>");
    Engine::Reachability::Use(service->Address());
    auto& sign = Engine::SceneObject::Create("Sign");
    sign.AddComponent<ToggleInternet>();
    Listener listener;
    ZuvekInternetReachability::Instance().RegisterCallback({&listener, &Listener::Hear});

    EXPECT_TRUE(run.StepUntil([&] { return sign.IsActive(); }));
    service.reset();
    EXPECT_TRUE(run.StepUntil([&] { return !sign.IsActive(); }));
    service = std::make_unique<LoopbackService>(folder / "service");
    Engine::Reachability::Use(service->Address());
    EXPECT_TRUE(run.StepUntil([&] { return sign.IsActive(); }));
    EXPECT_EQ(listener.heard, (std::vector<bool>{true, false, true}));
}

// Whoever can answer for an internal host must not be able to unlock what only the maker's own devices may do.
TEST(NetworkTest, OnlyAHostWithThePinnedKeyMakesADeviceInternal) {
    TemporaryFolder folder;
    const LoopbackService service(folder / "service", {"--tls"}), plain(folder / "plain");
    const std::string key = ReadKey(folder / "service/certificate.pem");
    ASSERT_GT(key.size(), 200u);
    std::string otherKey = key;
    otherKey[40] = otherKey[40] == '0' ? '1' : '0';
    const struct {
        const char* what;
        const char* network;
        std::string key, host;
        bool isInternal;
    } cases[] = {{"another key", "Local", otherKey, service.Address(), false},
                 {"no key", "Local", "", service.Address(), false},
                 {"no certificate", "Local", key, plain.Address(), false},
                 {"mobile data", "Mobile", key, service.Address(), false},
                 {"the pinned key", "Local", key, service.Address(), true}};
    GameRun run;
    UseContent(folder);
    for (const char* network : {"Local", "Mobile"})
        Files::Write(folder / Engine::Text::Format("Phone/{0}.asset", network),
                     Engine::Text::Format("<DeviceProfile network=\"{0}\"/>", network));
    for (const auto& one : cases) {
        ASSERT_TRUE(Engine::SystemInfo::UseDevice(one.network, ""));
        const auto configuration = DynamicConfiguration::Create<NetworkConfiguration>();
        configuration->LoadFromJsonString(Engine::Text::Format(
            R"({"PublicKey": "{0}", "HostUrls": ["https://127.0.0.1:1/", "{1}"]})", one.key, one.host));
        NetworkFileRequest request(configuration);
        Listener listener;
        request.RequestComplete.Add(&listener, &Listener::Hear);
        request.Send();
        EXPECT_TRUE(run.StepUntil([&] { return !listener.heard.empty(); })) << one.what;
        EXPECT_EQ(listener.heard, std::vector<bool>{one.isInternal}) << one.what;
    }

    Files::Write(folder / "Initialization/Settings/LocalNetwork.asset",
                 "<LocalNetworkSettings publicKey='" + key + "' hostUrls='https://a.test/'/>");
    Engine::Resources::ReleaseUnused();
    const auto asShipped = DynamicConfiguration::Create<NetworkConfiguration>();
    EXPECT_EQ(asShipped->PublicKey(), key);
    EXPECT_EQ(asShipped->HostUrls(), std::vector<std::string>{"https://a.test/"});
    asShipped->LoadFromJsonString(R"({"PublicKey": "ABCD", "HostUrls": ["https://b.test/"]})");
    asShipped->LoadFromJsonString(R"({"Enabled": true})");
    EXPECT_EQ(asShipped->PublicKey(), key) << "a key that the server takes back doesn't stay";
    EXPECT_EQ(asShipped->HostUrls(), std::vector<std::string>{"https://b.test/"});
}
