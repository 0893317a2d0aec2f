#pragma once
// The screen on which icings, spreads and glazes are chosen in the tray and painted onto the dish.

#include "recipes/screens/RecipeStepListener.h"
#include "steps/canvases/RevealingStepView.h"

#include <optional>

class IcingTool;

class IcingStepView : public RevealingStepView {
public:
    static void Describe(Engine::Class<IcingStepView>& type);

    static constexpr const char* EVENT_ICING_START = "ICING_START"; // with the tool's kind
    static constexpr const char* EVENT_ICING_STOP = "ICING_STOP";

protected:
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const IcingRecipeStep*>(&step); }
    void PlaceTool() override;
    void SetCanvasColor(ScrollDataItem& scrollDataItem) override;
    void OnCanvasTouched(RevealingCanvas& canvas) override;
    void OnCanvasTouchEnded(RevealingCanvas& canvas) override;

private:
    IcingTool* GetIcingTool() const;

    std::optional<Engine::Color> m_ChosenColor; // every tool that is taken up is filled with it
};

// The friend has nothing to say while the player ices.
class IcingRecipeStepListener : public RecipeStepListener {};
