#pragma once
// The stage: the surface on which stickers from a tray are put down, moved, brought forward and thrown away.
// It lives with its scene, and the stickers are its children. Observers are told the id of each new one.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/Static.h"
#include "orders/stickers/DroppedItem.h"
#include "orders/stickers/Sticker.h"

#include <list>

class ItemContainer;
class TransformableController;
namespace Engine {
class Template;
}

class StickerOnStageManager : public SubjectObserver {
public:
    static void Describe(Engine::Class<StickerOnStageManager>& type);

    enum class eStickerOnStageEvents { StickerRemoved = 0, StickerLimitHit = 1 };
    static constexpr const char* DEFAULT_SHEET_NAME = Sticker::DefaultSheetName;
    static constexpr const char* ICON_SUFFFIX = "_Icon"; // of a tray's entry; no part of the sticker's id

    static StickerOnStageManager* Instance(); // none if no scene has one
    static bool IsInstanceNull() { return !*m_Instance; }
    // On the object, below it, or above it.
    static Sticker* GetStickerComponent(const Engine::SceneObject& stickerObj);

    Engine::Callback<std::string_view> m_OnStickerAdded, m_OnStickerRemoved;
    Engine::Callback<Engine::SceneObject&, std::string_view> m_OnStickerRemovedSceneObject;
    Engine::Event<Sticker&> OnStickerRemovedComponent;

    Engine::Vector3 StickerCanvasScale() const { return m_StickerCanvasScale; } // new stickers grow by it
    void SetStickerCanvasScale(Engine::Vector3 scale) { m_StickerCanvasScale = scale; }
    void SetTapPosition(Engine::Transform* position);
    void SetMaxNbSticker(int count) { m_MaxNbSticker = count; } // on each sheet
    // Sheet by sheet, each from its front to its back.
    std::vector<Sticker*> StickersOnStage();
    int CountStickersOnStage();

    // --- Adding. None comes back if the sticker is refused, or has no picture.

    // Tells the observers if the sheet is full. The others don't ask it.
    bool CanAddStickers(std::string_view sheetName);
    virtual DroppedItem* AddStickerDragged(ItemContainer& itemContainer, std::string_view sheetName);
    virtual DroppedItem* AddStickerFromTap(std::string_view itemId, std::string_view sheetName);
    // One that was made elsewhere; the caller has put it below the stage.
    virtual void AddExistingSticker(std::string_view stickerId, Engine::SceneObject& existingSticker,
                                    std::string_view sheetName);
    virtual DroppedItem* AddSticker(std::string_view stickerId, Engine::Vector3 position, Engine::Vector3 rotation,
                                    Engine::Vector3 scale, const DroppedItem::Parameters& parameters, bool isLoading,
                                    std::string_view sheetName);

    // --- Removing

    virtual void RemoveOldestSticker(std::string_view sheetName);
    // What doesn't lie on this stage, or no longer, is left alone.
    virtual void RemoveSticker(Engine::SceneObject& stickerObj);
    virtual void RemoveAllStickers();

    // --- Touches

    void EnableAllStickersTouch() { SetAllStickersTouch(true); }
    void DisableAllStickersTouch() { SetAllStickersTouch(false); }
    // A sticker that is held is let go where it is.
    void ReleaseStickers();
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

    // --- As text

    std::string CreationToXML();
    // Adds to what lies there.
    void XMLToCreation(const std::string& creationAsXML);

    virtual void ReorderStickerDepth(std::string_view sheetName);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

    // Somewhere around the tap position.
    virtual Engine::Vector3 ChooseTapPlace();
    virtual Engine::SceneObject& InstantiateStickerTemplate(std::string_view stickerId);
    virtual void SetStickerRatios(TransformableController& sticker, Engine::SceneObject& stickerContainer);
    virtual void ScaleContainerToAnchor(Engine::SceneObject& stickerContainer);

    virtual void OnStickerTouchBegin(Engine::SceneObject& stickerObj, std::string_view sheetName);
    virtual void OnStickerTouchBegin(Engine::SceneObject& stickerObj, Engine::Vector3 touchPosition,
                                     std::string_view sheetName);
    virtual void OnStickerTouchMove(Engine::SceneObject& stickerObj, Engine::Vector3 touchPosition);
    virtual void OnStickerTouchEnded(Engine::SceneObject& stickerObj, Engine::Vector3 touchPosition);

    StickerSheet& CreateSheetIfNecessary(std::string_view sheetName);
    void AddStickerToSheet(std::string_view sheetName, Sticker* sticker);
    void RemoveStickerFromSheet(Sticker* sticker);

private:
    StickerSheet* FindSheetOf(const Sticker* sticker);
    bool IsFull(std::string_view sheetName);
    void Place(Engine::SceneObject& stickerObj, Engine::Vector2 position, Engine::Vector3 rotation,
               Engine::Vector3 scale);
    void SetAllStickersTouch(bool isEnabled);

    std::shared_ptr<Engine::Template> m_StickerOnStageContainerTemplate;
    Engine::Ref<Engine::Transform> m_StickerOnStageFromTapPosition;
    int m_MaxNbSticker = 0;
    Engine::Vector2 m_DropItemMaxOffset{25, 25};
    float m_DropItemDepthOffset = 1.0f;
    bool m_UseGlobalCoordinates = true;
    bool m_ReplaceOldestWhenFull = false;
    Engine::Vector3 m_StickerCanvasScale{1, 1, 1};
    std::list<StickerSheet> m_StickerSheets;

    static inline Engine::Static<Engine::Ref<StickerOnStageManager>> m_Instance;
};
