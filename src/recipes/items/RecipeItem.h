#pragma once
// The base of everything that a recipe shows and a step can stage, hide, copy, reset or destroy: bowls, dishes,
// ingredients, tools. Its id ties it to a component of the recipe.
// The recipe manager owns those that live across steps; others go with their scene.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"
#include "engine/data/FieldType.h"
#include "gameui/hints/InactivityObject.h"

class Shadow;

class RecipeItem : public SubjectObserver {
public:
    static void Describe(Engine::Class<RecipeItem>& type);

    // Observers are told each change to the last two.
    enum class eItemState { INACTIVE = 0, DISPLAYED = 1, HIDDEN = 2 };
    static constexpr const char* DEFAULT_DISPLAY_SFX = "";

    const std::string& ItemID() const { return m_ItemID; }
    void SetItemID(std::string_view id) { m_ItemID = id; }
    // The item whose state this one takes over.
    const std::string& CopyFromID() const { return m_CopyFromID; }
    void SetCopyFromID(std::string_view id) { m_CopyFromID = id; }
    eItemState ItemState() const { return m_ItemState; }
    virtual bool IsBowl() const { return false; }

    // --- For the present step. Where it stands is a place of the world.

    virtual void SetupRecipeItem(Engine::Vector3 displayPosition, Engine::Vector3 displayScale,
                                 bool displayFromLeftSide, bool shouldHideOnPrevious, bool shouldHideOnNext,
                                 bool shouldMove);
    Engine::Vector3 DisplayPosition() const { return m_DisplayPosition; }
    Engine::Vector3 DisplayScale() const { return m_DisplayScale; }
    bool DisplayFromLeftSide() const { return m_DisplayedFromLeftSide; }
    void SetDisplayFromLeftSide(bool isLeft) { m_DisplayedFromLeftSide = isLeft; }
    bool ShouldHideOnPrevious() const { return m_ShouldHideOnPreviousStep; }
    bool ShouldHideOnNextStep() const { return m_ShouldHideOnNextStep; }
    bool ShouldMove() const { return m_ShouldMove; } // it slides; else it is there at once
    // Once displayed, it goes on its own to where it is used.
    bool MovesToAnchorOnStart() const { return m_MoveToAnchorOnStart; }
    void SetMovesToAnchorOnStart(bool moves) { m_MoveToAnchorOnStart = moves; }
    // While it is on its way off the screen.
    bool MarkedAsHiding() const { return m_IsMarkedAsHiding; }
    void SetMarkedAsHiding(bool isHiding) { m_IsMarkedAsHiding = isHiding; }
    const std::string& DisplaySFX() const { return m_DisplaySFX; }
    void SetDisplaySFX(std::string_view path) { m_DisplaySFX = path; }

    Shadow* GetShadow() const { return m_Shadow.Get(); }
    void SetShadow(Shadow* shadow);
    virtual void ActivateShadow();
    virtual void DesactivateShadow();
    Engine::SceneObject* DecorativeAnchor() const { return m_DecoratingAnchor.Get(); }
    void SetDecorativeAnchor(Engine::SceneObject* anchor);

    // --- Called by the step's staging

    virtual void OnStepChange() {}
    // Whoever is still busy holds the step back.
    virtual bool IsReadyToExit() const { return true; }
    virtual void OnItemDisplayed();
    virtual void OnItemHidden();

    // --- What the actions of a step do

    virtual void Copy() {}
    virtual void Reset() {}
    virtual void UpdateState(int stateIndex) {}

    // The call for attention, for those that have one.
    virtual void DisableInactivityAnimation();
    virtual void EnableInactivityAnimation(InactivityObject::InactivityAnimation inactivityAnimation);

protected:
    int m_State = 0; // what a subclass makes of it

private:
    Engine::Ref<Shadow> m_Shadow;
    bool m_MoveToAnchorOnStart = false;
    Engine::Vector3 m_DisplayPosition;
    bool m_DisplayedFromLeftSide = true;
    std::string m_DisplaySFX = DEFAULT_DISPLAY_SFX;
    bool m_ShouldHideOnPreviousStep = true;
    bool m_ShouldHideOnNextStep = true;
    eItemState m_ItemState = eItemState::INACTIVE;
    bool m_IsMarkedAsHiding = false;
    bool m_ShouldMove = true;
    std::string m_ItemID;
    std::string m_CopyFromID;
    Engine::Ref<Engine::SceneObject> m_DecoratingAnchor;
    Engine::Vector3 m_DisplayScale{1, 1, 1};
};
