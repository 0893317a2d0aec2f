#pragma once
// What recipes ask of the friends' orders. Whoever keeps the orders sets itself as a service (see CoreServices); until
// then nobody has ordered anything.

#include "engine/base/Callback.h"

class RecipeStep;

// Each is an Engine::Object as well.
class ISpecialOrder {
public:
    virtual ~ISpecialOrder() = default;
    virtual const std::string& Friend() const = 0;
    virtual const std::string& RewardName() const = 0; // empty: there is none
    virtual int CountRequests() const = 0;             // the recipe itself is the first one
    virtual bool IsCompleted() const = 0;

    // Looks at every request again.
    virtual void UpdateRequestAccomplishment() = 0;
    virtual bool IsAllRequestsAccomplished() const = 0;
    // Requests that are still open and belong to this step.
    virtual bool HasRequestsAccomplishable(const RecipeStep& step) const = 0;
    // Whether all that comes before those is done.
    virtual bool IsPastRequestsAccomplished(const RecipeStep& step) const = 0;
};

class ISpecialOrders {
public:
    virtual ~ISpecialOrders() = default;
    // Of the recipe that is played.
    virtual ISpecialOrder* FindFirstIncompleteSpecialOrder() = 0;
    // Of any recipe, by its name; locked ones don't count.
    virtual ISpecialOrder* FindFirstIncompleteSpecialOrder(std::string_view recipeName) = 0;
    // Marks it, unlocks its reward, and makes the recipe's next order.
    virtual void CompleteOrder(ISpecialOrder& order) = 0;
    // The step in which fruit for kabobs is cut, while the order asks for one of them.
    virtual bool IsFruitKabobCuttingStep() const = 0;

    // The panel with the order beside the step.
    virtual void Show() = 0;
    virtual void Hide() = 0;
    virtual void UpdateRequests(ISpecialOrder& order) = 0;
    virtual void UnloadSpecialOrderPanel() = 0;
};

// What a friend wants in this step, shown before it begins.
class ISpecialOrderHint {
public:
    virtual ~ISpecialOrderHint() = default;
    virtual void DisplayHint(ISpecialOrder& order, const RecipeStep& step, Engine::Callback<> onHidden) = 0;
};

// What the card on which a friend orders tells the step that observes it.
enum class eOrderPanelAction { Opening = 0, Opened = 1, Closing = 2, Closed = 3 };
