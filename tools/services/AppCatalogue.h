#pragma once
// What the developers' app picker asks: the applications that this server knows, from "apps.json", and the
// configurations of one. They all share the same.

#include <mutex>
#include <string>

namespace httplib {
class Server;
}

// GET /v1/apps, /v1/configs/NAME. json: held by whoever reads or writes JSON.
void ServeAppCatalogue(httplib::Server& server, const std::string& folder, std::mutex& json);
