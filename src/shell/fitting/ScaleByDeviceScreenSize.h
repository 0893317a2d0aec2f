#pragma once
// Makes an object larger or smaller once, by the size of the device in the player's hands.

#include "engine/scene/Component.h"

#include <string>

struct ScaleByDeviceScreenSizeData {
    static void Describe(Engine::Class<ScaleByDeviceScreenSizeData>& type);

    std::string m_Name;                 // for whoever reads the scene
    float m_ScreenSizeLowerThan = 0.0f; // inches from corner to corner
    float m_ScaleRatio = 1.0f;
};

class ScaleByDeviceScreenSize : public Engine::Component {
public:
    static void Describe(Engine::Class<ScaleByDeviceScreenSize>& type);

protected:
    void OnCreated() override;
    void OnStarted() override;
    // By the first entry that fits.
    virtual void UpdateScale();

private:
    bool m_ApplyOnAwake = true;
    std::vector<ScaleByDeviceScreenSizeData> m_ScreenSizeData;
};
