#pragma once
// The questions for one of several shapes, told by its colour and its name. The first tap decides.

#include "engine/base/Math.h"
#include "engine/base/Value.h"
#include "parents/gate/challenges/AgeGateChallenge.h"

class AgeGateViewUI;
class ZUIButton;

class ShapeChallenge : public AgeGateChallenge {
public:
    static constexpr const char* NAME = "SHAPE";
    static constexpr int MAX_RETRIES = 1;
    static constexpr Engine::Color GREY_COLOR = Engine::Color::FromBytes(153, 153, 153);
    static constexpr float SHAPE_BACKGROUND_ANCHOR_MIN_Y = 0.16f, SHAPE_BACKGROUND_ANCHOR_MAX_Y = 0.84f;
    enum class Shapes { TRIANGLE = 0, SQUARE = 1, CIRCLE = 2, HEART = 3 };
    enum class Colours { BLACK = 0, GREY = 1, WHITE = 2 };

    explicit ShapeChallenge(AgeGateViewUI& screen);
    void Reset() override;
    bool IsValidResponse(std::string_view input) override { return input == m_Answer; }
    int MaxRetryCount() const override { return MAX_RETRIES; }

protected:
    ShapeChallenge() = default;
    bool IsComplete(std::string_view) const override { return !m_Answer.empty(); }
    // "GREYHEART"
    virtual void SetLocalizedShapeQuestion(const std::string& name);
    // Takes the keys that show now.
    void SetupButtons(const AgeGateViewUI& screen);

private:
    static void Show(ZUIButton& button, Colours colour, Shapes shape);

    std::vector<Engine::Ref<ZUIButton>> m_ShapeButtons;
    Engine::Ref<ZUIButton> m_AnswerButton;
    std::string m_Answer;
};

// The same beside the picture of the game that the player is about to see.
class ShapeImageChallenge final : public ShapeChallenge {
public:
    static constexpr const char* NAME = "SHAPE_IMAGE";
    struct Keys {
        // Each a std::shared_ptr<Engine::Texture>.
        static constexpr const char *IMAGE_SHAPE_GATE = "IMAGE_SHAPE_GATE", *MASK_SHAPE_GATE = "MASK_SHAPE_GATE";
        static constexpr const char* MESSAGE_DISPLAY_DELAY_DURATION = "MESSAGE_DISPLAY_DELAY_DURATION"; // a float
    };

    ShapeImageChallenge(AgeGateViewUI& screen, const Engine::Table& parameters);

protected:
    void SetLocalizedShapeQuestion(const std::string& name) override;
};
