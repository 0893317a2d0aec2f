#pragma once
// Moves, turns and scales its object where a language needs it, once, when the screen comes.

#include "engine/base/Math.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

#include <vector>

class ModifyForLanguage : public Engine::Component {
public:
    static void Describe(Engine::Class<ModifyForLanguage>& type);

    enum class eLanguages { EN = 0, ES = 1, ES_LA = 2, DE = 3, FR = 4, FR_CA = 5, IT = 6, PT = 7, RU = 8, TR = 9 };

    struct LanguageSettings {
        static void Describe(Engine::Class<LanguageSettings>& type);

        eLanguages m_LanguageCode = eLanguages::EN; // that very language: FR isn't FR_CA
        Engine::Vector3 m_PositionOffset;
        Engine::Vector3 m_RotationOffset; // about its own axes
        Engine::Vector3 m_Scale{1, 1, 1};
    };

protected:
    void OnStarted() override;

private:
    std::vector<LanguageSettings> m_ModifiedLanguages; // the first one that fits counts
};

Engine::EnumMembers MembersOf(ModifyForLanguage::eLanguages);
