#pragma once
// What the props do with a part of theirs that falls into the bowl by a clip of its own: a pat of butter, a block of
// chocolate.

#include <string>
#include <string_view>

class SpecialIngredient;
namespace Engine {
class ClipPlayer;
}

namespace FallingPiece {

// It waits at the first frame of its fall.
void Hold(Engine::ClipPlayer& piece, const std::string& fallingClip);
// Each of the two may be empty.
void LetFall(Engine::ClipPlayer& piece, const std::string& fallingClip, const std::string& fellIdleClip);
// Its grey art takes the ingredient's colour.
void Tint(Engine::ClipPlayer& piece, std::string_view ingredientId);
// It stays where it is unless what lies in the bowl is something that melts.
void HandOver(Engine::ClipPlayer& piece, SpecialIngredient* inBowl);

} // namespace FallingPiece
