#pragma once
// The doughnuts' tin: filled spoonful by spoonful, then baked. An item of the recipe.

#include "cooking/transfer/TransferPlate.h"
#include "techniques/ovens/IBakingItem.h"

namespace Engine {
class ClipPlayer;
}

class DonutMold : public TransferPlate, public IBakingItem {
public:
    static void Describe(Engine::Class<DonutMold>& type);

    void OnBaked() override {}
    // The doughnuts stand where their clip has them at this share of its length.
    void OnBaking(float ratio) override;
    void Reset() override { TransferPlate::Reset(); }
    Engine::Vector3 ScaleInOven() const override { return m_ScaleInOven; }

protected:
    void OnCreated() override;

private:
    Engine::Vector3 m_ScaleInOven{1, 1, 1};
    std::vector<Engine::Ref<Engine::ClipPlayer>> m_RisingAnimations;
    std::string m_RisingAnimationName;
};
