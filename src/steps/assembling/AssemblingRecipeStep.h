#pragma once
// A dish is closed: its loose top layers are flicked into place. Its element is <Assembling>.

#include "recipes/run/RecipeStep.h"

class AssemblingRecipeStep : public RecipeStep {
public:
    static constexpr const char* ASSEMBLING_TYPE_TAG = "assemblingType";

    // Which of the dish's layers are meant.
    const std::string& AssemblingType() const { return m_AssemblingType; }
    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    std::string m_AssemblingType;
};
