#pragma once
// Shows one named picture of an atlas; nearly everything the player sees is one. Owned by its scene object,
// whose mesh renderer it feeds with a mesh of its own and the material that all pictures of the page share.
// Its tint lies in the mesh, so that differently coloured sprites still draw together.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {
class Material;
class Mesh;
class MeshRenderer;
template <class T>
class Class;
} // namespace Engine

class ZuvekSpriteAtlasData;
struct SpriteData;

class ZuvekSprite : public Engine::Component {
public:
    static void Describe(Engine::Class<ZuvekSprite>& type);

    const std::shared_ptr<ZuvekSpriteAtlasData>& GetAtlasData() const { return m_AtlasData; }
    void SetAtlasData(std::shared_ptr<ZuvekSpriteAtlasData> atlas);
    const std::string& GetCurrentSprite() const { return m_CurrentSprite; }
    // Rebuilds within the call. A name that the atlas lacks shows its first picture.
    void SetCurrentSprite(std::string_view name);
    // The picture's place in the atlas's list of names; 0 for a name that isn't in it.
    int GetSpriteId() const { return GetSpriteIdFromName(m_CurrentSprite); }
    void SetSpriteId(int id); // one outside the list changes nothing
    int GetSpriteIdFromName(std::string_view name) const;

    Engine::Color GetColor() const { return m_Color; }
    void SetColor(Engine::Color color);
    // As last given here or through SetColor. SetAlpha changes only what is drawn.
    float GetAlpha() const { return m_Alpha; }
    void ChangeAlpha(float alpha);
    virtual void SetAlpha(float alpha);
    bool UsesVertexColor() const { return m_UseVertexColor; }
    void SetUseVertexColor(bool isUsed);

    const std::shared_ptr<Engine::Mesh>& GetSpriteMesh();
    Engine::MeshRenderer& GetMeshRenderer() const;

    virtual void SwitchSprite(std::string_view name);
    // Nothing is shown anew until a picture is chosen.
    virtual void SwitchCollection(std::shared_ptr<ZuvekSpriteAtlasData> atlas);
    void SwitchCollectionAndSprite(std::shared_ptr<ZuvekSpriteAtlasData> atlas, int spriteId);
    void SwitchCollectionAndSprite(std::shared_ptr<ZuvekSpriteAtlasData> atlas, std::string_view name);

    // Chooses the resolution again and rebuilds.
    virtual void Refresh(bool checkForOriginalMaterial);
    virtual void Build(bool checkForOriginalMaterial);
    // Whoever puts another material on the renderer calls this, or the next picture brings the atlas's own back.
    void CheckForOriginalMaterial() { m_UsingOriginalMaterial = IsCurrentMaterialOriginal(); }
    virtual bool IsCurrentMaterialOriginal() const;
    // Forgets the atlas; the picture stays until another is chosen.
    virtual void Unload();
    virtual void Clean();

    // The screen's density by that of a plain tablet. A scale of one's own overrides it; 0 or less is ignored.
    static float GetScreenScale();
    static void SetScreenScale(float scale);

protected:
    void OnLoaded() override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDestroyed() override;

    virtual void PreBuild();
    virtual void UpdateMaterial();
    virtual void UpdateColors();

private:
    int ChooseResolution() const;
    void BuildMesh();

    std::shared_ptr<ZuvekSpriteAtlasData> m_AtlasData;
    std::string m_CurrentSprite;
    Engine::Color m_Color;
    float m_Alpha = 1.0f;
    bool m_UseVertexColor = true;

    std::shared_ptr<Engine::Material> m_FirstPage;   // held while it waits to be shown for the first time
    const SpriteData* m_CurrentSpriteData = nullptr; // in the atlas
    int m_Resolution = -1;                           // -1: to be chosen
    std::shared_ptr<Engine::Mesh> m_Mesh;
    std::vector<Engine::Color> m_MeshColors;
    bool m_UsingOriginalMaterial = true;
};
