#include "techniques/ovens/OvenConvectionConventionnal.h"

#include "engine/data/Describe.h"
#include "techniques/ovens/OvenConvectionFan.h"

void OvenConvectionConventionnal::Describe(Engine::Class<OvenConvectionConventionnal>& type) {
    type.Base<OvenConventionnal>().Field("fan", &OvenConvectionConventionnal::m_Fan);
}

void OvenConvectionConventionnal::Init(float bakeDuration) {
    OvenConventionnal::Init(bakeDuration);
    if (m_Fan) m_Fan->Init();
}

void OvenConvectionConventionnal::End() {
    if (m_Fan) m_Fan->End();
    OvenConventionnal::End();
}
