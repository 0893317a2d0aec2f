#pragma once
// The rewards panel: five tabs with the decorations' buttons in fixed slots. A press puts one on the booth, a second
// takes it off. The decorating step makes it, names the booth, and lets it take presses when the payoff is over.

#include "core/pause/StoppableRoutine.h"
#include "engine/base/Callback.h"
#include "engine/data/FieldType.h"
#include "gameui/buttons/UIButton.h"
#include "orders/decoration/DecorationItemManager.h"

class DecorationDataItem;
class StallDecorationController;
class StallDecorationDataItem;
class ToggleButtonGroup;

class StallDecorationItemManager : public DecorationItemManager {
public:
    static constexpr const char* STALL_STYLE_ANCHOR_TYPE_NAME = "StallStyle";
    static constexpr const char* STALL_STYLE_CONTROLLER_ID = "Styles";

    // The tabs' ids. Their names are the controllers of the catalogue.
    enum class eDecorationCategories { Mascots = 0, Stickers = 1, Balloons = 2, Lights = 3, Flags = 4 };
    using OnCategorySelected = Engine::Callback<const std::string&>;

    static void Describe(Engine::Class<StallDecorationItemManager>& type);

    void Initialize();
    bool IsActive() const { return m_IsActive; }
    void SetActive(bool isActive);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

    // --- Tabs. A name that is none of them means the first.

    std::string CurrentCategory() const;
    void SwitchCategory(int categoryID);
    void SwitchCategory(std::string_view categoryName, const OnCategorySelected& callback);
    // Shows all of them once, and ends where it began.
    void CycleCategories(std::string_view categoryName);
    void CycleToCategory(std::string_view categoryName, OnCategorySelected callback);

    // --- The buttons of the tab that is shown

    StallDecorationDataItem* GetDecorationDataItemByID(std::string_view itemId) const;
    StallDecorationDataItem* GetDecorationDataItem(std::string_view anchorType) const;
    StallDecorationDataItem* FindItemForEmptyPlace() const; // an unlocked one of this tab
    StallDecorationDataItem* LastSelectedDecoration() const { return m_LastSelectedDecoration.Get(); }
    void UpdateCheckmarks();
    // Undoes the last choice.
    void RevertPreviousSelection();

private:
    StallDecorationController& GetBooth() const;
    void Clear();
    void SetupTabs();
    void Populate(const std::vector<DecorationDataItem*>& items);
    std::vector<DecorationDataItem*> MakeItems() const;
    void OnItemPressed(StallDecorationDataItem& item);
    void StartHint(Engine::Routine hint);
    Engine::Routine ShowHint(int startIndex);
    Engine::Routine ScrollToCategory(int categoryID, OnCategorySelected callback);

    std::vector<Engine::Ref<Engine::SceneObject>> m_StallStyleAnchors, m_DecorationAnchors; // the slots
    Engine::Ref<ToggleButtonGroup> m_CategoryButtons;
    std::vector<Engine::Ref<Engine::SceneObject>> m_Panels; // a backdrop for each tab; the shown one's comes forward
    std::vector<Engine::Ref<StallDecorationDataItem>> m_Items;
    std::string m_PreviousItemId, m_PreviousAnchorType;
    StoppableRoutine m_Hint;
    std::optional<int> m_TabToEndOn; // while the tabs show themselves
    float m_HintDelay = 0.5f;
    bool m_IsActive = false;
    int m_SelectedCategoryID = 0;
    Engine::Ref<StallDecorationDataItem> m_LastSelectedDecoration;
};

Engine::EnumMembers MembersOf(StallDecorationItemManager::eDecorationCategories);

// A plain button for a category, with a mark that its owner switches.
class StallDecoratingCategoryButton : public UIButton {
public:
    static void Describe(Engine::Class<StallDecoratingCategoryButton>& type);

    const std::string& CategoryID() const { return m_CategoryID; }
    void Select() { ShowSelection(true); }
    void Deselect() { ShowSelection(false); }

private:
    void ShowSelection(bool isShown);

    std::string m_CategoryID;
    Engine::Ref<ZuvekSprite> m_SelectionSprite;
};
