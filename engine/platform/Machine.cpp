#include "engine/platform/Machine.h"

#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/platform/Digests.h"
#include "engine/platform/Files.h"

#include <algorithm>
#include <random>

namespace Engine::Machine {

namespace {

constexpr size_t IdLength = 32;
Static<std::string> s_Id;

std::string MakeId() {
    // The system's own id is not for others to see: its digest with the game's name is.
    const std::string machine(Text::Trimmed(Files::Read("/etc/machine-id").value_or("")));
    if (!machine.empty())
        return Digests::ToHex(Digests::Sha256(Folders::GetGame() + ':' + machine)).substr(0, IdLength);
    std::random_device chance;
    std::string bytes;
    for (size_t i = 0; i < IdLength / 2; ++i)
        bytes += char(chance());
    return Digests::ToHex(bytes);
}

// The file says it three times, one a line, and two that agree are right. Older files say it once. After a power cut it
// may be full of zeros.
std::string FindId(std::string_view file) {
    const auto copy = [&](size_t index) {
        const auto text = file.substr(std::min(index * (IdLength + 1), file.size()), IdLength);
        const bool isId =
            text.size() == IdLength && std::ranges::all_of(text, [](uint8_t c) { return std::isxdigit(c); });
        return isId ? text : std::string_view();
    };
    const auto first = copy(0), second = copy(1), third = copy(2);
    if (!second.empty() && second == third) return std::string(second);
    const bool isOlder = Text::Trimmed(file).size() == IdLength;
    if (!first.empty() && (isOlder || first == second || first == third)) return std::string(first);
    return MakeId();
}

} // namespace

// Saves are bound to it. It is kept beside them, so that a new system on the old disk still reads them.
const std::string& GetUniqueId() {
    if (s_Id->empty()) {
        const std::string path = Folders::Data() + "/device";
        const std::string found = Files::Read(path).value_or("");
        *s_Id = FindId(found);
        const std::string whole = Text::Format("{0}\n{0}\n{0}\n", *s_Id);
        if (found != whole) Files::Write(path, whole);
    }
    return *s_Id;
}

} // namespace Engine::Machine
