#include "orders/stickers/Sticker.h"

#include <algorithm>

const std::vector<Engine::Ref<Sticker>>& StickerSheet::Stickers() {
    std::erase_if(m_Stickers, [](const auto& one) { return !one; });
    return m_Stickers;
}

bool StickerSheet::Holds(const Sticker& sticker) const {
    return std::ranges::any_of(m_Stickers, [&](const auto& one) { return one.Get() == &sticker; });
}

void StickerSheet::AddSticker(Sticker& sticker) {
    RemoveSticker(sticker);
    sticker.SetSheetName(m_SheetName);
    m_Stickers.insert(m_Stickers.begin(), &sticker);
}

void StickerSheet::RemoveSticker(Sticker& sticker) {
    sticker.SetSheetName("");
    std::erase_if(m_Stickers, [&](const auto& one) { return one.Get() == &sticker; });
}
