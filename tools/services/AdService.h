#pragma once
// The ad network: it fills a placement from the file "ads/PLACEMENT.json", or else "ads/interstitial.json" or
// "ads/rewarded.json", and hands out the two samples that the workshop makes.

#include <atomic>
#include <string>

namespace httplib {
class Server;
}

class AdService {
public:
    explicit AdService(std::string folder) : m_Folder(std::move(folder)) {}

    // GET /ads/start, /ads/fill?placement=…&kind=…, /ads/media/NAME
    void Serve(httplib::Server& server);
    // "none", "nofill", "slow", "silent", "broken" (what should be a picture or a film isn't). False for any other.
    bool SetFault(const std::string& name);

private:
    enum class Fault { None, NoFill, Slow, Silent, Broken };

    std::string m_Folder;
    std::atomic<Fault> m_Fault = Fault::None;
};
