/*
 * Takes batches of records over HTTP and keeps three files up to date: the ids it has seen, a
 * table of players by device, and a log of events. A record without "event" changes the player's
 * table, and an event is logged with that table as it stands at that moment, so the order within a
 * batch counts. The ids and players are loaded at the start, which lets a restart go on where the
 * last run ended. One mutex, shared with the other users of JSON, guards the taking of a whole
 * batch.
 */
#include "tools/services/Collector.h"

#include "config/json/ZuvekJson.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "tools/services/Waiting.h"

#include <fstream>
#include <httplib.h>
#include <map>

using Engine::List;
using Engine::Table;
using Engine::Value;
using Json = ZuvekJsonExtensions;

namespace {

// Numbers, also as texts, and tables of them member by member.
Value Add(const Value& sum, const Value& more) {
    // {"a": 1} and {"a": 2, "b": 3} give {"a": 3, "b": 3}: a member that the sum lacks begins at
    // zero.
    if (const Table* members = more.Get<Table>()) {
        Table sums = sum.Or(Table());
        for (const auto& [key, value] : *members)
            sums.Set(key, Add(sums[key], value));
        return sums;
    }
    return sum.Or(0.0) + more.Or(Engine::Text::ToDouble(more.Or<std::string>("")).value_or(0.0));
}

} // namespace

// Parses without taking the mutex, so it has to run before the server handles requests.
Collector::Collector(std::string folder, std::mutex& json) : m_Folder(std::move(folder)), m_Json(json) {
    m_Users = Json::hashtableFromJson(Engine::Files::Read(m_Folder + "/users.json").value_or(""));
    std::ifstream seen(m_Folder + "/seen.txt");
    for (std::string id; std::getline(seen, id);)
        m_Seen.insert(id);
}

bool Collector::SetFault(const std::string& name) {
    const std::map<std::string, Fault> faults = {{"none", Fault::None},
                                                 {"status", Fault::Status},
                                                 {"slow", Fault::Slow},
                                                 {"silent", Fault::Silent},
                                                 {"lost", Fault::Lost}};
    if (faults.contains(name)) m_Fault = faults.at(name);
    return faults.contains(name);
}

void Collector::Serve(httplib::Server& server) {
    server.Post("/collect", [this](const httplib::Request& request, httplib::Response& answer) {
        // Read once, so that the answer still follows this fault when another one is set during
        // the wait.
        const Fault fault = m_Fault;
        if (fault == Fault::Slow) WaitWhile(Waiting::Slow, [&] { return m_Fault == fault; });
        if (fault == Fault::Silent) WaitWhile(Waiting::Silent, [&] { return m_Fault == fault; });
        // "lost" comes after Take on purpose: the records are kept and the client hears of a
        // failure. When it sends them again, their ids are known and they are skipped.
        if (fault == Fault::Status || fault == Fault::Silent)
            answer.status = 500;
        else if (!Take(request.body, request.remote_addr))
            answer.status = 400;
        else if (fault == Fault::Lost)
            answer.status = 500;
    });
}

bool Collector::Take(const std::string& body, const std::string& sender) {
    const std::lock_guard lock(m_Json);
    Table batch = Json::hashtableFromJson(body);
    if (!batch["records"].Is<List>() || batch["key"].Or<std::string>("").empty()) return false;
    Table device = batch["device"].Or(Table());
    if (device.Has("address")) device.Set("address", sender);
    // The user's id comes beside the device in a batch, but the events carry it within "device".
    if (const Value* userId = batch.Find("userId")) device.Set("userId", *userId);
    const std::string deviceId = batch["deviceId"].Or<std::string>("");
    Table user = m_Users[deviceId].Or(Table());

    std::ofstream events(m_Folder + "/events.jsonl", std::ios::app), seen(m_Folder + "/seen.txt", std::ios::app);
    for (const Value& item : batch["records"].Or(List())) {
        Table record = item.Or(Table());
        const std::string id = record["id"].Or<std::string>("");
        // insert tells whether the id is new, so a repeated record neither counts twice nor is
        // logged twice.
        if (!m_Seen.insert(id).second) continue;
        seen << id << '\n';
        if (!record.Has("event")) {
            Apply(record, user);
            continue;
        }
        record.Set("user", user);
        record.Set("device", device);
        events << Json::toJson(record).value_or("") << '\n';
    }
    m_Users.Set(deviceId, user);
    Engine::Files::Write(m_Folder + "/users.json", Json::toJson(m_Users).value_or(""));
    return true;
}

// The order matters when one record names a key more than once: {"set": {"coins": 5}, "add":
// {"coins": 2}} leaves 7, and a "setOnce" for a key that "set" has just filled does nothing.
void Collector::Apply(Table& record, Table& user) {
    for (const auto& [key, value] : record["set"].Or(Table()))
        user.Set(key, value);
    for (const auto& [key, value] : record["setOnce"].Or(Table()))
        if (!user.Has(key)) user.Set(key, value);
    for (const auto& [key, value] : record["add"].Or(Table()))
        user.Set(key, Add(user[key], value));
    for (const auto& [key, value] : record["append"].Or(Table())) {
        List all = user[key].Or(List());
        all.push_back(value);
        user.Set(key, std::move(all));
    }
}
