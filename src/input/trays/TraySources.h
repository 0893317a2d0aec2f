#pragma once
// What trays ask of other parts of the game. Who can answer sets itself as a service (see CoreServices); trays get
// along without any of them.

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class TrayData;

// The recipe that is played.
class ITrayRecipe {
public:
    struct Step {
        const TrayData* tray = nullptr;
        std::vector<std::string> addedItems; // the ids of what the player added in it, in that order
    };

    virtual ~ITrayRecipe() = default;
    // Of the present step; none if that has no tray.
    virtual const TrayData* GetCurrentTrayData() const = 0;
    // An earlier step by its nickname.
    virtual std::optional<Step> FindStep(std::string_view nickName) const = 0;
    // What was cut in the step of this nickname, in that order. None if it isn't a step for cutting.
    virtual std::optional<std::vector<std::string>> GetCutIngredients(std::string_view nickName) const = 0;
};

// Something that a friend wants to find in the dish.
class ITrayRequest {
public:
    virtual ~ITrayRequest() = default;
    virtual const std::string& GetValue() const = 0; // an entry's id
    virtual bool IsAccomplished() const = 0;
};

// The special order of the recipe that is played.
class ITrayOrder {
public:
    virtual ~ITrayOrder() = default;
    virtual bool IsInProgress() const = 0;
    // All of them, in their order. Each is an Engine::Object as well.
    virtual std::vector<ITrayRequest*> GetRequests() const = 0;
    // Those that the present step can fulfil.
    virtual std::vector<ITrayRequest*> FindRequestsAccomplishable() const = 0;
};
