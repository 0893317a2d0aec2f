#pragma once
// A recipe's booth, on the fair and in the step that decorates it; its id is the recipe's name. An item goes on all
// anchors of its type at once, and each completed challenge hangs a ribbon on it.

#include "orders/decoration/DecorationController.h"
#include "shell/menu/IMenuBooth.h"

namespace Engine {
class ClipPlayer;
}

class StallDecorationController : public DecorationController, public IBoothDecoration {
public:
    static constexpr const char* RIBBON_ANCHOR_NAME = "RibbonAnchor";
    static constexpr const char* RIBBON_ITEM_ID = "BlueRibbon";
    static constexpr const char* RIBBON_CONTROLLER_ID = "Ribbon";

    // The panel sends the last three through it.
    enum class eStallDecorationControllerEvent {
        INIT_COMPLETED = 0,
        NEW_ITEM_SELECTED = 1,
        SELECTED_ITEM_CLICKED = 2,
        LOCKED_ITEM_CLICKED = 3
    };

    static void Describe(Engine::Class<StallDecorationController>& type);
    // A new booth, below the parent. None, with an error in the log, if the recipe has none.
    static StallDecorationController* Load(std::string_view recipeName, Engine::SceneObject& parent);

    // --- Decorations; every change is saved

    void OnItemSelected(DecorationDataItem* item, DecorationAnchor* anchor) override;
    void OnItemSelected(std::string_view controllerId, std::string_view anchorType, std::string_view itemId);
    void EmptyAnchor(std::string_view anchorType);
    std::string GetItemId(std::string_view anchorType) const; // empty for none
    // The id of what the player chose last; the button itself goes with its tab.
    const std::string& CurrentSelection() const { return m_SelectedItem; }

    // --- Ribbons

    int MaxUnlockableRibbons() const { return int(GetAnchors(RIBBON_ANCHOR_NAME).size()); }
    int NbRibbonsUnlocked() const;
    DecorationAnchor* FindNextRibbonAnchor() const; // none when all are taken
    void UnlockNextRibbon();
    // Adds those that were won and never arrived.
    void CheckRibbons();

    void PlaySparkleAnimation() override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override {}

protected:
    void OnCreated() override { NameAnchors(0); }
    void OnStarted() override;

private:
    std::string m_SelectedItem;
    Engine::Ref<Engine::ClipPlayer> m_SparkleAnimation;
};

// Where a recipe's booth stands on the fair.
class DecoratedStall : public Engine::Component {
public:
    static void Describe(Engine::Class<DecoratedStall>& type);

protected:
    void OnCreated() override;

private:
    std::string m_RecipeName;
};
