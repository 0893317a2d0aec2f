/*
 * Checks colours against known values on three paths: conversion to hue, saturation and lightness
 * and back, shades and mixes worked out in that form, and reading and writing as text. The first
 * two compare floats within a tolerance and need no engine. The text tests run on the engine
 * fixture, because a refused text is both answered with a fallback colour and reported as a
 * problem that the test must collect.
 */
#include "tests/support/EngineTest.h"

#include "graphics/colour/ColorExtensions.h"
#include "graphics/colour/HSLUtility.h"

using namespace Engine;

namespace {

void ExpectColor(Color is, Color expected) {
    for (float Color::* part : {&Color::r, &Color::g, &Color::b, &Color::a})
        EXPECT_NEAR(is.*part, expected.*part, 1e-5f);
}

TEST(Colour, GoesThroughHueSaturationAndLightnessAndBack) {
    struct Case {
        Color color;
        float h, s, l;
    };
    // For (0.2, 0.6, 0.3) the extremes are 0.6 and 0.2: lightness 0.4, saturation 0.4 / 0.8 = 0.5,
    // hue 60 * (2 + 0.1 / 0.4) = 135. Greys have no hue and are expected to give 0.
    for (const Case& one : {Case{{1, 0, 0}, 0, 1, 0.5f},
                            {{0, 0, 1}, 240, 1, 0.5f},
                            {{0.5f, 0.5f, 0.5f, 0.3f}, 0, 0, 0.5f},
                            {{1, 0, 0.5f}, 330, 1, 0.5f},
                            {{0.2f, 0.6f, 0.3f}, 135, 0.5f, 0.4f},
                            {{1, 1, 1}, 0, 0, 1}}) {
        const HSLColor hsl = one.color;
        EXPECT_NEAR(hsl.GetH(), one.h, 0.001f);
        EXPECT_NEAR(hsl.GetS(), one.s, 1e-5f);
        EXPECT_NEAR(hsl.GetL(), one.l, 1e-5f);
        ExpectColor(hsl, one.color);
    }
    ExpectColor(HSLColor(360, 1, 0.5f), {1, 0, 0});
}

TEST(Colour, ShadesKeepTheHueAndTheOpacity) {
    const Color berry(0.6f, 0.2f, 0.4f, 0.5f);
    ExpectColor(ColorExtensions::Lighten(berry, 1), {1, 1, 1, 0.5f});
    ExpectColor(ColorExtensions::Darken(berry, 1), {0, 0, 0, 0.5f});
    ExpectColor(ColorExtensions::Lighten(berry, 0), berry);
    // The grey is the lightness of berry, (0.6 + 0.2) / 2 = 0.4, and not an average of its three
    // channels.
    ExpectColor(ColorExtensions::Desaturate(berry, 1), {0.4f, 0.4f, 0.4f, 0.5f});
    EXPECT_NEAR(HSLColor(ColorExtensions::Darken(berry, 0.3f)).GetH(), HSLColor(berry).GetH(), 0.01f);
}

TEST(Colour, MixesGoTheShortWayAroundTheWheel) {
    const HSLColor pink(350, 1, 0.5f), red(10, 1, 0.5f);
    EXPECT_NEAR(HSLUtility::Average(pink, red, 0.25f).GetH(), 355, 0.001f);
    EXPECT_NEAR(HSLUtility::Average(red, pink, 0.25f).GetH(), 5, 0.001f);
    const float hue = HSLUtility::Average(std::vector{pink, red}).GetH();
    // The mean lies on the seam of the wheel, so rounding may leave it just above 0 or just below
    // 360; the smaller distance accepts both.
    EXPECT_NEAR(std::min(hue, 360 - hue), 0, 0.001f);
    EXPECT_EQ(HSLUtility::AverageColor(std::span<const Color>()), Color::White);
}

class ColourTextTest : public EngineTest {};

TEST_F(ColourTextTest, AreReadWithCare) {
    EXPECT_EQ(ColorExtensions::Parse("RGBA(0.1, 0.2, 0.3, 0.4)"), Color(0.1f, 0.2f, 0.3f, 0.4f));
    ExpectColor(ColorExtensions::FromHex("A0B0c0", 1), Color::FromBytes(160, 176, 192));
    // 0.02 * 255 is 5.1, written as 05 with its leading zero; 0.8 * 255 is 204, or CC.
    EXPECT_EQ(ColorExtensions::ToHex({0, 0.02f, 0.8f}), "0005CC");
    EXPECT_TRUE(TakeProblems().empty());
    for (const char* text : {"RGBA(0.1, 0.2, 0.3)", "RGBA(1, 1, 1, 1, 1)", "pink", ""})
        EXPECT_EQ(ColorExtensions::Parse(text), Color::White) << text;
    EXPECT_EQ(ColorExtensions::FromHex("ABC", 1), Color::Clear);
    // Four texts refused by Parse and one hex of the wrong length make five.
    EXPECT_EQ(TakeProblems().size(), 5u);
    // Six characters pass for length, so the bad digits are what throws here.
    EXPECT_THROW(ColorExtensions::FromHex("12 45-", 1), std::invalid_argument);
}

} // namespace
