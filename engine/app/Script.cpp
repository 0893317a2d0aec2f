/*
 * Plays a list of script commands against the running game, as far as it gets in a frame.
 * BeginFrame plays one command after another until one has to wait, the script ends or fails, or a
 * picture is wanted, which EndFrame then writes. m_Next and m_Attempt say where the script stands;
 * GoTo resets the second whenever it sets the first, so nothing planned for one command leaks into
 * the next. A touch looks for its place, hands strokes to the finger in use, and waits until the
 * input has been passed on. Open repetitions form a stack that is looked through before each
 * command.
 */
#include "engine/app/Script.h"

#include "engine/app/Guide.h"
#include "engine/app/Keepsakes.h"
#include "engine/app/LocalServices.h"
#include "engine/app/Stats.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Picture.h"
#include "engine/input/InputFeed.h"
#include "engine/phone/Links.h"
#include "engine/platform/Files.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

using Verb = ScriptCommand::Verb;
using Need = PlaceFinder::Need;

constexpr int FirstFinger = 900;
// In units of the world. A crank ignores steps below 2; a brush leaves gaps after long ones.
constexpr float ShortestCircleStep = 2.5f, LongestRubStep = 25.0f;

// The middles of a grid's cells, row by row from the top, there and back.
std::vector<Vector2> MakeGrid(const Rect& bounds, float gap) {
    // Rounding up keeps the cells no wider than the gap: a width of 100 with a gap of 30 gives 4
    // columns of 25, with middles at 12.5, 37.5, 62.5 and 87.5. At least one column and one row
    // remain, so a flat rectangle still gives its middle.
    const int columns = std::max(int(std::ceil(bounds.width / gap)), 1),
              rows = std::max(int(std::ceil(bounds.height / gap)), 1);
    std::vector<Vector2> points;
    for (int row = 0; row < rows; ++row) {
        for (int i = 0; i < columns; ++i) {
            // Odd rows run backwards, so a finger that rubs along the points steps down to the
            // next row instead of crossing the whole width again.
            const int column = row % 2 == 0 ? i : columns - 1 - i;
            const Vector2 point(bounds.x + bounds.width * (float(column) + 0.5f) / float(columns),
                                bounds.Top() - bounds.height * (float(row) + 0.5f) / float(rows));
            if (IsOnScreen(point)) points.push_back(point);
        }
    }
    return points;
}

} // namespace

Script::Script(std::vector<ScriptCommand> commands, const Guide& guide, const LocalServices* services,
               Keepsakes* keepsakes)
    : m_Commands(std::move(commands)), m_Guide(guide), m_Services(services), m_Keepsakes(keepsakes), m_Finder(guide) {
    for (int i = 0; i < ScriptFile::Fingers; ++i)
        m_Fingers.emplace_back(FirstFinger + i);
    m_LimitStart = Time::Real();
}

void Script::BeginFrame() {
    if (m_IsOver) return;
    const Stats::Aside aside;
    // Reaching the handover counts as success, whatever commands are left.
    if (m_Guide.IsAtHandover()) return Stop();
    while (!m_IsOver && m_PictureToSave.empty()) {
        LeaveFulfilledRepetition();
        if (m_Next == m_Commands.size()) {
            // There is no current command for Fail to name here. Stop still lifts the fingers.
            if (m_Guide.HasHandover()) m_Failure = "The script ended before the point up to which it was to be played.";
            return Stop();
        }
        const ScriptCommand& command = m_Commands[m_Next];
        // The limit covers the whole stretch since the last limit command, not this command alone.
        // Whichever command is current when it runs out is the one named.
        if (Time::Real() - m_LimitStart > m_Limit)
            return Fail(command, Text::Format("not done after {0} seconds", m_Limit));
        if (Play(command) == Progress::Waiting) return;
        // m_Next is read again because End may have set it back to its Repeat; one further is then
        // the first command of the body.
        GoTo(m_Next + 1);
    }
}

void Script::EndFrame() {
    if (m_PictureToSave.empty()) return;
    const Stats::Aside aside;
    auto png = Picture::Get()->ReadImage().EncodePng();
    // BeginFrame has already gone past the screenshot command, so a failure belongs to the one
    // before m_Next. Nothing else was played in between, as a wanted picture ends its loop.
    if (!Files::Write(m_PictureToSave, {reinterpret_cast<const char*>(png.data()), png.size()}))
        Fail(m_Commands[m_Next - 1], "the picture can't be written");
    m_PictureToSave.clear();
}

bool Script::ExpectsEnd() const {
    const auto isEndAt = [&](size_t i) { return i < m_Commands.size() && m_Commands[i].verb == Verb::WaitForEnd; };
    return isEndAt(m_Next) || isEndAt(m_Next + 1); // the touch that ends the game may still be lifting
}

// Called anew each frame while a command waits, so input that must be fed once is guarded by
// m_Attempt.isPlanned. A failed check returns Done too; BeginFrame's loop then ends because
// m_IsOver is set.
Script::Progress Script::Play(const ScriptCommand& command) {
    switch (command.verb) {
    case Verb::Limit:
        m_Limit = command.seconds;
        m_LimitStart = Time::Real();
        break;
    case Verb::Wait:
        return Time::Real() - m_Attempt.start >= command.seconds ? Progress::Done : Progress::Waiting;
    case Verb::WaitFor:
        return IsAnyTrue(command.facts) ? Progress::Done : Progress::Waiting;
    case Verb::WaitForEnd:
        // This doesn't complete by itself: the handover, the time limit or a fulfilled repetition
        // around it ends the wait.
        return Progress::Waiting;
    case Verb::Check:
        if (!IsAnyTrue(command.facts)) Fail(command, "it isn't so");
        break;
    case Verb::TakeStock:
        m_Stock = Stock::Take();
        Log::Information("Stock: {0}", m_Stock.Summarize());
        break;
    case Verb::CheckStock:
        CheckStock(command);
        break;
    case Verb::Repeat:
        BeginRepetition();
        break;
    case Verb::End:
        return EndRound();
    case Verb::Finger:
        // Scripts count fingers from 1, the vector from 0. ScriptFile has already refused numbers
        // out of range.
        m_FingerIndex = size_t(command.amount) - 1;
        break;
    case Verb::Lift:
        GetFinger().Lift();
        return WaitForAnswer();
    case Verb::Tilt:
        InputFeed::Tilt(command.amount);
        break;
    case Verb::Key:
    case Verb::Type:
    case Verb::Scroll:
        // Once fed, later frames come here just to wait for the answer. A scroll whose place isn't
        // found is tried again next frame, until the limit runs out.
        if (!m_Attempt.isPlanned) m_Attempt.isPlanned = Feed(command);
        return m_Attempt.isPlanned ? WaitForAnswer() : Progress::Waiting;
    case Verb::Pause:
    case Verb::Resume:
        World::TellFocus(command.verb == Verb::Resume);
        World::TellPause(command.verb == Verb::Pause);
        break;
    case Verb::Link:
        SendLink(command.text);
        break;
    case Verb::Services:
        if (!m_Services || !m_Services->TryControl(command.text))
            Fail(command, m_Services ? "they refuse it" : "this run is without --services");
        break;
    case Verb::Screenshot:
        // A name here makes BeginFrame stop after this command, so the picture is taken before the
        // next one can act.
        m_PictureToSave = command.text;
        Picture::SetWanted(true);
        break;
    case Verb::Look:
        if (m_Keepsakes) m_Keepsakes->Look(command.text);
        break;
    case Verb::Say:
        Log::Information("{0}", command.text);
        break;
    case Verb::Tap:
    case Verb::TapOver:
    case Verb::Hold:
    case Verb::Drag:
    case Verb::Press:
    case Verb::Move:
    case Verb::Circle:
    case Verb::Rub:
        return PlayTouch(command);
    }
    return Progress::Done;
}

bool Script::Feed(const ScriptCommand& command) {
    if (command.verb == Verb::Key) {
        InputFeed::PressKey(command.key);
        InputFeed::ReleaseKey(command.key);
    } else if (command.verb == Verb::Type) {
        InputFeed::Type(command.text);
    } else {
        const auto spot = m_Finder.Find(command.place, Need::Seen, GetFinger());
        if (!spot) return false;
        // The mouse goes to the place before the wheel turns. The sign is reversed: "by 3" feeds
        // -3.
        InputFeed::MoveMouse(spot->point);
        InputFeed::TurnWheel({0.0f, -command.amount});
    }
    return true;
}

// Starts a command afresh: no plan, no sighting, a new start time for "wait", and no old obstacle
// that could turn up in its failure message.
void Script::GoTo(size_t index) {
    m_Next = index;
    m_Attempt = {};
    m_Attempt.start = Time::Real();
    m_Finder.ForgetObstacle();
}

// Whoever plays on finds the device upright and untouched.
void Script::Stop() {
    for (Finger& finger : m_Fingers)
        finger.Lift();
    InputFeed::Tilt(0.0f);
    m_IsOver = true;
}

// Doesn't throw, so callers have to return by themselves; BeginFrame stops at m_IsOver. The
// obstacle and the probes are read now, while they still show the state that led here.
void Script::Fail(const ScriptCommand& command, const std::string& problem) {
    const std::string obstacle = m_Finder.GetObstacle();
    m_Failure = Text::Format("{0} - {1}{2}{3}\n  {4}", command.source, problem, obstacle.empty() ? "" : ": ", obstacle,
                             Probes::ReadAll());
    m_IsOver = true;
}

// False for an empty list, so a repetition with a count isn't left by way of its facts.
bool Script::IsAnyTrue(const std::vector<ScriptFact>& facts) const {
    return std::ranges::any_of(facts, [this](const ScriptFact& fact) { return m_Finder.IsTrue(fact); });
}

void Script::CheckStock(const ScriptCommand& command) {
    // Expected additions are taken out of the change first; whatever it still describes after that
    // was not expected. The counts must match exactly, so too few fail as well as too many.
    Stock change = Stock::Take().Since(m_Stock);
    for (const auto& [expected, name] : command.additions)
        if (const int found = change.TakeOut(name); found != expected)
            return Fail(command, Text::Format("there are {0} more of '{1}'", found, name));
    if (const std::string lines = change.Describe(); !lines.empty()) Fail(command, "it has changed:" + lines);
}

// --- Repetitions

void Script::BeginRepetition() {
    // Goes to the back of the stack, where End finds the Repeat it belongs to, even when
    // repetitions are nested.
    Repetition& repetition = m_Repetitions.emplace_back();
    repetition.start = m_Next;
    repetition.roundFrame = Time::Frame();
    for (const Finger& finger : m_Fingers)
        repetition.wasDown.push_back(finger.IsDown());
}

Script::Progress Script::EndRound() {
    Repetition& repetition = m_Repetitions.back();
    const ScriptCommand& repeat = m_Commands[repetition.start];
    if (repetition.roundFrame == Time::Frame()) return Progress::Waiting; // else no time would ever pass
    repetition.roundFrame = Time::Frame();
    // Rounds are counted only if there are no facts. "repeat 3" is over at the third End, as 3 >=
    // 3; 2.5 would take three rounds as well. With facts, the way out is LeaveFulfilledRepetition.
    if (repeat.facts.empty() && float(++repetition.rounds) >= repeat.amount)
        m_Repetitions.pop_back();
    else
        m_Next = repetition.start;
    return Progress::Done;
}

// What is carried is put down where it should go; all else stops at once.
void Script::LeaveFulfilledRepetition() {
    // The flag stays set, so a fact that held for a single frame while a touch was being finished
    // still ends the repetition afterwards.
    for (Repetition& repetition : m_Repetitions)
        repetition.isFulfilled = repetition.isFulfilled || IsAnyTrue(m_Commands[repetition.start].facts);
    // The stack begins with the outermost, so if several are fulfilled, the outer one is left and
    // takes those inside it along.
    const auto fulfilled = std::ranges::find_if(m_Repetitions, &Repetition::isFulfilled);
    if (fulfilled == m_Repetitions.end()) return;
    const Verb verb = m_Commands[m_Next].verb;
    // A tap, drag or move under way is finished first. Once GoTo has cleared isPlanned, the flag
    // leads past this line.
    if (m_Attempt.isPlanned && (verb == Verb::Tap || verb == Verb::Drag || verb == Verb::Move)) return;
    for (size_t i = 0; i < m_Fingers.size(); ++i) {
        m_Fingers[i].Stop();
        // A finger that was down before the repetition stays down for the commands after it; one
        // pressed inside is lifted.
        if (!fulfilled->wasDown[i]) m_Fingers[i].Lift();
    }
    // This "end" is the index of the End command, so play goes on right behind it.
    GoTo(m_Commands[fulfilled->start].end + 1);
    m_Repetitions.erase(fulfilled, m_Repetitions.end());
}

// --- Touches

Script::Progress Script::PlayTouch(const ScriptCommand& command) {
    Finger& finger = GetFinger();
    // Planning waits until the finger is through with earlier strokes, and is tried again each
    // frame until it succeeds. The new strokes begin to move in that same frame.
    if (!m_Attempt.isPlanned && !finger.IsBusy()) m_Attempt.isPlanned = PlanTouch(command);
    if (finger.IsBusy() || !m_Attempt.isPlanned) {
        finger.Move();
        return Progress::Waiting;
    }
    return finger.IsDown() ? Progress::Done : WaitForAnswer(); // a finger that stays down goes on without a break
}

// The next command sees what the touch has done.
Script::Progress Script::WaitForAnswer() {
    // When the feed has run dry, one more frame has to pass: the first such call sets isHeard and
    // waits, the next is done. Otherwise the following command could look at a game that hasn't
    // reacted yet.
    if (InputFeed::HasNews()) return Progress::Waiting;
    return std::exchange(m_Attempt.isHeard, true) ? Progress::Done : Progress::Waiting;
}

bool Script::PlanTouch(const ScriptCommand& command) {
    Finger& finger = GetFinger();
    const bool goesOn = command.verb == Verb::Move || command.verb == Verb::Circle || command.verb == Verb::Rub;
    // A finger that is down can move, circle or rub; one that is up can do all but move.
    if (finger.IsDown() ? !goesOn : command.verb == Verb::Move) {
        Fail(command, finger.IsDown() ? "this finger is down already" : "this finger isn't down");
        return false;
    }
    const Need need = finger.IsDown() ? Need::Seen : goesOn || command.verb == Verb::TapOver ? Need::Open : Need::Touch;
    const auto spot = m_Finder.Find(command.place, need, finger);
    auto destination = spot;
    // A destination implies a spot, which the uses of *spot below rely on.
    if (spot && command.verb == Verb::Drag) destination = m_Finder.FindFrom(spot->point, command.destination, finger);
    if (!destination) {
        // A place that was lost has to be watched from the beginning again before it counts as at
        // rest.
        m_Attempt.firstSeen.reset();
        return false;
    }
    if (!finger.IsDown() && !IsAtRest(*spot, destination->point)) return false;
    m_Finder.ForgetObstacle();
    AddStrokes(command, *spot, destination->point);
    return true;
}

// What still slides in would be gone from under the finger. What never rests is taken as it is after a while.
bool Script::IsAtRest(const Spot& spot, Vector2 destination) {
    constexpr float RestingSpeed = 40.0f; // units a second
    constexpr double Patience = 1.5;
    const Vector2 middle = spot.sighting.bounds.Center();
    // Both places are stored even at the first sighting, when there is nothing to compare them
    // with yet, so this has to come before the check of firstSeen. The larger movement counts: a
    // drag also waits for its destination.
    const float moved = std::max(Distance(middle, std::exchange(m_Attempt.lastMiddle, middle)),
                                 Distance(destination, std::exchange(m_Attempt.lastDestination, destination)));
    if (!m_Attempt.firstSeen) {
        m_Attempt.firstSeen = Time::Real();
        return false;
    }
    // In a frame of 1/60 second at 3 pixels a unit, up to 40 * 3 / 60 = 2 pixels count as rest.
    return moved <= RestingSpeed * spot.sighting.pixelsPerUnit * Time::UnscaledDelta() ||
           Time::Real() - *m_Attempt.firstSeen > Patience;
}

void Script::AddStrokes(const ScriptCommand& command, const Spot& spot, Vector2 destination) {
    Finger& finger = GetFinger();
    const float unit = spot.sighting.pixelsPerUnit, length = command.length * unit;
    auto add = [&](Stroke stroke) {
        // A finger that was down before the command stays down after it, and so does one that a
        // press puts down; all other strokes lift at their end.
        stroke.lifts = !finger.IsDown() && command.verb != Verb::Press;
        finger.Add(std::move(stroke));
    };
    if (command.verb == Verb::Drag) {
        add(Stroke::Along({spot.point, spot.point + spot.wayOut, destination}, command.seconds));
    } else if (command.verb == Verb::Move) {
        add(Stroke::Along({finger.GetPosition(), spot.point}, command.seconds));
    } else if (command.verb == Verb::Circle) {
        // A finger that is up begins one radius above the middle; one that is down goes on from
        // where it is.
        const Vector2 start = finger.IsDown() ? finger.GetPosition() : spot.point + Vector2(0.0f, length);
        add(Stroke::Circle(spot.point, length, start, command.amount, command.seconds, ShortestCircleStep * unit));
    } else if (command.verb == Verb::Rub) {
        std::vector<Vector2> points = MakeGrid(spot.sighting.bounds, length);
        points.insert(points.begin(), finger.IsDown() ? finger.GetPosition() : spot.point); // a corner may miss it
        add(Stroke::Along(std::move(points), command.seconds, LongestRubStep * unit));
    } else if (command.verb == Verb::TapOver) {
        constexpr float TapSeconds = 0.15f;
        for (const Vector2 point : MakeGrid(spot.sighting.bounds, length))
            add(Stroke::Rest(point, TapSeconds));
    } else {
        add(command.verb == Verb::Tap ? Stroke::Tap(spot.point) : Stroke::Rest(spot.point, command.seconds));
    }
}

} // namespace Engine
