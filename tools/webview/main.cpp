// Loads one web page and paints it for the game, which starts this program and ends it (engine/phone/web).

#include "tools/webview/Browser.h"
#include "tools/webview/Page.h"

#include <cstdio>
#include <map>

int main(int count, char** arguments) {
    std::map<std::string, std::string> given; // --name=value
    Browser::Options options;
    for (const std::string argument : std::vector(arguments + 1, arguments + count)) {
        const size_t equals = argument.find('=');
        const std::string name = argument.substr(0, equals);
        // Without "=", equals is npos and npos + 1 wraps to 0, so "--keep" is stored with itself
        // as its value; its presence is what counts.
        given[name] = argument.substr(equals + 1);
        if (name == "--content") options.contentFolders.push_back(given[name]);
    }
    options.cacheFolder = given["--cache"];
    options.keepsCache = given.contains("--keep");
    try {
        // Comes before Start, so that Xvfb and the browser's processes don't inherit the game's
        // descriptors.
        GameLine game;
        Browser::Start(options);
        Page page(Browser::CreateView(options), game, HostRules(given["--whitelist"], given["--blacklist"]));
        page.Open(given["--address"], options.cacheFolder);
        gtk_main();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
    }
    // The usual end is GameLine's _exit(0); getting here means an exception or a main loop that
    // stopped.
    return 1;
}
