#pragma once
// The four buttons of a sticker screen: save, load, clear, another background. It stands in that screen's scene and
// observes them.

#include "core/observers/Observer.h"

#include <memory>

namespace Engine {
class Texture;
}

class StickerGameModuleExample : public Observer {
public:
    static void Describe(Engine::Class<StickerGameModuleExample>& type);

    enum class ButtonId { SaveStickers = 0, LoadStickers = 1, DeleteStickers = 2, ChooseTexture = 3 };

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

    void LoadScene(); // the newest creation
    void SaveScene();
    void ClearScene();
    void ChooseTexture();

protected:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    std::vector<std::shared_ptr<Engine::Texture>> m_Textures;
};
