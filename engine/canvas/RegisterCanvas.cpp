/*
 * Hands the canvas classes to the registry, each under its own class name. The calls go from the
 * rectangle and the common component through masks and layouts to graphics and controls. Bases
 * come ahead of what derives from them: CanvasComponent before RectMask, Selectable and
 * ScrollView, and Slider before ScrollBar. A new canvas class needs its header above and a line in
 * the list.
 */
#include "engine/canvas/RegisterCanvas.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Fitters.h"
#include "engine/canvas/GridLayoutGroup.h"
#include "engine/canvas/ImageGraphic.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearLayoutGroup.h"
#include "engine/canvas/RectMask.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollBar.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/TextGraphic.h"
#include "engine/canvas/Toggle.h"
#include "engine/data/Describe.h"

namespace Engine {

void RegisterCanvas(ClassRegistry& registry) {
    // Stands apart from CanvasComponent: it derives from Component directly.
    registry.Add<RectTransform>("RectTransform");
    registry.Add<CanvasComponent>("CanvasComponent");
    registry.Add<Canvas>("Canvas");
    registry.Add<CanvasGroup>("CanvasGroup");
    registry.Add<RectMask>("RectMask");
    registry.Add<Mask>("Mask");

    registry.Add<LayoutElement>("LayoutElement");
    registry.Add<LayoutGroup>("LayoutGroup");
    // Its constructor is protected, so it cannot be made on its own. It is listed as the base of
    // the next two, which fix its direction.
    registry.Add<LinearLayoutGroup>("LinearLayoutGroup");
    registry.Add<HorizontalLayoutGroup>("HorizontalLayoutGroup");
    registry.Add<VerticalLayoutGroup>("VerticalLayoutGroup");
    registry.Add<GridLayoutGroup>("GridLayoutGroup");
    registry.Add<ContentSizeFitter>("ContentSizeFitter");
    registry.Add<AspectRatioFitter>("AspectRatioFitter");

    registry.Add<Graphic>("Graphic");
    registry.Add<ImageGraphic>("ImageGraphic");
    registry.Add<TextGraphic>("TextGraphic");
    registry.Add<EventSystem>("EventSystem");
    registry.Add<Selectable>("Selectable");
    registry.Add<Button>("Button");
    registry.Add<Toggle>("Toggle");
    registry.Add<ToggleGroup>("ToggleGroup");
    registry.Add<Slider>("Slider");
    registry.Add<ScrollBar>("ScrollBar");
    registry.Add<ScrollView>("ScrollView");
    registry.Add<Dropdown>("Dropdown");
    registry.Add<InputField>("InputField");
}

} // namespace Engine
