#include "parents/settings/TextSections.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "localization/locales/ILocalizationService.h"
#include "parents/gate/AgeGateUtilities.h"
#include "toolkit/widgets/ZUIExpandableLayoutElement.h"
#include "toolkit/widgets/ZUITextContent.h"

void TextSection::Describe(Engine::Class<TextSection>& type) {
    type.Base<SettingsSection>().Field("contentDisplay", &TextSection::m_ContentDisplay).Needed();
}

void TextSection::OnCreated() {
    if (m_Expandable) m_Expandable->OpenStarted.Add(this, &TextSection::ShowContent);
}

void TextSection::ShowContent() {
    const auto content = std::exchange(m_Content, std::nullopt);
    if (content && m_ContentDisplay) m_ContentDisplay->SetValue(*content);
}

void TextSection::RegisterDelegates() {
    if (m_ContentDisplay) m_ContentDisplay->LayoutCompleted.Add(this, &TextSection::RequestConstraintsUpdate);
    if (auto* service = CoreServices::Get<ILocalizationService>())
        service->LocaleUpdated().Add(this, &TextSection::OnLocaleUpdated);
}

void TextSection::UnregisterDelegates() {
    if (m_ContentDisplay) m_ContentDisplay->LayoutCompleted.Remove(this, &TextSection::RequestConstraintsUpdate);
    if (auto* service = CoreServices::Get<ILocalizationService>())
        service->LocaleUpdated().Remove(this, &TextSection::OnLocaleUpdated);
}

void TextSection::OnLocaleUpdated(const Locale&) {
    if (m_Configuration) Initialize(*m_Configuration);
    ShowContent();
}

void TextSection::OnUpdate() {
    if (std::exchange(m_IsConstraintsUpdateRequested, false) && m_Expandable) m_Expandable->UpdateConstraints();
}

// --- Credits

std::string CreditsSection::Localize(std::string credits) {
    constexpr std::string_view Prefix = "CREDITS_", Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ_";
    for (size_t begin = 0; (begin = credits.find(Prefix, begin)) != credits.npos;) {
        const std::string key = credits.substr(begin, credits.find_first_not_of(Letters, begin) - begin);
        const std::string text = AgeGateUtilities::GetLocalizedText(key);
        credits.replace(begin, key.size(), text);
        begin += text.size();
    }
    return credits;
}

void CreditsSection::Initialize(const SettingsConfiguration& configuration) {
    m_Content = Localize(configuration.GetCredits());
}

// --- How to play

std::string HowToPlaySection::ToString(const Engine::OrderedMap<std::string>& faq) {
    std::string text;
    for (const auto& [questionKey, answerKey] : faq) {
        const std::string question = AgeGateUtilities::GetLocalizedText(questionKey, "");
        const std::string answer = AgeGateUtilities::GetLocalizedText(answerKey, "");
        if (!question.empty() && !answer.empty()) {
            for (const std::string_view line : Engine::Text::Split(question, '\n'))
                text += Engine::Text::Format("<b>{0}</b>\n", line);
            text += answer + "\n";
        }
        text += "\n";
    }
    text.erase(text.find_last_not_of('\n') + 1);
    return text.erase(0, text.find_first_not_of('\n'));
}

void HowToPlaySection::Initialize(const SettingsConfiguration& configuration) {
    m_Content = ToString(configuration.GetHowToPlay());
}
