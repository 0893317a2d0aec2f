#pragma once
// The sharp knife: it is wherever the finger has pushed it, at once.

#include "techniques/cutting/CuttingTool.h"

class FineKnife : public CuttingTool {
public:
    static void Describe(Engine::Class<FineKnife>& type);

protected:
    void OnToolTouchMoved() override;
    void OnToolTouchEnded() override;
};
