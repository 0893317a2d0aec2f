/*
 * Keeps the list of an atlas's pictures and puts it in an order where numbers in names count by
 * value. SetTexturePath derives the name from the path, and SortByName compares those names
 * through NaturalSort. That turns each name into a key with its numbers padded to equal width, so
 * that comparing plain text is enough.
 */
#include "tools/workshop/pictures/ZuvekSpriteAtlasBuilderTextureInfo.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <filesystem>
#include <stdexcept>

namespace Workshop {

namespace {

using TextureInfo = ZuvekSpriteAtlasBuilderTextureInfo;
using TextureList = ZuvekSpriteAtlasBuilderTextureListContainer;

std::string InSmallLetters(std::string text) {
    // tolower takes no negative values, which a plain char can hold, hence the cast.
    for (char& letter : text)
        letter = char(std::tolower(static_cast<unsigned char>(letter)));
    return text;
}

} // namespace

void TextureInfo::SetTexturePath(const std::string& texturePath) {
    m_TexturePath = texturePath;
    m_Name = std::filesystem::path(texturePath).filename().string();
    const size_t dot = m_Name.rfind('.');
    // A name without a dot stays as it is.
    if (dot == std::string::npos) return;
    const std::string extension = m_Name.substr(dot); // an export may have added it twice
    // The search goes on where the last piece was cut out, so a repeat that moves up is found:
    // "hero.png.png" becomes "hero".
    for (size_t at = 0; (at = m_Name.find(extension, at)) != std::string::npos;)
        m_Name.erase(at, extension.size());
}

// Cuts a name into runs of digits and of everything else: "hero10b" gives "hero", "10" and "b".
const std::regex TextureList::m_Regex("\\d+|\\D+");

bool TextureList::Contains(const std::string& path) const {
    return FindIndex([&](const TextureInfo& info) { return info.TexturePath() == path; }) >= 0;
}

void TextureList::RemoveRange(int index, int count) {
    // Subtracting the index, rather than adding it to count, can't overflow, as it isn't negative
    // here.
    if (index < 0 || count < 0 || count > Count() - index) throw std::out_of_range("There are no such pictures.");
    const auto first = m_TextureInfos.begin() + index;
    m_TextureInfos.erase(first, first + count);
}

int TextureList::FindIndex(const Predicate& predicate) const {
    const auto found = std::ranges::find_if(m_TextureInfos, predicate);
    return found == m_TextureInfos.end() ? -1 : int(found - m_TextureInfos.begin());
}

void TextureList::Remove(const Predicate& predicate) {
    // Only the first match goes; without one the list stays as it is.
    const int index = FindIndex(predicate);
    if (index >= 0) RemoveAt(index);
}

void TextureList::SortByName() {
    // Stable, so pictures whose names compare as equal keep their order.
    std::ranges::stable_sort(m_TextureInfos, [](const TextureInfo& first, const TextureInfo& second) {
        return CompareTextureName(first, second) < 0;
    });
}

void TextureList::SetOverlapForAll(bool overlap) {
    for (TextureInfo& info : m_TextureInfos)
        info.SetOverlapVertices(overlap);
}

int TextureList::CompareTextureName(const TextureInfo& first, const TextureInfo& second) {
    return NaturalSort(first.Name(), second.Name());
}

int TextureList::NaturalSort(const std::string& first, const std::string& second) {
    size_t longest = 0;
    // Also raises longest, so both names have to be split before the zeros are made.
    const auto split = [&](const std::string& name) {
        const std::vector<std::string> runs(std::sregex_token_iterator(name.begin(), name.end(), m_Regex), {});
        for (const std::string& run : runs)
            longest = std::max(longest, run.size());
        return runs;
    };
    const std::vector<std::string> firstRuns = split(first), secondRuns = split(second);
    const std::string zeros(longest, '0');
    // For "hero2" and "hero10" the longest run has 4 characters, so the keys are "hero0002" and
    // "hero0010", and 2 comes before 10.
    const std::string firstKey = GetNaturalString(firstRuns, zeros), secondKey = GetNaturalString(secondRuns, zeros);
    // By a rule of our own, since a sprite's id is its place: it must be the same in every language of the system.
    const int order = InSmallLetters(firstKey).compare(InSmallLetters(secondKey));
    // 0 is left for equal keys, such as those of "hero2" and "hero02".
    return order != 0 ? order : secondKey.compare(firstKey); // small letters before capitals
}

std::string TextureList::GetNaturalString(const std::vector<std::string>& matches, const std::string& zeros) {
    std::string key;
    for (const std::string& run : matches) {
        int number = 0;
        // Fails for runs of other characters and for numbers too large for an int; both go into
        // the key unchanged.
        const bool isNumber = std::from_chars(run.data(), run.data() + run.size(), number).ec == std::errc();
        // Going through the number drops leading zeros, so "007" is padded like "7".
        const std::string text = isNumber ? std::to_string(number) : run;
        // Leaves just the zeros that are lacking: with four of them, "10" gets two.
        if (isNumber && text.size() < zeros.size()) key += zeros.substr(text.size());
        key += text;
    }
    return key;
}

} // namespace Workshop
