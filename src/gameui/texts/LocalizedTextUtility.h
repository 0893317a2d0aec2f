#pragma once
// Breaks texts into lines of a given width, and finds them by their keys. For languages that are written without
// spaces, texts say with zero-width spaces where they may break.

#include <functional>
#include <string>
#include <string_view>
#include <vector>

class LocalizedTextUtility {
public:
    static constexpr std::string_view SPACE = " ";
    static constexpr std::string_view ZERO_WIDTH_SPACE = "\xE2\x80\x8B";
    using WidthFunction = std::function<float(std::string_view)>;

    // Line feeds of the text stay. Words are never cut: one that is too wide has a line of its own.
    // Without a way to measure, or for a width below 0, these raise std::invalid_argument.
    static std::string FormatMultiline(std::string_view text, float lineWidth, const WidthFunction& getWidth);
    // Of a text without line feeds.
    static std::vector<std::string> SplitLines(std::string_view text, float lineWidth, const WidthFunction& getWidth);
    static std::string JoinLines(const std::vector<std::string>& lines);

    // The default as well when there is no localization yet.
    static std::string GetLocalizedText(std::string_view key, std::string_view defaultText);

    // Makes "kiwi, mango" of "kiwi" and "mango", in the way of the language: the key's text says how two stand
    // together.
    static void AddToList(std::string& list, std::string_view item, std::string_view key = "LIST");
};
