/*
 * Enters the text components of the game's interface in the engine's class registry, each under a
 * fixed name.
 */
#include "engine/data/Describe.h"
#include "gameui/texts/BoundedText.h"
#include "gameui/texts/LocalizedFontText.h"
#include "gameui/texts/LocalizedSprite.h"
#include "gameui/texts/LocalizedText.h"
#include "gameui/texts/ModifyForLanguage.h"
#include "gameui/texts/StallTitleLocalization.h"
#include "gameui/texts/TextArea.h"
#include "gameui/texts/TextShadow.h"

void RegisterGameUITexts() {
    Engine::ClassRegistry registry;
    registry.Add<BoundedText>("BoundedText");
    // The two shadows are aliases of one template, so their names are given here and must be
    // unlike that of the plain text.
    registry.Add<BoundedTextShadow>("BoundedTextShadow");
    registry.Add<LocalizedText>("LocalizedText");
    registry.Add<LocalizedTextShadow>("LocalizedTextShadow");
    registry.Add<LocalizedFontText>("LocalizedFontText");
    registry.Add<LocalizedSprite>("LocalizedSprite");
    registry.Add<ModifyForLanguage>("ModifyForLanguage");
    registry.Add<StallTitleLocalization>("StallTitleLocalization");
    registry.Add<TextArea>("TextArea");
    // This class and the next come from TextArea.h and have no header of their own.
    registry.Add<SharingTextArea>("SharingTextArea");
    registry.Add<LocalizedTextArea>("LocalizedTextArea");
}
