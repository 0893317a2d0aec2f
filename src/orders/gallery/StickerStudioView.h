#pragma once
// The screen on which children put stickers on pictures of their own dishes, and keep up to twelve of them. The module
// in its scene does the work of the buttons; the view adds the photos, the album, and what is said and shown.

#include "core/timing/Timer.h"
#include "shell/flow/View.h"

class StickerGameModuleExample;
class UIButton;
namespace Engine {
class Renderer;
class Texture;
} // namespace Engine

class StickerStudioView : public View {
public:
    static constexpr float PROMPT_TIME = 16.0f;
    static constexpr float BLANK_PROMPT_TIME = 1.0f; // after the bin
    static constexpr int MOST_PHOTOS = 4;            // the latest ones
    static void Describe(Engine::Class<StickerStudioView>& type);

    void OnViewLoaded(const Parameters& parameters) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnViewOpened() override;
    void OnFocusGain() override; // a picture may have been taken out of the album
    void OnUpdate() override;

private:
    void AddPhotos();
    std::shared_ptr<Engine::Texture> CutOut(const Engine::Texture& photo) const;
    void ShowHint();
    void OnIdle();

    static bool IsBlank();
    bool IsNew() const; // changed since it was kept, or taken out
    void RememberPicture();
    void OnKeepPressed();

    Engine::Ref<StickerGameModuleExample> m_Module;
    Engine::Ref<UIButton> m_SaveButton, m_AlbumButton, m_BackgroundButton;
    Engine::Ref<Engine::SceneObject> m_Flash, m_DragHint, m_KeepHint;
    Engine::Ref<Engine::Renderer> m_FramedPhoto; // tells which part of a dish's photo is shown
    std::string m_KeptStickers;
    std::shared_ptr<Engine::Texture> m_KeptBackground;
    Timer m_PromptTimer{PROMPT_TIME};
};
