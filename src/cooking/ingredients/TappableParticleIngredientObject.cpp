/*
 * Couples the tap count to the shaker's animation by letting prop and animation observe each
 * other. A counted tap shuts m_TapEnabled; the notice that the shake has ended opens it again or,
 * after the last tap, finishes the prop.
 */
#include "cooking/ingredients/TappableParticleIngredientObject.h"

#include "cooking/ingredients/TappableIngredientParticleAnimation.h"
#include "engine/base/Value.h"

void TappableParticleIngredientObject::OnCreated() {
    TappableIngredientObject::OnCreated();
    if (!m_IngredientAnimation) return;
    m_IngredientAnimation->RegisterObserver(*this);
    RegisterObserver(*m_IngredientAnimation);
}

void TappableParticleIngredientObject::OnNotify(ISubject& subject, const Engine::Value& args) {
    TappableIngredientObject::OnNotify(subject, args);
    if (!args.Is<TappableIngredientParticleAnimation::eTappableIngredientParticleAnimationAction>()) return;
    if (!IsAllTapDone())
        m_TapEnabled = true;
    else if (m_CurrentState == eIngredientObjectState::ADD_INGREDIENTS)
        Finish();
}

void TappableParticleIngredientObject::OnIngredientTapped() {
    // Shut before the base counts the tap, so a notice arriving during that call can open it
    // again.
    if (std::exchange(m_TapEnabled, false))
        TappableIngredientObject::OnIngredientTapped();
    else
        OnTap(); // too early to count, but the call for the next one comes again
}

// Leaves out the base's Finish, which waits in OnNotify for the last shake to end.
void TappableParticleIngredientObject::OnAllIngredientTapped() {
    SetActive(false);
    AddRestToContainer();
}

void TappableParticleIngredientObject::OnIngredientsAdded() {
    if (m_IngredientAnimation) m_IngredientAnimation->SetAddingCompleted(true);
}
