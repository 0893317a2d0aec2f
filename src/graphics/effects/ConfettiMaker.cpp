/*
 * Throws pieces of confetti from a pool and moves them until they have left the box. OnStarted
 * fills the list of dead pieces; Spawn takes one from there, places it above the box and puts it
 * among the living; MoveConfettis returns it once Fall says that it is out. Begin and End only
 * switch the spawning, while the moving goes on as long as pieces are in the air. Without a box
 * collider OnUpdate neither spawns nor moves.
 */
#include "graphics/effects/ConfettiMaker.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/base/Value.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "graphics/effects/Confetti.h"
#include "native/HardwareManager.h"

using Engine::Bounds;
using Engine::Random;
using Engine::Transform;
using Engine::Vector3;

void ConfettiMaker::Describe(Engine::Class<ConfettiMaker>& type) {
    type.Base<Subject>()
        .Field("confettiTemplates", &ConfettiMaker::m_ConfettiTemplates)
        .Field("randomColors", &ConfettiMaker::m_RandomColors);
}

void ConfettiMaker::Begin() {
    SetActive(true);
}

void ConfettiMaker::End() {
    SetActive(false);
}

void ConfettiMaker::SetActive(bool isActive) {
    m_IsActive = isActive;
    // Both times are reset together, as only their difference decides how many pieces are due.
    m_Time = m_LastSpawnTime = 0.0f;
}

void ConfettiMaker::OnStarted() {
    m_BoxCollider = GetComponent<Engine::BoxCollider>();
    if (!m_BoxCollider) Engine::Log::Error("'{0}' needs a box collider to throw confetti.", GetObject().GetPath());
    for (int i = 0; i < INITIAL_DEAD_CONFETTI_COUNT; ++i)
        AddDeadConfetti();
    m_AliveConfettis.reserve(m_DeadConfettis.size());
}

void ConfettiMaker::AddDeadConfetti() {
    if (m_ConfettiTemplates.empty()) return;
    const auto& chosen = m_ConfettiTemplates[Random::Range(0, int(m_ConfettiTemplates.size()))];
    // A template without a Confetti on its root gives no piece, so the pool can stay empty; Spawn
    // checks for that.
    if (!chosen || !chosen->GetRoot().GetComponent<Confetti>()) return;
    Engine::SceneObject& piece = chosen->Make(&GetObject());
    piece.SetLayerWithChildren(Engine::Layers::Find("GUI"));
    piece.GetTransform().SetLocalPosition({});
    piece.SetActive(false);
    m_DeadConfettis.emplace_back(piece.GetComponent<Confetti>());
    Paint(*m_DeadConfettis.back()); // it gets its own material now rather than while it falls
}

void ConfettiMaker::Paint(const Confetti& piece) const {
    // Inactive ones are included because both callers paint a piece while it is still switched
    // off.
    auto* renderer = piece.GetComponentInChildren<Engine::Renderer>(Engine::Inactive::Included);
    if (!renderer || m_RandomColors.empty() || HardwareManager::Instance().IsLowEndDevice()) return;
    if (Engine::Material* material = renderer->GetMaterial())
        material->SetColor(m_RandomColors[Random::Range(0, int(m_RandomColors.size()))]);
}

void ConfettiMaker::OnUpdate() {
    const bool isPaused = PauseManager::Instance().IsPaused();
    // The exchange stores the new state and yields the old one, so the way back is made once at
    // each change and not in every frame.
    if (std::exchange(m_WasPaused, isPaused) != isPaused) MoveInDepth(isPaused ? WAY_BEHIND_PAUSE : -WAY_BEHIND_PAUSE);
    // The time stands still during the pause, so no burst of pieces is due after it.
    if (!m_BoxCollider || isPaused) return;
    if (m_IsActive) {
        m_Time += Engine::Time::Delta();
        // At 50 a second, a frame of 0.015 s gives 0.75 and thus no piece; a second one makes it
        // 1.5 and one piece is thrown.
        const int count = int((m_Time - m_LastSpawnTime) * SPAWN_RATE);
        for (int i = 0; i < count; ++i)
            Spawn();
        // The last time moves on only when something was thrown; otherwise short frames would
        // never add up to a whole piece.
        if (count >= 1) m_LastSpawnTime = m_Time;
    }
    MoveConfettis();
}

void ConfettiMaker::MoveInDepth(float way) {
    GetTransform().SetPosition(GetTransform().GetPosition() + Vector3(0.0f, 0.0f, way));
}

void ConfettiMaker::Spawn() {
    // The pool grows by one when all its pieces are in the air. It is asked again afterwards
    // because that can fail.
    if (m_DeadConfettis.empty()) AddDeadConfetti();
    if (m_DeadConfettis.empty()) return;
    // Swapping the chosen piece to the end lets it be taken out without shifting the others.
    std::swap(m_DeadConfettis[Random::Range(0, int(m_DeadConfettis.size()))], m_DeadConfettis.back());
    const Engine::Ref<Confetti> piece = m_DeadConfettis.back();
    m_DeadConfettis.pop_back();
    if (!piece) return;

    piece->SetPositionVelocity({0.0f, -Random::Range(MIN_POSITION_VELOCITY, MAX_POSITION_VELOCITY)});
    Paint(*piece);
    if (piece->UsesRotation()) {
        piece->GetTransform().SetLocalAngles({0.0f, 0.0f, Random::Range(0.0f, 270.0f)});
        const float velocity = Random::Range(MIN_ROTATION_VELOCITY, MAX_ROTATION_VELOCITY);
        // The range leaves out its upper end, so this is 0 or 1: an even chance for either
        // direction.
        piece->SetRotationVelocity(Random::Range(0, 2) == 1 ? -velocity : velocity);
    }
    const Bounds box = m_BoxCollider->GetBounds();
    const auto* renderer = piece->GetComponentInChildren<Engine::Renderer>(Engine::Inactive::Included);
    const float halfHeight = renderer ? renderer->GetBounds().extents.y : 0.0f;
    // Raised by half its height, a piece centred on its position starts with its lower edge at the
    // top of the box: with the top at 100 and a half height of 5 it is put at 105.
    piece->GetTransform().SetPosition(
        {Random::Range(box.Min().x, box.Max().x), box.Max().y + halfHeight, GetTransform().GetPosition().z});
    // Switched on last, so that it is not seen where it fell out before.
    piece->GetObject().SetActive(true);
    m_AliveConfettis.push_back(piece);
}

bool ConfettiMaker::Fall(Confetti& piece) {
    Transform& transform = piece.GetTransform();
    transform.SetPosition(transform.GetPosition() + piece.GetPositionVelocity() * Engine::Time::Delta());
    if (piece.UsesRotation()) {
        Vector3 angles = transform.GetLocalAngles();
        angles.z += piece.GetRotationVelocity() * Engine::Time::Delta();
        transform.SetLocalAngles(angles);
    }
    const auto* renderer = piece.GetComponentInChildren<Engine::Renderer>(Engine::Inactive::Included);
    // The upper edge decides, so a piece goes only when all of it is below the box. Without a
    // renderer its position has to do.
    const float top = renderer ? renderer->GetBounds().Max().y : transform.GetPosition().y;
    return top > m_BoxCollider->GetBounds().Min().y;
}

void ConfettiMaker::MoveConfettis() {
    // Leaving here also keeps the notice at the end from going out again in every later frame.
    if (m_AliveConfettis.empty()) return;
    // Returning true takes a piece off the living. One that was destroyed elsewhere is simply
    // dropped; one that fell out goes back to the pool, which is another list and may grow
    // meanwhile.
    std::erase_if(m_AliveConfettis, [this](const Engine::Ref<Confetti>& piece) {
        if (!piece) return true;
        if (Fall(*piece)) return false;
        piece->GetObject().SetActive(false);
        m_DeadConfettis.push_back(piece);
        return true;
    });
    if (!m_IsActive && m_AliveConfettis.empty()) NotifyObservers(nullptr); // the last thing: one may destroy this
}

void ConfettiMaker::OnDestroyed() {
    Subject::OnDestroyed();
    // The lists are emptied before their pieces are destroyed, so neither still holds a piece that
    // is going.
    for (Pieces* pieces : {&m_DeadConfettis, &m_AliveConfettis})
        for (const auto& piece : std::exchange(*pieces, {}))
            if (piece) Engine::Destroy(&piece->GetObject());
}
