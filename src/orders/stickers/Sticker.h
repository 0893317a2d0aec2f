#pragma once
// A sticker's place in the order of things: stickers lie on named sheets, one over the other.
// The stage owns the sheets; a sticker belongs to its object.

#include "engine/scene/Component.h"

#include <string>
#include <vector>

// It stands on the top object of a placed sticker.
class Sticker : public Engine::Component {
public:
    static constexpr const char* DefaultSheetName = "DefaultSheet";

    std::string_view SheetName() const {
        return m_SheetName.empty() ? DefaultSheetName : std::string_view(m_SheetName);
    }
    void SetSheetName(std::string_view name) { m_SheetName = name; }

private:
    std::string m_SheetName;
};

// Marks where stickers are thrown away.
class StickerDeletionArea : public Engine::Component {};

class StickerSheet {
public:
    explicit StickerSheet(std::string_view sheetName) : m_SheetName(sheetName) {}

    const std::string& SheetName() const { return m_SheetName; }
    // The one that was added or touched last comes first. Those that were destroyed meanwhile are dropped.
    const std::vector<Engine::Ref<Sticker>>& Stickers();
    bool Holds(const Sticker& sticker) const;

    // In front of all; one that it holds already moves there.
    void AddSticker(Sticker& sticker);
    void RemoveSticker(Sticker& sticker);

private:
    std::string m_SheetName;
    std::vector<Engine::Ref<Sticker>> m_Stickers;
};
