#pragma once
// The colours, sounds and materials of the toolkit's screens, as one file of the content. Shared by all that wear it.
// Its single colours have eight bits for each channel.

#include "engine/canvas/Selectable.h"
#include "engine/data/Asset.h"

namespace Engine {
class AudioClip;
class Material;
class Shader;
} // namespace Engine

// What the grey of a picture becomes: its middle, its light and its dark.
struct GrayscaleColorBlock {
    static void Describe(Engine::Class<GrayscaleColorBlock>& type);
    Engine::Color BaseColor, HighlightColor, OutlineColor;
};

class ZUIStyleResource : public Engine::Asset {
public:
    static void Describe(Engine::Class<ZUIStyleResource>& type);
    using Color = Engine::Color;
    using ColorBlock = Engine::ColorBlock;
    using Clip = std::shared_ptr<Engine::AudioClip>;

    // What a style may change of a widget. Authored by name, or as a sum.
    enum class eStyleMask { Background = 1, SoundEffects = 2, Text = 4, Default = 2147483647 };
    static bool ShouldStyleBackground(eStyleMask mask) { return int(mask) & int(eStyleMask::Background); }
    static bool ShouldStyleSoundEffects(eStyleMask mask) { return int(mask) & int(eStyleMask::SoundEffects); }
    static bool ShouldStyleText(eStyleMask mask) { return int(mask) & int(eStyleMask::Text); }

    struct Defaults {
        static constexpr ColorBlock BUTTON_TEXT_COLORS{Color::Clear, Color::Clear, Color::Clear, Color::Clear, 0, 0};
        static constexpr ColorBlock TOGGLE_BUTTON_TEXT_COLORS = BUTTON_TEXT_COLORS;
    };

    Color PrimaryColor() const { return m_PrimaryColor; }
    Color NeutralColor() const { return m_NeutralColor; }
    Color TextColor() const { return m_TextColor; }
    Color BackgroundColor() const { return m_BackgroundColor; }
    const ColorBlock& ButtonColors() const { return m_ButtonColors; }
    const ColorBlock& ButtonTextColors() const { return m_ButtonTextColors; }
    const ColorBlock& ToggleButtonColors() const { return m_ToggleButtonColors; }
    const ColorBlock& ToggleButtonTextColors() const { return m_ToggleButtonTextColors; }
    const ColorBlock& ToggleSwitchColors() const { return m_ToggleSwitchColors; } // normal is on, disabled is off
    const GrayscaleColorBlock& GrayscaleColors() const { return m_GrayscaleColors; }

    const Clip& ButtonPressedSoundEffect() const { return m_ButtonPressedSoundEffect; }
    const Clip& ButtonReleasedSoundEffect() const { return m_ButtonReleasedSoundEffect; }
    const Clip& ToggleSwitchOnSoundEffect() const { return m_ToggleSwitchOnSoundEffect; }
    const Clip& ToggleSwitchOffSoundEffect() const { return m_ToggleSwitchOffSoundEffect; }

    // None without a shader.
    const std::shared_ptr<Engine::Material>& GrayscaleMaterial() const { return m_GrayscaleMaterial; }
    const std::shared_ptr<Engine::Material>& GrayscaleZuvekSpriteMaterial() const {
        return m_GrayscaleZuvekSpriteMaterial;
    }

    // For authors: all other colours out of the few base ones. A file asks for it by scheme="FromPrimaryColor" or
    // scheme="AppleTV".
    void GenerateColorSchemeFromPrimaryColor();
    void InitializeAppleTVColors();
    enum class eScheme { Authored, FromPrimaryColor, AppleTV };

protected:
    void OnLoaded() override;

private:
    void GenerateCommonColors();
    void CreateMaterials();

    eScheme m_Scheme = eScheme::Authored;
    Color m_PrimaryColor = Color::Black, m_NeutralColor = Color::White;
    Color m_DisabledColor = Color::FromBytes(127, 127, 127);
    Color m_TextColor = Color::Black, m_BackgroundColor = Color::Black;
    float m_DarkeningFactor = 0.5f;
    ColorBlock m_ButtonColors, m_ButtonTextColors = Defaults::BUTTON_TEXT_COLORS;
    ColorBlock m_ToggleButtonColors, m_ToggleButtonTextColors = Defaults::TOGGLE_BUTTON_TEXT_COLORS;
    ColorBlock m_ToggleSwitchColors;
    Color m_ToggleSwitchActiveColor = Color::FromBytes(57, 185, 126);
    Color m_ToggleSwitchInactiveColor = Color::FromBytes(213, 217, 218);
    Clip m_ToggleSwitchOffSoundEffect, m_ToggleSwitchOnSoundEffect;
    Clip m_ButtonPressedSoundEffect, m_ButtonReleasedSoundEffect;
    GrayscaleColorBlock m_GrayscaleColors;
    std::shared_ptr<Engine::Shader> m_GrayscaleShader;
    std::shared_ptr<Engine::Material> m_GrayscaleMaterial, m_GrayscaleZuvekSpriteMaterial;
};

inline Engine::EnumMembers MembersOf(ZUIStyleResource::eStyleMask) {
    return {{"None", 0}, {"Background", 1}, {"SoundEffects", 2}, {"Text", 4}, {"Default", 2147483647}};
}
inline Engine::EnumMembers MembersOf(ZUIStyleResource::eScheme) {
    return {{"Authored", 0}, {"FromPrimaryColor", 1}, {"AppleTV", 2}};
}
