/*
 * Keeps the mesh, tint and material of the object's renderer in step with one named picture of an
 * atlas. SetAtlasData, SetCurrentSprite and Refresh set m_Resolution to -1 and end in Build, which
 * settles name, resolution and record in PreBuild, copies the record into the mesh in BuildMesh,
 * and lets UpdateMaterial bring the page. Each step reads what the one before it left, so their
 * order is fixed. SwitchCollection and Unload change only the state, and the renderer goes on
 * showing the former picture until the next Build.
 */
#include "graphics/sprites/ZuvekSprite.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/phone/SystemInfo.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"

using Engine::Color;
using Engine::Material;
using Engine::MeshRenderer;

namespace {

constexpr size_t LongestName = 32; // so that changing the picture asks for no memory

struct ScreenScale {
    // Not above 0 means that none has been set, and GetScreenScale goes by the device.
    float own = -1.0f;
};
Engine::Static<ScreenScale> s_ScreenScale;

// Reads the atlas's path, so callers must have an atlas. An empty name is the normal state after a
// change of atlas and worth no warning.
void WarnOfMissing(const ZuvekSprite& sprite, std::string_view name) {
    if (name.empty()) return;
    Engine::Log::Warning("'{0}' finds no sprite '{1}' in {2}.", sprite.GetObject().GetPath(), name,
                         sprite.GetAtlasData()->GetPath());
}

} // namespace

void ZuvekSprite::Describe(Engine::Class<ZuvekSprite>& type) {
    type.Field("atlasData", &ZuvekSprite::m_AtlasData);
    type.Field("currentSprite", &ZuvekSprite::m_CurrentSprite);
    type.Field("useVertexColor", &ZuvekSprite::m_UseVertexColor);
    // The tint goes through its setters, not the fields, so that m_Alpha and m_Color.a change
    // together.
    type.Property("color", &ZuvekSprite::GetColor, &ZuvekSprite::SetColor);
    type.Property("alpha", &ZuvekSprite::GetAlpha, &ZuvekSprite::ChangeAlpha);
}

float ZuvekSprite::GetScreenScale() {
    if (s_ScreenScale->own > 0.0f) return s_ScreenScale->own;
    // Its memory holds no larger pictures, however fine its screen is.
    const bool isSmall = Engine::Text::Lower(Engine::SystemInfo::GetDeviceModel()).find("iphone4") != std::string::npos;
    return isSmall ? 1.0f : Engine::Screen::GetScale();
}

// Rebuilds nothing: sprites keep their resolution until something makes them choose again. A scale
// once set can be replaced but not taken back.
void ZuvekSprite::SetScreenScale(float scale) {
    if (scale > 0.0f) s_ScreenScale->own = scale;
}

// --- Life

void ZuvekSprite::OnLoaded() {
    // The mesh is there before the object is switched on, since hidden sprites are measured too.
    m_Resolution = -1;
    m_Mesh = nullptr;
    // A reserve, not a limit: a longer name still fits, but asks for memory.
    m_CurrentSprite.reserve(LongestName);
    PreBuild();
    BuildMesh();
    // What is hidden at first, like a hint, reads no file when it appears.
    if (m_CurrentSpriteData) m_FirstPage = Engine::Resources::Load<Material>(m_CurrentSpriteData->material);
}

void ZuvekSprite::OnCreated() {
    Build(true);
    // Let go only after Build, whose UpdateMaterial asks for the same page.
    m_FirstPage = nullptr;
}

// Only those that are seen hear of a change of the window.
void ZuvekSprite::OnEnabled() {
    // ChooseResolution reads the atlas, so that is checked first; at -1 there is no choice yet
    // that could be outdated.
    if (m_AtlasData && m_Resolution >= 0 && m_Resolution != ChooseResolution()) Refresh(false);
}

void ZuvekSprite::OnDestroyed() {
    m_AtlasData = nullptr;
    m_CurrentSpriteData = nullptr;
    m_Resolution = -1;
}

// Const, yet it adds a renderer to an object that has none.
MeshRenderer& ZuvekSprite::GetMeshRenderer() const {
    return GetObject().GetOrAddComponent<MeshRenderer>();
}

// --- Choosing what is shown

void ZuvekSprite::SetAtlasData(std::shared_ptr<ZuvekSpriteAtlasData> atlas) {
    if (atlas == m_AtlasData) return;
    m_AtlasData = std::move(atlas);
    // With the name emptied, PreBuild takes the first picture without a warning.
    if (m_AtlasData && m_AtlasData->FindSprite(m_CurrentSprite) < 0) m_CurrentSprite.clear(); // it was the former one's
    m_Resolution = -1;
    Build(true);
}

void ZuvekSprite::SetCurrentSprite(std::string_view name) {
    if (name == m_CurrentSprite) return;
    m_CurrentSprite = name;
    // Refresh rather than Build, as the new picture may be missing at the scale that served the
    // last one.
    Refresh(false);
}

void ZuvekSprite::SetSpriteId(int id) {
    if (m_AtlasData && id >= 0 && id < m_AtlasData->GetSpriteCount()) SetCurrentSprite(m_AtlasData->GetSprites()[id]);
}

int ZuvekSprite::GetSpriteIdFromName(std::string_view name) const {
    const int id = m_AtlasData ? m_AtlasData->FindSprite(name) : 0;
    if (id < 0) WarnOfMissing(*this, name);
    return std::max(id, 0);
}

void ZuvekSprite::SwitchSprite(std::string_view name) {
    SetSpriteId(GetSpriteIdFromName(name));
}

// The name is emptied so that SetCurrentSprite doesn't mistake an equal name in the new atlas for
// no change. The record goes too, since it lies in the former atlas, which may end with this
// reference.
void ZuvekSprite::SwitchCollection(std::shared_ptr<ZuvekSpriteAtlasData> atlas) {
    if (atlas == m_AtlasData) return;
    m_AtlasData = std::move(atlas);
    m_CurrentSprite.clear();
    m_CurrentSpriteData = nullptr;
    m_Resolution = -1;
}

void ZuvekSprite::SwitchCollectionAndSprite(std::shared_ptr<ZuvekSpriteAtlasData> atlas, int spriteId) {
    SwitchCollection(std::move(atlas));
    SetSpriteId(spriteId);
}

void ZuvekSprite::SwitchCollectionAndSprite(std::shared_ptr<ZuvekSpriteAtlasData> atlas, std::string_view name) {
    SwitchCollection(std::move(atlas));
    SetSpriteId(GetSpriteIdFromName(name));
}

// The largest scale that the screen can use and that has the picture.
int ZuvekSprite::ChooseResolution() const {
    const auto& resolutions = m_AtlasData->GetResolutions();
    const int id = m_AtlasData->FindSprite(m_CurrentSprite);
    int best = int(resolutions.size()) - 1;
    // Goes from the smallest scale up and stops at the first that is too large. With scales 4, 2
    // and 1 on a screen of 2 the result is index 1; if the picture is missing at scale 2, that one
    // is passed over and index 2 stays. Without any resolution it is -1.
    for (int i = best; i >= 0; --i) {
        if (m_AtlasData->GetSpriteDataByIndex(i, id).material.empty()) continue;
        if (!(GetScreenScale() >= resolutions[i].GetScale())) break;
        best = i;
    }
    return best;
}

// --- Building

void ZuvekSprite::Refresh(bool checkForOriginalMaterial) {
    m_Resolution = -1;
    Build(checkForOriginalMaterial);
}

// The name is settled before the resolution, because ChooseResolution looks for that very picture.
// A resolution already chosen is kept, so callers who want a new choice set it to -1 first.
void ZuvekSprite::PreBuild() {
    if (!m_AtlasData) return;
    if (m_AtlasData->FindSprite(m_CurrentSprite) < 0 && m_AtlasData->GetSpriteCount() > 0) {
        WarnOfMissing(*this, m_CurrentSprite);
        m_CurrentSprite = m_AtlasData->GetSprites().front();
    }
    if (m_Resolution < 0) m_Resolution = ChooseResolution();
    // Points into the atlas, or to its shared empty record, and so mustn't outlive m_AtlasData.
    m_CurrentSpriteData = &m_AtlasData->GetSpriteDataByIndex(m_Resolution, m_AtlasData->FindSprite(m_CurrentSprite));
}

// The mesh is made once and then refilled, so whoever holds it sees the new picture. A record
// without vertices leaves the former contents standing.
void ZuvekSprite::BuildMesh() {
    if (!m_AtlasData || !m_CurrentSpriteData || m_CurrentSpriteData->vertices.empty()) return;
    if (!m_Mesh) {
        m_Mesh = std::make_shared<Engine::Mesh>();
        GetMeshRenderer().SetMesh(m_Mesh);
    }
    m_Mesh->SetVertices(m_CurrentSpriteData->vertices);
    m_Mesh->SetCoordinates(m_CurrentSpriteData->uvs);
    m_Mesh->SetTriangles(m_CurrentSpriteData->indices);
    // Comes last, since it makes one colour for each vertex just set.
    UpdateColors();
}

void ZuvekSprite::Build(bool checkForOriginalMaterial) {
    PreBuild();
    BuildMesh();
    if (!m_AtlasData || !m_CurrentSpriteData || m_CurrentSpriteData->vertices.empty()) return;
    // Must look at the renderer before UpdateMaterial changes what is there.
    if (checkForOriginalMaterial) CheckForOriginalMaterial();
    UpdateMaterial();
}

// Builds on demand, but the result is still null if there has been nothing to build from.
const std::shared_ptr<Engine::Mesh>& ZuvekSprite::GetSpriteMesh() {
    if (!m_Mesh || m_Mesh->GetCoordinates().empty()) Build(true);
    return m_Mesh;
}

// --- Tint

void ZuvekSprite::SetColor(Color color) {
    const Color old = m_Color;
    auto square = [](float difference) { return difference * difference; };
    // Compares the squared distance: a change of 0.000005 in one channel gives 2.5e-11 and is
    // dropped, one of 0.001 gives 1e-6 and counts. This spares the mesh an upload of equal
    // colours.
    if (square(color.r - old.r) + square(color.g - old.g) + square(color.b - old.b) + square(color.a - old.a) < 1e-10f)
        return;
    m_Color = color;
    m_Alpha = color.a;
    UpdateColors();
}

// Remembers the value before drawing it; a fade through SetAlpha alone leaves m_Alpha as it was,
// to return to.
void ZuvekSprite::ChangeAlpha(float alpha) {
    m_Alpha = alpha;
    SetAlpha(alpha);
}

void ZuvekSprite::SetAlpha(float alpha) {
    m_Color.a = alpha;
    UpdateColors();
}

void ZuvekSprite::SetUseVertexColor(bool isUsed) {
    if (isUsed == m_UseVertexColor) return;
    m_UseVertexColor = isUsed;
    // Also takes the material off, so Build finds none and brings the atlas's own; a material that
    // someone else had set is lost here.
    Clean();
    Build(true);
}

void ZuvekSprite::UpdateColors() {
    if (!m_Mesh) return;
    // An unused tint gives an empty list, not white. The member keeps its memory between changes.
    m_MeshColors.assign(m_UseVertexColor ? m_Mesh->GetVertices().size() : 0, m_Color);
    m_Mesh->SetColors(m_MeshColors);
}

// --- Material

// Any of the atlas's own pages counts; everything else was put there by someone and stays.
bool ZuvekSprite::IsCurrentMaterialOriginal() const {
    const auto& shown = GetMeshRenderer().GetSharedMaterial();
    return !m_AtlasData || !shown || (!shown->IsOwned() && m_AtlasData->HasMaterial(shown->GetPath()));
}

void ZuvekSprite::UpdateMaterial() {
    MeshRenderer& renderer = GetMeshRenderer();
    const auto& shown = renderer.GetSharedMaterial();
    const std::string& path = m_CurrentSpriteData->material;
    if (shown && !path.empty() && shown->GetPath() == path) return; // most often: it is on the same page
    auto page = Engine::Resources::Load<Material>(path);
    if (!shown || m_UsingOriginalMaterial) {
        // The atlas's own page is swapped whole and stays shared. A foreign material is kept below
        // and only gets the page's texture.
        renderer.SetSharedMaterial(std::move(page));
    } else if (page && shown->GetTexture() != page->GetTexture()) {
        renderer.GetMaterial()->SetTexture(page->GetTexture());
    }
}

void ZuvekSprite::Unload() {
    m_AtlasData = nullptr;
    m_CurrentSpriteData = nullptr;
    m_Resolution = -1;
}

// Dropping m_Mesh as well makes BuildMesh create a new one and hand it to the renderer again.
void ZuvekSprite::Clean() {
    m_Mesh = nullptr;
    m_MeshColors.clear();
    m_Resolution = -1;
    MeshRenderer& renderer = GetMeshRenderer();
    renderer.SetMesh(nullptr);
    renderer.SetSharedMaterial(nullptr);
}
