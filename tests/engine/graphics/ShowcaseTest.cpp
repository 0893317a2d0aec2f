/*
 * Plays the scene "Showcase" for 60 frames and compares the last picture with a stored one.
 * ShowcaseTest widens the window to 1024 by 768 and adds Animation to the loop, so that things
 * move as well. The comparison works on means of small squares; if it fails, the picture seen is
 * written to the temporary folder and its path is part of the message.
 */
#include "engine/animation/Animation.h"
#include "engine/base/Random.h"
#include "tests/engine/graphics/GraphicsTest.h"

#include <filesystem>
#include <fstream>

using namespace Engine;

// Compares what is seen with a picture that was looked at. After an intended change, look at the new one and copy it.
class ShowcaseTest : public GraphicsTest {
protected:
    ShowcaseTest() : GraphicsTest(1024, 768) { m_Loop.Add(std::make_unique<Animation>()); }

    static void ExpectPicture(const Image& seen, const std::string& name) {
        const std::string expectedFile = "tests/data/pictures/" + name + ".png";
        std::string error = "it can't be read";
        auto file = Resources::ReadFile(expectedFile);
        auto expected =
            file ? Image::Decode(std::span((const uint8_t*)file->data(), file->size()), error) : std::nullopt;
        // A missing, unreadable or differently sized picture counts as the largest difference, 1,
        // and takes the same way to the failure below.
        float difference = expected ? FindLargestDifference(seen, *expected) : 1.0f;
        if (difference < 0.06f) return;
        const std::string seenFile = (std::filesystem::temp_directory_path() / (name + ".png")).string();
        const auto png = seen.EncodePng();
        std::ofstream(seenFile, std::ios::binary).write((const char*)png.data(), std::streamsize(png.size()));
        ADD_FAILURE() << "Expected " << expectedFile << " (" << error << "), saw " << seenFile << ": " << difference;
    }
    // Of the mean colours of small squares, so that the soft edges of another machine's renderer don't count.
    static float FindLargestDifference(const Image& a, const Image& b) {
        if (a.GetWidth() != b.GetWidth() || a.GetHeight() != b.GetHeight()) return 1.0f;
        // Both sides of the pictures must be multiples of this, as 1024 and 768 are, or the inner
        // loop would ask for pixels past the edge.
        constexpr int side = 8;
        float largest = 0.0f;
        for (int y = 0; y < a.GetHeight(); y += side)
            for (int x = 0; x < a.GetWidth(); x += side) {
                float red = 0, green = 0, blue = 0;
                for (int i = 0; i < side * side; ++i) {
                    Color one = a.GetPixel(x + i % side, y + i / side), other = b.GetPixel(x + i % side, y + i / side);
                    // Differences keep their sign, so an edge that is a bit darker here and
                    // brighter there evens out within its square. One pixel turned from black to
                    // white gives 1/64, about 0.016, and passes; four give 0.0625 and fail. Alpha
                    // isn't compared.
                    red += one.r - other.r;
                    green += one.g - other.g;
                    blue += one.b - other.b;
                }
                largest = std::max({largest, std::abs(red), std::abs(green), std::abs(blue)});
            }
        return largest / (side * side);
    }
};

TEST_F(ShowcaseTest, SomethingLooksDifferent) {
    // Before loading, so that random choices made by the scene from its start on are the same in
    // each run.
    Random::Seed(1);
    ASSERT_TRUE(Scenes::Load("Showcase", LoadMode::Additive));
    for (int frame = 0; frame < 60; ++frame)
        Step();
    ExpectPicture(Picture::Get()->ReadImage(), "Showcase");
    EXPECT_EQ(TakeProblems(), std::vector<std::string>());
}
