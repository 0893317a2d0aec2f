#include "input/touch/BaseTouchable.h"

#include "engine/data/Describe.h"

void BaseTouchable::Describe(Engine::Class<BaseTouchable>& type) {
    type.Base<Subject>().Field("isActive", &BaseTouchable::m_IsActive);
    type.Field("objKey", &BaseTouchable::m_objKey).Field("groupKey", &BaseTouchable::m_groupKey);
}
