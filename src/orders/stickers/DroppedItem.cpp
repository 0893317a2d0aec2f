#include "orders/stickers/DroppedItem.h"

#include "audio/sound/AudioManager.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/FlatColliders.h"
#include "engine/scene/Transform.h"
#include "input/gestures/TransformableController.h"
#include "input/scrolling/ScrollItemAssetManager.h"

using namespace Engine;

void DroppedItem::Describe(Class<DroppedItem>& type) {
    type.Field("touchPriority", &DroppedItem::m_TouchPriority);
    type.Field("sfxTouchBegin", &DroppedItem::m_SFXTouchBegin).Field("sfxTouchEnd", &DroppedItem::m_SFXTouchEnd);
}

bool DroppedItem::LoadDropItem(std::string_view itemId, const Parameters& parameters) {
    if (!LoadDropItem(itemId)) return false;
    LoadParameters(parameters);
    return true;
}

bool DroppedItem::LoadDropItem(std::string_view itemId) {
    m_ItemId = itemId;
    ScrollItemAssetManager* assets = ScrollItemAssetManager::Instance();
    SceneObject* shown = assets ? assets->LoadDropItem(itemId) : nullptr;
    if (!shown) {
        if (assets)
            Log::Error("There is no sticker '{0}'.", itemId);
        else
            Log::Error("A ScrollItemAssetManager must exist in the scene to support the ScrollItemController.");
        Destroy(&GetObject());
        return false;
    }
    TakeTouchArea(*shown);
    shown->SetParent(&GetObject(), Keep::Local);
    shown->GetTransform().SetLocalPosition({});
    SetUpTouches();
    return true;
}

void DroppedItem::TakeTouchArea(const SceneObject& shown) {
    const Vector3 scale = shown.GetTransform().GetLocalScale();
    if (const auto* outline = shown.GetComponentInChildren<FlatPolygonCollider>(Inactive::LeftOut)) {
        auto& area = GetObject().AddComponent<FlatPolygonCollider>();
        area.SetPoints(outline->GetPoints());
        area.SetOffset(outline->GetOffset());
    } else if (const auto* flatBox = shown.GetComponentInChildren<FlatBoxCollider>(Inactive::LeftOut)) {
        auto& area = GetObject().AddComponent<FlatBoxCollider>();
        area.SetSize({flatBox->GetSize().x * scale.x, flatBox->GetSize().y * scale.y});
        area.SetOffset(flatBox->GetOffset());
    } else if (const auto* circle = shown.GetComponentInChildren<FlatCircleCollider>(Inactive::LeftOut)) {
        GetObject().AddComponent<FlatBoxCollider>().SetSize(circle->GetBounds().Size().XY());
    } else if (const auto* other = shown.GetComponentInChildren<Collider>(Inactive::LeftOut)) {
        const auto* box = dynamic_cast<const BoxCollider*>(other);
        const Vector3 size = box ? box->GetSize() : other->GetBounds().Size();
        auto& area = GetObject().AddComponent<BoxCollider>();
        area.SetSize(box ? Vector3(size.x * scale.x, size.y * scale.y, size.z * scale.z) : size);
        area.SetCenter(box ? box->GetCenter() : Vector3());
    } else {
        Log::Error("DroppedItem has no Collider ! ({0})", m_ItemId);
    }
}

void DroppedItem::SetUpTouches() {
    auto* controller = GetComponentInChildren<TransformableController>(Inactive::LeftOut);
    if (!controller) controller = &GetObject().AddComponent<TransformableController>();
    controller->SetSounds(m_SFXTouchBegin, m_SFXTouchEnd);
    controller->SetTouchPriority(m_TouchPriority);
    controller->UpdateTouchHandlerProperties();
}
