#pragma once
// Hears the links with which the phone opens the game, and hands them to the DeepLinkHandler.
// Stands in the start scene, and stays for the whole run.

#include "core/singletons/SingletonComponent.h"

class DeepLinkManager : public SingletonComponent<DeepLinkManager> {
public:
    static constexpr const char* URL_KEY = "url";
    static void Describe(Engine::Class<DeepLinkManager>& type);

    void Initialize() override;
    // The link itself, or {"url": link}.
    void OnOpenUrl(const std::string& uri);
    void OpenUri(const std::string& uri) { OnOpenUrl(uri); }

private:
    bool m_IsInitialized = false;
};
