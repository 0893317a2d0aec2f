#include "engine/data/Describe.h"
#include "orders/decoration/DecorationAnchor.h"
#include "orders/decoration/DecorationBuilder.h"
#include "orders/decoration/StallDecoratingStepListener.h"
#include "orders/decoration/StallDecoratingStepView.h"
#include "orders/decoration/StallDecorationController.h"
#include "orders/decoration/StallDecorationDataItem.h"
#include "orders/decoration/StallDecorationItemManager.h"
#include "orders/decoration/StallDecorationPayoffController.h"

void RegisterOrdersDecoration() {
    Engine::ClassRegistry registry;
    registry.Add<Decoration>("Decoration");
    registry.Add<BoothDecoration>("BoothDecoration");
    registry.Add<DecorationDataItem>("DecorationDataItem");
    registry.Add<DecorationAnchor>("DecorationAnchor");
    registry.Add<StallDecorationAnchor>("StallDecorationAnchor");
    registry.Add<StallStyleAnchor>("StallStyleAnchor");
    registry.Add<StallDecorationMenuAnchor>("StallDecorationMenuAnchor");
    registry.Add<DecorationController>("DecorationController");
    registry.Add<DecorationBuilder>("DecorationBuilder");
    registry.Add<DecorationTrayBuilder>("DecorationTrayBuilder");
    registry.Add<DecorationItemManager>("DecorationItemManager");

    registry.Add<StallDecorationController>("StallDecorationController");
    registry.Add<DecoratedStall>("DecoratedStall");
    registry.Add<StallDecorationDataItem>("StallDecorationDataItem");
    registry.Add<StallDecorationItemManager>("StallDecorationItemManager");
    registry.Add<StallDecoratingCategoryButton>("StallDecoratingCategoryButton");
    registry.Add<StallDecorationPayoffController>("StallDecorationPayoffController");
    registry.Add<StallDecoratingRecipeStep>("StallDecoratingRecipeStep");
    registry.Add<StallDecoratingSceneSetup>("StallDecoratingSceneSetup");
    registry.Add<StallDecoratingStepView>("StallDecoratingStepView");
    registry.Add<StallDecoratingStepListener>("StallDecoratingStepListener");
}
