#pragma once
// Keeps its place at the screen's edge inside something that is scaled: it lays itself out as if the screen were so
// many times its size. The tray's view says when, and from where.

#include "shell/fitting/RepositionToResizeCam.h"

class ResettableRepositionToResizeCam : public RepositionToResizeCam {
public:
    static void Describe(Engine::Class<ResettableRepositionToResizeCam>& type);

    Engine::Vector2 Scaler() const { return m_Scaler; }
    void SetScaler(Engine::Vector2 scaler) { m_Scaler = scaler; }
    Engine::Vector3 StartPosition() const { return m_StartPosition; }
    void SetStartPosition(Engine::Vector3 position) { m_StartPosition = position; }

protected:
    Engine::Vector2 GetVisibleSize() const override;

private:
    Engine::Vector2 m_Scaler{1.0f, 1.0f};
};
