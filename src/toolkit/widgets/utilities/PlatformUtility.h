#pragma once
// Which platform and which brand this build is for.

#include "engine/data/FieldType.h"

// The numbers are part of the content.
enum class RuntimePlatform { iOS = 8, Android = 11, tvOS = 31 };
inline Engine::EnumMembers MembersOf(RuntimePlatform) {
    return {{"iOS", 8}, {"Android", 11}, {"tvOS", 31}};
}

class PlatformUtility {
public:
    static RuntimePlatform GetTargetPlatform() { return RuntimePlatform::Android; }
};

class BuildInfo {
public:
    static constexpr bool IsZuvekGames = false;
};
