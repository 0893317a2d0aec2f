#pragma once
// Finds the expansion file, in which a phone may keep the game's large content, and has the phone fetch it.
// One for the whole game, made when it is first asked for.

#include "core/singletons/SingletonComponent.h"
#include "engine/base/Event.h"

#include <optional>

class OBBDownloader : public SingletonComponent<OBBDownloader> {
public:
    static constexpr const char* ENVIRONMENT_MEDIA_MOUNTED = "mounted";
    enum class eDOWNLOADFAILEDREASON { CANCELED, UNKNOWN, FETCHING_URL };
    static void Describe(Engine::Class<OBBDownloader>& type);

    static bool IsInitialized() { return !IsInstanceNull() && Instance().m_Initialized; }
    void Init();

    // None while the storage is away; those of files also while the file is missing.
    std::optional<std::string> GetExpansionFilePath();
    std::optional<std::string> GetMainOBBPath();
    std::optional<std::string> GetPatchOBBPath(const std::string& expansionFilePath);

    // One of the two events follows: at once if the file is there.
    void DownloadOBB();
    Engine::Event<> m_DownloadSucceeded;
    Engine::Event<const std::string&> m_DownloadFailed; // the reason's name

private:
    void DownloadCompleted() { m_DownloadSucceeded.Raise(); }
    void DownloadFailed(const std::string& reason);
    void PopulateOBBData();
    std::optional<std::string> FindFile(const char* pattern, const std::string& folder);

    bool m_Initialized = false;
    std::string m_OBBPackage;
    int m_OBBVersion = 0;
};
