#pragma once
// The questions and answers of "How to play", and the link to more help. Owned by the settings' configuration.

#include "config/SwrveDynamicConfiguration.h"
#include "config/UrlMap.h"

// Both are keys of texts.
struct QuestionAnswerPair {
    explicit QuestionAnswerPair(const Engine::Table& table);

    std::vector<std::string> Platforms;
    std::string Answer, Question;
};

class HelpConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char *CONFIG_FILENAME = "Help", *DEBUG_TAG = "ZuvekSettings";
    static constexpr std::string_view PLATFORM_KEYWORDS[] = {"GOOGLEPLAY", "ANDROID"};

    // Only a whole one that names this platform.
    static bool ShouldShowQuestionAnswerPair(const QuestionAnswerPair& pair);

    std::string Key() const override { return CONFIG_FILENAME; }
    const Engine::OrderedMap<std::string>& HowToPlay() const { return m_HowToPlay; }
    std::string HelpAndFaqUrl() const { return m_HelpAndFaqUrl.Url(); }

protected:
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    static Engine::OrderedMap<std::string> LoadHowToPlay(const Engine::List& entries);

    Engine::OrderedMap<std::string> m_HowToPlay;
    LocalizedUrl m_HelpAndFaqUrl;
};
