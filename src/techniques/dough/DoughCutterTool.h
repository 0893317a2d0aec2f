#pragma once
// A cutter of one shape, which comes to the front while a finger holds it. The recipe manager owns it; the step that
// cuts the dough moves it.

#include "recipes/items/ApplianceTool.h"

class DoughCutterTool : public ApplianceTool {
public:
    static void Describe(Engine::Class<DoughCutterTool>& type);

    static constexpr float HELD_DEPTH = -4.0f, UNHELD_DEPTH = -1.0f;
    // Under this persistent parameter the recipe keeps the shape that was chosen.
    static constexpr const char* SHAPE_RECIPE_PARAMETER_KEY = "DoughCutoutShape";

    const std::string& ShapeId() const { return m_ShapeId; }

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

private:
    std::string m_ShapeId;
};
