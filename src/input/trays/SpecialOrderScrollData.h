#pragma once
// The list of special orders, which come as they stand in the scene.

#include "input/scrolling/ScrollData.h"

class SpecialOrderScrollData : public ScrollData {
public:
    static void Describe(Engine::Class<SpecialOrderScrollData>& type);
    void FeedComponentList() override;
};
