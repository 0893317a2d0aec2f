#pragma once
// What recipes ask of the gallery. Whoever keeps the pictures sets itself as a service (see CoreServices).

#include "engine/base/Callback.h"

class View;

class IRecipeGallery {
public:
    virtual ~IRecipeGallery() = default;
    // Photographs the dish on this screen and keeps it, then calls back; at once if it can't.
    virtual void SaveToGallery(View& view, Engine::Callback<> onSaved) = 0;
    // The picture for the recipe's sheet.
    virtual void TakeRecipePhoto() = 0;
};
