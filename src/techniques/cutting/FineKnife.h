#pragma once
// The sharp knife: it is wherever the finger has pushed it, at once. Only after a stroke that came early it has to
// glide.

#include "techniques/cutting/CuttingTool.h"

class FineKnife : public CuttingTool {
public:
    static void Describe(Engine::Class<FineKnife>& type);

protected:
    void OnUpdate() override;
    void OnToolTouchMoved() override;
    void OnToolTouchEnded() override;
};
