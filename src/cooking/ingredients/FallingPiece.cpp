/*
 * Helpers for a part of a prop that falls by its own animation clip: they freeze it, release it,
 * colour it and pass it to what lies in the bowl. They keep no state themselves; whether a piece
 * is held lies in the speed of its clip.
 */
#include "cooking/ingredients/FallingPiece.h"

#include "cooking/bowls/SpecialIngredient.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

namespace {

void PlayAtSpeed(ClipPlayer& piece, const std::string& clip, float speed) {
    // A piece without that clip is left as it is.
    ClipState* state = piece.GetState(clip);
    if (!state) return;
    state->SetSpeed(speed);
    piece.Play(clip);
}

} // namespace

void FallingPiece::Hold(ClipPlayer& piece, const std::string& fallingClip) {
    PlayAtSpeed(piece, fallingClip, 0.0f);
}

void FallingPiece::LetFall(ClipPlayer& piece, const std::string& fallingClip, const std::string& fellIdleClip) {
    // Needs the same clip that Hold was given, since the speed of 0 stays on that clip's state
    // until it is set to 1 here.
    PlayAtSpeed(piece, fallingClip, 1.0f);
    if (!fellIdleClip.empty()) piece.PlayQueued(fellIdleClip);
}

void FallingPiece::Tint(ClipPlayer& piece, std::string_view ingredientId) {
    const Ingredient* ingredient = RecipeManager::FindIngredient(ingredientId);
    if (!ingredient) return;
    // Inactive children are coloured too, so a part that is switched on later matches the rest.
    for (Renderer* renderer : piece.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        Material* material = renderer->GetMaterial();
        if (!material) continue;
        material->SetShader(Shader::Find("Zuvek Studios/Icing"));
        MixtureLayer::Paint(*material, ingredient->Tint());
    }
}

void FallingPiece::HandOver(ClipPlayer& piece, SpecialIngredient* inBowl) {
    // A null inBowl fails the cast and the second test as well, so nothing happens. Something that
    // melts takes the clip player; other contents take the object as a visual.
    if (auto* melting = dynamic_cast<MeltingSpecialIngredient*>(inBowl))
        melting->AddMeltingAnimation(&piece);
    else if (inBowl) // in a jar nothing melts
        inBowl->AddIngredientVisual(&piece.GetObject());
}
