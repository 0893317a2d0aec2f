#pragma once
// Names the style of the screens that are told no other. One for the whole game.

#include "core/singletons/ScriptableSingleton.h"
#include "toolkit/widgets/styles/IZUIStylable.h"

namespace Engine {
template <class T>
class Class;
}

class ZUIStyle : public ScriptableSingleton<ZUIStyle> {
public:
    static void Describe(Engine::Class<ZUIStyle>& type);
    static constexpr const char* ResourcePath = "UI/ZUIStyle";

    // None where its file is missing or names none.
    static ZUIStylePointer Style() { return Instance() ? Instance()->m_StyleResource : nullptr; }

private:
    ZUIStylePointer m_StyleResource;
};
