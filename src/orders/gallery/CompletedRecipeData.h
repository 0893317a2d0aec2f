#pragma once
// The recipe sheet of one finished dish, in the language in which it was cooked, and its file. A plain value.

#include <string>

class ISpecialOrder;

class CompletedRecipeData {
public:
    CompletedRecipeData() = default;
    // In the present language. The order is none for a dish that nobody asked for.
    CompletedRecipeData(std::string title, std::string ingredientsTitle, std::string ingredients,
                        std::string instructionsTitle, std::string instructions, const ISpecialOrder* specialOrder,
                        std::string key);
    // A file that is missing or can't be read gives an empty sheet, and an error in the log.
    explicit CompletedRecipeData(const std::string& path) { Load(path); }

    const std::string& RecipeTitle() const { return m_RecipeTitle; }
    // The two lists are in the markup of a TextArea.
    const std::string& IngredientsTitle() const { return m_IngredientsTitle; }
    const std::string& Ingredients() const { return m_Ingredients; }
    const std::string& InstructionsTitle() const { return m_InstructionsTitle; }
    const std::string& Instructions() const { return m_Instructions; }
    bool IsSpecialOrder() const { return m_IsSpecialOrder; }
    const std::string& SpecialOrderFriend() const { return m_Friend; }
    const std::string& Key() const { return m_Key; } // the recipe's name
    const std::string& RecipeLang() const { return m_RecipeLang; }

    [[nodiscard]] bool Save(const std::string& path) const;

    friend bool operator==(const CompletedRecipeData&, const CompletedRecipeData&) = default;

private:
    void Load(const std::string& path);

    std::string m_RecipeTitle;
    std::string m_Ingredients, m_IngredientsTitle;
    std::string m_Instructions, m_InstructionsTitle;
    std::string m_Friend;
    bool m_IsSpecialOrder = false;
    std::string m_Key;
    std::string m_RecipeLang = "en";
};
