#pragma once
// Glides one top layer of a dish into its place once it is flicked. It stands in the dish, switched off until the
// assembling step wants it.

#include "core/observers/SubjectObserver.h"

class Assemblable;

class AssembleController : public SubjectObserver {
public:
    static void Describe(Engine::Class<AssembleController>& type);

    enum class eAssemblingEvent { ASSEMBLING = 0, ASSEMBLED = 1 };
    static constexpr float MOVEMENT_SPEED = 200.0f;

    // By it a step chooses among the layers of a dish.
    const std::string& AssemblingType() const { return m_AssemblingType; }
    // The layer waits again.
    virtual void Reset();
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    virtual void AssembleCake();
    virtual void OnAssemblingCompleted();

private:
    void SetTouchable(bool isTouchable);
    void GlideHome();

    Engine::Ref<Engine::SceneObject> m_TopLayer, m_TopLayerSeparatedAnchor, m_TopLayerAssembledAnchor;
    std::string m_AssemblingType;
    float m_GlideHomeTime = 0.3f; // seconds, for a layer that was dropped elsewhere

    Engine::Ref<Assemblable> m_Assemblable;
};
