#include "orders/stickers/StickerOnStageManager.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "input/gestures/TransformableController.h"
#include "input/scrolling/ItemContainer.h"
#include "orders/stickers/StickerGameManager.h"
#include "orders/stickers/StickerXml.h"

#include <algorithm>

using namespace Engine;

static TransformableController* FindController(const SceneObject& stickerObj) {
    return stickerObj.GetComponentInChildren<TransformableController>(Inactive::Included);
}

void StickerOnStageManager::Describe(Class<StickerOnStageManager>& type) {
    using Self = StickerOnStageManager;
    type.Base<SubjectObserver>().Field("stickerOnStageContainerTemplate", &Self::m_StickerOnStageContainerTemplate);
    type.Field("stickerOnStageFromTapPosition", &Self::m_StickerOnStageFromTapPosition);
    type.Field("maxNbSticker", &Self::m_MaxNbSticker).Field("replaceOldestWhenFull", &Self::m_ReplaceOldestWhenFull);
    type.Field("dropItemMaxOffset", &Self::m_DropItemMaxOffset);
    type.Field("dropItemDepthOffset", &Self::m_DropItemDepthOffset);
    type.Field("useGlobalCoordinates", &Self::m_UseGlobalCoordinates);
    type.Field("stickerCanvasScale", &Self::m_StickerCanvasScale);
}

// The stage of the screen before may still be there, switched off.
StickerOnStageManager* StickerOnStageManager::Instance() {
    if (IsInstanceNull() || !(*m_Instance)->GetObject().IsActive())
        *m_Instance = Scenes::FindFirst<StickerOnStageManager>();
    return m_Instance->Get();
}

void StickerOnStageManager::OnCreated() {
    if (IsInstanceNull()) *m_Instance = this;
}

void StickerOnStageManager::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    m_OnStickerAdded = m_OnStickerRemoved = nullptr;
}

Sticker* StickerOnStageManager::GetStickerComponent(const SceneObject& stickerObj) {
    Sticker* below = stickerObj.GetComponentInChildren<Sticker>(Inactive::Included);
    return below ? below : stickerObj.GetComponentInParents<Sticker>(Inactive::Included);
}

void StickerOnStageManager::SetTapPosition(Transform* position) {
    m_StickerOnStageFromTapPosition = position;
}

// --- Sheets

StickerSheet& StickerOnStageManager::CreateSheetIfNecessary(std::string_view sheetName) {
    const auto found = std::ranges::find(m_StickerSheets, sheetName, &StickerSheet::SheetName);
    return found != m_StickerSheets.end() ? *found : m_StickerSheets.emplace_back(sheetName);
}

StickerSheet* StickerOnStageManager::FindSheetOf(const Sticker* sticker) {
    for (StickerSheet& sheet : m_StickerSheets)
        if (sticker && sheet.Holds(*sticker)) return &sheet;
    return nullptr;
}

void StickerOnStageManager::AddStickerToSheet(std::string_view sheetName, Sticker* sticker) {
    if (sticker) CreateSheetIfNecessary(sheetName).AddSticker(*sticker);
}

void StickerOnStageManager::RemoveStickerFromSheet(Sticker* sticker) {
    if (StickerSheet* sheet = FindSheetOf(sticker)) sheet->RemoveSticker(*sticker);
}

std::vector<Sticker*> StickerOnStageManager::StickersOnStage() {
    std::vector<Sticker*> stickers;
    for (StickerSheet& sheet : m_StickerSheets)
        for (const auto& sticker : sheet.Stickers())
            stickers.push_back(sticker.Get());
    return stickers;
}

int StickerOnStageManager::CountStickersOnStage() {
    int count = 0;
    for (StickerSheet& sheet : m_StickerSheets)
        count += int(sheet.Stickers().size());
    return count;
}

void StickerOnStageManager::ReorderStickerDepth(std::string_view sheetName) {
    int place = 0;
    for (const auto& sticker : CreateSheetIfNecessary(sheetName).Stickers()) {
        Transform& transform = sticker->GetTransform();
        transform.SetLocalPosition({transform.GetLocalPosition().XY(), m_DropItemDepthOffset * float(place++)});
    }
}

// --- Adding

bool StickerOnStageManager::IsFull(std::string_view sheetName) {
    return int(CreateSheetIfNecessary(sheetName).Stickers().size()) >= m_MaxNbSticker;
}

bool StickerOnStageManager::CanAddStickers(std::string_view sheetName) {
    if (!IsFull(sheetName) || m_ReplaceOldestWhenFull) return true;
    NotifyObservers(eStickerOnStageEvents::StickerLimitHit);
    return false;
}

DroppedItem* StickerOnStageManager::AddStickerDragged(ItemContainer& itemContainer, std::string_view sheetName) {
    const Transform& cell = itemContainer.GetTransform();
    return AddSticker(itemContainer.GetItemId(), cell.GetPosition(), cell.GetAngles(), cell.GetScale(), {}, false,
                      sheetName);
}

DroppedItem* StickerOnStageManager::AddStickerFromTap(std::string_view itemId, std::string_view sheetName) {
    return AddSticker(itemId, ChooseTapPlace(), {}, {1, 1, 1}, {}, false, sheetName);
}

Vector3 StickerOnStageManager::ChooseTapPlace() {
    const Vector3 middle = m_StickerOnStageFromTapPosition ? m_StickerOnStageFromTapPosition->GetPosition() : Vector3();
    const Vector2 most = m_DropItemMaxOffset;
    return middle + Vector3{Random::Range(-most.x, most.x), Random::Range(-most.y, most.y)};
}

void StickerOnStageManager::AddExistingSticker(std::string_view, SceneObject& existingSticker,
                                               std::string_view sheetName) {
    TransformableController* controller = FindController(existingSticker);
    if (!controller) return;
    controller->RegisterObserver(*this);
    AddStickerToSheet(sheetName, GetStickerComponent(existingSticker));
}

DroppedItem* StickerOnStageManager::AddSticker(std::string_view stickerId, Vector3 position, Vector3 rotation,
                                               Vector3 scale, const DroppedItem::Parameters& parameters, bool,
                                               std::string_view sheetName) {
    const std::string id = Text::Replaced(stickerId, ICON_SUFFFIX, "");
    SceneObject& made = m_StickerOnStageContainerTemplate ? InstantiateStickerTemplate(id)
                                                          : SceneObject::Create("StickerOnStageContainer");
    Sticker* sticker = GetStickerComponent(made);
    if (!sticker) sticker = &made.AddComponent<Sticker>();
    SceneObject& object = sticker->GetObject();
    auto& item = object.GetOrAddComponent<DroppedItem>();
    if (!item.LoadDropItem(id, parameters)) return nullptr;
    if (m_ReplaceOldestWhenFull && IsFull(sheetName)) RemoveOldestSticker(sheetName);

    object.SetParent(&GetObject(), Keep::Local);
    Place(object, position.XY(), rotation, scale);
    ScaleContainerToAnchor(object);
    if (TransformableController* controller = FindController(object)) {
        if (m_UseGlobalCoordinates) controller->SetUsesLossyScale(true);
        controller->RegisterObserver(*this);
        SetStickerRatios(*controller, object);
    }
    AddStickerToSheet(sheetName, sticker);
    m_OnStickerAdded(id);
    ReorderStickerDepth(sheetName);
    NotifyObservers(id);
    return &item;
}

SceneObject& StickerOnStageManager::InstantiateStickerTemplate(std::string_view) {
    return m_StickerOnStageContainerTemplate->Make();
}

void StickerOnStageManager::Place(SceneObject& stickerObj, Vector2 position, Vector3 rotation, Vector3 scale) {
    Transform& transform = stickerObj.GetTransform();
    if (m_UseGlobalCoordinates) {
        transform.SetPosition(position);
        transform.SetScale(scale);
        transform.SetAngles(rotation);
    } else {
        transform.SetLocalPosition(position);
        transform.SetLocalScale(scale);
        transform.SetLocalAngles(rotation);
    }
}

void StickerOnStageManager::ScaleContainerToAnchor(SceneObject& stickerContainer) {
    const Vector3 scale = stickerContainer.GetTransform().GetLocalScale();
    stickerContainer.GetTransform().SetLocalScale(
        {scale.x * m_StickerCanvasScale.x, scale.y * m_StickerCanvasScale.y, scale.z});
}

void StickerOnStageManager::SetStickerRatios(TransformableController& sticker, SceneObject& stickerContainer) {
    sticker.SetCurrentScaleRatio(stickerContainer.GetTransform().GetLocalScale().x);
}

// --- Removing

void StickerOnStageManager::RemoveOldestSticker(std::string_view sheetName) {
    const auto& stickers = CreateSheetIfNecessary(sheetName).Stickers();
    if (!stickers.empty()) RemoveSticker(stickers.back()->GetObject());
}

void StickerOnStageManager::RemoveSticker(SceneObject& stickerObj) {
    Sticker* sticker = GetStickerComponent(stickerObj);
    if (!FindSheetOf(sticker)) return;
    SceneObject& object = sticker->GetObject();
    const auto* item = object.GetComponent<DroppedItem>();
    const std::string id = item ? item->ItemId() : object.GetName();
    const std::string sheetName(sticker->SheetName());
    RemoveStickerFromSheet(sticker); // first: whoever is told counts those that are left
    ReorderStickerDepth(sheetName);
    Destroy(&object);

    m_OnStickerRemoved(id);
    m_OnStickerRemovedSceneObject(object, id);
    OnStickerRemovedComponent.Raise(*sticker);
    Resources::ReleaseUnused();
    NotifyObservers(eStickerOnStageEvents::StickerRemoved);
}

void StickerOnStageManager::RemoveAllStickers() {
    ReleaseStickers(); // what has made way for a held one comes back
    const std::vector<Sticker*> stickers = StickersOnStage();
    m_StickerSheets.clear();
    for (Sticker* sticker : stickers) {
        Destroy(&sticker->GetObject());
        m_OnStickerRemoved(sticker->GetObject().GetName());
    }
    NotifyObservers(eStickerOnStageEvents::StickerRemoved);
}

// --- Touches

void StickerOnStageManager::SetAllStickersTouch(bool isEnabled) {
    for (const Sticker* sticker : StickersOnStage())
        if (TransformableController* controller = FindController(sticker->GetObject())) {
            controller->ClearTouches();
            controller->SetEnabledForTouch(isEnabled);
        }
}

void StickerOnStageManager::ReleaseStickers() {
    for (const Sticker* sticker : StickersOnStage())
        if (const auto* controller = FindController(sticker->GetObject());
            controller && controller->GetTouchComponent())
            controller->GetTouchComponent()->GetTouchHandler().CancelAllTouches();
}

void StickerOnStageManager::OnNotify(ISubject& subject, const Value& args) {
    using enum TransformableController::TouchStates;
    const auto* controller = dynamic_cast<TransformableController*>(&subject);
    const auto* state = args.Get<TransformableController::TouchStates>();
    if (!controller || !state) return;
    SceneObject& object = controller->GetObject();
    const Vector3 finger = controller->GetCurrentTouchedPosition();
    if (*state == TouchMove)
        OnStickerTouchMove(object, finger);
    else if (*state == TouchEnd)
        OnStickerTouchEnded(object, finger);
    else if (const Sticker* sticker = *state == TouchStart ? GetStickerComponent(object) : nullptr)
        OnStickerTouchBegin(object, finger, std::string(sticker->SheetName()));
}

void StickerOnStageManager::OnStickerTouchBegin(SceneObject& stickerObj, Vector3, std::string_view sheetName) {
    OnStickerTouchBegin(stickerObj, sheetName);
}

void StickerOnStageManager::OnStickerTouchBegin(SceneObject& stickerObj, std::string_view sheetName) {
    Sticker* sticker = GetStickerComponent(stickerObj);
    if (StickerSheet* sheet = FindSheetOf(sticker); sheet && sheet->SheetName() == sheetName) {
        sheet->AddSticker(*sticker);
        ReorderStickerDepth(sheetName);
    }
    if (auto* screen = StickerGameManager::Instance()) screen->BeginStickerDrag();
}

void StickerOnStageManager::OnStickerTouchMove(SceneObject& stickerObj, Vector3 touchPosition) {
    if (auto* screen = StickerGameManager::Instance()) screen->StickerDrag(stickerObj, touchPosition);
}

void StickerOnStageManager::OnStickerTouchEnded(SceneObject& stickerObj, Vector3 touchPosition) {
    if (auto* screen = StickerGameManager::Instance()) screen->EndStickerDrag(stickerObj, touchPosition);
}

// --- As text

std::string StickerOnStageManager::CreationToXML() {
    std::vector<StickerXml::Entry> entries;
    for (const Sticker* sticker : StickersOnStage()) {
        const auto* item = sticker->GetComponent<DroppedItem>();
        const TransformableController* controller = FindController(sticker->GetObject());
        if (!item || !controller) continue;
        const Transform& place = controller->GetTransform();
        const bool isGlobal = m_UseGlobalCoordinates;
        entries.push_back({item->ItemId(), isGlobal ? place.GetPosition() : place.GetLocalPosition(),
                           isGlobal ? place.GetAngles() : place.GetLocalAngles(),
                           isGlobal ? place.GetScale() : place.GetLocalScale(), std::string(sticker->SheetName()),
                           item->GetParameters()});
    }
    return StickerXml::Write(entries);
}

void StickerOnStageManager::XMLToCreation(const std::string& creationAsXML) {
    const auto entries = StickerXml::Read(creationAsXML);
    for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry) // each new one goes to the front
        AddSticker(entry->id, entry->position, entry->rotation, entry->scale, entry->parameters, true,
                   entry->sheetName);
}
