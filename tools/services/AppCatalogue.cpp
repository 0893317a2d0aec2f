/*
 * Answers both paths from files that are read anew for each request, so an edit shows without a
 * restart. The list of applications goes out as its text stands, unparsed and so without the
 * mutex. The other path parses that list under the mutex, just to turn an unknown name away with
 * 404; the name has no part in which configurations are listed.
 */
#include "tools/services/AppCatalogue.h"

#include "config/json/ZuvekJson.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"

#include <algorithm>
#include <httplib.h>

namespace Files = Engine::Files;
using Json = ZuvekJsonExtensions;

void ServeAppCatalogue(httplib::Server& server, const std::string& folder, std::mutex& json) {
    // The handlers outlive this call: they copy this reader and the folder, but refer to json,
    // which must last as long as they run.
    const auto readApps = [folder] { return Files::Read(folder + "/apps.json").value_or("[]"); };
    server.Get("/v1/apps", [=](const httplib::Request&, httplib::Response& answer) {
        answer.set_content(std::string(Engine::Text::Trimmed(readApps())), "application/json");
    });
    server.Get("/v1/configs/(.+)", [=, &json](const httplib::Request& request, httplib::Response& answer) {
        const std::lock_guard lock(json);
        const Engine::List apps = Json::arrayListFromJson(readApps()).value_or(Engine::List());
        if (std::ranges::count(apps, Engine::Value(request.matches[1].str())) == 0) {
            answer.status = 404;
            return;
        }
        Engine::List keys; // never the contents: they hold keys, and the picker writes this answer into the log
        for (const std::string& file : Files::List(folder + "/configurations"))
            keys.push_back(file.substr(0, file.rfind('.')));
        answer.set_content(Json::toJson(Engine::Table{{"configurations", keys}}).value_or(""), "application/json");
    });
}
