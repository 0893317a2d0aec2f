#pragma once
// What a tray's entry has become on the stage: it takes the entry's picture as its child, and makes it touchable.
// It stands on the top object of a placed sticker.

#include "engine/base/Value.h"
#include "engine/scene/Component.h"
#include "input/touch/TouchHandler.h"

#include <memory>

namespace Engine {
class AudioClip;
}

class DroppedItem : public Engine::Component {
public:
    static void Describe(Engine::Class<DroppedItem>& type);

    // What a kind of item keeps besides its place.
    using Parameters = Engine::OrderedMap<std::string>;

    const std::string& ItemId() const { return m_ItemId; }

    // False if nothing can be shown for this id; its object then goes.
    bool LoadDropItem(std::string_view itemId);
    bool LoadDropItem(std::string_view itemId, const Parameters& parameters);

    virtual Parameters GetParameters() const { return {}; }
    virtual void LoadParameters(const Parameters& parameters) {}

private:
    void TakeTouchArea(const Engine::SceneObject& shown);
    void SetUpTouches();

    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::High;
    std::shared_ptr<Engine::AudioClip> m_SFXTouchBegin, m_SFXTouchEnd;
    std::string m_ItemId;
};
