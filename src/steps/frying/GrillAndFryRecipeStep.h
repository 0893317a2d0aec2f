#pragma once
// Food is cooked on both sides on a grill that was chosen earlier. Its element is <GrillAndFry>.

#include "recipes/run/RecipeStep.h"

class GrillAndFryRecipeStep : public RecipeStep {
public:
    static constexpr const char* ITEM_TAG = "GrilledObject";
    static constexpr const char* GREASE_TAG = "GreaseObject";
    static constexpr const char* TONGS_TAG = "TongsObject";

    // Seconds on the grill after which a side burns, and after which it is done.
    float GrillDuration() const { return m_GrillDuration; }
    float FlippingTime() const { return m_FlippingTime; }
    bool GrilledItemPanFromLeft() const { return m_GrilledItemPanFromLeft; }
    // The type of appliance under which the grill was chosen.
    const std::string& ApplianceComponentType() const { return m_ApplianceComponentType; }

    void Check(StepCheck& check) const override;

protected:
    void LoadStep(const Engine::XmlElement& element) override;

private:
    float m_GrillDuration = 10.0f;
    float m_FlippingTime = 5.0f;
    bool m_GrilledItemPanFromLeft = true;
    std::string m_ApplianceComponentType;
};
