/*
 * Loads the examples of one corpus folder, gives each to the reader unchanged, and then the wanted
 * number of damaged ones, each mixed from two picks. All chance comes from one generator with a
 * fixed seed, so one more or one fewer call to it changes every text that follows.
 */
#include "tests/support/Fuzz.h"

#include "engine/base/Text.h"
#include "engine/platform/Files.h"

#include <cstdlib>
#include <gtest/gtest.h>
#include <random>

namespace Files = Engine::Files;

namespace {

constexpr int Rounds = 3000;

std::string Damage(std::string text, const std::string& other, std::mt19937& chance) {
    // 0 to limit - 1, and 0 for an empty text, where the remainder would divide by zero.
    const auto below = [&](size_t limit) { return limit == 0 ? 0 : chance() % limit; };
    for (size_t changes = 1 + below(4); changes > 0; --changes) {
        // May be the end of the text. Inserting and erasing allow that place; replacing a
        // character doesn't, hence the check in case 4.
        const size_t at = below(text.size() + 1);
        switch (below(6)) {
        case 0:
            text.insert(at, 1, char(chance()));
            break;
        case 1:
            text.erase(at, below(8));
            break;
        case 2:
            text.resize(at);
            break;
        case 3:
            text.insert(at, other.substr(below(other.size()), below(40)));
            break;
        case 4:
            if (at < text.size()) text[at] = char(chance());
            break;
        default: { // what the formats are made of
            constexpr std::string_view signs = "{}[]\",:\\-+.eE0123456789u\0";
            text.insert(at, 1, signs[below(signs.size())]);
        }
        }
    }
    return text;
}

} // namespace

void Fuzz(const std::string& corpus, const std::function<void(const std::string& text)>& read) {
    const std::string folder = "tests/data/corpus/" + corpus;
    std::vector<std::string> examples;
    for (const std::string& name : Files::List(folder))
        examples.push_back(Files::Read(folder + "/" + name).value_or(""));
    // Without an example the remainders by examples.size() below would divide by zero.
    ASSERT_FALSE(examples.empty()) << folder << " is looked up from the repository's top folder";

    const char* wanted = std::getenv("FUZZ_ROUNDS");
    const int rounds = wanted ? Engine::Text::ToInt(wanted).value_or(Rounds) : Rounds;
    std::mt19937 chance(20240229);
    for (const std::string& example : examples)
        read(example);
    for (int i = 0; i < rounds; ++i) {
        const std::string text =
            Damage(examples[chance() % examples.size()], examples[chance() % examples.size()], chance);
        // A failed check inside read then shows the text, with unprintable characters escaped.
        SCOPED_TRACE(testing::PrintToString(text));
        read(text);
    }
}
