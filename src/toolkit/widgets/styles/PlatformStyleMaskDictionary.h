#pragma once
// What a style may change of a widget, for each platform that differs. A field of buttons and toggles.

#include "core/extensions/EditableSerializableDictionary.h"
#include "toolkit/widgets/styles/ZUIStyleResource.h"
#include "toolkit/widgets/utilities/PlatformUtility.h"

using PlatformStyleMaskPair = SerializableKeyValuePair<RuntimePlatform, ZUIStyleResource::eStyleMask>;

class PlatformStyleMaskDictionary
    : public EditableSerializableDictionary<RuntimePlatform, ZUIStyleResource::eStyleMask, PlatformStyleMaskPair> {
public:
    // That of the running platform.
    ZUIStyleResource::eStyleMask Resolve(ZUIStyleResource::eStyleMask fallback) const {
        const auto* mask = Find(PlatformUtility::GetTargetPlatform());
        return mask ? *mask : fallback;
    }

    // A platform that stands twice moves on by its pair's place in the list; where that is taken too, it is dropped.
    void OnAfterDeserialize() {
        Clear();
        for (size_t i = 0; i < m_KeyValuePairList.size(); ++i) {
            const auto [platform, mask] = m_KeyValuePairList[i];
            const auto key = ContainsKey(platform) ? RuntimePlatform(int(platform) + int(i)) : platform;
            if (!ContainsKey(key)) Add(key, mask);
        }
    }
};
