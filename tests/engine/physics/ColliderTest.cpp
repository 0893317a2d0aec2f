#include "tests/support/EngineTest.h"

#include "engine/graphics/device/Mesh.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/FlatColliders.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"

#include <algorithm>

using namespace Engine;

namespace {

class ColliderTest : public EngineTest {
protected:
    // What a camera at z -100 sees under this point, nearest first: "Cup 95, Table 100"
    static std::string Look(Vector2 point, uint32_t layers = Layers::Everything) {
        std::vector<RayHit> hits;
        Physics::FindOnRay({{point, -100}, {0, 0, 1}}, layers, hits);
        std::vector<Collider*> flat;
        Physics::FindAtPoint(point, layers, flat);
        for (Collider* collider : flat)
            hits.push_back({collider, collider->GetTransform().GetPosition().z + 100});
        std::stable_sort(hits.begin(), hits.end(),
                         [](const RayHit& a, const RayHit& b) { return a.distance < b.distance; });
        std::string text;
        for (const RayHit& hit : hits)
            text += (text.empty() ? "" : ", ") + hit.collider->GetObject().GetName() + " " +
                    Text::From(std::round(hit.distance));
        return text;
    }
    template <class T>
    static T& Make(const char* name, Vector3 position) {
        SceneObject& object = SceneObject::Create(name);
        object.GetTransform().SetPosition(position);
        return object.AddComponent<T>();
    }
};

TEST_F(ColliderTest, RaysMeetEveryBoxInTheirLayers) {
    BoxCollider& table = Make<BoxCollider>("Table", {0, 0, 10});
    table.SetSize({200, 100, 0});
    BoxCollider& cup = Make<BoxCollider>("Cup", {50, 0, 0});
    cup.SetSize({20, 20, 10});
    cup.GetObject().SetLayer(Layers::Find("GUI"));
    EXPECT_EQ(Look({55, 5}), "Cup 95, Table 110");
    EXPECT_EQ(Look({55, 5}, Layers::Mask("GUI")), "Cup 95");
    EXPECT_EQ(Look({101, 0}), "");

    cup.GetTransform().SetLocalAngles({0, 0, 45});
    EXPECT_EQ(Look({63, 0}), "Cup 95, Table 110") << "its corner";
    EXPECT_EQ(Look({59, 9}), "Table 110") << "where the corner was";
    cup.GetTransform().SetLocalScale({1, 1, 0});
    EXPECT_EQ(Look({50, 0}), "Cup 100, Table 110") << "flattened";
    cup.SetSize({0, 0, 10});
    EXPECT_EQ(Look({50, 0}), "Table 110");
}

TEST_F(ColliderTest, SwitchedOffItContainsNothingButIsStillMeasured) {
    SceneObject& parent = SceneObject::Create("Parent");
    BoxCollider& zone = Make<BoxCollider>("Zone", {0, 0, 5});
    zone.GetObject().SetParent(&parent, Keep::World);
    zone.SetSize({10, 10, 2});
    EXPECT_TRUE(zone.Contains({5, 5, 6})) << "borders count";
    EXPECT_FALSE(zone.Contains({5, 5, 7})) << "and so does the depth";
    EXPECT_EQ(zone.GetClosestPoint({50, 2, 5}), Vector3(5, 2, 5));
    parent.GetTransform().SetPosition({100, 0, 0});
    EXPECT_TRUE(zone.Contains({100, 0, 5})) << "in the same line of code";
    for (bool isWhole : {true, false}) {
        if (isWhole)
            parent.SetActive(false);
        else
            zone.SetEnabled(false);
        EXPECT_FALSE(zone.Contains({100, 0, 5}));
        EXPECT_EQ(Look({100, 0}), "");
        EXPECT_EQ(zone.GetBounds().Size(), Vector3(10, 10, 2));
        parent.SetActive(true);
    }
    zone.SetEnabled(true);
    EXPECT_EQ(Look({100, 0}), "Zone 104");
}

TEST_F(ColliderTest, ANewBoxFitsThePicture) {
    SceneObject& object = SceneObject::Create("Picture");
    object.GetTransform().SetLocalScale({50, 20, 1});
    auto& renderer = object.AddComponent<MeshRenderer>();
    renderer.SetMesh(Mesh::UnitQuad());
    EXPECT_EQ(object.AddComponent<BoxCollider>().GetBounds().Size(), Vector3(50, 20, 0));
    EXPECT_EQ(object.AddComponent<FlatBoxCollider>().GetBounds().Size(), Vector3(50, 20, 0));
    EXPECT_EQ(Look({24, 9}), "Picture 100, Picture 100");
    EXPECT_EQ(Look({26, 0}), "");
    SceneObject& copy = object.Copy();
    copy.GetComponent<MeshRenderer>()->SetMesh(nullptr);
    EXPECT_EQ(copy.GetComponent<BoxCollider>()->GetSize(), Vector3()) << "a copy goes by its own picture";
}

TEST_F(ColliderTest, MeshesAreHitWhereTheirTrianglesAre) {
    auto mesh = std::make_shared<Mesh>();
    const Vector3 corners[] = {{0, 0, 0}, {100, 0, 0}, {0, 100, 20}};
    const uint32_t triangles[] = {0, 1, 2};
    mesh->SetVertices(corners);
    mesh->SetTriangles(triangles);
    auto& collider = Make<MeshCollider>("Cheese", {10, 0, 0});
    EXPECT_EQ(Look({20, 50}), "");
    collider.SetMesh(mesh);
    EXPECT_EQ(Look({20, 50}), "Cheese 110");
    EXPECT_EQ(Look({80, 80}), "");
    EXPECT_EQ(collider.GetBounds().Max(), Vector3(110, 100, 20));
}

TEST_F(ColliderTest, FlatShapesAreFoundByAPoint) {
    auto& circle = Make<FlatCircleCollider>("Circle", {0, 0, 4});
    circle.SetRadius(10);
    circle.GetTransform().SetLocalScale({2, 1, 1});
    auto& corner = Make<FlatPolygonCollider>("Corner", {100, 0, 3});
    corner.SetPoints({{0, 0}, {0, 30}, {10, 30}, {10, 10}, {30, 10}, {30, 0}});
    auto& box = Make<FlatBoxCollider>("Box", {100, 0, 2});
    box.SetSize({200, 200});
    const struct {
        Vector2 point;
        const char* seen;
    } cases[] = {
        {{0, 20}, "Box 102, Circle 104"}, // the larger scale counts
        {{0, 21}, "Box 102"},
        {{105, 25}, "Box 102, Corner 103"},
        {{115, 15}, "Box 102"},
        {{130, 5}, "Box 102, Corner 103"}, // on the border
        {{200, 100}, "Box 102"},
        {{201, 0}, ""},
    };
    for (const auto& one : cases)
        EXPECT_EQ(Look(one.point), one.seen) << one.point.x << ", " << one.point.y;
    EXPECT_EQ(corner.GetBounds().Size(), Vector3(30, 30, 0));
}

} // namespace
