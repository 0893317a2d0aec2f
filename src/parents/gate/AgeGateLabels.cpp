#include "parents/gate/AgeGateLabels.h"

#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIText.h"

void AgeGateLabels::Describe(Engine::Class<AgeGateLabels>& type) {
    using Self = AgeGateLabels;
    type.Field("challengePromptText", &Self::m_ChallengePromptText).Field("titleText", &Self::m_TitleText);
    type.Field("topTitleText", &Self::m_TopTitleText).Field("middleTitleText", &Self::m_MiddleTitleText);
    type.Field("bottomTitleText", &Self::m_BottomTitleText).Field("userInputText", &Self::m_UserInputText);
}

ZUIText* AgeGateLabels::Find(eLabel label) const {
    const std::array lines = {&m_ChallengePromptText, &m_TitleText,       &m_TopTitleText,
                              &m_MiddleTitleText,     &m_BottomTitleText, &m_UserInputText};
    return lines[int(label)]->Get();
}

std::string AgeGateLabels::GetText(eLabel label) const {
    const ZUIText* line = Find(label);
    return line ? line->Value() : "";
}

void AgeGateLabels::SetText(eLabel label, std::string_view text) {
    ZUIText* line = Find(label);
    if (!line) return;
    line->GetObject().SetActive(!text.empty());
    line->SetValue(text);
}
