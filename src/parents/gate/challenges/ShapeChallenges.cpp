/*
 * Puts shapes on the gate's keys and asks for one of them by colour and name. SetupButtons takes
 * the active keys once, while a challenge is constructed; each Reset then draws a colour and a
 * shape per key, keeps one key's name as m_Answer and writes the question for it. GetName makes
 * both a key's hidden text and the answer, so a tap is judged by comparing two strings.
 * ShapeImageChallenge works the same way with its own titles and a picture.
 */
#include "parents/gate/challenges/ShapeChallenges.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/graphics/device/Texture.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "parents/gate/AgeGateKeypad.h"
#include "parents/gate/AgeGateUtilities.h"
#include "parents/gate/AgeGateViewUI.h"
#include "toolkit/widgets/ZUIButton.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIText.h"

using Engine::Random;
using Shapes = ShapeChallenge::Shapes;
using Colours = ShapeChallenge::Colours;

// By the numbers of their members.
static constexpr const char* ShapeNames[] = {"TRIANGLE", "SQUARE", "CIRCLE", "HEART"};
// A new shape or colour needs its entry at the same index in each of its tables, and in the lists
// that Reset draws from.
static constexpr const char* ShapePaths[] = {"Sprites/Triangle", "Sprites/Square", "Sprites/Circle", "Sprites/Heart"};
static constexpr const char* ColourNames[] = {"BLACK", "GREY", "WHITE"};
static constexpr Engine::Color Tints[] = {Engine::Color::Black, ShapeChallenge::GREY_COLOR, Engine::Color::White};

// GREY (1) and HEART (3) give "GREYHEART", which is also the middle of the question's text key.
static std::string GetName(Colours colour, Shapes shape) {
    return std::string(ColourNames[int(colour)]) + ShapeNames[int(shape)];
}

template <class T>
static T Draw(const std::vector<T>& choices) {
    return choices[Random::Range(0, int(choices.size()))];
}

ShapeChallenge::ShapeChallenge(AgeGateViewUI& screen) {
    screen.ArrangeForShapes();
    screen.SetBackgroundHeight(SHAPE_BACKGROUND_ANCHOR_MIN_Y, SHAPE_BACKGROUND_ANCHOR_MAX_Y);
    // Comes after the arranging, since only keys that are active by now are taken.
    SetupButtons(screen);
}

void ShapeChallenge::SetupButtons(const AgeGateViewUI& screen) {
    // Cleared first, so that without a keypad the list is empty and Reset does nothing.
    m_ShapeButtons.clear();
    if (!screen.Keypad()) return;
    for (const auto& button : screen.Keypad()->Buttons())
        if (button && button->GetObject().IsActive()) m_ShapeButtons.push_back(button);
}

// All shapes differ, and all colours, as long as there are any left. The answer never stays in its place, where a child
// may go on tapping.
void ShapeChallenge::Reset() {
    if (m_ShapeButtons.empty()) return;
    const std::vector allColours = {Colours::BLACK, Colours::GREY, Colours::WHITE};
    std::vector freeColours = {Colours::WHITE, Colours::GREY, Colours::BLACK};
    std::vector freeShapes = {Shapes::TRIANGLE, Shapes::SQUARE, Shapes::CIRCLE, Shapes::HEART};
    auto places = m_ShapeButtons;
    // The first time m_AnswerButton is null and nothing is removed. A single key has to stay, or
    // Draw would have nothing to choose from.
    if (places.size() > 1) std::erase(places, m_AnswerButton);
    m_AnswerButton = Draw(places);
    Colours colour = Draw(allColours);
    Shapes shape = Draw(freeShapes);
    for (const auto& button : m_ShapeButtons) {
        if (button == m_AnswerButton) {
            m_Answer = GetName(colour, shape);
            SetLocalizedShapeQuestion(m_Answer);
        }
        Show(*button, colour, shape);
        std::erase(freeShapes, shape);
        std::erase(freeColours, colour);
        // After the fourth key no shape is left, and Draw can't take an empty list.
        if (freeShapes.empty()) continue;
        // With four keys the first three use up the colours and the fourth takes any of them
        // again. Its shape is still new, so its name is too.
        colour = Draw(freeColours.empty() ? allColours : freeColours);
        shape = Draw(freeShapes);
    }
}

// The key's unseen text is what it enters; the graphic that it targets shows the shape.
void ShapeChallenge::Show(ZUIButton& button, Colours colour, Shapes shape) {
    if (button.Text()) button.Text()->SetValue(GetName(colour, shape));
    auto* image = dynamic_cast<ZUIImage*>(button.GetTargetGraphic());
    if (!image) return;
    image->SetTexture(Engine::Resources::Load<Engine::Texture>(ShapePaths[int(shape)]));
    image->SetColor(Tints[int(colour)]);
}

void ShapeChallenge::SetLocalizedShapeQuestion(const std::string& name) {
    m_Title = AgeGateUtilities::GetLocalizedText(Engine::Text::Format("AGEGATE_SHAPE_{0}", name));
}

ShapeImageChallenge::ShapeImageChallenge(AgeGateViewUI& screen, const Engine::Table& parameters) {
    // A missing key gives the fallback, whose type also decides what type is read.
    const auto read = [&]<class T>(const char* key, T fallback) {
        const Engine::Value* value = parameters.Find(key);
        return value ? value->Or(fallback) : fallback;
    };
    const std::shared_ptr<Engine::Texture> none;
    m_TopTitle = AgeGateUtilities::GetLocalizedText("AGEGATE_SHAPE_TITLE");
    m_MiddleTitle = AgeGateUtilities::GetLocalizedText("AGEGATE_SHAPE_TITLE_2");
    m_MessageDisplayDelayDuration = read(Keys::MESSAGE_DISPLAY_DELAY_DURATION, m_MessageDisplayDelayDuration);
    screen.ArrangeForShapes();
    screen.ArrangeForImage(read(Keys::IMAGE_SHAPE_GATE, none), read(Keys::MASK_SHAPE_GATE, none));
    SetupButtons(screen);
    // Called here and not in a constructor of the base, where the virtual call would still reach
    // the base's SetLocalizedShapeQuestion.
    Reset();
}

void ShapeImageChallenge::SetLocalizedShapeQuestion(const std::string& name) {
    m_Title = AgeGateUtilities::GetLocalizedText(Engine::Text::Format("AGEGATE_SHAPE_{0}_2", name));
}
