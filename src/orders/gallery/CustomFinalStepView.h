#pragma once
// The game's own recipe sheet: it shows the friend who ordered the dish, and speaks when the gallery opens it.

#include "orders/gallery/FinalStepView.h"

class ZuvekSprite;

class CustomFinalStepView : public FinalStepView {
public:
    static void Describe(Engine::Class<CustomFinalStepView>& type);

    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnViewOpened() override;
    void UpdateVisual() override;

private:
    Engine::Ref<Engine::SceneObject> m_CharacterFrame;
    Engine::Ref<ZuvekSprite> m_CharacterSprite, m_RibbonSprite;
};
