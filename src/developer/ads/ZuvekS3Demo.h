#pragma once
// The panel on which a tester chooses between the real configuration server and the staging one, and looks through the
// applications that it knows. Confirming starts the client with that server, and then the advertising.

#include "engine/base/Value.h"
#include "engine/platform/WebRequest.h"
#include "engine/scene/Component.h"

#include <memory>

class ZUIButton;
namespace Engine {
class Dropdown;
class InputField;
class Template;
} // namespace Engine

class ZuvekS3Demo : public Engine::Component {
public:
    static void Describe(Engine::Class<ZuvekS3Demo>& type);
    // Once the staging server was chosen, for the rest of the run.
    static bool IsUsingDevServer();

    std::string GetHostUrl() const;
    bool IsDevelopment() const;
    void DownloadConfigs();
    // Writes what the server has for this application into the log.
    void RequestDataServerFile(const std::string& appName);
    Engine::Callback<const std::string&> m_AppSelectionMade;

protected:
    void OnCreated() override;

private:
    void OnInternetStatusChanged(bool isReachable);
    void OnEnvironmentChosen(int);
    void OnAppList(Engine::WebRequest& request);
    void AddEntry(const std::string& appName);
    void OnEntryClicked(const std::string& appName);
    void Filter(const std::string& typed);
    void ShowRecent();

    Engine::Ref<Engine::InputField> m_DataServerCLientName;
    std::shared_ptr<Engine::Template> m_GridTemplate;
    Engine::Ref<Engine::SceneObject> m_GridParent, m_NoInternet;
    Engine::Ref<ZUIButton> m_DataServerConfirmButton;
    Engine::Ref<Engine::Dropdown> m_EnvironmentDropdown;

    Engine::OrderedMap<Engine::Ref<Engine::SceneObject>> m_SpawnedGridList; // by the applications' names
    std::unique_ptr<Engine::WebRequest> m_ListRequest, m_FileRequest;
};
