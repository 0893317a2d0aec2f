#pragma once
// Fetches one ad: asks the network what fills a placement, gets its files, and makes sure that they can be shown.
// Owned by the client; destroying it ends it.

#include "ads/chartboost/client/Chartboost.h"
#include "engine/base/OutsideWait.h"
#include "engine/graphics/device/Image.h"
#include "engine/platform/WebRequest.h"

#include <memory>

// An ad that is ready to be shown: a picture, or a film. Its files go with it.
struct CBCreative {
    CBCreative() = default;
    CBCreative(const CBCreative&) = delete;
    ~CBCreative();
    static std::string GetFolder();

    Engine::Image picture;
    std::string film, sound; // paths
    std::string link;
    int reward = 0;
};

class CBDownload : public Engine::Object {
public:
    // Without an ad the error tells why. It may destroy the download.
    using Done = Engine::Callback<std::shared_ptr<CBCreative>, CBImpressionError>;

    // The answer is a table: "picture", or "film" and perhaps "sound", as paths below the address; "link"; "reward".
    CBDownload(std::string address, std::unique_ptr<Engine::WebRequest> request, Done done);

private:
    void OnFilled(Engine::WebRequest& request);
    void FetchNextFile();
    void OnFetched(Engine::WebRequest& request);
    void OnPrepared(std::shared_ptr<CBCreative> creative);
    void Fail(CBImpressionError error) const { Done{m_Done}(nullptr, error); }

    std::string m_Address;
    std::unique_ptr<Engine::WebRequest> m_Request;
    Done m_Done;
    Engine::Table m_Fill;
    Engine::OrderedMap<std::string> m_Files; // their bytes, by their members of the answer
    std::string m_Fetching;
    Engine::OutsideWait m_Wait;
};
