#include "recipes/items/BakingCommonFunctions.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/panels/Checkmark.h"

using namespace Engine;

namespace {
Static<Ref<BakingCommonFunctions>> s_Instance;
}

void BakingCommonFunctions::Describe(Class<BakingCommonFunctions>& type) {
    type.Method("OnNativePopupCancel", &BakingCommonFunctions::OnNativePopupCancel)
        .Method("OnNativePopupOtherButton", &BakingCommonFunctions::OnNativePopupOtherButton);
}

BakingCommonFunctions& BakingCommonFunctions::Instance() {
    if (!*s_Instance) SceneObject::Create("BakingCommonFunctions").AddComponent<BakingCommonFunctions>();
    return **s_Instance;
}

bool BakingCommonFunctions::IsInstanceNull() {
    return !*s_Instance;
}

void BakingCommonFunctions::OnCreated() {
    *s_Instance = this;
}

void BakingCommonFunctions::OnDestroyed() {
    if (*s_Instance == this) *s_Instance = nullptr;
    m_OnCheckMarkDisappeared = nullptr;
}

void BakingCommonFunctions::ShowCheckmark(Vector3 position, OnCheckMarkDisappeared onCheckMarkDisappeared,
                                          std::string_view templateSuffix) {
    if (m_Checkmark) Destroy(&m_Checkmark->GetObject());
    m_Checkmark = RecipeAssetsLoader::LoadAssetItem<Checkmark>("Checkmark" + std::string(templateSuffix), "Checkmark");
    if (!m_Checkmark) {
        Log::Error("m_Checkmark is null.");
        onCheckMarkDisappeared();
        return;
    }
    m_Checkmark->GetObject().SetParent(&GetObject(), Keep::Local);
    m_Checkmark->GetTransform().SetPosition(position);
    m_OnCheckMarkDisappeared = std::move(onCheckMarkDisappeared);
    m_Checkmark->Show({this, &BakingCommonFunctions::OnCheckmarkDisappeared});
}

void BakingCommonFunctions::OnCheckmarkDisappeared() {
    if (m_Checkmark) Destroy(&m_Checkmark->GetObject());
    m_Checkmark = nullptr;
    std::exchange(m_OnCheckMarkDisappeared, nullptr)(); // it may show the next one
}
