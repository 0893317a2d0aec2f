/*
 * Fades a material's alpha between nothing and its authored value. SetShown only sets the
 * direction, and OnUpdate moves the share each frame until it reaches its end.
 */
#include "shell/flow/Veil.h"

#include "engine/base/Math.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"

void Veil::Describe(Engine::Class<Veil>& type) {
    type.Field("fadeTime", &Veil::m_FadeTime);
}

void Veil::SetShown(Engine::SceneObject& object, bool isShown) {
    auto* veil = object.GetComponent<Veil>();
    if (veil) veil->m_IsShown = isShown;
    // A veil still partly seen stays active, for it needs its updates to fade out; Fade then
    // switches the object off.
    if (isShown || !veil || veil->m_Share == 0.0f) object.SetActive(isShown);
}

void Veil::OnCreated() {
    m_FullAlpha = GetComponent<Engine::Renderer>()->GetMaterial()->GetColor().a;
    Fade(0.0f);
}

void Veil::OnUpdate() {
    if (m_Share < 1.0f || !m_IsShown) Fade(Engine::Time::Delta());
}

// With a fade time of 0.2, a frame of 0.05 seconds moves the share by 0.25. The clamp keeps it
// from 0 to 1, so the exact comparisons with both ends hold.
void Veil::Fade(float seconds) {
    const float way = seconds / m_FadeTime;
    m_Share = Engine::Clamp01(m_Share + (m_IsShown ? way : -way));
    GetComponent<Engine::Renderer>()->GetMaterial()->SetAlpha(m_FullAlpha * m_Share);
    if (m_Share == 0.0f && !m_IsShown) GetObject().SetActive(false);
}
