#pragma once
// The toolkit's text: it follows its key through every change of language, with that language's font, and without
// bold and italics where the script has none. Owned by its scene object.

#include "engine/canvas/TextGraphic.h"
#include "toolkit/widgets/IZUIButton.h"

class ILocalizationService;
class Locale;

class ZUIText : public Engine::TextGraphic, public IZUIElement {
public:
    static void Describe(Engine::Class<ZUIText>& type);

    const std::string& Value() const { return GetText(); }
    // While it has a key, this lasts until the next change of language.
    void SetValue(std::string_view value);
    const std::string& LocalizationKey() const { return m_LocalizationKey; }
    void SetLocalizationKey(std::string_view key);
    bool IsLocalized() const { return !m_LocalizationKey.empty(); }

    Engine::FontStyle FontStyle() const { return GetFontData().style; }
    void SetFontStyle(Engine::FontStyle style);
    void SetFont(std::shared_ptr<Engine::Font> font);
    void SetMaxSize(int size);

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ListenToLocale(bool listens);
    void OnLocaleUpdated(const Locale&) { UpdateLocalization(); }
    void UpdateLocalization();
    void UpdateFont(const ILocalizationService& service);

    std::string m_LocalizationKey;
    // As it was authored.
    Engine::FontStyle m_FontStyle = Engine::FontStyle::Normal;
    std::string m_DefaultValue;
    std::shared_ptr<Engine::Font> m_PreviousFont; // while another one stands in for it
    bool m_IsAuthoredKept = false;
};
