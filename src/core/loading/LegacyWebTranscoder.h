#pragma once
// Two ways to write any bytes with plain characters: %2f and + for addresses, =2F and _ for quoted texts. Static.

#include <string>
#include <string_view>

// The encoding is that of the escaped bytes; without one they are the text's own. An unknown one raises
// std::invalid_argument.
class LegacyWebTranscoder {
public:
    static std::string URLEncode(std::string_view text, const std::string& encoding = {});
    static std::string URLDecode(std::string_view text, const std::string& encoding = {});
    static std::string QPEncode(std::string_view text, const std::string& encoding = {});
    static std::string QPDecode(std::string_view text, const std::string& encoding = {});
    static bool SevenBitClean(std::string_view text, const std::string& encoding = {});
};
