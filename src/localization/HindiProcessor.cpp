/*
 * Rewrites Devanagari as the key codes of a typewriter font, and back. Process hides the braces,
 * pairs the quotation marks, unifies the spelling of dotted letters, moves the signs that the font
 * wants elsewhere, and then maps letters to keys by the rows of Layout. Revert reads the same rows
 * from keys to letters. The work is done on code points, so an index is one character, and UTF-8
 * returns at the very end.
 */
#include "localization/HindiProcessor.h"

#include "engine/base/Text.h"
#include "localization/locales/Locale.h"

#include <string_view>

namespace {

using Text = std::u32string;
using View = std::u32string_view;

// The font's letters lie this far above the places of the Latin letters on the typewriter's keys.
constexpr char32_t OFFSET = 0xD000;

constexpr char32_t ShortI = 0x093F, Virama = 0x094D, Ra = 0x0930;
constexpr char32_t LOWERCASE_F = 'f' + OFFSET; // the short i, which stands before its consonant
constexpr char32_t UPPERCASE_Z = 'Z' + OFFSET; // the r above the end of a syllable
constexpr View VowelSigns = U"\u093E\u093F\u0940\u0941\u0942\u0943\u0947\u0948\u094B\u094C\u0902:\u0901\u0945";

// One letter may need two keys: "ख्" is "[", and the full "ख" is the same key followed by "k", the
// key that also writes the sign "ा".
struct Key {
    View letters;
    View keys; // of the typewriter
};

// Longer sequences come before their parts.
constexpr Key Layout[] = {
    {U"‘", U"^"},        {U"’", U"*"},       {U"“", U"Þ"},       {U"”", U"ß"},       {U"(", U"¼"},
    {U")", U"½"},        {U"{", U"¿"},       {U"}", U"À"},       {U"=", U"¾"},       {U"।", U"A"},
    {U"?", U"\\"},       {U"-", U"&"},       {U"µ", U"&"},       {U"॰", U"Œ"},       {U", ", U"]"},
    {U".", U"-"},        {U"् ", U"~ "},      {U"०", U"å"},       {U"१", U"ƒ"},       {U"२", U"„"},
    {U"३", U"…"},        {U"४", U"†"},       {U"५", U"‡"},       {U"६", U"ˆ"},       {U"७", U"‰"},
    {U"८", U"Š"},        {U"९", U"‹"},       {U"x", U"Û"},       {U"फ\u093C्", U"¶"}, {U"क\u093C", U"d"},
    {U"ख\u093C", U"[k"}, {U"ग\u093C", U"x"}, {U"ज\u093C्", U"T"}, {U"ज\u093C", U"t"}, {U"ड\u093C", U"M+"},
    {U"ढ\u093C", U"<+"}, {U"फ\u093C", U"Q"}, {U"य\u093C", U";"}, {U"\u0931", U"j"},  {U"न\u093C", U"u"},
    {U"त्त्", U"Ù"},       {U"त्त", U"Ùk"},     {U"क्त", U"Dr"},     {U"दृ", U"–"},       {U"कृ", U"—"},
    {U"ह्न", U"à"},       {U"ह्य", U"á"},      {U"हृ", U"â"},       {U"ह्म", U"ã"},      {U"ह्र", U"ºz"},
    {U"ह्", U"º"},        {U"द्द", U"í"},      {U"क्ष्", U"{"},      {U"क्ष", U"{k"},     {U"त्र्", U"«"},
    {U"त्र", U"="},       {U"ज्ञ", U"K"},      {U"छ्य", U"Nî"},     {U"ट्य", U"Vî"},     {U"ठ्य", U"Bî"},
    {U"ड्य", U"Mî"},      {U"ढ्य", U"<î"},     {U"द्य", U"|"},      {U"द्व", U"}"},      {U"श्र", U"J"},
    {U"ट्र", U"Vª"},      {U"ड्र", U"Mª"},     {U"ढ्र", U"<ª"},     {U"छ्र", U"Nª"},     {U"क्र", U"Ø"},
    {U"फ्र", U"Ý"},       {U"द्र", U"æ"},      {U"प्र", U"ç"},      {U"ग्र", U"xz"},     {U"रु", U"#"},
    {U"रू", U":"},        {U"्र", U"z"},       {U"ओ", U"vks"},     {U"औ", U"vkS"},     {U"आ", U"vk"},
    {U"अ", U"v"},        {U"ई", U"bZ"},      {U"इ", U"b"},       {U"उ", U"m"},       {U"ऊ", U"Å"},
    {U"ऐ", U",s"},       {U"ए", U","},       {U"ऋ", U"_"},       {U"क्क", U"ô"},      {U"क्", U"D"},
    {U"क", U"d"},        {U"ख्", U"["},       {U"ख", U"[k"},      {U"ग्", U"X"},       {U"ग", U"x"},
    {U"घ्", U"?"},        {U"घ", U"?k"},      {U"ङ", U"³"},       {U"चै", U"pS"},      {U"च्", U"P"},
    {U"च", U"p"},        {U"छ", U"N"},       {U"ज्", U"T"},       {U"ज", U"t"},       {U"झ्", U"÷"},
    {U"झ", U">"},        {U"ञ", U"¥"},       {U"ट्ट", U"ê"},      {U"ट्ठ", U"ë"},      {U"ट", U"V"},
    {U"ठ", U"B"},        {U"ड्ड", U"ì"},      {U"ड्ढ", U"ï"},      {U"ड", U"M"},       {U"ढ", U"<"},
    {U"ण्", U"."},        {U"ण", U".k"},      {U"त्", U"R"},       {U"त", U"r"},       {U"थ्", U"F"},
    {U"थ", U"Fk"},       {U"द्ध", U")"},      {U"द", U"n"},       {U"ध्", U"/"},       {U"ध", U"/k"},
    {U"न्", U"U"},        {U"न", U"u"},       {U"प्", U"I"},       {U"प", U"i"},       {U"फ्", U"¶"},
    {U"फ", U"Q"},        {U"ब्", U"C"},       {U"ब", U"c"},       {U"भ्", U"H"},       {U"भ", U"Hk"},
    {U"म्", U"E"},        {U"म", U"e"},       {U"य्", U"¸"},       {U"य", U";"},       {U"र", U"j"},
    {U"ल्", U"Y"},        {U"ल", U"y"},       {U"ळ", U"G"},       {U"व्", U"O"},       {U"व", U"o"},
    {U"श्", U"'"},        {U"श", U"'k"},      {U"ष्", U"\""},      {U"ष", U"\"k"},     {U"स्", U"L"},
    {U"स", U"l"},        {U"ह", U"g"},       {U"ऑ", U"v‚"},      {U"ॉ", U"‚"},       {U"ो", U"ks"},
    {U"ौ", U"kS"},       {U"ा", U"k"},       {U"ी", U"h"},       {U"ु", U"q"},        {U"ू", U"w"},
    {U"ृ", U"`"},         {U"े", U"s"},        {U"ै", U"S"},        {U"ं", U"a"},        {U"ँ", U"¡"},
    {U"ः", U"%"},        {U"ॅ", U"W"},        {U"ऽ", U"·"},       {U"\u093C", U"+"},  {U"्", U"~"},
};

// One character each, and the base letter with its dot below.
constexpr Key Dotted[] = {{U"\u0958", U"क\u093C"}, {U"\u0959", U"ख\u093C"}, {U"\u095A", U"ग\u093C"},
                          {U"\u095B", U"ज\u093C"}, {U"\u095C", U"ड\u093C"}, {U"\u095D", U"ढ\u093C"},
                          {U"\u0929", U"न\u093C"}, {U"\u095E", U"फ\u093C"}, {U"\u095F", U"य\u093C"},
                          {U"र\u093C", U"\u0931"}};

// The offset is added to each key by itself, so "[k" becomes 0xD05B and 0xD06B. Up there a written
// key can't be mistaken for a letter that a later row of Layout looks for.
Text Shift(View keys) {
    Text shifted(keys);
    for (char32_t& key : shifted)
        key += OFFSET;
    return shifted;
}

// The search goes on behind the inserted text, so a replacement is never searched again. The text
// sought must not be empty, since an empty one is found at every position.
void Replace(Text& text, View what, View by) {
    for (size_t at = text.find(what); at != Text::npos; at = text.find(what, at + by.size()))
        text.replace(at, what.size(), by);
}

// Straight quotation marks open and close in turn.
void PairMarks(Text& text, char32_t mark, View opening, View closing) {
    bool isOpen = false;
    // The search may resume at the same place, because the shifted mark put there can't equal the
    // plain one it looks for.
    for (size_t at = text.find(mark); at != Text::npos; at = text.find(mark, at)) {
        text.replace(at, 1, Shift(isOpen ? closing : opening));
        isOpen = !isOpen;
    }
}

// The sign of the short i goes before its consonant, and before all that hang together with it.
void MoveShortI(Text& text) {
    // Starts at 1 because the sign needs a character before it. Replace works on the whole text,
    // but both sides are equally long here, so the index stays valid.
    for (size_t at = text.find(ShortI, 1); at != Text::npos; at = text.find(ShortI, at + 1)) {
        const char32_t consonant = text[at - 1];
        Replace(text, Text{consonant, ShortI}, Text{LOWERCASE_F, consonant});
        // At each turn the moved sign stands at at - 1. For "स्थि" the sign is found at 3 and
        // first goes before "थ"; a virama at 1 shows that "स" hangs together with it, so it moves
        // before "स" too, and at becomes 1, where the loop ends.
        while (at >= 3 && text[at - 2] == Virama) {
            const char32_t before = text[at - 3];
            Replace(text, Text{before, Virama, LOWERCASE_F}, Text{LOWERCASE_F, before, Virama});
            at -= 2;
        }
    }
}

// An r without a vowel is written above the end of the syllable that follows.
void MoveR(Text& text) {
    const Text r = {Ra, Virama};
    // Each turn takes away the r and virama it found, so the search can begin at the front again.
    // In "शर्मा" they are found at 1, the syllable is "मा", and the mark for the r lands behind
    // it: "शमा" and then the mark.
    for (size_t at = text.find(r); at != Text::npos && at > 0; at = text.find(r)) {
        // The syllable has at least the one character after the virama, then any vowel signs that
        // follow. The bound matters when the text ends with the virama: the syllable is then empty
        // and the mark alone is written.
        size_t end = std::min(at + 3, text.size());
        while (end < text.size() && VowelSigns.find(text[end]) != View::npos)
            ++end;
        const Text syllable = text.substr(at + 2, end - at - 2);
        Replace(text, r + syllable, syllable + UPPERCASE_Z);
    }
}

// Placeholders hide behind characters that no text has.
Text Protect(const std::string& value) {
    // Layout has rows for braces as well, so without this "{0}" would lose its braces to the
    // font's keys. The null character needs a view with an explicit length, or it would read as
    // the end of an empty text.
    const auto characters = Engine::Text::ToCodePoints(value);
    Text text(characters.begin(), characters.end());
    Replace(text, U"{", View(U"\0", 1));
    Replace(text, U"}", U"\a");
    return text;
}

// Has to come after the last mapping, since from here on the braces are ordinary characters again.
std::string Restore(Text text) {
    Replace(text, View(U"\0", 1), U"{");
    Replace(text, U"\a", U"}");
    std::string converted;
    for (char32_t character : text)
        Engine::Text::AppendCodePoint(converted, character);
    return converted;
}

} // namespace

bool HindiProcessor::IsSupported(const Locale& locale) {
    return locale.GetLanguage().Alpha2 == "HI";
}

std::string HindiProcessor::Process(const std::string& value) {
    Text text = Protect(value);
    PairMarks(text, '\'', U"^", U"*");
    PairMarks(text, '"', U"Þ", U"ß");
    // Brings dotted letters to the spelling that Layout knows: U+0958 is split into "क" and its
    // dot, while "र" with a dot is joined into U+0931.
    for (const Key& one : Dotted)
        Replace(text, one.letters, one.keys);
    // Both moves look for Devanagari characters, so they must run before Layout turns those into
    // keys.
    MoveShortI(text);
    MoveR(text);
    // Each row runs over the whole text before the next one begins, which is why their order
    // counts: "क्ष" is turned into "{k" before the rows for a single "क" could take it apart.
    for (const Key& key : Layout)
        Replace(text, key.letters, Shift(key.keys));
    return Restore(std::move(text));
}

std::string HindiProcessor::Revert(const std::string& value) {
    Text text = Protect(value);
    // When two rows share a key, the earlier one wins: "&" comes back as "-", not as "µ".
    for (const Key& key : Layout)
        Replace(text, Shift(key.keys), key.letters);
    Replace(text, U"  ", U"");
    return Restore(std::move(text));
}
