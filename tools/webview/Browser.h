#pragma once
// The browser as a page for children needs it: in its sandbox, without a window, remembering nothing, and able to read
// the game's own pages.

#include <string>
#include <vector>
#include <webkit2/webkit2.h>

namespace Browser {

struct Options {
    std::string cacheFolder;
    bool keepsCache = false;
    std::vector<std::string> contentFolders; // the first one counts first
};

// On the desktop's display, where nothing is seen, or on one of its own that ends with this program. Throws without.
void Start(const Options& options);
// Lives until the program ends.
WebKitWebView* CreateView(const Options& options);

} // namespace Browser
