#pragma once
// What a step does with one of the recipe's items, and when. A plain record.

#include "engine/data/FieldType.h"

struct RecipeAction {
    enum class eActionTime {
        START = 0,            // the first item slides in
        END = 1,              // the step is finished, its farewell still to come
        DESTROY = 2,          // its screen goes
        DISPLAY_COMPLETED = 3 // all items are there
    };
    static constexpr const char* ACTION_COPY_KEY = "Copy";
    static constexpr const char* ACTION_RESET_KEY = "Reset";
    static constexpr const char* ACTION_UPDATE_STATE_KEY = "UpdateState";
    static constexpr const char* ACTION_DESTROY_KEY = "Destroy";
    static constexpr const char* ACTION_TIME = "actionTime";

    std::string ActionType;
    std::string ItemID;
    eActionTime ActionTime = eActionTime::START;
};

inline Engine::EnumMembers MembersOf(RecipeAction::eActionTime) {
    return {{"START", 0}, {"END", 1}, {"DESTROY", 2}, {"DISPLAY_COMPLETED", 3}};
}
