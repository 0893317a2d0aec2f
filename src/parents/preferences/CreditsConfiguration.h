#pragma once
// Who made the game: a tree of groups, kept as one text. Owned by the settings' configuration.

#include "config/SwrveDynamicConfiguration.h"

class CreditsConfiguration : public SwrveDynamicConfiguration {
public:
    std::string Key() const override { return "Credits"; }
    const std::string& Content() const { return m_Content; }

protected:
    // What can't be read leaves the text as it was.
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    // Each node may have a "Name", "Entries" and "Children". Raises std::invalid_argument for any other form.
    static void Parse(std::string& text, const Engine::List& nodes);

    std::string m_Content;
};
