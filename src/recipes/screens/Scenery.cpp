/*
 * Carries scenery over from one stage to the next within a run. ChangeTo keeps the last stage's
 * poses by template path: a piece that was there before glides from its old pose, a new one comes
 * from its hidden pose, and one that is gone is made again to leave. With another run the poses
 * are only stored and nothing moves. The moves are routines that go on over later frames.
 */
#include "recipes/screens/Scenery.h"

#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

#include <map>

using namespace Engine;

struct Scenery::Stage {
    Ref<Object> run;
    std::map<std::string, Pose> poses; // by template
};

void Scenery::Describe(Class<Scenery>& type) {
    type.Field("templatePath", &Scenery::m_TemplatePath).Needed();
    type.Field("duration", &Scenery::m_Duration);
}

void Scenery::ChangeTo(SceneObject& stage, Object& run) {
    static Static<Stage> last;
    Stage before = std::exchange(*last, {&run, {}});
    const bool isSameRun = before.run.Get() == &run;
    for (Scenery* piece : stage.GetComponentsInChildren<Scenery>(Inactive::LeftOut)) {
        const Pose pose = last->poses[piece->m_TemplatePath] = piece->GetPose();
        // extract takes the pose out of the old map, so after the loop it holds just what the new
        // stage lacks. From a, b to b, c: b glides, c appears, and a is left to go.
        const auto earlier = before.poses.extract(piece->m_TemplatePath);
        if (isSameRun) piece->StartRoutine(piece->Move(earlier ? earlier.mapped() : pose.Hidden(), pose));
    }
    if (!isSameRun) return;
    for (const auto& [path, pose] : before.poses) {
        const auto model = Resources::Load<Template>(path);
        if (Scenery* piece = model ? model->Make(&stage).GetComponent<Scenery>() : nullptr)
            piece->StartRoutine(piece->Move(pose, pose.Hidden()));
    }
}

Scenery::Pose Scenery::GetPose() const {
    const Transform& transform = GetTransform();
    // remainder brings the angle between -180 and 180: 350 becomes -10, so a turn from 350 to 10
    // covers 20 degrees and not 340.
    return {transform.GetPosition(), transform.GetLocalScale(), std::remainder(transform.GetAngles().z, 360.0f)};
}

Routine Scenery::Move(Pose from, Pose to) {
    const auto found = GetObject().GetComponentsInChildren<ZuvekSprite>(Inactive::LeftOut);
    // The sprites are gathered once but held by Ref, because one may be destroyed while the
    // routine waits between frames.
    const std::vector<Ref<ZuvekSprite>> sprites(found.begin(), found.end());
    for (float time = 0.0f;; time += Time::Delta()) {
        const float ratio = InterpolationAnimation::GetInterpolationRatio(0.0f, m_Duration, time,
                                                                          InterpolationAnimation::EaseInOutType::Quad);
        GetTransform().SetPosition(Lerp(from.position, to.position, ratio));
        GetTransform().SetLocalScale(Lerp(from.scale, to.scale, ratio));
        GetTransform().SetAngles({0.0f, 0.0f, Lerp(from.angle, to.angle, ratio)});
        for (const auto& sprite : sprites)
            if (sprite) sprite->ChangeAlpha(Lerp(from.alpha, to.alpha, ratio));
        // Tested after the pose is set, so that a pass at or beyond the end still counts: with a
        // duration of 0.5 and frames of 0.2, the last one runs at 0.6.
        if (time >= m_Duration) break;
        co_await NextFrame();
    }
    // A goal of alpha 0 marks a piece that ChangeTo made only to leave.
    if (to.alpha == 0.0f) Destroy(&GetObject());
}
