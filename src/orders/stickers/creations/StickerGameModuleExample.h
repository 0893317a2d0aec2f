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
    void LoadScene(int creationId);
    void SaveScene();
    void ClearScene();
    void ChooseTexture(); // never the one that is shown
    void AddTexture(std::shared_ptr<Engine::Texture> texture) { m_Textures.push_back(std::move(texture)); }
    void ShowLastTexture();

protected:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    void ShowTexture(int index);

    std::vector<std::shared_ptr<Engine::Texture>> m_Textures;
    int m_ShownTexture = -1;
};
