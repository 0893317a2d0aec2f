#pragma once
// Lets the picture turn only to some sides, and turns it to one of them at once. Owned by the object that it stands on.

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

class OrientationSetup : public Engine::Component {
public:
    enum class Orientation {
        LandscapeBoth,
        PortraitBoth,
        All,
        LandscapeLeft,
        LandscapeRight,
        Portrait,
        PortraitUpsideDown
    };
    static void Describe(Engine::Class<OrientationSetup>& type);

    // The phone's own number for it.
    static int GetScreenOrientation();
    void SetAllowedOrientation(Orientation allowedOrientation);

protected:
    void OnCreated() override { UpdateOrientation(); }

private:
    void UpdateOrientation();
    Engine::Routine AutoRotateTimeout();

    Orientation m_AllowedOrientation = Orientation::LandscapeBoth;
};

inline Engine::EnumMembers MembersOf(OrientationSetup::Orientation) {
    return {{"LandscapeBoth", 0}, {"PortraitBoth", 1},      {"All", 2}, {"LandscapeLeft", 3}, {"LandscapeRight", 4},
            {"Portrait", 5},      {"PortraitUpsideDown", 6}};
}
