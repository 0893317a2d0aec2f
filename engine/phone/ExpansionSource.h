#pragma once
// Where the phone fetches the game's expansion file: "Phone/Expansion". The game ships none; the local services do.

#include "engine/data/Asset.h"

namespace Engine {

template <class T>
class Class;

class ExpansionSource final : public Asset {
public:
    static void Describe(Class<ExpansionSource>& type);

    std::string m_Address; // of the folder in which the file lies
    int64_t m_Size = 0;    // of the file in bytes: one of another size is refused. 0: not known
};

} // namespace Engine
