/*
 * Reads a step's tray and its tabs from XML into plain values. Each tab fills itself from its
 * element, and the tray then sorts it in among those it has, so a tab's index follows its id and
 * not its place in the recipe. An absent attribute leaves the member's default standing.
 */
#include "input/trays/TrayData.h"

#include "core/extensions/ValueConversion.h"
#include "engine/base/Text.h"
#include "engine/platform/Xml.h"

#include <algorithm>

using Engine::XmlElement;

namespace {

[[noreturn]] void Fail(const XmlElement& element, const std::string& problem) {
    throw std::invalid_argument(element.Place() + ": " + problem);
}

template <class T>
void ReadValue(const XmlElement& element, const char* name, T& value) {
    const auto text = element.Attribute(name);
    if (!text) return;
    // Strings are taken as they stand, spaces included; other types are trimmed before they are
    // converted.
    if constexpr (std::is_same_v<T, std::string>) {
        value = *text;
    } else {
        try {
            value = ValueConversion::To<T>(std::string(Engine::Text::Trimmed(*text)));
        } catch (const std::exception&) {
            Fail(element, std::string(name) + "=\"" + *text + "\" can't be read");
        }
    }
}

} // namespace

StepScrollData::StepScrollData(const XmlElement& element) {
    ReadValue(element, "name", m_ID);
    ReadValue(element, "useClearItem", m_UseClearItem);
    ReadValue(element, "clearItemTemplate", m_ClearItemTemplate);
    ReadValue(element, "itemTemplate", m_ScrollItemTemplate);
    ReadValue(element, "scrollDataTemplate", m_ScrollDataTemplate);
    ReadValue(element, "spriteAtlas", m_IconAtlasPath);
    ReadValue(element, "spacing", m_Spacing);
    ReadValue(element, "centered", m_CenteredTrayItems);
    ReadValue(element, "highlightSelected", m_HighlightSelectedItem);
    ReadValue(element, "loadFromItemsAddedInStep", m_LoadScrollDataFromItemsAddedInStep);
    for (const XmlElement& item : element.Children("ScrollItem"))
        if (auto name = item.Attribute("name")) m_Items.push_back({*name});
}

TrayData::TrayData(const XmlElement& element)
    : m_TrayTemplatePath(element.Attribute("template", DEFAULT_TRAY_TEMPLATE)),
      m_TrayTabsTemplatePath(element.Attribute("tabsTemplate", "")) {
    for (const XmlElement& child : element.Children("ScrollData")) {
        StepScrollData tab(child);
        // The projection turns each tab into the sign of its comparison with the new id, so
        // searching for 0 finds the first tab that isn't before it. With "a" and "c" there, "b"
        // goes in at 1.
        auto place = std::ranges::lower_bound(m_ScrollDatas, 0, std::less(), [&](const StepScrollData& one) {
            return Engine::Text::CompareWords(one.ID(), tab.ID());
        });
        if (place != m_ScrollDatas.end() && place->ID() == tab.ID())
            Fail(child, "the tray has a tab '" + tab.ID() + "' already");
        m_ScrollDatas.insert(place, std::move(tab));
    }
}

// A caller can't tell a miss from a hit in the first tab, and a tray without tabs gives 0 as well,
// so the result need not be a valid index.
int TrayData::FindTab(std::string_view itemId) const {
    for (size_t tab = 0; tab < m_ScrollDatas.size(); ++tab)
        for (const auto& item : m_ScrollDatas[tab].ScrollItems())
            if (item.m_ItemId == itemId) return int(tab);
    return 0;
}
