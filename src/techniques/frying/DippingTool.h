#pragma once
// A tool that comes out of a bowl with a coat on, and what else takes part in a dip. The step's screen owns it.

#include "recipes/items/ApplianceTool.h"

class ZuvekSprite;

class IDippable {
public:
    virtual ~IDippable() = default;
    virtual void RevealDippingLayer(Engine::Color color) = 0; // that of the bowl
    virtual void HideDippingLayer() = 0;
    virtual bool IsDipped() const = 0;
};

// A bowl, or a component beside it, that wants to hear of each dip.
class IDippingContainer {
public:
    virtual ~IDippingContainer() = default;
    virtual void OnObjectDipped() = 0;
};

class DippingTool : public ApplianceTool, public IDippable {
public:
    static void Describe(Engine::Class<DippingTool>& type);

    // Its coat keeps its own colour.
    void RevealDippingLayer(Engine::Color color) override;
    void HideDippingLayer() override;
    bool IsDipped() const override;

private:
    Engine::Ref<ZuvekSprite> m_Chunk; // the coat
};
