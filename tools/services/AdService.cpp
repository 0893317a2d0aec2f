/*
 * Answers HTTP requests for ads from local files, and misbehaves on demand. SetFault chooses the
 * fault, and the handlers for fills and media read it at each request, so a change takes effect
 * without registering them again. They capture this, so the service must outlive their use by the
 * server.
 */
#include "tools/services/AdService.h"

#include "engine/platform/Files.h"
#include "engine/resources/Resources.h"
#include "tools/services/Waiting.h"

#include <httplib.h>
#include <map>

namespace Files = Engine::Files;

// An unknown name gives false and leaves the current fault in place.
bool AdService::SetFault(const std::string& name) {
    const std::map<std::string, Fault> faults = {{"none", Fault::None},
                                                 {"nofill", Fault::NoFill},
                                                 {"slow", Fault::Slow},
                                                 {"silent", Fault::Silent},
                                                 {"broken", Fault::Broken}};
    if (faults.contains(name)) m_Fault = faults.at(name);
    return faults.contains(name);
}

void AdService::Serve(httplib::Server& server) {
    server.Get("/ads/start", [](const httplib::Request& request, httplib::Response& answer) {
        if (request.get_header_value("X-App-Id").empty()) answer.status = 401;
    });

    server.Get("/ads/fill", [this](const httplib::Request& request, httplib::Response& answer) {
        // Kept so that the waits can notice a change: once SetFault chooses another fault, their
        // condition turns false.
        const Fault fault = m_Fault;
        if (fault == Fault::Slow) WaitWhile(Waiting::Slow, [&] { return m_Fault == fault; });
        if (fault == Fault::Silent) WaitWhile(Waiting::Silent, [&] { return m_Fault == fault; });
        const auto read = [&](const char* parameter) {
            return Files::Read(m_Folder + "/" + Files::AsFileName(request.get_param_value(parameter)) + ".json");
        };
        // A file for the placement goes first; the one for the kind is the fallback.
        auto fill = read("placement");
        if (!fill) fill = read("kind");
        // Silent is asked of m_Fault and not of the copy: if the fault was lifted during the wait,
        // the request still gets its fill.
        if (!fill || fault == Fault::NoFill || m_Fault == Fault::Silent)
            answer.status = 204;
        else
            answer.set_content(*fill, "application/json");
    });

    for (const char* path :
         {"Textures/SampleAd.png", "NativeMoviePlayer/SampleAd.mp4", "NativeMoviePlayer/SampleAd.mp3"}) {
        // Keeps the slash: "Textures/SampleAd.png" gives "/SampleAd.png". The view runs to the
        // literal's end, so data() is a terminated string.
        const std::string name = std::string_view(path).substr(std::string_view(path).find('/')).data();
        server.Get("/ads/media" + name, [this, file = Engine::Resources::Locate(path)](const httplib::Request&,
                                                                                       httplib::Response& answer) {
            // A broken ad still arrives with a successful status, only its bytes are no media; a
            // file that can't be read gives 404.
            const auto bytes = m_Fault == Fault::Broken ? "Neither a picture nor a film." : Files::Read(file);
            if (bytes)
                answer.set_content(*bytes, "application/octet-stream");
            else
                answer.status = 404;
        });
    }
}
