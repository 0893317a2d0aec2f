#pragma once
// The player's saved creations, as their tray shows them. The gallery serves as one (see CoreServices).

#include <memory>
#include <string>

namespace Engine {
class Texture;
}

class IGalleryItem {
public:
    virtual ~IGalleryItem() = default;
    virtual std::shared_ptr<Engine::Texture> LoadThumbnail() = 0;
    // Who ordered it; empty unless it was made for a special order.
    virtual std::string GetSpecialOrderFriend() const = 0;
};

class IGallery {
public:
    virtual ~IGallery() = default;
    virtual int CountItems() const = 0;
    // The oldest first. Each is an Engine::Object as well.
    virtual IGalleryItem* GetItem(int index) const = 0;
};
