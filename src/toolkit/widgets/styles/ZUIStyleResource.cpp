/*
 * Loads a style's authored fields, optionally derives most of its colours from a few base ones,
 * and then builds its two grayscale materials. OnLoaded fixes that order. Both schemes begin with
 * GenerateCommonColors and then fill the same five colour blocks through SetStates, overwriting
 * what the file said for them. The primary, neutral, disabled and toggle switch colours and the
 * darkening factor are only read, so they remain the inputs to author.
 */
#include "toolkit/widgets/styles/ZUIStyleResource.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "graphics/colour/ColorExtensions.h"
#include "toolkit/widgets/utilities/ToolkitExtensions.h"

using Engine::Color;

namespace {

// Used for single colours and some switch states; the other darkened states take the result of
// ColorExtensions directly.
Color Darken32(Color color, float amount) {
    return Color32Extensions::From(ColorExtensions::Darken(color, amount));
}

// Replaces the four state colours but carries over the block's multiplier and fade duration, so a
// scheme leaves authored timing alone.
void SetStates(Engine::ColorBlock& block, Color normal, Color highlighted, Color pressed, Color disabled) {
    block = {normal, highlighted, pressed, disabled, block.multiplier, block.fadeDuration};
}

} // namespace

void GrayscaleColorBlock::Describe(Engine::Class<GrayscaleColorBlock>& type) {
    type.Field("baseColor", &GrayscaleColorBlock::BaseColor);
    type.Field("highlightColor", &GrayscaleColorBlock::HighlightColor);
    type.Field("outlineColor", &GrayscaleColorBlock::OutlineColor);
}

void ZUIStyleResource::Describe(Engine::Class<ZUIStyleResource>& type) {
    using Self = ZUIStyleResource;
    type.Base<Asset>().Field("scheme", &Self::m_Scheme).Field("darkeningFactor", &Self::m_DarkeningFactor);
    type.Field("primaryColor", &Self::m_PrimaryColor).Field("neutralColor", &Self::m_NeutralColor);
    type.Field("disabledColor", &Self::m_DisabledColor).Field("textColor", &Self::m_TextColor);
    type.Field("backgroundColor", &Self::m_BackgroundColor);
    type.Field("buttonColors", &Self::m_ButtonColors).Field("buttonTextColors", &Self::m_ButtonTextColors);
    type.Field("toggleButtonColors", &Self::m_ToggleButtonColors);
    type.Field("toggleButtonTextColors", &Self::m_ToggleButtonTextColors);
    type.Field("toggleSwitchColors", &Self::m_ToggleSwitchColors);
    type.Field("toggleSwitchActiveColor", &Self::m_ToggleSwitchActiveColor);
    type.Field("toggleSwitchInactiveColor", &Self::m_ToggleSwitchInactiveColor);
    type.Field("toggleSwitchOffSoundEffect", &Self::m_ToggleSwitchOffSoundEffect);
    type.Field("toggleSwitchOnSoundEffect", &Self::m_ToggleSwitchOnSoundEffect);
    type.Field("buttonPressedSoundEffect", &Self::m_ButtonPressedSoundEffect);
    type.Field("buttonReleasedSoundEffect", &Self::m_ButtonReleasedSoundEffect);
    type.Field("grayscaleColors", &Self::m_GrayscaleColors).Field("grayscaleShader", &Self::m_GrayscaleShader);
}

// With the Authored scheme neither generator runs and the file's colours stand. Materials come
// last because they take the grayscale colours, which a scheme has just rewritten. Calling a
// generator later on its own doesn't rebuild them.
void ZUIStyleResource::OnLoaded() {
    if (m_Scheme == eScheme::FromPrimaryColor) GenerateColorSchemeFromPrimaryColor();
    if (m_Scheme == eScheme::AppleTV) InitializeAppleTVColors();
    CreateMaterials();
}

void ZUIStyleResource::CreateMaterials() {
    // Without a shader both material pointers stay as they are, which is empty after construction.
    if (!m_GrayscaleShader) return;
    Engine::Material material(m_GrayscaleShader);
    material.SetKeyword("USE_GRAYSCALE_COLORING", true);
    material.SetKeyword("USE_VERTEX_COLORS", true);
    material.SetColor("_GrayscaleBaseColor", m_GrayscaleColors.BaseColor);
    material.SetColor("_GrayscaleHighlightColor", m_GrayscaleColors.HighlightColor);
    material.SetColor("_GrayscaleOutlineColor", m_GrayscaleColors.OutlineColor);
    // One local material serves as the template for two copies. This copy must be made before the
    // next keyword is set, so that only the second one carries USE_ENGINE_UI.
    m_GrayscaleZuvekSpriteMaterial = std::make_shared<Engine::Material>(material);
    material.SetKeyword("USE_ENGINE_UI", true);
    m_GrayscaleMaterial = std::make_shared<Engine::Material>(material);
}

// Must run before the blocks are filled, since they read the text colour set here. Authored text,
// background and grayscale colours are lost under either scheme.
void ZUIStyleResource::GenerateCommonColors() {
    m_TextColor = Color32Extensions::Invert(m_NeutralColor, false);
    m_GrayscaleColors = {m_PrimaryColor, Color::White, Darken32(m_PrimaryColor, m_DarkeningFactor)};
    m_BackgroundColor = m_PrimaryColor;
}

void ZUIStyleResource::GenerateColorSchemeFromPrimaryColor() {
    GenerateCommonColors();
    const Color primary = m_PrimaryColor, neutral = m_NeutralColor, disabled = m_DisabledColor;
    const Color light = ColorExtensions::Lighten(primary, 0.25f), darkOn = Darken32(m_ToggleSwitchActiveColor, 0.5f);
    // Highlighting leaves the background unchanged, and pressing moves it a tenth of the way to
    // black: a white neutral becomes 0.9 in each colour channel.
    SetStates(m_ButtonColors, neutral, neutral, Lerp(neutral, Color::Black, 0.1f), disabled);
    // The text shows the highlight instead, in a lighter primary. Disabled text lies halfway
    // between the text and disabled colours.
    SetStates(m_ButtonTextColors, m_TextColor, light, primary, Lerp(m_TextColor, disabled, 0.5f));
    // Pressing goes halfway to the primary colour, so white and black meet at 0.5.
    SetStates(m_ToggleButtonColors, neutral, neutral, Lerp(neutral, primary, 0.5f), disabled);
    // Reverses the roles of button text: primary at rest, the text colour while pressed.
    SetStates(m_ToggleButtonTextColors, primary, light, m_TextColor, Lerp(primary, disabled, 0.5f));
    // The last slot takes the inactive colour, not the disabled one, because in this block it
    // stands for off.
    SetStates(m_ToggleSwitchColors, m_ToggleSwitchActiveColor, darkOn, darkOn, m_ToggleSwitchInactiveColor);
}

// Unlike the other scheme, this one changes button backgrounds on highlight too, to a slightly
// darkened primary.
void ZUIStyleResource::InitializeAppleTVColors() {
    GenerateCommonColors();
    const Color primary = m_PrimaryColor, neutral = m_NeutralColor, disabled = m_DisabledColor;
    // With the default factor of 0.5 the amounts are 0.125 here and 0.5 for the pressed state.
    const Color dim = ColorExtensions::Darken(primary, m_DarkeningFactor * 0.25f);
    const Color dark = ColorExtensions::Darken(primary, m_DarkeningFactor);
    SetStates(m_ButtonColors, neutral, dim, dark, disabled);
    SetStates(m_ButtonTextColors, m_TextColor, primary, neutral, disabled);
    SetStates(m_ToggleButtonColors, neutral, dim, dark, disabled);
    // Resting text is black whatever the neutral colour is; the other two active states use
    // neutral to stand out from the darkened primary behind them.
    SetStates(m_ToggleButtonTextColors, Color::Black, neutral, neutral, disabled);
    // Highlighted derives from the inactive colour and pressed from the active one, so the two
    // differ here, while the other scheme gives them the same colour.
    SetStates(m_ToggleSwitchColors, m_ToggleSwitchActiveColor, Darken32(m_ToggleSwitchInactiveColor, 0.5f),
              Darken32(m_ToggleSwitchActiveColor, 0.5f), m_ToggleSwitchInactiveColor);
}
