/*
 * Two components settle once, in OnCreated, what a build or a device shows: one hands its texture
 * to an image, the other fills a text or switches its whole object off.
 */
#include "toolkit/widgets/utilities/BuildMarks.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Texture.h"
#include "native/Device.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIText.h"
#include "toolkit/widgets/utilities/PlatformUtility.h"

void ZuvekGamesImage::Describe(Engine::Class<ZuvekGamesImage>& type) {
    type.Field("image", &ZuvekGamesImage::m_Image).Field("texture", &ZuvekGamesImage::m_Texture);
}

void ZuvekGamesImage::OnCreated() {
    if (BuildInfo::IsZuvekGames && m_Image) m_Image->SetTexture(m_Texture);
}

void InternalDeviceText::Describe(Engine::Class<InternalDeviceText>& type) {
    type.Field("text", &InternalDeviceText::m_Text);
}

void InternalDeviceText::OnCreated() {
    // Without a text the object is left as it is, and isn't hidden.
    if (!m_Text) return;
    m_Text->SetValue(Device::IsInternal() ? INTERNAL_DEVICE_INFO : "");
    if (m_Text->Value().empty()) GetObject().SetActive(false);
}
