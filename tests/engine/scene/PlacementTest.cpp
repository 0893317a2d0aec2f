/*
 * Tests where objects stand in the world when they are copied or moved between parents, how paths
 * find them and how angles read back. Place sets an object's local values and Tell writes its
 * world values as rounded text, so one string compares position, turn and size together.
 */
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class PlacementTest : public EngineTest {
protected:
    // Where it stands, how it is turned about z and how large it is, in the world.
    static std::string Tell(const SceneObject& object) {
        const Transform& transform = object.GetTransform();
        const Vector3 place = transform.GetPosition(), scale = transform.GetScale();
        // Rounding to tenths hides small float errors. Going through an integer also turns a tiny
        // negative value into plain 0 instead of -0.
        auto rounded = [](float value) { return int(std::lround(value * 10.0f)) / 10.0f; };
        return Text::Format("{0} {1} {2}, {3}, {4} {5}", rounded(place.x), rounded(place.y), rounded(place.z),
                            rounded(transform.GetAngles().z), rounded(scale.x), rounded(scale.y));
    }
    static void Place(SceneObject& object, Vector3 position, float angle, Vector3 scale) {
        object.GetTransform().SetLocalPosition(position);
        object.GetTransform().SetLocalAngles({0, 0, angle});
        object.GetTransform().SetLocalScale(scale);
    }
};

TEST_F(PlacementTest, ObjectsArePutIntoAParentInThreeWays) {
    SceneObject& tray = SceneObject::Create("Tray");
    Place(tray, {100, 0, -5}, 90, {2, 2, 1});
    SceneObject& mirrored = SceneObject::Create("Mirrored");
    Place(mirrored, {10, 0, 0}, 0, {-1, 1, 1});
    struct Case {
        SceneObject* parent;
        Keep keep;
        const char* seen;
    };
    // Local puts the egg's own values into the tray's space: (10, 20) doubled is (20, 40), turned
    // by 90 degrees (-40, 20), and moved by 100 it is (60, 20). Nothing drops the egg's values, so
    // it takes the parent's. In the mirrored parent x becomes 10 - 10 = 0.
    const Case cases[] = {
        {&tray, Keep::World, "10 20 -1, 30, 4 2"},     {&tray, Keep::Local, "60 20 -6, 120, 8 4"},
        {&tray, Keep::Nothing, "100 0 -5, 90, 2 2"},   {&mirrored, Keep::World, "10 20 -1, 30, 4 2"},
        {&mirrored, Keep::Local, "0 20 -1, 30, -4 2"},
    };
    for (const Case& one : cases) {
        const std::string what = one.parent->GetName() + Text::From(int(one.keep));
        SceneObject& moved = SceneObject::Create("Egg");
        Place(moved, {10, 20, -1}, 30, {4, 2, 1});
        // Copied before the original moves, so both start from the same place.
        SceneObject& copy = moved.Copy(one.parent, one.keep);
        EXPECT_EQ(Tell(copy), one.seen) << "copied to " << what;
        moved.SetParent(one.parent, one.keep);
        EXPECT_EQ(Tell(moved), one.seen) << "moved to " << what;
        moved.SetParent(nullptr, Keep::World);
        EXPECT_EQ(Tell(moved), one.seen) << "and out of " << what;
        EXPECT_EQ(moved.GetScene(), &Scenes::GetHome());
    }
}

TEST_F(PlacementTest, APathLeadsPastObjectsThatLackItsEnd) {
    SceneObject& kitchen = SceneObject::Create("Kitchen");
    SceneObject::Create("Tray", &kitchen);
    SceneObject& full = SceneObject::Create("Tray", &kitchen);
    SceneObject& egg = SceneObject::Create("Egg", &full);
    // The first Tray has no Egg, so the search must go on to the second. A path may also begin
    // below the top.
    EXPECT_EQ(Scenes::FindObject("Tray/Egg"), &egg);
    EXPECT_EQ(Scenes::FindObject("Kitchen/Tray/Egg"), &egg);
    egg.SetActive(false);
    EXPECT_FALSE(Scenes::FindObject("Tray/Egg"));
}

TEST_F(PlacementTest, AnglesReadAsTheyWereWritten) {
    Transform& transform = SceneObject::Create("Bowl").GetTransform();
    // Whole turns are taken off or added: 725 - 720 = 5 and -1 + 360 = 359.
    for (auto [written, read] : {std::pair(-1.0f, 359.0f), {360.0f, 0.0f}, {725.0f, 5.0f}, {-0.0f, 0.0f}}) {
        transform.SetLocalAngles({0, 0, written});
        EXPECT_EQ(transform.GetLocalAngles().z, read);
    }
    // Several triples can describe one turn, so the angles have to be kept as set and not worked
    // out again from the rotation.
    transform.SetLocalAngles({100, 200, 300}); // no other way to say the same turn
    EXPECT_EQ(transform.GetLocalAngles(), Vector3(100, 200, 300));
    EXPECT_EQ(transform.GetAngles(), Vector3(100, 200, 300));
}

} // namespace
