#pragma once
// The gate's words, shown with the toolkit. Owned by its scene object; every line may be missing.

#include "engine/scene/Component.h"
#include "parents/gate/IAgeGateScreen.h"

class ZUIText;

class AgeGateLabels : public Engine::Component, public IAgeGateLabels {
public:
    static void Describe(Engine::Class<AgeGateLabels>& type);

    std::string GetText(eLabel label) const override;
    void SetText(eLabel label, std::string_view text) override;
    ZUIText* TitleText() const { return Find(eLabel::Title); }
    ZUIText* TopTitleText() const { return Find(eLabel::TopTitle); }

private:
    ZUIText* Find(eLabel label) const;

    Engine::Ref<ZUIText> m_ChallengePromptText, m_TitleText, m_TopTitleText, m_MiddleTitleText, m_BottomTitleText;
    Engine::Ref<ZUIText> m_UserInputText;
};
