#pragma once
// One wish of a friend: the dish itself, or something that is to go into it. Owned by its order.

#include "engine/base/Object.h"
#include "input/trays/TraySources.h"

class RecipeStep;

class SpecialOrderRequest : public Engine::Object, public ITrayRequest {
public:
    static constexpr const char* LOCALIZED_KEY_REQUEST_GENERIC_TEXT = "SPECIAL_ORDER_REQUEST_{0}";
    static constexpr const char* LOCALIZED_KEY_REQUEST_GENERIC_VALUE = "SPECIAL_ORDER_REQUEST_{0}_{1}";
    static constexpr const char* RECIPE_SPECIAL_ORDER = "Recipe";

    SpecialOrderRequest(std::string requestType, std::string requestValue, std::string iconPath, int sortValue);

    // "Recipe", or the category that steps name as their specialOrderType.
    const std::string& RequestType() const { return m_RequestType; }
    // The item's id, which is also the name of its icon; or the recipe's name.
    const std::string& RequestValue() const { return m_RequestValue; }
    const std::string& IconPath() const { return m_IconPath; }
    int PositionIndex() const { return m_PositionIndex; }
    const std::string& GetValue() const override { return m_RequestValue; }
    std::string GetText() const;

    // As it was judged last.
    bool IsAccomplished() const override { return m_IsAccomplished; }
    // What was added in any step of the running recipe counts.
    void UpdateRequestAccomplishment();
    // It is still open, and this step offers its category.
    bool IsRequestAccomplishable(const RecipeStep* step) const;
    bool IsRequestAccomplished(const RecipeStep* step) const;

private:
    std::string m_RequestType, m_RequestValue, m_IconPath;
    bool m_IsAccomplished = false;
    int m_PositionIndex;
};
