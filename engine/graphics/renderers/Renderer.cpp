/*
 * Keeps the list of renderers that are switched on, and tells a shared material from a renderer's
 * own. The number taken at construction fixes a renderer's place in the list, however often it is
 * switched off and on. GetMaterial makes the copy, and setting a different material makes it count
 * as shared again.
 */
#include "engine/graphics/renderers/Renderer.h"

#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"

#include <algorithm>

namespace Engine {

namespace {
Static<std::vector<Renderer*>> s_All;
int64_t s_Made = 0;
} // namespace

void Renderer::Describe(Class<Renderer>& type) {
    type.Property("material", &Renderer::GetSharedMaterial, &Renderer::TakeMaterial);
}

Renderer::Renderer() : m_Order(++s_Made) {}

void Renderer::SetSharedMaterial(std::shared_ptr<Material> material) {
    if (m_Material == material) return;
    m_Material = std::move(material);
    m_IsMaterialOwn = false;
}

Material* Renderer::GetMaterial() {
    if (m_Material && !m_IsMaterialOwn) {
        m_Material = std::make_shared<Material>(*m_Material);
        m_Material->SetOwned(true);
        m_IsMaterialOwn = true;
    }
    return m_Material.get();
}

void Renderer::TakeMaterial(std::shared_ptr<Material> material) {
    // Asked before the move below, which leaves the pointer empty.
    bool isAnothers = material && material->IsOwned();
    SetSharedMaterial(std::move(material));
    if (isAnothers) GetMaterial();
}

const std::vector<Renderer*>& Renderer::GetAll() {
    return *s_All;
}

void Renderer::OnEnabled() {
    auto isOlder = [](const Renderer* a, const Renderer* b) { return a->m_Order < b->m_Order; };
    // Keeps the list sorted: 3 goes between 2 and 5, even when it is switched on last.
    s_All->insert(std::upper_bound(s_All->begin(), s_All->end(), this, isOlder), this);
}

void Renderer::OnDisabled() {
    std::erase(*s_All, this);
}

} // namespace Engine
