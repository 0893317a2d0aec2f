/*
 * Reads the loosely typed value of an option as the type that the manager wants, and throws if it
 * doesn't fit. A missing value gives an empty callback or an empty text, but is an error for a
 * bool.
 */
#include "native/features/NativeWebViewOption.h"

#include "engine/base/Text.h"

#include <stdexcept>

using namespace Engine;

namespace {
[[noreturn]] void FailToCast(const char* wanted) {
    throw std::invalid_argument(Text::Format("The value of this web view option is no {0}.", wanted));
}
} // namespace

template <>
Callback<> NativeWebViewOption::OptionAs() const {
    if (m_Value.IsNone() || m_Value.Is<Callback<>>()) return m_Value.Or(Callback<>());
    FailToCast("callback");
}

template <>
std::string NativeWebViewOption::OptionAs() const {
    if (m_Value.IsNone() || m_Value.Is<std::string>()) return m_Value.Or(std::string());
    if (const bool* flag = m_Value.Get<bool>()) return Text::From(*flag);
    if (const int* number = m_Value.Get<int>()) return Text::From(*number);
    FailToCast("text");
}

template <>
bool NativeWebViewOption::OptionAs() const {
    if (const bool* flag = m_Value.Get<bool>()) return *flag;
    // Any number but 0 is true, so 5 passes as true.
    if (const int* number = m_Value.Get<int>()) return *number != 0;
    // Case and outer spaces don't matter: " True " is true. A missing value ends up as an empty
    // word and throws below.
    const std::string word = Text::Lower(Text::Trimmed(m_Value.Or(std::string())));
    if (word == "true" || word == "false") return word == "true";
    FailToCast("bool");
}
