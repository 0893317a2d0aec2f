#pragma once
// What a recipe step has in its tray, as its "Tray" element says. Read with the recipe, owned by the step, never
// changed.

#include "engine/base/Object.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class XmlElement;
}

// One tab: where its entries come from and how they look.
class StepScrollData {
public:
    struct sScrollItem {
        std::string m_ItemId;
        friend bool operator==(const sScrollItem&, const sScrollItem&) = default;
    };

    explicit StepScrollData(const Engine::XmlElement& element);

    const std::string& ID() const { return m_ID; }
    bool UseClearItem() const { return m_UseClearItem; }
    const std::string& ClearItemTemplate() const { return m_ClearItemTemplate; }
    const std::string& ScrollItemTemplate() const { return m_ScrollItemTemplate; }
    const std::string& ScrollDataTemplate() const { return m_ScrollDataTemplate; }
    const std::string& IconAtlasPath() const { return m_IconAtlasPath; }
    float Spacing() const { return m_Spacing; } // 0 or less: the tray's own
    bool CenteredTrayItems() const { return m_CenteredTrayItems; }
    bool HightlightSelectedItem() const { return m_HighlightSelectedItem; }
    const std::vector<sScrollItem>& ScrollItems() const { return m_Items; }
    // The nickname of an earlier step, whose added items come, too.
    const std::string& LoadScrollDataFromItemsAddedInStep() const { return m_LoadScrollDataFromItemsAddedInStep; }

private:
    std::string m_ID;
    bool m_UseClearItem = false;
    std::string m_ClearItemTemplate = "DefaultClear";
    std::string m_ScrollItemTemplate = "DefaultScrollDataItem";
    std::string m_ScrollDataTemplate = "DefaultScrollData";
    std::string m_IconAtlasPath;
    float m_Spacing = 120.0f;
    bool m_CenteredTrayItems = true;
    bool m_HighlightSelectedItem = false;
    std::vector<sScrollItem> m_Items;
    std::string m_LoadScrollDataFromItemsAddedInStep;
};

class TrayData : public Engine::Object {
public:
    static constexpr const char* DEFAULT_TRAY_TEMPLATE = "DefaultTray";
    static constexpr const char* TAB_TEMPLATE_PATH = "Tray/ButtonGroup/";

    // Throws std::invalid_argument, with the place in the file, for a value that can't be read or a tab that is there
    // twice.
    explicit TrayData(const Engine::XmlElement& element);

    const std::string& TrayTemplateName() const { return m_TrayTemplatePath; }
    const std::string& TrayTabsTemplateName() const { return m_TrayTabsTemplatePath; } // empty: no tabs
    // In the order of their ids, as in a dictionary.
    const std::vector<StepScrollData>& ScrollDatas() const { return m_ScrollDatas; }
    // The first one that lists this entry itself; 0 if none does.
    int FindTab(std::string_view itemId) const;

private:
    std::string m_TrayTemplatePath, m_TrayTabsTemplatePath;
    std::vector<StepScrollData> m_ScrollDatas;
};
