#pragma once
// Shows the picture of the sprite beside it that belongs to the player's language: "Title_FR_CA" in place of "Title_".

#include "engine/scene/Component.h"

#include <string>
#include <string_view>

class ZuvekSprite;

class LocalizedSprite : public Engine::Component {
public:
    static void Describe(Engine::Class<LocalizedSprite>& type);

    // Again, or from now on with another base name.
    void Localize(std::string_view name = {});
    const std::string& SpriteBaseName() const { return m_SpriteBaseName; }
    // Older pictures are named like the folders of their language: "FR_CA", not "fr-CA".
    static std::string GetLocalizedName(std::string_view baseName, bool legacy);

protected:
    void OnCreated() override;

private:
    Engine::Ref<ZuvekSprite> m_Sprite;
    std::string m_SpriteBaseName;
    std::string m_FallbackLanguage; // where the atlas has none in the player's
};
