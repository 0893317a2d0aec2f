#pragma once
// The engine's parts under the toolkit's names, and marks that screens may bear. None adds any behaviour.

#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/RectMask.h"
#include "engine/canvas/ScrollBar.h"
#include "engine/canvas/ScrollView.h"
#include "toolkit/widgets/IZUIButton.h"

class ZUIMask : public Engine::Mask, public IZUIElement {};
class ZUIRectMask2D : public Engine::RectMask, public IZUIElement {};
class ZUIScrollRect : public Engine::ScrollView, public IZUIElement {};
class ZUILayoutElement : public Engine::LayoutElement, public IZUIElement {};

class AppleTVScrollBar : public Engine::ScrollBar {};
class AppleTVHighlightedColor : public Engine::Component {};
class AutoSelectCloseButton : public Engine::Component {};
class AutoSelectScrollBar : public Engine::Component {};
