#pragma once
// Where the stickers of a tray go. The sticker stage serves as one (see CoreServices); without it stickers go nowhere.

#include "engine/base/Math.h"

#include <string_view>

class ItemContainer;
namespace Engine {
class SceneObject;
}

class IStickerStage {
public:
    virtual ~IStickerStage() = default;
    virtual bool CanAddStickers(std::string_view sheet) const = 0;
    virtual void AddStickerFromTap(std::string_view itemId, std::string_view sheet) = 0;
    virtual void AddStickerDragged(ItemContainer& container, std::string_view sheet) = 0;
    virtual bool IsInDeletionArea(Engine::Vector3 position) const = 0;

    virtual void EndStickerTap(Engine::SceneObject& object, Engine::Vector3 position) = 0;
    virtual void BeginStickerDrag() = 0;
    virtual void StickerDrag(Engine::SceneObject& object, Engine::Vector3 position) = 0;
    virtual void EndStickerDrag(Engine::SceneObject& object, Engine::Vector3 position) = 0;
};
