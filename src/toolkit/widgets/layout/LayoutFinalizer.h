#pragma once
// Switches off the parts that lay out a screen once they have done so, so that it stays as it is.
// Owned by its scene object.

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

class CanvasElementEvents;

class LayoutFinalizer : public Engine::Component {
public:
    static void Describe(Engine::Class<LayoutFinalizer>& type);

    // Authored by name, or as a sum.
    enum class eComponentMask {
        AspectRatioFitter = 1,
        CanvasScaler = 2,
        ContentSizeFitter = 4,
        LayoutElement = 8,
        LayoutGroup = 16,
        Default = 2147483647
    };
    static bool IsFlagSet(eComponentMask mask, eComponentMask flag) { return (int(mask) & int(flag)) == int(flag); }

    void FinalizeLayout();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    template <class T>
    void SwitchOff(eComponentMask flag);

    eComponentMask m_ComponentsMask = eComponentMask::Default;
    bool m_IncludeChildren = false, m_IncludeSelf = true;
    Engine::Ref<CanvasElementEvents> m_CanvasElementEvents;
};

inline Engine::EnumMembers MembersOf(LayoutFinalizer::eComponentMask) {
    return {{"AspectRatioFitter", 1}, {"CanvasScaler", 2}, {"ContentSizeFitter", 4},
            {"LayoutElement", 8},     {"LayoutGroup", 16}, {"Default", 2147483647}};
}
