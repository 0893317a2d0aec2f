/*
 * Gives drawing tests a headless window, a camera measured in pixels and squares of one colour.
 * The constructor opens the window and adds Drawing to the loop inherited from EngineTest; Step
 * then runs a frame and presents it, after which At reads the picture. At and AddCamera count on
 * the default height and width of 64, so a fixture of another size has to read the picture by
 * itself.
 */
#pragma once
// A fixture with a small hidden window, and pictures to look at what was drawn.

#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Window.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/Drawing.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "tests/support/EngineTest.h"

class GraphicsTest : public EngineTest {
protected:
    explicit GraphicsTest(int width = 64, int height = 64) {
        Engine::Window::Options options;
        options.isHeadless = true;
        options.width = width;
        options.height = height;
        // ASSERT_TRUE can't be used in a constructor, so after a failed opening the test is marked
        // as failed but goes on.
        EXPECT_TRUE(m_Window.Open(options));
        m_Loop.Add(std::make_unique<Engine::Drawing>());
    }
    void Step() {
        EngineTest::Step();
        m_Window.Present();
    }

    // One unit is one pixel; the middle of the picture is at the world's origin.
    Engine::Camera& AddCamera() {
        auto& object = Engine::SceneObject::Create("Camera");
        object.GetTransform().SetPosition({0, 0, -100});
        auto& camera = object.AddComponent<Engine::Camera>();
        // This is half the height seen: 2 * 32 units on 64 pixels.
        camera.SetOrthographicSize(32);
        return camera;
    }
    // Needs at least one row, and each as long as the first, which sets the width. The first row
    // is the lowest.
    static std::shared_ptr<Engine::Texture> MakeTexture(std::vector<std::vector<Engine::Color>> rowsFromBelow) {
        Engine::Image image(int(rowsFromBelow[0].size()), int(rowsFromBelow.size()));
        for (int y = 0; y < image.GetHeight(); ++y)
            for (int x = 0; x < image.GetWidth(); ++x)
                image.SetPixel(x, y, rowsFromBelow[y][x]);
        auto texture = std::make_shared<Engine::Texture>(std::move(image));
        // Keeps neighbouring colours from mixing, so that tests can expect exact values.
        texture->SetFilter(Engine::TextureFilter::Nearest);
        return texture;
    }
    static std::shared_ptr<Engine::Material> MakeMaterial(std::string_view shader, Engine::Color color) {
        auto material = std::make_shared<Engine::Material>(Engine::Shader::Find(shader));
        material->SetTexture(MakeTexture({{color}}));
        return material;
    }
    // A square of this size in pixels.
    static Engine::MeshRenderer& AddSquare(Engine::Vector3 position, float size,
                                           std::shared_ptr<Engine::Material> material) {
        auto& object = Engine::SceneObject::Create("Square");
        object.GetTransform().SetPosition(position);
        object.GetTransform().SetScale({size, size, 1});
        // It gets no mesh here: a new renderer already shows a square of side 1, which the scale
        // brings to size.
        auto& renderer = object.AddComponent<Engine::MeshRenderer>();
        renderer.SetSharedMaterial(std::move(material));
        return renderer;
    }
    // From the middle of the shared picture.
    static std::string At(int x, int y) { return Describe(Engine::Picture::Get()->ReadImage(), 32 + x, 32 + y); }
    static std::string Describe(const Engine::Image& image, int x, int y) {
        // Four bytes a pixel, red first, with the lowest row at the start. The place isn't checked
        // and must lie inside the image.
        const uint8_t* pixel = image.GetPixels() + (size_t(y) * image.GetWidth() + x) * 4;
        return Engine::Text::Format("{0} {1} {2} {3}", int(pixel[0]), int(pixel[1]), int(pixel[2]), int(pixel[3]));
    }

private:
    Engine::Window m_Window;
};
