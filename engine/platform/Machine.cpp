#include "engine/platform/Machine.h"

#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/platform/Digests.h"
#include "engine/platform/Files.h"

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

} // namespace

// Saves are bound to it. It is kept beside them, so that a new system on the old disk still reads them.
const std::string& GetUniqueId() {
    if (s_Id->empty()) {
        const std::string path = Folders::Data() + "/device";
        *s_Id = Text::Trimmed(Files::Read(path).value_or(""));
        if (s_Id->size() != IdLength) {
            *s_Id = MakeId();
            Files::Write(path, *s_Id);
        }
    }
    return *s_Id;
}

} // namespace Engine::Machine
