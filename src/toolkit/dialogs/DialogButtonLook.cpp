/*
 * Dresses a dialog's button in two steps. On loading, the LOOK parameter is compared with this
 * component's name, and a match applies the sprites and the picture. The words wait for OpenView,
 * since the dialog writes its own button texts while it loads and would replace them.
 */
#include "toolkit/dialogs/DialogButtonLook.h"

#include "engine/canvas/ImageGraphic.h"
#include "engine/canvas/Sprite.h"
#include "engine/data/Describe.h"
#include "shell/flow/DialogBuilder.h"
#include "toolkit/widgets/ZUIButton.h"
#include "toolkit/widgets/ZUIText.h"

void DialogButtonLook::Describe(Engine::Class<DialogButtonLook>& type) {
    type.Field("name", &DialogButtonLook::m_Name).Needed().Field("sprite", &DialogButtonLook::m_Sprite).Needed();
    type.Field("sprites", &DialogButtonLook::m_Sprites).Field("picture", &DialogButtonLook::m_Picture);
    type.Field("textKey", &DialogButtonLook::m_TextKey);
}

void DialogButtonLook::OnViewLoaded(const Parameters& parameters) {
    const Engine::Value* look = parameters.Find(DialogBuilder::Keys::LOOK);
    // Kept for OpenView. Without a LOOK parameter nothing is worn and the button stays as
    // authored.
    m_IsWorn = look && look->Or(std::string()) == m_Name;
    if (!m_IsWorn) return;
    if (auto* image = GetComponent<Engine::ImageGraphic>()) image->SetSprite(m_Sprite);
    if (auto* button = GetComponent<Engine::Selectable>()) button->SetSprites(m_Sprites);
    if (m_Picture) m_Picture->SetActive(true);
}

// By now the dialog has written its own words.
void DialogButtonLook::OpenView(const Parameters&) {
    auto* button = GetComponent<ZUIButton>();
    if (m_IsWorn && !m_TextKey.empty() && button && button->Text()) button->Text()->SetLocalizationKey(m_TextKey);
}
