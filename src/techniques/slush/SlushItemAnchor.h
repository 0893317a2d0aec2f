#pragma once
// A place for a glass, which must outlive the step: it stands there without becoming the anchor's child.
// The anchor's own parent lies at the origin.

#include "recipes/items/RecipeItemAnchor.h"

class SlushItemAnchor : public RecipeItemAnchor {
protected:
    void PlaceItem(Engine::SceneObject* item) override;
};
