#pragma once
// The gallery as the rooms below it know it: recipes put their dishes in, the fair and the tray look at them.
// Owned by the CoreServices from before the first scene on.

#include "input/trays/IGallery.h"
#include "recipes/run/IRecipeGallery.h"

class GalleryService : public Engine::Object, public IGallery, public IRecipeGallery {
public:
    static void Offer();

    int CountItems() const override;
    IGalleryItem* GetItem(int index) const override;

    void SaveToGallery(View& view, Engine::Callback<> onSaved) override;
    bool HasLostDish() const override;
    void TakeRecipePhoto() override;
    void TakeDessertPhoto(View& view) override;
    bool CollectDessertPhoto(std::shared_ptr<Engine::Texture>& photo) override;
};
