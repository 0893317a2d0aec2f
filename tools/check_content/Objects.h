#pragma once
// What reads well in a scene or template and would still fail in silence: a picture that its atlas lacks, a clip that
// moves what isn't there, a needed field without a value, a button that leads nowhere.

#include "engine/data/Describe.h"
#include "engine/data/SceneFile.h"
#include "engine/scene/Component.h"

class Faults;
class ZuvekSpriteAtlasData;
struct FlowGraph;

// What others use as a template may leave it to them to complete it.
void CheckObjects(const Engine::SceneFile::Examination& file, bool isUsedByOthers, const FlowGraph& flow,
                  Faults& faults);

// Empty if the atlas has the picture.
std::string FindSpriteFault(const ZuvekSpriteAtlasData& atlas, std::string_view name);

// The value of an authored field; none if the component has no such field of this type.
template <class T>
const T* FindValue(const Engine::Component& component, std::string_view name) {
    const Engine::Field* field = component.GetClass().FindField(name);
    if (!field || !field->locate || field->type != &Engine::FieldTypeOf<T>()) return nullptr;
    return static_cast<const T*>(
        field->locate(static_cast<Engine::Object*>(const_cast<Engine::Component*>(&component))));
}
