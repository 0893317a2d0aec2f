#include "orders/stickers/creations/StickerGameModuleExample.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Texture.h"
#include "gameui/buttons/UIButton.h"
#include "orders/stickers/StickerGameManager.h"
#include "orders/stickers/StickerOnStageManager.h"
#include "orders/stickers/creations/StickerGameCreationData.h"

void StickerGameModuleExample::Describe(Engine::Class<StickerGameModuleExample>& type) {
    type.Base<Observer>().Field("textures", &StickerGameModuleExample::m_Textures);
}

void StickerGameModuleExample::OnStarted() {
    if (!StickerGameManager::Instance() || !StickerOnStageManager::Instance())
        return Engine::Log::Error("{0} needs a StickerGameManager and a stage in its scene.", GetObject().GetPath());
    Observer::OnStarted();
    LoadScene();
}

void StickerGameModuleExample::OnDestroyed() {
    Observer::OnDestroyed();
    m_Textures.clear();
    StickerGameCreationData::Clear();
}

void StickerGameModuleExample::OnNotify(ISubject& subject, const Engine::Value& args) {
    const auto* button = dynamic_cast<UIButton*>(&subject);
    if (!button || !button->IsFired(subject, args)) return;
    switch (ButtonId(button->GetUIButtonID())) {
    case ButtonId::SaveStickers:
        return SaveScene();
    case ButtonId::LoadStickers:
        return LoadScene();
    case ButtonId::DeleteStickers:
        return ClearScene();
    case ButtonId::ChooseTexture:
        return ChooseTexture();
    }
}

void StickerGameModuleExample::LoadScene() {
    ClearScene();
    StickerGameCreationData::LoadDataFromLastCreationSlot();
    StickerGameManager::Instance()->LoadScene();
}

void StickerGameModuleExample::LoadScene(int creationId) {
    ClearScene();
    StickerGameCreationData::LoadData(creationId);
    StickerGameManager::Instance()->LoadScene();
}

void StickerGameModuleExample::SaveScene() {
    StickerGameManager::Instance()->SaveScene();
    StickerGameCreationData::SaveDataInFirstEmptyCreationSlot(true);
}

void StickerGameModuleExample::ClearScene() {
    m_ShownTexture = -1;
    StickerGameCreationData::Clear();
    StickerOnStageManager::Instance()->RemoveAllStickers();
    StickerGameManager::Instance()->LoadBackground();
}

// A tap that changes nothing would look broken.
void StickerGameModuleExample::ChooseTexture() {
    const int count = int(m_Textures.size());
    if (count == 0) return;
    const bool isAnyShown = m_ShownTexture >= 0 && count > 1;
    const int chosen = Engine::Random::Range(0, isAnyShown ? count - 1 : count);
    ShowTexture(isAnyShown && chosen >= m_ShownTexture ? chosen + 1 : chosen);
}

void StickerGameModuleExample::ShowLastTexture() {
    if (!m_Textures.empty()) ShowTexture(int(m_Textures.size()) - 1);
}

void StickerGameModuleExample::ShowTexture(int index) {
    m_ShownTexture = index;
    const auto& chosen = m_Textures[size_t(index)];
    StickerGameCreationData::SetBackgroundTexture(chosen ? chosen->Copy() : nullptr);
    StickerGameManager::Instance()->LoadBackground();
}
