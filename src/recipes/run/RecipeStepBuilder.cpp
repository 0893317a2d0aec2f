#include "recipes/run/RecipeStepBuilder.h"

#include "engine/base/Log.h"
#include "engine/data/ClassInfo.h"
#include "engine/platform/Xml.h"
#include "recipes/run/RecipeStep.h"

std::unique_ptr<RecipeStep> RecipeStepBuilder::BuildStep(const Engine::XmlElement& element) {
    if (!element) return nullptr;
    const std::string className = std::string(element.Name()) + "RecipeStep";
    const Engine::ClassInfo* type = Engine::ClassRegistry::Find(className);
    std::unique_ptr<Engine::Object> made = type && type->CanBeMade() ? type->Create() : nullptr;
    auto* step = dynamic_cast<RecipeStep*>(made.get());
    if (!step) {
        Engine::Log::Error("RecipeStep could not be instantiated as the element named {0} is not the name of a derived "
                           "class of RecipeStep",
                           className);
        return nullptr;
    }
    made.release();
    std::unique_ptr<RecipeStep> built(step);
    built->Load(element);
    return built;
}
