#pragma once
// The list for the skewers: the fruit that was cut, in that order, and some entries that are always there.

#include "input/trays/LockedScrollData.h"

class KabobScrollData : public LockedScrollData {
public:
    static void Describe(Engine::Class<KabobScrollData>& type);
    static constexpr const char* CUTTABLE_STEP_ID = "CuttingStep";
    void FeedComponentList() override;

protected:
    void UpdateScale() override;

private:
    std::vector<Engine::Ref<ScrollDataItem>> m_StaticDataItems;
};
