/*
 * Sorts the screen into one of three shapes by its aspect and applies the change listed for that
 * shape once, on creation. Phones and iPods are first scaled, moved and turned; after that, on
 * every device, the listed objects are switched off and on. Without an entry for the shape,
 * nothing changes.
 */
#include "shell/fitting/ScaleToDevice.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/scene/Transform.h"
#include "native/HardwareManager.h"

using Engine::Vector3;

void ScaleToDevice::ScreenRatioTransform::Describe(Engine::Class<ScreenRatioTransform>& type) {
    type.Field("screenRatio", &ScreenRatioTransform::m_ScreenRatio)
        .Field("scaleMultiplier", &ScreenRatioTransform::m_ScaleMultiplier)
        .Field("fontScale", &ScreenRatioTransform::m_FontScale)
        .Field("positionOffset", &ScreenRatioTransform::m_PositionOffset)
        .Field("rotationOffset", &ScreenRatioTransform::m_RotationOffset)
        .Field("objectsToToggleOn", &ScreenRatioTransform::m_ObjectsToToggleOn)
        .Field("objectsToToggleOff", &ScreenRatioTransform::m_ObjectsToToggleOff);
}

void ScaleToDevice::ScreenRatioTransform::Toggle() const {
    // Off comes before on, so an object in both lists ends up active.
    for (const auto& object : m_ObjectsToToggleOff)
        if (object) object->SetActive(false);
    for (const auto& object : m_ObjectsToToggleOn)
        if (object) object->SetActive(true);
}

void ScaleToDevice::Describe(Engine::Class<ScaleToDevice>& type) {
    type.Field("screenRatioTransforms", &ScaleToDevice::m_ScreenRatioTransforms);
}

ScaleToDevice::eScreenRatio ScaleToDevice::ScreenRatio() {
    const float ratio = Engine::Screen::GetAspect();
    // The shapes are ranges, not exact matches: 1920 x 1080 gives 1.778 and counts as 16:9, as
    // does anything wider. 1280 x 800 gives 1.6 and falls under 3:2, while 1024 x 768 gives 1.333
    // and falls under 4:3.
    if (ratio >= 1.775f) return eScreenRatio::iPhone_16_9;
    return ratio >= 1.5f ? eScreenRatio::iPhone_3_2 : eScreenRatio::iPad_4_3;
}

const ScaleToDevice::ScreenRatioTransform* ScaleToDevice::FindForThisScreen() const {
    const ScreenRatioTransform* found = nullptr;
    for (const ScreenRatioTransform& change : m_ScreenRatioTransforms)
        if (change.m_ScreenRatio == ScreenRatio()) found = &change;
    return found;
}

void ScaleToDevice::OnCreated() {
    const ScreenRatioTransform* change = FindForThisScreen();
    if (!change) return;
    if (HardwareManager::Instance().IsIPhoneOrIPod()) ResizeReposition(*change);
    change->Toggle();
}

// The letters keep their size in the world, but for the font's own scale.
void ScaleToDevice::ResizeReposition(const ScreenRatioTransform& change) {
    // Inactive texts are included, so those that Toggle() switches on afterwards are adjusted too.
    const auto texts = GetComponentsInChildren<Engine::TextMesh>(Engine::Inactive::Included);
    std::vector<Vector3> scales;
    // The scales have to be read before the object's own scale changes, because that change
    // reaches the texts below it; the last loop puts them back.
    for (const Engine::TextMesh* text : texts)
        scales.push_back(text->GetTransform().GetScale());

    Engine::Transform& transform = GetTransform();
    transform.SetLocalScale(Vector3::Scale(transform.GetLocalScale(), change.m_ScaleMultiplier));
    transform.SetLocalPosition(transform.GetLocalPosition() + change.m_PositionOffset);
    transform.SetLocalAngles(transform.GetLocalAngles() + change.m_RotationOffset);
    for (size_t i = 0; i < texts.size(); ++i) {
        texts[i]->GetTransform().SetScale(scales[i]);
        // The conversion drops the fraction: a font size of 30 with a font scale of 1.25 gives
        // 37.5 and is set to 37.
        texts[i]->SetFontSize(int(change.m_FontScale * float(texts[i]->GetFontSize())));
    }
}
