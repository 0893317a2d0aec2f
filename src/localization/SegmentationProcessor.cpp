/*
 * Picks out by language code the texts that carry break marks, and turns each mark into a
 * zero-width space.
 */
#include "localization/SegmentationProcessor.h"

#include "engine/base/Text.h"
#include "localization/locales/Locale.h"

bool SegmentationProcessor::IsSupported(const Locale& locale) {
    const std::string& language = locale.GetLanguage().Alpha2;
    return language == "JA" || language == "KO" || language == "TH" || language == "ZH";
}

std::string SegmentationProcessor::Process(const std::string& value) {
    return Engine::Text::Replaced(value, "\u2420", "\u200B");
}
