/*
 * Multiplies an object's x and y scale by the ratio of the first list entry whose limit lies above
 * the device's screen size. The flag only decides whether this happens on creation or at the
 * start.
 */
#include "shell/fitting/ScaleByDeviceScreenSize.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "native/HardwareManager.h"

#include <algorithm>

void ScaleByDeviceScreenSizeData::Describe(Engine::Class<ScaleByDeviceScreenSizeData>& type) {
    type.Field("name", &ScaleByDeviceScreenSizeData::m_Name)
        .Field("screenSizeLowerThan", &ScaleByDeviceScreenSizeData::m_ScreenSizeLowerThan)
        .Field("scaleRatio", &ScaleByDeviceScreenSizeData::m_ScaleRatio);
}

void ScaleByDeviceScreenSize::Describe(Engine::Class<ScaleByDeviceScreenSize>& type) {
    type.Field("applyOnAwake", &ScaleByDeviceScreenSize::m_ApplyOnAwake)
        .Field("screenSizeData", &ScaleByDeviceScreenSize::m_ScreenSizeData);
}

void ScaleByDeviceScreenSize::OnCreated() {
    if (m_ApplyOnAwake) UpdateScale();
}

void ScaleByDeviceScreenSize::OnStarted() {
    // The opposite condition to OnCreated(), so that only one of the two scales the object; a
    // second call would multiply the ratio in again.
    if (!m_ApplyOnAwake) UpdateScale();
}

void ScaleByDeviceScreenSize::UpdateScale() {
    const float size = HardwareManager::Instance().GetDeviceScreenSize();
    // The entries have to run from the smallest limit up. With limits of 5 and 8, a size of 4.7
    // takes the first and 7 the second; exactly 8 takes none, and the scale stays.
    const auto fitting = std::ranges::find_if(m_ScreenSizeData, [size](const ScaleByDeviceScreenSizeData& data) {
        return data.m_ScreenSizeLowerThan > size;
    });
    if (fitting == m_ScreenSizeData.end()) return;
    const Engine::Vector3 scale = GetTransform().GetLocalScale();
    GetTransform().SetLocalScale({scale.x * fitting->m_ScaleRatio, scale.y * fitting->m_ScaleRatio, scale.z});
}
