/*
 * Gives birth to particles, moves them and draws each as a square. OnUpdate carries and moves the
 * living ones first, then lets EmitDuring work out from the time passed how many are due, and Emit
 * adds them to m_Particles, up to the limit. Positions and velocities are in world space, so an
 * object's later turns don't touch them. Draw reads age and lifetime to find the present size and
 * colour.
 */
#include "engine/graphics/renderers/ParticleSystem.h"

#include "engine/base/Happenings.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Painter.h"
#include "engine/scene/Transform.h"

namespace Engine {

// Calls the method on every system of this object, then goes down through its children.
static void CallOnAllBelow(const SceneObject& object, void (ParticleSystem::*call)()) {
    for (const auto& component : object.GetAllComponents())
        if (auto* system = dynamic_cast<ParticleSystem*>(component.get())) (system->*call)();
    for (int i = 0; i < object.CountChildren(); ++i)
        CallOnAllBelow(*object.GetChild(i), call);
}

void ParticleBurst::Describe(Class<ParticleBurst>& type) {
    type.Field("time", &ParticleBurst::time).Field("count", &ParticleBurst::count);
}

void ParticleSystem::Describe(Class<ParticleSystem>& type) {
    type.Base<Renderer>()
        .Field("playsAtStart", &ParticleSystem::m_PlaysAtStart)
        .Field("looping", &ParticleSystem::m_IsLooping)
        .Field("emitting", &ParticleSystem::m_IsEmitting)
        .Field("duration", &ParticleSystem::m_Duration)
        .Field("startDelay", &ParticleSystem::m_StartDelay)
        .Field("rate", &ParticleSystem::m_Rate)
        .Field("bursts", &ParticleSystem::m_Bursts)
        .Field("mostParticles", &ParticleSystem::m_MostParticles)
        .Field("startLifetime", &ParticleSystem::m_StartLifetime)
        .Field("startSpeed", &ParticleSystem::m_StartSpeed)
        .Field("startSize", &ParticleSystem::m_StartSize)
        .Field("startColor", &ParticleSystem::m_StartColor)
        .Field("endColor", &ParticleSystem::m_EndColor)
        .Field("endSize", &ParticleSystem::m_EndSize)
        .Field("gravity", &ParticleSystem::m_Gravity)
        .Field("spin", &ParticleSystem::m_Spin)
        .Field("variation", &ParticleSystem::m_Variation)
        .Field("spread", &ParticleSystem::m_Spread)
        .Field("area", &ParticleSystem::m_Area)
        .Field("carried", &ParticleSystem::m_IsCarried);
}

void ParticleSystem::OnLoaded() {
    Renderer::OnLoaded();
    // Room for the limit at once, so births need no new memory. A negative limit would become a
    // huge size_t.
    m_Particles.reserve(size_t(std::max(m_MostParticles, 0)));
}

void ParticleSystem::OnEnabled() {
    Renderer::OnEnabled();
    // Alone, because the systems below have their own m_PlaysAtStart.
    if (m_PlaysAtStart) PlayAlone();
}

void ParticleSystem::OnDisabled() {
    Renderer::OnDisabled();
    StopAlone();
    Clear();
}

void ParticleSystem::Play() {
    CallOnAllBelow(GetObject(), &ParticleSystem::PlayAlone);
}

void ParticleSystem::Stop() {
    CallOnAllBelow(GetObject(), &ParticleSystem::StopAlone);
}

void ParticleSystem::PlayAlone() {
    // Playing again while it plays changes nothing; the time runs on.
    if (m_IsPlaying) return;
    m_IsPlaying = true;
    SetTime(0.0f);
}

void ParticleSystem::StopAlone() {
    // The living ones stay, and OnUpdate goes on moving them until their lifetime is over.
    m_IsPlaying = false;
}

void ParticleSystem::Clear() {
    m_Particles.clear();
}

void ParticleSystem::SetTime(float time) {
    m_Time = time;
    // The leftover part of a particle belongs to the old time.
    m_Due = 0.0f;
}

void ParticleSystem::Emit(int count) {
    // Told even if the limit then lets none be born.
    if (count > 0) Happenings::Tell(Happening::Particles, {}, GetObject().GetName());
    const Matrix& matrix = GetTransform().GetMatrix();
    Quaternion rotation = GetTransform().GetRotation();
    // Makes values smaller, never larger, for a random number from 0 to 1: 10 with a variation of
    // 0.4 and a random 0.5 gives 8. The lifetime isn't varied.
    auto vary = [&](float value) { return value * (1.0f - m_Variation * Random::Value()); };
    auto spreadOver = [](float size) { return (Random::Value() - 0.5f) * size; };
    // With a limit of 1000 and 995 alive, 20 become 5. A count of zero or less adds none.
    for (count = std::min(count, m_MostParticles - CountParticles()); count > 0; --count) {
        Particle particle = {};
        particle.position = matrix.Point({spreadOver(m_Area.x), spreadOver(m_Area.y), spreadOver(m_Area.z)});
        float angle = spreadOver(m_Spread) * DegreesToRadians;
        // Angle 0 is the object's own y. The rotation alone is used, so its scale widens the area
        // of birth but not the speed.
        particle.velocity = rotation * Vector3(std::sin(angle), std::cos(angle)) * vary(m_StartSpeed);
        particle.lifetime = m_StartLifetime;
        particle.size = vary(m_StartSize);
        particle.color = m_StartColor;
        if (m_Spin != 0.0f) {
            particle.angle = Random::Value() * 360.0f;
            particle.spin = (Random::Value() * 2.0f - 1.0f) * m_Spin;
        }
        m_Particles.push_back(particle);
    }
}

void ParticleSystem::OnUpdate() {
    float seconds = Time::Delta();
    // Carrying comes before births, so new ones aren't dragged along the way made before they
    // existed. Moving comes before the check for playing, so that after a stop the living ones
    // finish.
    Carry();
    Move(seconds);
    if (!m_IsPlaying) return;
    float before = m_Time - m_StartDelay;
    m_Time += seconds;
    float now = m_Time - m_StartDelay;
    if (now <= 0.0f) return;
    // What falls into the delay is cut off: with a delay of 1, a frame from 0.95 to 1.05 emits for
    // 0 to 0.05. Without looping, nothing past the duration counts.
    if (m_IsEmitting) EmitDuring(std::max(before, 0.0f), m_IsLooping ? now : std::min(now, m_Duration));
    // Comes after the emission, so that the last part of the duration still gives its particles.
    if (!m_IsLooping && now >= m_Duration) m_IsPlaying = false;
}

void ParticleSystem::EmitDuring(float from, float to) {
    // Parts of a particle add up over frames. A rate of 10 and frames of 0.04 seconds give 0.4,
    // 0.8, 1.2: one is born and 0.2 stays.
    m_Due += std::max(to - from, 0.0f) * m_Rate;
    int count = static_cast<int>(m_Due);
    // Must come before the bursts join the count, or they would be taken from the steady stream.
    m_Due -= count;
    // Never zero, as the bursts divide by it.
    float round = std::max(m_Duration, 0.01f);
    for (const ParticleBurst& burst : m_Bursts) {
        // How often its moment came: once in each round, the very first moment counts.
        auto countUntil = [&](float time) { return time > burst.time ? int((time - burst.time) / round) + 1 : 0; };
        bool isFirst = from == 0.0f;
        // The difference holds the moments between from and to, also several in a long frame. With
        // a burst at 1 and rounds of 5, the count is 1 until 5.5 and 2 until 7, so that span gives
        // one burst.
        count += burst.count * (countUntil(to) - (isFirst ? 0 : countUntil(from)));
    }
    Emit(count);
}

void ParticleSystem::Move(float seconds) {
    for (Particle& particle : m_Particles) {
        particle.age += seconds;
        // Uses the velocity from before this step plus half the gravity times the square of the
        // time, so the path doesn't depend on the frame rate. From rest, 0.1 seconds at gravity 1
        // fall 4.905 units, in one step or in two.
        particle.position += particle.velocity * seconds + WorldGravity * (m_Gravity * seconds * seconds * 0.5f);
        particle.velocity += WorldGravity * (m_Gravity * seconds);
        particle.angle += particle.spin * seconds;
    }
    // Those that remain are younger than their lifetime, so their ratio in Draw stays below 1.
    std::erase_if(m_Particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

void ParticleSystem::Carry() {
    // The place is renewed even when nothing is carried, so that switching it on later doesn't add
    // the whole way since then.
    const Vector3 place = GetTransform().GetPosition(), way = place - std::exchange(m_Place, place);
    if (!m_IsCarried) return;
    for (Particle& particle : m_Particles)
        particle.position += way;
}

Bounds ParticleSystem::GetBounds() const {
    if (m_Particles.empty()) return {GetTransform().GetPosition(), {}};
    Vector3 low = m_Particles[0].position, high = low;
    float largest = 0.0f;
    for (const Particle& particle : m_Particles) {
        low = Vector3::Min(low, particle.position);
        high = Vector3::Max(high, particle.position);
        largest = std::max(largest, particle.size);
    }
    // A turned square reaches half its diagonal, about 0.71 of its size. The larger of the start
    // and end factors covers its whole life.
    float reach = largest * std::max(1.0f, m_EndSize) * 0.71f;
    return Bounds::FromCorners(low - Vector3(reach, reach), high + Vector3(reach, reach));
}

void ParticleSystem::Draw(Painter& painter, const Camera& camera) {
    // The object may have moved since OnUpdate. Only the way since the last call is added, so none
    // is counted twice.
    Carry();
    if (m_Particles.empty()) return;
    const Material& material = *GetSharedMaterial();
    Color tint = material.GetTint();
    Painter::Vertex* vertex = painter.AddQuads(material, m_Particles.size());
    for (const Particle& particle : m_Particles) {
        float ratio = particle.age / particle.lifetime;
        // Starts as the start colour and is multiplied more and more by the end colour. With the
        // end alpha at 0, half the lifetime leaves half the alpha.
        Color color = particle.color * Lerp(Color::White, m_EndColor, ratio) * tint;
        float half = particle.size * Lerp(1.0f, m_EndSize, ratio) * 0.5f;
        // Already times the half size, so that right and up reach from the centre to the sides.
        // The corners then go round from the lower left, four for each square that AddQuads was
        // asked for.
        float sine = std::sin(particle.angle * DegreesToRadians) * half;
        float cosine = std::cos(particle.angle * DegreesToRadians) * half;
        Vector3 right(cosine, sine), up(-sine, cosine);
        *vertex++ = {particle.position - right - up, {0, 0}, color};
        *vertex++ = {particle.position - right + up, {0, 1}, color};
        *vertex++ = {particle.position + right + up, {1, 1}, color};
        *vertex++ = {particle.position + right - up, {1, 0}, color};
    }
}

} // namespace Engine
