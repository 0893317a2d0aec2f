#pragma once
// Changes an object for some shapes of the screen: others of its parts are switched on, and on phones it also gets
// another place, turn, size and letters.

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

class ScaleToDevice : public Engine::Component {
public:
    enum class eScreenRatio { iPhone_16_9, iPhone_3_2, iPad_4_3 };
    struct ScreenRatioTransform {
        static void Describe(Engine::Class<ScreenRatioTransform>& type);
        void Toggle() const;

        eScreenRatio m_ScreenRatio = eScreenRatio::iPhone_16_9;
        Engine::Vector3 m_ScaleMultiplier{1.0f, 1.0f, 1.0f};
        float m_FontScale = 1.0f;
        Engine::Vector3 m_PositionOffset, m_RotationOffset;
        std::vector<Engine::Ref<Engine::SceneObject>> m_ObjectsToToggleOn, m_ObjectsToToggleOff;
    };
    static void Describe(Engine::Class<ScaleToDevice>& type);

    static eScreenRatio ScreenRatio();

protected:
    void OnCreated() override;

private:
    // Of several for one shape the last one; none if there is none.
    const ScreenRatioTransform* FindForThisScreen() const;
    void ResizeReposition(const ScreenRatioTransform& change);

    std::vector<ScreenRatioTransform> m_ScreenRatioTransforms;
};
inline Engine::EnumMembers MembersOf(ScaleToDevice::eScreenRatio) {
    return {{"iPhone_16_9", 0}, {"iPhone_3_2", 1}, {"iPad_4_3", 2}};
}
