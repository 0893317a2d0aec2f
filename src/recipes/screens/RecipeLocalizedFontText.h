#pragma once
// Gives the text mesh beside it the font of the language in which a recipe was made: its sheet stays as it was,
// whatever the player speaks now.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "gameui/texts/FontSubstitution.h"

class RecipeLocalizedFontText : public Engine::Component {
public:
    static void Describe(Engine::Class<RecipeLocalizedFontText>& type);

    // The text, and with ForceRefresh the font as well, after another recipe was opened.
    void Refresh();
    void ForceRefresh();
    void SetCharacterSize(float size);

protected:
    void OnCreated() override { Initialize(); }

private:
    void Initialize();
    const LocalizedFont* FindFont() const;

    Engine::Vector3 m_DefaultObjectScale{1, 1, 1};
    FontSubstitution m_Substitution;
    bool m_IsInitialized = false;
};
