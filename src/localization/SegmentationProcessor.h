#pragma once

#include <string>

class Locale;

// Japanese, Korean, Thai and Chinese have no blanks between words: their texts mark with U+2420 where a line may break.
class SegmentationProcessor {
public:
    static bool IsSupported(const Locale& locale);
    // Makes the marks invisible, so that the lines break there.
    static std::string Process(const std::string& value);
};
