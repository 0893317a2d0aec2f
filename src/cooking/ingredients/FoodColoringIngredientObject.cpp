/*
 * Turns taps on a colouring bottle into drops that fly to the bowl and leave a splash. The bottle
 * accepts taps once it is displayed, until the last tap or a change of step moves it on.
 * DisplaySplash copies the drop and sends it off, and OnDropSplashEnded swaps it for a splash and
 * tells the observers. The copies are tracked in m_Drops and m_Splashes, which is how StopSplash
 * and OnDestroyed find them.
 */
#include "cooking/ingredients/FoodColoringIngredientObject.h"

#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/mixtures/BowlContent.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;
using enum IngredientObject::eIngredientObjectState;

namespace {

// It stays behind when the bottle leaves.
SceneObject& CopyLoose(const ZuvekSprite& sprite, Vector3 place) {
    // The sprite that is copied was switched off in OnCreated, so the copy has to be activated.
    // That comes last, when it already has its place and angle.
    SceneObject& copy = sprite.GetObject().Copy();
    copy.GetTransform().SetPosition(place);
    copy.GetTransform().SetAngles(sprite.GetTransform().GetAngles());
    copy.SetActive(true);
    return copy;
}

} // namespace

void FoodColoringIngredientObject::Describe(Class<FoodColoringIngredientObject>& type) {
    type.Base<TappableIngredientObject>().Field("drop", &FoodColoringIngredientObject::m_Drop).Needed();
    type.Field("splash", &FoodColoringIngredientObject::m_Splash);
    type.Field("squeezeAnimation", &FoodColoringIngredientObject::m_SqueezeAnimation);
}

void FoodColoringIngredientObject::OnCreated() {
    TappableIngredientObject::OnCreated();
    for (const ZuvekSprite* sprite : {m_Drop.Get(), m_Splash.Get()})
        if (sprite) sprite->GetObject().SetActive(false);
}

void FoodColoringIngredientObject::OnDestroyed() {
    TappableIngredientObject::OnDestroyed();
    // The copies stay behind when the bottle goes, so they have to be destroyed here explicitly.
    for (const auto* copies : {&m_Drops, &m_Splashes})
        for (const auto& copy : *copies)
            Destroy(copy.Get());
}

void FoodColoringIngredientObject::OnItemDisplayed() {
    TappableIngredientObject::OnItemDisplayed();
    // A bottle that is already on its way out must not start to take taps.
    if (MarkedAsHiding()) return;
    m_CurrentState = ADD_INGREDIENTS;
    StartPulsing();
}

void FoodColoringIngredientObject::OnStepChange() {
    IngredientObject::OnStepChange();
    // After the last tap the bottle has already moved on, and a change of step must not advance it
    // a second time.
    if (m_CurrentState != ADD_INGREDIENTS) return;
    SetActive(false);
    StopPulsing();
    UpdateToNextState();
}

void FoodColoringIngredientObject::OnTap() {
    TappableIngredientObject::OnTap();
    if (m_SqueezeAnimation) {
        // Stopping first lets a quick second tap start the squeeze anew.
        m_SqueezeAnimation->Stop();
        m_SqueezeAnimation->Play();
    }
    DisplaySplash();
}

void FoodColoringIngredientObject::OnAllIngredientTapped() {
    SetActive(false);
    UpdateToNextState();
    NotifyObservers(eEvents::AllIngredientsTapped);
}

// --- Drops

void FoodColoringIngredientObject::DisplaySplash() {
    SceneObject& drop = CopyLoose(*m_Drop, m_Drop->GetTransform().GetPosition());
    // The drop is listed before its flight starts, because OnDropSplashEnded ignores a drop that
    // isn't on the list.
    m_Drops.emplace_back(&drop);
    const Transform& flying = drop.GetTransform();
    const Vector3 content = m_Bowl->GetBowlContentController()->CurrentBowlContent()->GetDropPosition();
    auto& flight = InterpolationAnimation::InterpolateObject(
        drop, {m_Bowl->AddIngredientAnchor()->GetPosition().x + DROP_OFFSET, content.y, content.z}, flying.GetAngles(),
        flying.GetLocalScale(), DROP_DURATION, InterpolationAnimation::EaseInOutType::Expo,
        {this, &FoodColoringIngredientObject::OnDropSplashEnded});
    // The target is built from world positions, so the flight must not read it as local. With the
    // anchor at x = 400 the drop lands at 350.
    flight.SetLocal(false);
    flight.StartAnimation();
}

void FoodColoringIngredientObject::OnDropSplashEnded(SceneObject& drop) {
    // Taking the drop off the list is what makes it land once: if StopSplash has landed it
    // already, a later call for the same drop ends here.
    if (std::erase(m_Drops, &drop) == 0) return;
    if (m_Splash) m_Splashes.emplace_back(&CopyLoose(*m_Splash, drop.GetTransform().GetPosition()));
    Destroy(&drop);
    NotifyObservers(eEvents::SplashEnded);
}

void FoodColoringIngredientObject::StopSplash() {
    // Loops over a copy, since OnDropSplashEnded erases from m_Drops. The splashes are cleared
    // afterwards because landing these drops leaves new ones. Observers still hear of each drop
    // landed this way.
    for (const auto& drop : std::vector(m_Drops))
        if (drop) OnDropSplashEnded(*drop);
    for (const auto& splash : std::exchange(m_Splashes, {}))
        Destroy(splash.Get());
}
