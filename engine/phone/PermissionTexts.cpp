#include "engine/phone/PermissionTexts.h"

#include "engine/data/Describe.h"

namespace Engine {

void PermissionTexts::Describe(Class<PermissionTexts>& type) {
    type.Base<Asset>()
        .Field("question", &PermissionTexts::m_Question)
        .Field("allow", &PermissionTexts::m_Allow)
        .Field("deny", &PermissionTexts::m_Deny)
        .Field("purposes", &PermissionTexts::m_Purposes);
}

} // namespace Engine
