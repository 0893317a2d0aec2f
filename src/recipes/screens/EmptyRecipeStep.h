#pragma once
// A step in which nothing is cooked: the friend speaks, and the player taps Next. Its element is <Empty>.

#include "recipes/run/RecipeStep.h"

class EmptyRecipeStep : public RecipeStep {
public:
    static constexpr const char* SCENE_TEXT_TAG = "text";

    // Shown as it is written, whatever the language.
    const std::string& SceneText() const { return m_SceneText; }

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    std::string m_SceneText;
};
