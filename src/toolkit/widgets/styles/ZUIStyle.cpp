/*
 * Binds the authored styleResource field to the pointer that Style() hands out.
 */
#include "toolkit/widgets/styles/ZUIStyle.h"

#include "engine/data/Describe.h"
#include "toolkit/widgets/styles/ZUIStyleResource.h"

void ZUIStyle::Describe(Engine::Class<ZUIStyle>& type) {
    type.Base<Engine::Asset>().Field("styleResource", &ZUIStyle::m_StyleResource);
}
