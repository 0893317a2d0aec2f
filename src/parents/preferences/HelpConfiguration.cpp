/*
 * Reads the help entries leniently: a value of the wrong kind counts as empty, and the pair it
 * belongs to is then left out instead of failing the load.
 */
#include "parents/preferences/HelpConfiguration.h"

#include "core/log/Vevovov.h"

#include <algorithm>

// Empty where it is missing or of another kind.
template <class T>
static T Read(const Engine::Table& table, std::string_view key) {
    const JsonValue* value = table.Find(key);
    return value ? value->Or(T()) : T();
}

QuestionAnswerPair::QuestionAnswerPair(const Engine::Table& table)
    : Answer(Read<std::string>(table, "Answer")), Question(Read<std::string>(table, "Question")) {
    // Words that are empty or no strings are dropped, so they can't take part in the match of
    // platforms.
    for (const JsonValue& platform : Read<Engine::List>(table, "Platforms"))
        if (std::string word = platform.Or(std::string()); !word.empty()) Platforms.push_back(std::move(word));
}

bool HelpConfiguration::ShouldShowQuestionAnswerPair(const QuestionAnswerPair& pair) {
    // One exact match is enough, and case counts: "Android" doesn't match "ANDROID". A pair
    // without platforms is not shown.
    return !pair.Answer.empty() && !pair.Question.empty() &&
           std::ranges::find_first_of(pair.Platforms, PLATFORM_KEYWORDS) != pair.Platforms.end();
}

void HelpConfiguration::LoadFromJsonFile(const JSONFile& json) {
    // A file without the link keeps the earlier one, while the questions are replaced each time,
    // by none if the list is missing.
    if (json.ContainsKey("HelpAndFaqUrl")) m_HelpAndFaqUrl.Load(Read<Engine::Table>(json.Values(), "HelpAndFaqUrl"));
    m_HowToPlay = LoadHowToPlay(Read<Engine::List>(json.Values(), "HowToPlay"));
}

Engine::OrderedMap<std::string> HelpConfiguration::LoadHowToPlay(const Engine::List& entries) {
    Engine::OrderedMap<std::string> answers;
    for (const JsonValue& entry : entries) {
        const QuestionAnswerPair pair(entry.Or(Engine::Table()));
        if (!ShouldShowQuestionAnswerPair(pair)) continue;
        // The first of two equal questions wins. Pairs for other platforms are gone by now, so the
        // same question may stand once for each platform without a warning.
        if (answers.Has(pair.Question))
            Vevovov::LogWarningFormat(DEBUG_TAG,
                                      "Attempted to add the same {0} twice. Check your Help.json file for conflicts.",
                                      pair.Question);
        else
            answers.Set(pair.Question, pair.Answer);
    }
    return answers;
}
