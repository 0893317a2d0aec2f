#include "engine/data/Describe.h"
#include "input/scrolling/BaseItemController.h"
#include "input/scrolling/ItemContainer.h"
#include "input/scrolling/ItemManager.h"
#include "input/scrolling/ParallaxBackground.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollItemAssetManager.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/scrolling/ScrollTouchController.h"

void RegisterInputScrolling() {
    Engine::ClassRegistry registry;
    registry.Add<ScrollData>("ScrollData");
    registry.Add<ScrollDataItem>("ScrollDataItem");
    registry.Add<ItemContainer>("ItemContainer");
    registry.Add<BaseItemController>("BaseItemController");
    registry.Add<ScrollItemController>("ScrollItemController");
    registry.Add<ScrollTouchController>("ScrollTouchController");
    registry.Add<ScrollItemAssetManager>("ScrollItemAssetManager");
    registry.Add<ParallaxObject>("ParallaxObject");
    registry.Add<ParallaxBackground>("ParallaxBackground");
    registry.Add<ItemManager>("ItemManager");
}
