#pragma once
// Sparkles, crumbs, streams: many small squares that are born at an object, fly and fade.
// Once born they fly on in the world, whatever becomes of their object's place, unless they are carried.

#include "engine/graphics/renderers/Renderer.h"

namespace Engine {

// So many particles at once, some time after the start of each round.
struct ParticleBurst {
    static void Describe(Class<ParticleBurst>& type);
    float time = 0.0f;
    int count = 10;
};

class ParticleSystem : public Renderer {
public:
    static void Describe(Class<ParticleSystem>& type);
    // Units a second each second, for a gravity of 1.
    static constexpr Vector3 WorldGravity = {0.0f, -981.0f, 0.0f};

    // Those on the objects below follow.
    void Play();
    // No new ones; the living ones finish.
    void Stop();
    // The living ones go at once.
    void Clear();
    // So many more at once, whether it plays or not.
    void Emit(int count);

    // Between play and stop, and while any particle lives.
    bool IsPlaying() const { return m_IsPlaying; }
    bool IsAlive() const { return m_IsPlaying || !m_Particles.empty(); }
    int CountParticles() const { return int(m_Particles.size()); }
    // Since it began to play. Set to 0 it starts anew.
    float GetTime() const { return m_Time; }
    void SetTime(float time);

    // Whether particles are born while it plays.
    bool IsEmitting() const { return m_IsEmitting; }
    void SetEmitting(bool isEmitting) { m_IsEmitting = isEmitting; }
    float GetRate() const { return m_Rate; } // a second
    void SetRate(float rate) { m_Rate = rate; }
    float GetDuration() const { return m_Duration; }
    void SetDuration(float seconds) { m_Duration = seconds; }
    float GetStartDelay() const { return m_StartDelay; }
    void SetStartDelay(float seconds) { m_StartDelay = seconds; }

    // What a new particle gets. It flies speed times lifetime far, if nothing pulls it.
    float GetStartLifetime() const { return m_StartLifetime; }
    void SetStartLifetime(float seconds) { m_StartLifetime = seconds; }
    float GetStartSpeed() const { return m_StartSpeed; }
    void SetStartSpeed(float speed) { m_StartSpeed = speed; }
    float GetStartSize() const { return m_StartSize; }
    void SetStartSize(float size) { m_StartSize = size; }
    Color GetStartColor() const { return m_StartColor; }
    void SetStartColor(Color color) { m_StartColor = color; }
    float GetGravity() const { return m_Gravity; }
    void SetGravity(float factor) { m_Gravity = factor; }

    Bounds GetBounds() const override;
    void Draw(Painter& painter, const Camera& camera) override;

protected:
    void OnLoaded() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;

private:
    struct Particle {
        Vector3 position, velocity;
        float age, lifetime, size, angle, spin;
        Color color;
    };
    void PlayAlone();
    void StopAlone();
    void EmitDuring(float from, float to);
    void Move(float seconds);
    void Carry();

    bool m_PlaysAtStart = true;
    bool m_IsLooping = true;
    bool m_IsEmitting = true;
    float m_Duration = 5.0f;
    float m_StartDelay = 0.0f;
    float m_Rate = 10.0f;
    std::vector<ParticleBurst> m_Bursts;
    int m_MostParticles = 1000;

    float m_StartLifetime = 1.0f;
    float m_StartSpeed = 100.0f;
    float m_StartSize = 10.0f;
    Color m_StartColor;
    Color m_EndColor = {1, 1, 1, 0}; // what the start colour is multiplied by in the end
    float m_EndSize = 1.0f;          // the same for the size
    float m_Gravity = 0.0f;
    float m_Spin = 0.0f;      // degrees a second, either way
    float m_Variation = 0.0f; // by which part of its value size and speed may be smaller
    float m_Spread = 0.0f;    // degrees between the outermost directions; they fly along the object's own y
    Vector3 m_Area;           // where they are born, in the object's own space and scaled with it
    bool m_IsCarried = false; // the living ones go where their object goes, as snow behind a window does

    std::vector<Particle> m_Particles;
    bool m_IsPlaying = false;
    float m_Time = 0.0f;
    float m_Due = 0.0f; // part of a particle that is still to be born
    Vector3 m_Place;    // of the object, when they were last carried
};

} // namespace Engine
