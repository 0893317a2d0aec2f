#include "graphics/colour/SetColorRampOnAwake.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Renderer.h"

void SetColorRampOnAwake::Describe(Engine::Class<SetColorRampOnAwake>& type) {
    type.Field("colorRamp", &SetColorRampOnAwake::m_ColorRamp).Field("renderers", &SetColorRampOnAwake::m_Renderers);
}

void SetColorRampOnAwake::ApplyColorRamp(const Renderers& renderers,
                                         const std::shared_ptr<Engine::Texture>& colorRamp) {
    if (!colorRamp) return;
    for (const auto& renderer : renderers)
        if (renderer && renderer->GetSharedMaterial())
            renderer->GetSharedMaterial()->SetTexture(RAMP_TEXTURE_PROPERTY_NAME, colorRamp);
}
