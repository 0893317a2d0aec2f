#pragma once
// Gives a pie the shape that the player has cut: it loads the template of that shape for its own stage, below itself.
// It stands in each item that shows the pie.

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

#include <vector>

class MixedFruits;
class ZuvekSprite;

// The top of such a template.
class SweetFruitPieShape : public Engine::Component {
public:
    static void Describe(Engine::Class<SweetFruitPieShape>& type);

    std::vector<Engine::Ref<ZuvekSprite>> m_Sprites; // what baking fades
    Engine::Ref<Engine::SceneObject> m_DecorationAnchor;
    Engine::Ref<MixedFruits> m_Filling; // takes the fruit that the player has cut
};

class SweetFruitPieShapeLoader : public Engine::Component {
public:
    static void Describe(Engine::Class<SweetFruitPieShapeLoader>& type);

    // Their asset names are those of the templates in a shape's folder.
    enum class eState { BAKED = 0, DECORATING = 1, CRIMPED = 2, UNBAKED = 3, UNCRIMPED = 4 };

    // Both load the shape if need be. There is none before one was chosen.
    const std::vector<Engine::Ref<ZuvekSprite>>& Sprites();
    Engine::SceneObject* DecorationAnchor();

    // Unless it has one.
    void LoadFromRecipeStepParameters();
    void SetShape(std::string_view shapeId);

private:
    eState m_State = eState::BAKED;
    Engine::Ref<SweetFruitPieShape> m_CurrentShape;
};

Engine::EnumMembers MembersOf(SweetFruitPieShapeLoader::eState);
