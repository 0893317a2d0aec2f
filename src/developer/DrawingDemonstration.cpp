/*
 * Wires a painting canvas, an icing canvas with its evaluation and a pouring cycle to keys and
 * labels. The three observed subjects report to OnNotify, which tells them apart by the type of
 * the value they send. Touches on the icing become hit tests, and a completed evaluation ends in
 * the celebration.
 */
#include "developer/DrawingDemonstration.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Text.h"
#include "engine/base/Value.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/input/Input.h"
#include "graphics/animations/CycleAnimation.h"
#include "graphics/drawing/CanvasEvaluation.h"
#include "graphics/drawing/TouchableCanvas.h"
#include "graphics/effects/ConfettiMaker.h"
#include "graphics/effects/Flash.h"
#include "graphics/effects/GrayscaleContrast.h"
#include "graphics/effects/SparkleManager.h"

using namespace Engine;
using State = TouchableComponent::TouchableComponentState;

void DrawingDemonstration::Describe(Class<DrawingDemonstration>& type) {
    type.Field("paper", &DrawingDemonstration::m_Paper)
        .Needed()
        .Field("icing", &DrawingDemonstration::m_Icing)
        .Needed()
        .Field("evaluation", &DrawingDemonstration::m_Evaluation)
        .Needed()
        .Field("pour", &DrawingDemonstration::m_Pour)
        .Needed()
        .Field("sparkles", &DrawingDemonstration::m_Sparkles)
        .Needed()
        .Field("flash", &DrawingDemonstration::m_Flash)
        .Needed()
        .Field("glitterBrush", &DrawingDemonstration::m_GlitterBrush)
        .Field("brushLabel", &DrawingDemonstration::m_BrushLabel)
        .Needed()
        .Field("icingLabel", &DrawingDemonstration::m_IcingLabel)
        .Needed()
        .Field("pourLabel", &DrawingDemonstration::m_PourLabel)
        .Needed();
}

void DrawingDemonstration::OnStarted() {
    // Remembered before the first brush is taken, so that the canvas's own texture can come back
    // after the glitter.
    m_PlainBrush = m_Paper->GetBrushTexture();
    m_Icing->RegisterObserver(*this);
    m_Evaluation->RegisterObserver(*this);
    m_Pour->RegisterObserver(*this);
    m_Confetti = RecipeAssetsLoader::LoadAsset<ConfettiMaker>("ConfettiMaker", "Confetti");
    if (m_Confetti) m_Confetti->GetObject().SetParent(&GetObject(), Keep::Local);
    // m_Brush begins at -1, so this call picks 0, the plain paint, and fills the label.
    TakeNextBrush();
}

void DrawingDemonstration::OnUpdate() {
    PauseManager& pause = PauseManager::Instance();
    if (Input::WentDown(Key::Space)) pause.IsPaused() ? pause.Resume() : pause.Pause();
    if (Input::WentDown(Key::Left)) GrayscaleContrastRendering::Toggle();
    if (Input::WentDown(Key::Right)) TakeNextBrush();
    if (Input::WentDown(Key::Up)) m_Pour->Play();
    if (Input::WentDown(Key::Down)) m_Pour->Stop();
    // The paper is cleared by the callback given to the flash, not by the key press itself.
    if (Input::WentDown(Key::Enter)) m_Flash->Play({this, [this] { m_Paper->Clear(); }});
}

void DrawingDemonstration::TakeNextBrush() {
    // Goes round 0, 1, 2, since (2 + 1) % 3 is 0 again. Only 1 takes the glitter texture; the
    // eraser shares the plain one with the paint.
    m_Brush = (m_Brush + 1) % 3;
    m_Paper->SwitchBrushMode(m_Brush == 2 ? ::Canvas::eBrushMode::ERASE : ::Canvas::eBrushMode::BLEND);
    m_Paper->SetBrushTexture(m_Brush == 1 ? m_GlitterBrush : m_PlainBrush);
    if (m_Brush == 1)
        m_Paper->SetBrushColor({1.0f, 0.97f, 0.75f}, {0.98f, 0.75f, 0.2f}, {0.75f, 0.4f, 0.1f});
    else
        m_Paper->SetBrushColor({0.93f, 0.36f, 0.55f});
    constexpr const char* Names[] = {"Paint", "Glitter", "Eraser"};
    Say(*m_BrushLabel, Names[m_Brush]);
}

void DrawingDemonstration::OnNotify(ISubject& subject, const Value& args) {
    if (const State* touch = args.Get<State>()) {
        // A touch that ends adds nothing. One that begins opens a new stroke, and the other states
        // carry the last stroke on.
        if (*touch != State::TouchEnded) CountIcing(*touch == State::TouchBegan);
    } else if (const auto* stage = args.Get<CycleAnimation::eState>()) {
        // Indexed by the number of the state, so the names must stay in the order of the enum.
        constexpr const char* Names[] = {"Cycle", "End", "Over"};
        Say(*m_PourLabel, Names[int(*stage)]);
    } else {
        // The cast cuts off instead of rounding: 0.758 is shown as 75 %.
        Say(*m_IcingLabel, Text::Format("{0} %", int(m_Evaluation->GetPercentage() * 100.0f)));
        if (m_Evaluation->IsCompleted()) Celebrate();
    }
}

void DrawingDemonstration::CountIcing(bool isNewStroke) {
    const Vector2 place = m_Icing->GetLastTouchPositionOfSelectedCamera().XY();
    // A new stroke is tested from its place to itself, as a dot. Later calls test the line from
    // the last place, so a quick finger leaves no gaps between two notifications.
    m_Evaluation->TestHits(isNewStroke ? place : m_LastPlace, place);
    m_LastPlace = place;
}

void DrawingDemonstration::Celebrate() {
    // Once this stops listening, further icing neither changes the label nor celebrates again,
    // though touches still reach CountIcing.
    m_Evaluation->UnregisterObserver(*this);
    m_Sparkles->Play();
    if (m_Confetti) m_Confetti->Begin();
}

void DrawingDemonstration::Say(TextMesh& label, const std::string& text) {
    label.SetText(text);
}
