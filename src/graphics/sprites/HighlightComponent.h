#pragma once
// An overlay that shows that something was chosen: on the overlay's own object, hidden until then.

#include "engine/scene/Component.h"

namespace Engine {
template <class T>
class Class;
}

class HighlightComponent : public Engine::Component {
public:
    static void Describe(Engine::Class<HighlightComponent>& type);

    bool IsHighlighted() const { return m_IsHighlighted; }
    virtual void Highlight();
    // Its picture disappears; the object stays active.
    virtual void Unhighlight();

protected:
    void OnCreated() override;

private:
    bool m_IsHighlighted = false;
};
