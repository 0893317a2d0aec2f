/*
 * Watches a mixing tool and shows what stirring does to the mixture. The tool's events start and
 * stop the motor clip and throw the drops, while the hollow is faded and moved on each late update
 * that finds a mixture. Drops and hollow share one colour, the mixture's own made lighter, so they
 * follow it as it changes.
 */
#include "cooking/tools/StirringEffects.h"

#include "cooking/mixtures/ScalableMixture.h"
#include "cooking/tools/MixingTool.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"
#include "graphics/colour/ColorExtensions.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;

void StirringEffects::Describe(Class<StirringEffects>& type) {
    type.Base<SubjectObserver>();
    type.Field("handle", &StirringEffects::m_Handle).Needed();
    type.Field("surface", &StirringEffects::m_Surface).Needed();
    type.Field("drops", &StirringEffects::m_Drops).Needed();
    type.Field("hollow", &StirringEffects::m_Hollow)
        .Field("lightness", &StirringEffects::m_Lightness)
        .Field("fadeTime", &StirringEffects::m_FadeTime)
        .Field("degreesForADrop", &StirringEffects::m_DegreesForADrop)
        .Field("motor", &StirringEffects::m_Motor);
}

void StirringEffects::OnStarted() {
    SubjectObserver::OnStarted();
    m_Tool = GetComponent<MixingTool>();
    m_Tool->RegisterObserver(*this);
}

void StirringEffects::OnNotify(ISubject&, const Value& args) {
    if (args == Value(eMixingEvent::Mixing)) {
        Splash();
    } else if (args == Value(eMixingEvent::MixingBegan)) {
        // Turning done before this moment doesn't count towards the first drop.
        m_AngleOfLastDrop = m_Tool->TotalAngle();
        if (m_Motor) m_Motor->Play();
    } else if (args == Value(eMixingEvent::MixingEnd) || args == Value(eMixingEvent::MixingExplosion)) {
        if (m_Motor) m_Motor->Stop();
    }
}

Color StirringEffects::GetColor() const {
    return ColorExtensions::Lighten(m_Tool->GetScalableMixture()->MixColor(), m_Lightness);
}

void StirringEffects::Splash() {
    // At the default of 50 degrees, a drop thrown at 120 is followed by one at 170 or later. A big
    // turn still throws a single drop, and the excess isn't carried over.
    if (m_Tool->TotalAngle() - m_AngleOfLastDrop < m_DegreesForADrop) return;
    m_AngleOfLastDrop = m_Tool->TotalAngle();
    m_Drops->SetStartColor(GetColor().WithAlpha(1.0f));
    m_Drops->Emit(1);
}

void StirringEffects::OnLateUpdate() {
    const ScalableMixture* mixture = m_Tool->GetScalableMixture();
    if (!mixture) return;
    const bool isInMixture = m_Tool->GetObject().IsBelow(mixture->GetObject());
    // Goes evenly between 0 and 1 in m_FadeTime seconds: at 0.2, a frame of 0.05 seconds changes
    // it by a quarter.
    m_Shown = Clamp01(m_Shown + (isInMixture ? 1.0f : -1.0f) * Time::Delta() / m_FadeTime);
    for (const auto& sprite : m_Hollow)
        sprite->SetColor(GetColor().WithAlpha(m_Shown * mixture->MixColor().a));
    const Transform* waterline = m_Tool->GetAssetFadeAnchor();
    const Vector3 handle = m_Handle->GetPosition();
    const float height = waterline ? waterline->GetPosition().y : handle.y;
    // Out of the mixture x stays as it was, so the hollow doesn't follow the tool sideways while
    // it fades.
    m_Surface->SetPosition({isInMixture ? handle.x : m_Surface->GetPosition().x, height, handle.z});
    m_Surface->SetAngles({});
}
