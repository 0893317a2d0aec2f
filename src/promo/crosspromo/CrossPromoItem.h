#pragma once
// One game's icon in the tray. A tap asks a parent, and then opens the game's page in the store. Made by the
// controller.

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <memory>
#include <optional>
#include <string>

class ScrollDataItem;
class UIButton;
namespace Engine {
class MeshRenderer;
class Texture;
} // namespace Engine

class CrossPromoItem : public Engine::Component {
public:
    using TexturePointer = std::shared_ptr<Engine::Texture>;
    static void Describe(Engine::Class<CrossPromoItem>& type);

    // In pixels, on this screen.
    static Engine::Vector2 GetButtonResolution();

    // Each may be missing.
    void SetTextures(TexturePointer icon, TexturePointer mask, TexturePointer highlight);
    void SetStore(std::string storeKey, std::string_view trackableCampaignToken, std::string_view providerToken) {
        m_StoreKey = std::move(storeKey);
    }
    UIButton& Button() const;

    Engine::Event<const std::string&> ButtonFired; // with the game's key

protected:
    void OnCreated() override;

private:
    void OnButtonFired();
    void ShowAgeGate();
    void AgeGateSucceeded();

    Engine::Ref<UIButton> m_Button;
    Engine::Ref<Engine::MeshRenderer> m_Image, m_Highlight;
    Engine::Ref<ScrollDataItem> m_ParentScrollDataItem;
    TexturePointer m_AgeGateImage, m_AgeGateMask;
    std::optional<std::string> m_StoreKey;
};
