#pragma once
// Where the pictures of the maker's other games lie, and where the stores are. Each address ends with "/".

#include "core/singletons/ScriptableSingleton.h"

#include <string>

namespace Engine {
template <class T>
class Class;
}

class PromotionSettings : public ScriptableSingleton<PromotionSettings> {
public:
    static constexpr const char* ResourcePath = "Initialization/Settings/Promotion";
    static void Describe(Engine::Class<PromotionSettings>& type);
    // Throws without its file.
    static const PromotionSettings& Get();

    // The file of a picture's key in a folder of the content server.
    std::string GetPictureAddress(std::string_view folder, std::string_view key, std::string_view file) const;

    std::string m_ContentServer;
    std::string m_GooglePlay, m_AmazonAppStore, m_AppleLookup, m_AppleAppStore;
    std::string m_OlderLabel; // the maker's name in the identifiers of its first games
};
