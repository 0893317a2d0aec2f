#pragma once
// How pleased a friend is with a fulfilled order, told on the podium and at the booth.

#include "audio/voice/VOData.h"
#include "engine/base/Text.h"

// Nothing is said of a friend who has no such line.
inline void PlayFirstPlaceVO(std::string_view friendKey) {
    const std::pair<std::string_view, const VOController::sVOInfo&> lines[] = {
        {"amvelle", VOData::PODIUM_FIRSTPLACE_AMVELLE}, {"dorsika", VOData::PODIUM_FIRSTPLACE_DORSIKA},
        {"ulvaro", VOData::PODIUM_FIRSTPLACE_ULVARO},   {"yissen", VOData::PODIUM_FIRSTPLACE_YISSEN},
        {"marvosa", VOData::PODIUM_FIRSTPLACE_MARVOSA}, {"nettavi", VOData::PODIUM_FIRSTPLACE_NETTAVI},
        {"idrune", VOData::PODIUM_FIRSTPLACE_IDRUNE},   {"pelloria", VOData::PODIUM_FIRSTPLACE_PELLORIA},
    };
    for (const auto& [name, line] : lines)
        if (Engine::Text::EqualsIgnoringCase(friendKey, name)) VOController::Instance().PlayVO(line);
}
