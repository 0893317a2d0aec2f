#pragma once
// What recipes ask of the gallery. Whoever keeps the pictures sets itself as a service (see CoreServices).

#include "engine/base/Callback.h"

class View;
namespace Engine {
class Texture;
}

class IRecipeGallery {
public:
    virtual ~IRecipeGallery() = default;
    // Photographs the dish on this screen and keeps it, then calls back; at once if it can't.
    virtual void SaveToGallery(View& view, Engine::Callback<> onSaved) = 0;
    // Whether that failed for the last dish: mostly, the disk is full.
    virtual bool HasLostDish() const = 0;
    // The picture for the recipe's sheet.
    virtual void TakeRecipePhoto() = 0;
    // A picture of only what can be eaten, as large as the screen. It is taken at the end of the frame; collecting it
    // is true once from then on, and gives none if it failed.
    virtual void TakeDessertPhoto(View& view) = 0;
    virtual bool CollectDessertPhoto(std::shared_ptr<Engine::Texture>& photo) = 0;
};
