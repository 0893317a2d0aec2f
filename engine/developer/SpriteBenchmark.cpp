#include "engine/developer/SpriteBenchmark.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {
constexpr int PageSide = 2048, CellSide = 157, CellsInRow = 13;
}

void SpriteBenchmark::Describe(Class<SpriteBenchmark>& type) {
    type.Field("count", &SpriteBenchmark::m_Count).Field("size", &SpriteBenchmark::m_Size);
}

void SpriteBenchmark::OnStarted() {
    GetComponent<Camera>()->SetOrthographicSize(Screen::GetHeight() * 0.5f);
    m_Filter = std::make_shared<Material>(Shader::Find("Zuvek Studios/Value Contrast"));
    m_Filter->SetNumber("_Strength", 0.5f);
    AddBackground();
    std::shared_ptr<Material> page = MakePage();
    for (int i = 0; i < m_Count; ++i) {
        SceneObject& object = SceneObject::Create("Sprite", &GetObject());
        object.GetTransform().SetLocalScale({m_Size / CellSide, m_Size / CellSide, 1});
        auto& renderer = object.AddComponent<MeshRenderer>();
        renderer.SetMesh(MakeSprite(i));
        renderer.SetSharedMaterial(page);
        m_Sprites.push_back(&object.GetTransform());
    }
}

void SpriteBenchmark::OnUpdate() {
    float width = Screen::GetWidth(), height = Screen::GetHeight();
    for (int i = 0; i < int(m_Sprites.size()); ++i) {
        float x = std::fmod(i * 97.13f + m_Frame * 1.5f, width), y = std::fmod(i * 57.7f, height);
        m_Sprites[i]->SetLocalPosition({x - width * 0.5f, height * 0.5f - y, 100});
        m_Sprites[i]->SetLocalAngles({0, 0, -(i * 0.1f + m_Frame * 0.01f) * RadiansToDegrees});
    }
    ++m_Frame;
}

void SpriteBenchmark::OnCameraRendered() {
    GetComponent<Camera>()->Filter(*m_Filter);
}

void SpriteBenchmark::AddBackground() {
    Image image(1024, 768);
    for (int y = 0; y < 768; ++y)
        for (int x = 0; x < 1024; ++x)
            image.SetPixel(x, y, {x / 1024.0f, 0.5f + (767 - y) / 2048.0f, 0.8f});
    SceneObject& object = SceneObject::Create("Background", &GetObject());
    object.GetTransform().SetLocalPosition({0, 0, 150});
    object.GetTransform().SetLocalScale({float(Screen::GetWidth()), float(Screen::GetHeight()), 1});
    auto material = std::make_shared<Material>(Shader::Find("Sprite"));
    material->SetTexture(std::make_shared<Texture>(std::move(image)));
    object.AddComponent<MeshRenderer>().SetSharedMaterial(std::move(material));
}

// Soft discs, each in a colour of its own.
std::shared_ptr<Material> SpriteBenchmark::MakePage() const {
    Image image(PageSide, PageSide);
    uint8_t* pixel = image.GetPixels();
    for (int y = 0; y < PageSide; ++y)
        for (int x = 0; x < PageSide; ++x, pixel += 4) {
            float radius = std::hypot(x % CellSide - 78.0f, y % CellSide - 78.0f) / 75.0f;
            int cell = x / CellSide + y / CellSide * CellsInRow;
            pixel[0] = uint8_t(60 + cell * 37 % 190);
            pixel[1] = uint8_t(60 + cell * 91 % 190);
            pixel[2] = uint8_t(60 + cell * 53 % 190);
            pixel[3] = uint8_t(Clamp01((1.0f - radius) * 5.0f) * 255.0f);
        }
    auto material = std::make_shared<Material>(Shader::Find("Sprite"));
    material->SetTexture(std::make_shared<Texture>(std::move(image)));
    return material;
}

std::shared_ptr<Mesh> SpriteBenchmark::MakeSprite(int index) const {
    constexpr float half = CellSide * 0.5f, side = float(CellSide) / PageSide;
    float x = index % 169 % CellsInRow * side, y = index % 169 / CellsInRow * side;
    const Vector3 corners[] = {{-half, -half}, {-half, half}, {half, half}, {half, -half}};
    const Vector2 coordinates[] = {{x, y}, {x, y + side}, {x + side, y + side}, {x + side, y}};
    auto mesh = std::make_shared<Mesh>();
    mesh->SetVertices(corners);
    mesh->SetCoordinates(coordinates);
    mesh->SetTriangles(Mesh::UnitQuad()->GetTriangles());
    return mesh;
}

} // namespace Engine
