#pragma once
// Lies over the whole screen and holds the bites that were taken out of a dish: each tap on something that is left
// stamps one. Placed in the eating step's scene. Its observers are told of each bite as TouchBegan, and get its
// evaluation once everything is eaten.

#include "graphics/drawing/TouchableCanvas.h"

class CanvasEvaluation;
class Crumbs;
namespace Engine {
class AudioClip;
}

class EatingCanvas : public TouchableCanvas {
public:
    static void Describe(Engine::Class<EatingCanvas>& type);

    // With nothing eaten yet.
    void Enable(Engine::SceneObject& eatable);
    void Disable() { SetPaintingEnabled(false); }
    // What there is to eat: all that isn't clear in this picture, or all of the dish that is on the layer "Eatable".
    void GenerateReadableTextureCheckpoints(Engine::Renderer& objectRenderer, std::string_view textureName);
    void GenerateDynamicCheckpoints();
    Crumbs& GetCrumbs() const;

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent&) override {} // dragging doesn't bite
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;

private:
    std::vector<std::shared_ptr<Engine::Texture>> m_EatingBrushes; // all of one size, or the same spot bites twice
    Engine::Ref<Crumbs> m_Crumbs;
    Engine::Ref<CanvasEvaluation> m_Evaluation;
    std::vector<std::shared_ptr<Engine::AudioClip>> m_EatingSFX;
    bool m_UseMultiTouches = true;
    Engine::Ref<Engine::SceneObject> m_Eatable;
};
