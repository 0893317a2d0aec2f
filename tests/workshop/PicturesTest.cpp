/*
 * Tests how SVG sources become sprite atlases, from reading and drawing to packing and the meshes
 * around the pictures. The fixture builds a small world in a temporary folder: one emoji, a
 * palette with one filter, and a cache. Read turns a piece of SVG into atlas sources and gathers
 * the faults, and AtlasMaker then draws and writes them. The tests of the builder's lists and
 * settings, the packer, the meshes and the film need no fixture and call their code directly.
 */
#include "tools/workshop/base/Files.h"
#include "tools/workshop/films/Film.h"
#include "tools/workshop/pictures/AtlasMaker.h"
#include "tools/workshop/pictures/BaseSet.h"
#include "tools/workshop/pictures/Packer.h"
#include "tools/workshop/pictures/TightMesh.h"
#include "tools/workshop/pictures/ZuvekSpriteAtlasBuilder.h"

#include <algorithm>
#include <cstdlib>
#include <gtest/gtest.h>
#include <pugixml.hpp>

namespace fs = std::filesystem;
using namespace Workshop;

namespace {

/** A folder with sources, a base set of one picture, and a cache. */
class PicturesTest : public testing::Test {
protected:
    PicturesTest() {
        // mkdtemp writes the name it chose over the X's, so this has to be an array that can be
        // changed, not a pointer to a literal.
        char path[] = "/tmp/workshop-test-XXXXXX";
        m_Folder = mkdtemp(path);
        WriteFile(m_Folder / "npm/@iconify-json/fluent-emoji/package.json", "{}");
        // The plum is a plain purple square from 4 to 28 in both directions, 24 units wide. The
        // sizes and corners expected further down follow from that.
        WriteFile(m_Folder / "npm/@iconify-json/fluent-emoji/icons.json",
                  R"({"icons": {"plum": {"body": "<g><path fill=\"#808\" d=\"M4 4H28V28H4Z\"/></g>"}}})");
        WriteFile(m_Folder / "art/parts/palette.svg",
                  "<svg><defs><filter id=\"soft\"><feGaussianBlur stdDeviation=\"1\"/></filter></defs></svg>");
        m_BaseSet = std::make_unique<BaseSet>(m_Folder / "npm", m_Folder / "cache");
    }
    ~PicturesTest() override { fs::remove_all(m_Folder); }

    std::vector<AtlasSource> Read(const std::string& svg) {
        WriteFile(m_Folder / "art/SpriteCollections/Plums.svg", "<svg>\n" + svg + "\n</svg>");
        m_Errors.clear();
        m_Sources = std::make_unique<PictureSources>(m_Folder / "art", *m_BaseSet);
        return m_Sources->ReadAtlases("SpriteCollections", m_Errors);
    }

    fs::path m_Folder;
    // Stands above m_Sources because members are destroyed in reverse order: the sources are made
    // from a reference to this set, and so it outlives them.
    std::unique_ptr<BaseSet> m_BaseSet;
    std::unique_ptr<PictureSources> m_Sources;
    std::vector<std::string> m_Errors;
};

TEST_F(PicturesTest, BrokenSourcesNameTheirLineAndWhatToDo) {
    const std::string start = "<symbol id=\"A\" viewBox=\"0 0 9 9\">\n";
    const std::pair<std::string, std::string> cases[] = {
        {start + "<use href=\"emoji:plumm\"/></symbol>", "3: the base set has no picture \"plumm\""},
        {start + "<use href=\"oven:door\"/></symbol>", "3: there is no file parts/oven.svg"},
        {start + "<use href=\"palette:hard\"/></symbol>", "3: nothing is called \"palette:hard\""},
        {start + "<rect fill=\"url(#gone)\"/></symbol>", "3: nothing is called \"gone\""},
        {start + "<filter id=\"f\"><feDropShadow/></filter></symbol>", "3: <feDropShadow> is dropped in silence"},
        {start + "<use href=\"emoji:plum\" recolour=\"#123=#fff\"/></symbol>",
         "3: recolour: the picture has no colour \"#123\""},
        {"<symbol id=\"A\"/>", "2: a sprite needs an id and a viewBox"},
        {"<g id=\"A\"/><g id=\"A\"/>", "2: the id \"A\" is given twice"},
        {"<g>", "3: Start-end tags mismatch"},
    };
    for (const auto& [svg, expected] : cases) {
        EXPECT_TRUE(Read(svg).empty());
        // One mistake must give exactly one message, with no others following from it.
        ASSERT_EQ(m_Errors.size(), 1u) << svg;
        EXPECT_NE(m_Errors[0].find("Plums.svg:" + expected), std::string::npos) << m_Errors[0];
    }
}

TEST_F(PicturesTest, EveryResolutionHoldsEverySpriteInTheSameOrderAndSize) {
    // Plum10 is written before Plum2 on purpose: the atlas has to list Plum2 first, by the value
    // of the number and not by the order in the source.
    const std::vector<AtlasSource> atlases =
        Read("<symbol id=\"Plum10\" viewBox=\"0 0 32 32\" pivot=\"4 28\"><use href=\"emoji:plum\"/></symbol>"
             "<symbol id=\"Plum2\" viewBox=\"0 0 21 21\" detail=\"0.5\"><circle cx=\"11\" cy=\"10\" r=\"7\" "
             "filter=\"url(#soft)\"/></symbol>");
    ASSERT_TRUE(m_Errors.empty()) << m_Errors[0];
    const AtlasMaker maker(m_Folder / "cache");
    ASSERT_TRUE(maker.Draw({&atlases[0].sprites[0], &atlases[0].sprites[1]}).empty());
    maker.Describe(atlases[0]).make(m_Folder);

    pugi::xml_document document;
    ASSERT_TRUE(document.load_file((m_Folder / "SpriteCollections/Plums.atlas").c_str()));
    // The scale expected next. The largest resolution comes first and each one after it has half
    // the scale.
    double scale = 2;
    for (const pugi::xml_node resolution : document.child("atlas").children("resolution")) {
        EXPECT_EQ(resolution.attribute("scale").as_double(), scale);
        const pugi::xml_node plum2 = resolution.child("sprite"), plum10 = plum2.next_sibling();
        EXPECT_STREQ(plum2.attribute("name").value(), "Plum2");
        EXPECT_STREQ(plum10.attribute("name").value(), "Plum10");
        // The square's 24 units and one clear unit on either side make 26, so 52 pixels at scale 2
        // and 26 at scale 1.
        EXPECT_EQ(plum10.attribute("width").as_double(), 26 * scale) << "with a clear edge";
        // The pivot 4 28 is the lower left corner of the square. The clear edge begins at 3 3,
        // which is 1 to the left of the pivot and 28 - 3 = 25 above it. The numbers don't depend
        // on the scale, so the same text is expected in both resolutions.
        EXPECT_TRUE(std::string(plum10.attribute("vertices").value()).starts_with("-1 25 "))
            << "the pivot is the lower left corner, and the mesh covers the edge";
        EXPECT_TRUE(fs::exists(m_Folder / "SpriteCollections" / resolution.child("page").attribute("image").value()));
        scale /= 2;
    }
    // Halved twice, from 2 to 1 to 0.5, so there were exactly two resolutions. This also fails if
    // the loop found none.
    EXPECT_EQ(scale, .5);
}

TEST_F(PicturesTest, WhatReachesBeyondItsBoxIsNotCutInSilence) {
    // Both symbols can be read without trouble. Their faults show only when they are drawn, and
    // are reported in the order in which the sprites were handed over.
    const std::vector<AtlasSource> atlases =
        Read("<symbol id=\"Far\" viewBox=\"0 0 20 20\"><rect width=\"200\" height=\"20\"/></symbol>"
             "<symbol id=\"None\" viewBox=\"0 0 20 20\"><g/></symbol>");
    const std::vector<std::string> errors =
        AtlasMaker(m_Folder / "cache").Draw({&atlases[0].sprites[0], &atlases[0].sprites[1]});
    ASSERT_EQ(errors.size(), 2u);
    EXPECT_NE(errors[0].find("\"Far\" reaches more than"), std::string::npos);
    EXPECT_NE(errors[1].find("\"None\" shows nothing"), std::string::npos);
}

TEST(AtlasBuilder, PicturesAreNamedByTheirFilesAndSortedByTheNumbersInThem) {
    ZuvekSpriteAtlasBuilderTextureListContainer list;
    // A name is what follows the last slash, without its picture endings, even doubled ones, and a
    // dot in a folder's name does no harm. Sorting ignores case and compares digits as numbers:
    // a9b comes before a10a, and Leaf3 stands between leaf2 and leaf10.
    for (const char* path : {"a/leaf10.png", "Leaf3.png.png", "a10a", "b.c/leaf2", "a9b.svg", "leaf", ""})
        list.Add(path);
    list.SortByName();
    std::vector<std::string> names;
    for (int i = 0; i < list.Count(); ++i)
        names.push_back(list[i].Name());
    EXPECT_EQ(names, (std::vector<std::string>{"", "a9b", "a10a", "leaf", "leaf2", "Leaf3", "leaf10"}));
    list.Remove([](const auto& picture) { return picture.Name().empty(); });
    list.Remove([](const auto& picture) { return picture.Name().empty(); });
    EXPECT_EQ(list.Count(), 6) << "the first is removed as any other, and one that isn't there removes none";
}

TEST(AtlasBuilder, TheLargestResolutionComesFirst) {
    std::vector<AtlasBuilderResolution> resolutions(3);
    resolutions[0].SetScale(.5f);
    resolutions[2].SetScale(2);
    // A scale of 0 is ignored and the 2 set before it stays, just as NAN leaves the reuse at 0.
    // The resolution in the middle is never touched and shows the default scale of 1.
    resolutions[2].SetScale(0);
    resolutions[2].SetReuse(NAN);
    std::ranges::sort(resolutions, [](const auto& a, const auto& b) { return a.CompareTo(b) < 0; });
    EXPECT_EQ(resolutions[0].ToString() + resolutions[1].ToString() + resolutions[2].ToString(), "@2x@1x@0.5x");
    EXPECT_EQ(resolutions[0].Reuse(), 0);
}

TEST(AtlasBuilder, OlderSettingsAreTakenOverOnce) {
    ZuvekSpriteAtlasBuilder builder;
    builder.m_PVRTC_ExtraPadding = 4;
    builder.OnBeforeSerialize();
    EXPECT_EQ(builder.Settings().PVRTC_ExtraPadding, 4);
    // The old field still holds 4. Were it taken over at each saving, it would overwrite this
    // newer 5.
    builder.Settings().PVRTC_ExtraPadding = 5;
    builder.OnBeforeSerialize();
    EXPECT_EQ(builder.Settings().PVRTC_ExtraPadding, 5);
}

TEST(AtlasBuilder, SettingsSurviveTheirTextAndWrongOnesAreRefused) {
    using Settings = ZuvekSpriteAtlasBuildSettings;
    Settings settings;
    // The long fraction and the quotes inside a string are what a careless way through text would
    // lose first.
    Settings::DeserializeJson(R"({"UsePVRTC_ExtraPadding": true, "ScaleFactor": 1.23456789, "AtlasCompression": 2,
        "CustomShader": "A \"B\"", "DiscardColor": {"r": 1, "g": 2, "b": 3, "a": 4}})",
                              settings);
    EXPECT_EQ(settings.GetPadding(), 10);
    EXPECT_EQ(settings.DiscardColor[3], 4);
    EXPECT_EQ(settings.Copy(), settings);
    // Reading and supporting are two questions: these settings are read without complaint, and
    // only this check refuses them.
    EXPECT_THROW(settings.CheckSupported(), std::runtime_error);
    // In turn: a key that isn't known, a number where true or false belongs, a colour value above
    // 255, and text that breaks off.
    for (const char* wrong :
         {R"({"Dicing": true})", R"({"UseDicing": 1})", R"({"DiscardColor": {"r": 256, "g": 2, "b": 3, "a": 4}})", "{"})
        EXPECT_THROW(Settings::DeserializeJson(wrong, settings), std::runtime_error) << wrong;
}

TEST(Packer, PicturesKeepTheirDistanceAndStayOnTheirPage) {
    std::vector<Rect> sizes;
    // Widths from 5 to 94 and heights from 3 to 72, well mixed but the same in each run, so that a
    // failure can be repeated.
    for (int i = 0; i < 300; ++i)
        sizes.push_back({0, 0, 5 + i * 37 % 90, 3 + i * 53 % 70});
    const PackedPages packed = PackRects(sizes, 256, 2);
    EXPECT_GT(packed.pages.size(), 1u);
    for (size_t i = 0; i < sizes.size(); ++i) {
        const PackedRect& a = packed.places[i];
        // Each picture keeps a margin of 2 on all sides. To the edge of the page that is 2, and
        // between two neighbours both margins add up to the 4 used below.
        EXPECT_GE(std::min(a.x, a.y), 2);
        EXPECT_LE(a.x + sizes[i].width + 2, packed.pages[size_t(a.page)].width);
        EXPECT_LE(a.y + sizes[i].height + 2, packed.pages[size_t(a.page)].height);
        for (size_t j = 0; j < i; ++j) {
            const PackedRect& b = packed.places[j];
            // Two pictures are apart if they lie on different pages, or if a gap of at least 4
            // parts them in one direction. One direction is enough.
            const bool apart = a.page != b.page || a.x >= b.x + sizes[j].width + 4 || b.x >= a.x + sizes[i].width + 4 ||
                               a.y >= b.y + sizes[j].height + 4 || b.y >= a.y + sizes[i].height + 4;
            ASSERT_TRUE(apart) << i << " and " << j;
        }
    }
    // 253 and a margin of 2 on both sides make 257, one more than the page has. A picture that
    // can't fit on an empty page is refused.
    EXPECT_THROW(PackRects({{0, 0, 253, 10}}, 256, 2), std::invalid_argument);
}

// Tells whether a point lies in one of the triangles, by asking for each edge on which side the
// point is. All three products must be at least zero, with a little room for rounding, so a point
// on an edge counts as inside. This holds for one direction of turning only: with (0,0), (4,0),
// (0,4) the point (1,1) gives 4, 8 and 4, but with the corners reversed all three are negative.
bool IsInside(const TightMesh& mesh, double x, double y) {
    for (size_t t = 0; t < mesh.triangles.size(); t += 3) {
        bool isInside = true;
        for (size_t i = 0; i < 3; ++i) {
            const MeshPoint a = mesh.points[size_t(mesh.triangles[t + i])];
            const MeshPoint b = mesh.points[size_t(mesh.triangles[t + (i + 1) % 3])];
            isInside = isInside && (b.x - a.x) * (y - a.y) - (b.y - a.y) * (x - a.x) >= -1e-3;
        }
        if (isInside) return true;
    }
    return false;
}

TEST(TightMesh, CoversEveryVisiblePixelWithFewPoints) {
    const std::pair<const char*, bool (*)(int, int)> shapes[] = {
        {"disc", [](int x, int y) { return (x - 30) * (x - 30) + (y - 20) * (y - 20) < 380; }},
        {"slanting line", [](int x, int y) { return std::abs(x - y - 10) < 2; }},
        {"corner", [](int x, int y) { return x < 6 || y < 6; }},
        {"one pixel", [](int x, int y) { return x == 59 && y == 39; }},
        {"everything", [](int, int) { return true; }},
    };
    for (const auto& [name, isVisible] : shapes) {
        Picture picture(60, 40);
        for (int y = 0; y < 40; ++y)
            for (int x = 0; x < 60; ++x)
                picture.At(x, y)[3] = isVisible(x, y) ? 255 : 0;
        const TightMesh mesh = MakeTightMesh(picture);
        EXPECT_LE(mesh.points.size(), 8u) << name;
        // An outline with n corners and no holes splits into n - 2 triangles of three indices
        // each, so 8 points give 18 indices.
        EXPECT_EQ(mesh.triangles.size(), (mesh.points.size() - 2) * 3) << name;
        for (const MeshPoint point : mesh.points)
            EXPECT_TRUE(point.x >= 0 && point.y >= 0 && point.x <= 60 && point.y <= 40) << name;
        for (int y = 0; y < 40; ++y)
            for (int x = 0; x < 60; ++x)
                for (const double side : {0.0, 1.0})
                    ASSERT_TRUE(!isVisible(x, y) || IsInside(mesh, x + side, y + side)) << name << " " << x << " " << y;
    }
}

TEST(TightMesh, LeavesOutTheHoleOfALargeFrame) {
    Picture picture(600, 400);
    for (int y = 0; y < 400; ++y)
        for (int x = 0; x < 600; ++x)
            picture.At(x, y)[3] = x < 40 || x >= 560 || y >= 360 ? 255 : 0;
    const TightMesh mesh = MakeTightMesh(picture);
    // A single shape drawn around the whole frame would cover each visible pixel too, but also
    // this point in the middle of the gap.
    EXPECT_FALSE(IsInside(mesh, 300, 100));
    for (int y = 0; y < 400; y += 7)
        for (int x = 0; x < 600; x += 7)
            ASSERT_TRUE(!picture.At(x, y)[3] || IsInside(mesh, x, y)) << x << " " << y;
}

TEST(Film, ItsPicturesComeInItsOwnOrderWhereverTheyLieInMemory) {
    // Both lie in one array, so their order in memory is certain. The film shows the higher one
    // first, and sorting by address would turn the two round. Cloud appears twice in the film but
    // only once in the list.
    const SpriteSource pictures[2];
    const SpriteSource *low = &pictures[0], *high = &pictures[1];
    const Film film("Rain.film",
                    R"(<film seconds="1"><a sprite="Sky:Cloud"/><b sprite="Sky:Sun"/><c sprite="Sky:Cloud"/></film>)",
                    {{"Sky:Cloud", high}, {"Sky:Sun", low}});
    EXPECT_EQ(film.Sprites(), (std::vector{high, low})) << "else it is made anew";
}

} // namespace
