#include "techniques/dough/DoughCutterTool.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/touch/TouchableComponent.h"

void DoughCutterTool::Describe(Engine::Class<DoughCutterTool>& type) {
    type.Base<ApplianceTool>().Field("shapeId", &DoughCutterTool::m_ShapeId);
}

void DoughCutterTool::OnNotify(ISubject& subject, const Engine::Value& args) {
    ApplianceTool::OnNotify(subject, args);
    using enum TouchableComponent::TouchableComponentState;
    const bool isTaken = args == Engine::Value(TouchBegan);
    if (isTaken || args == Engine::Value(TouchEnded))
        GetTransform().SetPosition({GetTransform().GetPosition().XY(), isTaken ? HELD_DEPTH : UNHELD_DEPTH});
}
