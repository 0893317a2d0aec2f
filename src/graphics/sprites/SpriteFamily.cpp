/*
 * Renames the pictures of all sprites below an object from one family to another, keeping what
 * follows the family's part of the name.
 */
#include "graphics/sprites/SpriteFamily.h"

#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekSprite.h"

void SpriteFamily::Describe(Engine::Class<SpriteFamily>& type) {
    type.Field("model", &SpriteFamily::m_Model).Field("familyName", &SpriteFamily::m_FamilyName);
}

void SpriteFamily::OnCreated() {
    SetFamilyName(m_FamilyName);
}

void SpriteFamily::SetFamilyName(std::string_view name) {
    m_FamilyName = name;
    if (m_Model == m_FamilyName) return;
    const std::string beginning = m_Model + "_";
    // The underscore guards against longer names: from "Pie" to "Cake", "Pie_Top" becomes
    // "Cake_Top", but "Pies_Top" stays. Inactive sprites are included, since they would no longer
    // match once the model has moved on.
    for (ZuvekSprite* sprite : GetComponentsInChildren<ZuvekSprite>(Engine::Inactive::Included))
        if (sprite->GetCurrentSprite() == m_Model || sprite->GetCurrentSprite().starts_with(beginning))
            sprite->SwitchSprite(m_FamilyName + sprite->GetCurrentSprite().substr(m_Model.size()));
    // The sprites now bear the new name, so the next change has to search for that.
    m_Model = m_FamilyName;
}

void SpriteFamily::Switch(ZuvekSprite& sprite, std::string_view name) {
    if (auto* family = sprite.GetComponentInParents<SpriteFamily>(Engine::Inactive::Included))
        family->SetFamilyName(name);
    sprite.SwitchSprite(name);
}
