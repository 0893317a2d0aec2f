/*
 * Registers itself once as the app's listener and passes each opened link on. OnOpenUrl unwraps a
 * link that comes in JSON and leaves the judgement of it to DeepLinkHandler.
 */
#include "native/links/DeepLinkManager.h"

#include "config/json/ZuvekJson.h"
#include "engine/data/Describe.h"
#include "engine/scene/Scene.h"
#include "native/NativeApp.h"
#include "native/links/DeepLinkHandler.h"

#include <utility>

void DeepLinkManager::Describe(Engine::Class<DeepLinkManager>& type) {
    type.Base<SubjectObserver>().Method("OnOpenUrl", &DeepLinkManager::OnOpenUrl);
}

void DeepLinkManager::Initialize() {
    SingletonComponent::Initialize();
    // Sets the flag and tests its old value, so a second call doesn't register again.
    if (std::exchange(m_IsInitialized, true)) return;
    GetObject().SetParent(nullptr, Engine::Keep::World);
    Engine::Scenes::KeepAcrossLoads(GetObject());
    NativeApp::SetListener(*this);
}

void DeepLinkManager::OnOpenUrl(const std::string& uri) {
    JsonValue message;
    try {
        message = ZuvekJson::jsonDecode(uri);
    } catch (const JsonFormatError&) { // then it is meant as it stands
    }
    const auto* table = message.Get<Engine::Table>();
    const JsonValue* link = table ? table->Find(URL_KEY) : nullptr;
    DeepLinkHandler::HandleUri(link ? ValueConversion::ToText(*link) : uri);
}
