/*
 * Reads options of the form '--name value' or '--name=value' against a table and keeps what was
 * given. The table joins the engine's options with those of the game, and both Parse and GetHelp
 * work from it. Parse may be called several times, and what an earlier call set wins over a later
 * one, so the command line has to be parsed before a script's options.
 */
#include "engine/app/CommandLine.h"

#include "engine/base/Text.h"

#include <algorithm>

namespace Engine {

// An option with nullptr is a plain switch. Otherwise the second text is the sample that the help
// and the message about a lacking value show.
CommandLine::CommandLine(std::vector<Option> more)
    : m_Options{
          {"help", nullptr, "shows this list"},
          {"headless", nullptr, "runs without a display and without a sound card"},
          {"size", "1024x768", "the window's size in pixels"},
          {"scene", "NAME", "starts with this scene"},
          {"language", "fr-CA", "the device's language"},
          {"device", "NAME", "as if on the device that 'Phone/NAME.asset' tells of"},
          {"link", "ADDRESS", "as if the phone had opened the game by this link"},
          {"internet", "no", "whether the internet can be reached: yes, no, machine, or an address that is asked"},
          {"services", nullptr, "plays online against servers on this machine, with data of its own"},
          {"seed", "N", "makes chance repeatable"},
          {"step", "1/60", "every frame lasts exactly this many seconds of the game's time"},
          {"data", "FOLDER", "saves and preferences go here, apart from the player's own"},
          {"content", "FOLDER", "content that is looked up before the game's own"},
          {"script", "FILE", "plays by itself; the exit code is 0 only when all of the script happened"},
          {"undrawn", nullptr, "leaves out drawing the screen between screenshots"},
          {"sheet", "FILE", "saves every step's beginning, middle and end as pages of a contact sheet"},
          {"kept", "compare", "holds the run against what is kept beside its script; 'renew' keeps it anew"},
          {"toddler", "SECONDS", "random touches; the exit code is 1 after an error or in a dead end"},
          {"seconds", "SECONDS", "ends by itself after this much of the game's time"},
          {"screenshot", "FILE", "saves the last picture as PNG"},
          {"sound", "FILE", "saves all that is heard as WAV"},
          {"tree", nullptr, "prints the live scenes at the end"},
          {"stats", nullptr,
           "prints lines of JSON at the end, for each view and for all: frame times, draw calls, memory"},
          {"developer", nullptr, "F1 shows what a frame costs, and other windows for developers"},
          {"quiet", nullptr, "logs only warnings and errors"},
      } {
    // Parse takes the first option that fits, so one of the game's with a name from the list above
    // would never be found.
    m_Options.insert(m_Options.end(), more.begin(), more.end());
}

std::string CommandLine::Parse(int count, char** arguments) {
    // The two pointers are taken as a range of words. It starts at 1 to leave out the program's
    // own name, so count must be at least 1.
    return Parse({arguments + 1, arguments + count});
}

std::string CommandLine::Parse(const std::vector<std::string>& words) {
    // A copy from before this call. With '--seed 5' on the command line, a script's '--seed 9' is
    // dropped. Testing m_Given itself would also hold off an option repeated within the same list.
    const OrderedMap<std::string> earlier = m_Given;
    for (size_t i = 0; i < words.size(); ++i) {
        std::string_view word = words[i];
        if (!word.starts_with("--")) return Text::Format("'{0}' isn't an option.", word);
        word.remove_prefix(2);
        const size_t equals = word.find('=');
        // Without '=' the position is npos, and substr then gives the whole word.
        const std::string_view name = word.substr(0, equals);
        const auto known = std::ranges::find(m_Options, name, &Option::name);
        if (known == m_Options.end()) return Text::Format("There is no option '--{0}'.", name);
        // "--size=800x600" takes the text behind '='; "--size 800x600" takes the next word,
        // whatever it looks like, and steps over it. A switch keeps an empty value, and text
        // behind its '=' is ignored.
        std::string value;
        if (known->argument && equals != std::string_view::npos)
            value = word.substr(equals + 1);
        else if (known->argument && i + 1 < words.size())
            value = words[++i];
        else if (known->argument)
            return Text::Format("'--{0}' needs a value, for example {1}.", name, known->argument);
        if (!earlier.Has(name)) m_Given.Set(name, std::move(value));
    }
    return {};
}

std::string CommandLine::Get(std::string_view name, std::string_view otherwise) const {
    // An option given with an empty value still counts as given, so 'otherwise' isn't used for it.
    const std::string* given = m_Given.Find(name);
    return given ? *given : std::string(otherwise);
}

std::string CommandLine::GetHelp() const {
    std::string help;
    for (const Option& option : m_Options) {
        std::string left =
            std::string("  --") + option.name + (option.argument ? std::string(" ") + option.argument : "");
        // Pads to 24 characters so that the explanations line up: "  --help" has 8 and gets 16
        // spaces. From 23 characters on, two spaces still keep the columns apart.
        left.resize(std::max<size_t>(left.size() + 2, 24), ' ');
        help += left + option.help + "\n";
    }
    return help;
}

} // namespace Engine
