#pragma once

#include <string>
#include <string_view>

namespace Engine {

// Opens a page in the player's browser, or a letter in the mail program. Other addresses are refused.
// Without a display it is only noted, so that scripted runs open nothing.
void OpenLink(std::string_view address);
// The last one that was opened in this run.
const std::string& GetLastLink();

// As if the phone had started the game by this link: whoever registers for it is told.
void SetOpeningLink(std::string link);
// As if another program had opened this link while the game runs.
void SendLink(std::string link);

} // namespace Engine
