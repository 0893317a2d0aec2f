#pragma once
// Switches everything at and below its object together: whether it can be used, whether fingers hit it, and how opaque
// it is. Owned by its scene object.

#include "engine/canvas/CanvasComponent.h"

namespace Engine {

template <class T>
class Class;

class CanvasGroup : public CanvasComponent {
public:
    static void Describe(Class<CanvasGroup>& type);

    bool IsInteractable() const { return m_IsInteractable; }
    void SetInteractable(bool isInteractable);
    bool ReceivesHits() const { return m_ReceivesHits; }
    void SetReceivesHits(bool receivesHits) { m_ReceivesHits = receivesHits; }
    float GetAlpha() const { return m_Alpha; }
    void SetAlpha(float alpha) { m_Alpha = alpha; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void TellParts();

    bool m_IsInteractable = true, m_ReceivesHits = true;
    float m_Alpha = 1.0f;
};

} // namespace Engine
