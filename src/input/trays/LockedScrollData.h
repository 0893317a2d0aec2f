#pragma once
// A list without the entries that are switched off from afar. It can give all others one size.

#include "engine/base/Math.h"
#include "input/trays/InGameScrollData.h"

class LockedScrollData : public InGameScrollData {
public:
    static void Describe(Engine::Class<LockedScrollData>& type);
    void Initialization(bool forceInitialized) override;
    void FeedComponentList() override;

protected:
    virtual void UpdateScale();
    Engine::Vector3 GetItemScale() const { return m_ItemScale; }

private:
    Engine::Vector3 m_ItemScale{1, 1, 1};
    bool m_ScaleOnlyForSmallDevices = false;
};
