// The game's servers for one machine: a developer starts them beside the game, and so do the tests.
// They listen on this machine only.

#include "engine/app/CommandLine.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/resources/Resources.h"
#include "tools/services/AdService.h"
#include "tools/services/AppCatalogue.h"
#include "tools/services/Collector.h"
#include "tools/services/ConfigurationService.h"
#include "tools/services/StaticFiles.h"
#include "tools/services/TimeService.h"
#include "tools/services/Waiting.h"

#include <csignal>
#include <cstdio>
#include <filesystem>
#include <httplib.h>
#include <mutex>
#include <sys/prctl.h>

namespace Text = Engine::Text;

namespace {

// A signal handler gets nothing but the signal's number, so the server has to be reachable from
// here. main owns it.
httplib::Server* s_Server = nullptr;

// The flag comes first: it frees the handlers that sit in WaitWhile. Without it the server, which
// waits for its threads when it stops, could hang for up to 40 seconds on a silent answer.
void End(int) {
    Waiting::IsEnding = true;
    s_Server->stop();
}

// Settings for the game that lead it here, by the paths at which it looks them up.
void WriteSettings(const std::string& folder, const std::string& address, const SigningKey& key, int timePort) {
    const std::string settings = folder + "/content/Initialization/Settings/";
    // Both URLs are this server, so it doesn't matter which of them the game picks. The
    // certificate is named for https only. The key is XML itself and therefore stands in CDATA.
    Engine::Files::Write(settings + "DataServerClient.asset",
                         Text::Format("<DataServerClientSettings brandName=\"Tavrin\" appName=\"TavrinFair\" "
                                      "productionURL=\"{0}\" developmentURL=\"{0}\" trustedCertificates=\"{1}\">\n"
                                      "  <serverPublicKey><![CDATA[{2}]]></serverPublicKey>\n"
                                      "</DataServerClientSettings>\n",
                                      address, address.starts_with("https") ? key.CertificateFile() : "",
                                      key.PublicKeyAsXml()));
    Engine::Files::Write(settings + "Promotion.asset",
                         Text::Format("<PromotionSettings contentServer=\"{0}\" googlePlay=\"{0}\"/>\n", address));
    // Stays 0 when the folder is missing or empty. With several files the last one listed would
    // count.
    uintmax_t size = 0; // of the one file that there is
    if (Engine::Files::IsFolder(folder + "/expansion"))
        for (const auto& file : std::filesystem::directory_iterator(folder + "/expansion"))
            size = file.file_size();
    Engine::Files::Write(folder + "/content/Phone/Expansion.asset",
                         Text::Format("<ExpansionSource address=\"{0}expansion/\" size=\"{1}\"/>\n", address, size));
    Engine::Files::Write(settings + "TimeServer.asset",
                         Text::Format("<TimeServerSettings hostName=\"127.0.0.1\" port=\"{0}\"/>\n", timePort));
    Engine::Files::Write(settings + "AdNetwork.asset", Text::Format("<CBSettings address=\"{0}\"/>\n", address));
}

// Files of the same name are replaced and others in the folder stay, so of two calls the later one
// wins. A source that doesn't exist throws, which ends the program through main's handler.
void TakeFiles(const std::string& from, const std::string& folder) {
    using enum std::filesystem::copy_options;
    std::filesystem::copy(from, folder, recursive | overwrite_existing);
}

// Changes just the faults that the request names; the others stay as they are.
void Control(Faults& faults, const httplib::Request& request, httplib::Response& answer) {
    using Configurations = Faults::Configurations;
    const std::map<std::string, Configurations> configurations = {
        {"none", Configurations::None},       {"status", Configurations::Status},
        {"garbage", Configurations::Garbage}, {"signature", Configurations::Signature},
        {"typo", Configurations::Typo},       {"unanswered", Configurations::Unanswered}};
    if (request.params.empty()) answer.status = 400;
    // This sets the status but doesn't return: a known parameter beside an unknown one still takes
    // effect.
    for (const auto& [name, value] : request.params)
        if (name != "configurations" && name != "time" && name != "files") answer.status = 400;
    if (request.has_param("configurations")) {
        const auto fault = configurations.find(request.get_param_value("configurations"));
        // Leaves the current fault alone, and returns before "files" and "time" are looked at.
        if (fault == configurations.end()) {
            answer.status = 400;
            answer.set_content("none, status, garbage, signature, typo or unanswered", "text/plain");
            return;
        }
        faults.configurations = fault->second;
    }
    if (request.has_param("files")) {
        using enum Faults::Files;
        const std::string files = request.get_param_value("files");
        const std::map<std::string, Faults::Files> known = {
            {"noheader", NoHeader}, {"silent", Silent}, {"cut", Cut}, {"missing", Missing}};
        // Unlike above, an unknown name clears the fault as well as giving 400. "none" isn't in
        // the map, hence the second look at the name below.
        faults.files = known.contains(files) ? known.at(files) : None;
        if (faults.files == None && files != "none") answer.status = 400;
    }
    if (request.has_param("time")) {
        const std::string time = request.get_param_value("time");
        // One parameter serves for both: "silent" and "garbage" are faults, anything else clears
        // the fault and is read as an offset. So time=3600 puts the clock an hour ahead, and
        // time=none sets it right again.
        faults.time = time == "silent"    ? Faults::Time::Silent
                      : time == "garbage" ? Faults::Time::Garbage
                                          : Faults::Time::None;
        faults.timeOffset = Text::ToInt64(time).value_or(0);
    }
}

} // namespace

int main(int count, char** arguments) {
    const std::vector<Engine::Option> known = {
        {"folder", "build/services", "where the key, the configurations and the game's settings lie"},
        {"port", "8443", "of the web server; 0 takes a free one"},
        {"time-port", "8123", "of the time server; 0 takes a free one"},
        {"tls", nullptr, "answers over https only"},
        {"samples", nullptr, "begins with the files of tools/services/samples"},
        {"answers", "FOLDER", "more such files, which count before the samples"},
        {"attached", nullptr, "ends with whoever started it, however that one ends"},
    };
    Engine::CommandLine options(known);
    // The exit codes differ: 2 for a wrong command line, 1 for a failed start, 0 after a signal
    // has ended the service.
    if (const std::string problem = options.Parse(count, arguments); !problem.empty()) {
        std::fprintf(stderr, "%s\n", problem.c_str());
        return 2;
    }
    // Absolute, because the path goes into the game's settings and the printed command, which may
    // be used from another working directory.
    const std::string folder = std::filesystem::absolute(options.Get("folder", "build/services")).string();
    const std::string configurations = folder + "/configurations";
    Engine::Files::MakeFolder(configurations);

    // Linux then sends SIGTERM when the parent dies, even if it crashed and could not stop this
    // program itself.
    if (options.Has("attached")) prctl(PR_SET_PDEATHSIG, SIGTERM);

    try {
        // The files are copied before anything below reads the folder: the key, the list of static
        // files and the collector's state may all come from them. The answers follow the samples
        // so as to replace them.
        if (options.Has("samples"))
            TakeFiles(Engine::Resources::GetFolders().at(0) + "/../../tools/services/samples", folder);
        if (Engine::Files::IsFolder(options.Get("answers"))) TakeFiles(options.Get("answers"), folder);
        // The key and the faults are declared before the objects that refer to them. Locals are
        // destroyed in reverse, so the time service's thread has ended before the faults go.
        const SigningKey key(folder);
        Faults faults;
        const TimeService time(Text::ToInt(options.Get("time-port")).value_or(8123), faults);
        ConfigurationService service(configurations, key, faults);
        const StaticFiles files(folder + "/static", faults);
        files.TakeFromContent(folder + "/static.txt");

        const bool isEncrypted = options.Has("tls");
        // For TLS the server reads both PEM files here, so the key must have been loaded or made
        // already.
        const auto server =
            isEncrypted ? std::make_unique<httplib::SSLServer>(key.CertificateFile().c_str(), key.KeyFile().c_str())
                        : std::make_unique<httplib::Server>();
        server->set_keep_alive_max_count(1); // or ending would wait for idle connections
        // Were all 32 taken by silent answers, even the /control request that lifts the fault
        // would have to queue.
        server->new_task_queue = [] { return new httplib::ThreadPool(32); }; // each silent answer keeps one of them
        // The pattern for the files wants at least one character after the slash, so "/" needs its
        // own handler: an empty answer with status 200.
        server->Get("/", [](const httplib::Request&, httplib::Response&) {});
        // Shared with the collector and the app catalogue, which parse on other threads of the
        // pool.
        std::mutex oneAtATime; // the JSON reader remembers its last text
        server->Get("/query", [&](const httplib::Request& request, httplib::Response& answer) {
            const std::lock_guard lock(oneAtATime);
            // These two faults replace the whole answer. The other ones are worked into it by
            // ConfigurationService.
            if (faults.configurations == Faults::Configurations::Status)
                answer.status = 500;
            else if (faults.configurations == Faults::Configurations::Garbage)
                answer.set_content("{\"query\": {\"s\": [1.2.3", "application/json");
            else
                answer.set_content(service.Answer(request.get_param_value("s")), "application/json");
            std::printf("query %s\n", request.get_param_value("s").c_str());
            std::fflush(stdout);
        });
        // httplib looks at mounted folders before it tries the handlers, so the "files" faults
        // don't touch what is found here.
        server->set_mount_point("/expansion", folder + "/expansion");
        Collector collector(folder, oneAtATime);
        collector.Serve(*server);
        AdService ads(folder + "/ads");
        ads.Serve(*server);
        ServeAppCatalogue(*server, folder, oneAtATime);
        // "ads" is looked at first, then "collector"; when either is present, the rest of the
        // request is ignored.
        server->Get("/control", [&](const httplib::Request& request, httplib::Response& answer) {
            if (request.has_param("ads")) // these two stand alone in a request
                answer.status = ads.SetFault(request.get_param_value("ads")) ? 200 : 400;
            else if (request.has_param("collector"))
                answer.status = collector.SetFault(request.get_param_value("collector")) ? 200 : 400;
            else
                Control(faults, request, answer);
        });
        // Has to be registered last: httplib takes the first pattern that matches, and this one
        // would swallow the paths above.
        server->Get("/.+", [&](const httplib::Request& request, httplib::Response& answer) { // whatever is left
            files.Answer(request, answer);
            std::printf("%s %s\n", request.method.c_str(), request.path.c_str());
            std::fflush(stdout);
        });

        const int wanted = Text::ToInt(options.Get("port")).value_or(8443);
        const int port = wanted == 0 ? server->bind_to_any_port("127.0.0.1") : wanted;
        // For a given port the binding happens within this condition; for port 0 it has happened
        // above, and a negative result means that it failed.
        if (port < 0 || (wanted != 0 && !server->bind_to_port("127.0.0.1", wanted)))
            throw std::runtime_error("The port " + std::to_string(wanted) + " is taken.");
        const std::string address =
            (isEncrypted ? "https://127.0.0.1:" : "http://127.0.0.1:") + std::to_string(port) + "/";
        // Both this and the settings need the real port, so they wait for the binding. They come
        // before the listening, so no query is answered without the address.
        service.SetOwnAddress(address);
        WriteSettings(folder, address, key, time.Port());
        std::printf("Services at %s, the time at port %d.\nConfigurations: %s/KEY.json\n"
                    "Start the game with: ./play --content %s/content --internet %s\n",
                    address.c_str(), time.Port(), configurations.c_str(), folder.c_str(), address.c_str());
        // Into a pipe, stdout is buffered in blocks; without this, a program that waits for these
        // lines would not see them.
        std::fflush(stdout);
        // Set before the handlers are installed, since End uses the pointer without a check.
        s_Server = server.get();
        std::signal(SIGTERM, &End);
        std::signal(SIGINT, &End);
        // Blocks until End stops the server. After that the locals are destroyed, which also ends
        // the time service.
        server->listen_after_bind();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
