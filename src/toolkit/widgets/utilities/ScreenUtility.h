#pragma once
// What the toolkit knows of the screen, and two components that fit their object to it when they are created.

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

namespace Engine {
class RectTransform;
}

// What the interface's camera sees, in units of the world.
class ScreenUtility {
public:
    static float ScreenHeight() { return 2.0f * HalfScreenHeight(); }
    static float ScreenWidth() { return 2.0f * HalfScreenWidth(); }
    static float HalfScreenHeight();
    static float HalfScreenWidth();
    // The buffer widens the screen on every side; its edge counts as inside.
    static bool IsPointOnScreen(Engine::Vector3 point, float edgeBuffer);
};

// Keeps its rectangle clear of notches and rounded corners, by the same margin on opposite sides.
class SafeAreaPadding : public Engine::Component {
public:
    static void ApplyPadding(Engine::RectTransform* rect);
    static Engine::Vector2 GetSafePaddingRatio();

protected:
    void OnCreated() override;
};

class OrientationSpecificScaler : public Engine::Component {
public:
    static void Describe(Engine::Class<OrientationSpecificScaler>& type);

    enum class eOrientation { LANDSCAPE, PORTRAIT };
    // A square screen is neither.
    static bool IsEqualToScreenOrientation(eOrientation orientation);

protected:
    void OnCreated() override;

private:
    eOrientation m_Orientation = eOrientation::LANDSCAPE;
    Engine::Vector3 m_Scale{1.0f, 1.0f, 1.0f};
};

inline Engine::EnumMembers MembersOf(OrientationSpecificScaler::eOrientation) {
    return {{"LANDSCAPE", 0}, {"PORTRAIT", 1}};
}
