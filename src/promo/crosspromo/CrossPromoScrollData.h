#pragma once
// The tray's list: the entries below it that are switched on and belong to a game of the configuration. All featured
// games are highlighted, and stay so.

#include "input/scrolling/ScrollData.h"

class CrossPromoScrollData : public ScrollData {
public:
    static void Describe(Engine::Class<CrossPromoScrollData>& type);
    void RefreshComponentList() override;

protected:
    void UnhighlightData(ScrollDataItem&) override {}
};
