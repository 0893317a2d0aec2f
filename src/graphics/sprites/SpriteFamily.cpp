#include "graphics/sprites/SpriteFamily.h"

#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSprite.h"

void SpriteFamily::Describe(Engine::Class<SpriteFamily>& type) {
    type.Field("model", &SpriteFamily::m_Model).Field("familyName", &SpriteFamily::m_FamilyName);
}

void SpriteFamily::OnCreated() {
    const std::string beginning = m_Model + "_";
    if (m_Model == m_FamilyName) return;
    for (ZuvekSprite* sprite : GetComponentsInChildren<ZuvekSprite>(Engine::Inactive::Included))
        if (sprite->GetCurrentSprite().starts_with(beginning))
            sprite->SwitchSprite(m_FamilyName + sprite->GetCurrentSprite().substr(m_Model.size()));
}
