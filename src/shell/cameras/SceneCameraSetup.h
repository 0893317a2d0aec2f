#pragma once
// How much of the world each view shows: most have the same half height, some come closer.
// "Templates/Cameras/SceneCameraSetup", kept by the camera manager.

#include "engine/data/Asset.h"

#include <string>
#include <vector>

namespace Engine {
template <class T>
class Class;
}

class SceneCameraSetup : public Engine::Asset {
public:
    static constexpr const char* PATH = "Templates/Cameras/SceneCameraSetup";
    static void Describe(Engine::Class<SceneCameraSetup>& type);

    // Sets the cameras for the view of this key. On a screen of exactly 4:3 they keep their size.
    void RefreshCamerasForScene(std::string_view sceneKey) const;
    bool ContainsKeyForScene(std::string_view sceneKey) const;
    float GetGlideDuration() const { return m_GlideDuration; }

private:
    bool ShouldApplyCameraChanges() const;

    bool m_RespectSafeAreas = true;
    float m_DefaultCameraOrthographicSize = 384.0f;
    float m_MinSupportAspectRatio = 4.0f / 3.0f;
    float m_OrthographicSize = 320.0f; // of the views listed
    float m_LeastWidth = 0.0f;         // they come no closer than leaves so many units from left to right
    float m_GlideDuration = 0.0f;      // seconds in which they come closer
    std::vector<std::string> m_SceneKeys;
};
