#pragma once
// Makes the step that an element of a recipe describes. A kind of step is known once its module lists the class.

#include <memory>

class RecipeStep;
namespace Engine {
class XmlElement;
}

class RecipeStepBuilder {
public:
    // None, with an error in the log, for an element that names no kind of step.
    static std::unique_ptr<RecipeStep> BuildStep(const Engine::XmlElement& element);
};
