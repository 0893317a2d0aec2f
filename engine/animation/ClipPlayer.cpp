/*
 * Plays clips frame by frame: Advance moves the current state's time, Show writes the tracks'
 * numbers into the objects, and Pass sends the events that lie on the way. OnLoaded prepares a
 * state for each clip, and FindDriven looks up its objects when it begins. Starting sets m_IsNew,
 * which spends one advance on the first pose before time runs. Hooks and messages may start, stop
 * or move clips, so m_Current and m_IsNew are checked again after Show and Pass.
 */
#include "engine/animation/ClipPlayer.h"

#include "engine/base/Happenings.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/data/Describe.h"

#include <algorithm>

namespace Engine {

struct ClipState::Driven {
    const Clip::Track* track;
    Ref<SceneObject> object;
    Ref<Component> component;   // none for the object's own switch
    std::shared_ptr<void> held; // a property's value on its way
    bool wasSought = false;

    bool IsThere() const { return track->component ? bool(component) : bool(object); }

    void Apply(float time) const {
        float numbers[Clip::MostNumbers] = {};
        switch (track->drives) {
        case Clip::Track::Drives::Active:
            track->GetNumbers(time, numbers);
            object->SetActive(numbers[0] >= 0.5f);
            break;
        case Clip::Track::Drives::Enabled:
            track->GetNumbers(time, numbers);
            component->SetEnabled(numbers[0] >= 0.5f);
            break;
        case Clip::Track::Drives::Field: {
            const Field& field = *track->field;
            void* target = static_cast<Object*>(component.Get());
            // A located field is changed in place; another is fetched into held, changed there and
            // set back.
            void* value = field.locate ? field.locate(target) : held.get();
            if (!field.locate) field.get(target, value);
            // The present numbers come first, because GetNumbers leaves those alone that the keys
            // don't name.
            field.type->GetNumbers(value, numbers);
            track->GetNumbers(time, numbers);
            field.type->SetNumbers(value, numbers);
            if (!field.locate) field.set(target, value);
            break;
        }
        }
    }
};

namespace {
Static<std::vector<Ref<ClipPlayer>>> s_Players; // in the order of creation
}

void ClipState::SetTime(float seconds) {
    m_Time = seconds;
    m_IsNew = true;
}

void ClipPlayer::Describe(Class<ClipPlayer>& type) {
    type.Field("clips", &ClipPlayer::m_Clips).Field("defaultClip", &ClipPlayer::m_DefaultClip);
    type.Field("playsAutomatically", &ClipPlayer::m_PlaysAutomatically);
}

void ClipPlayer::OnLoaded() {
    m_States.clear();
    for (const auto& clip : m_Clips)
        if (clip) m_States.emplace_back(new ClipState(clip));
    // A default clip that isn't listed gets a state of its own, after the others.
    if (m_DefaultClip && !GetDefault()) m_States.emplace_back(new ClipState(m_DefaultClip));
    // Made now, so that playing asks for no memory. What they drive is sought only then: it may come later.
    for (const auto& state : m_States) {
        state->m_Driven.reserve(state->m_Clip->GetTracks().size());
        for (const Clip::Track& track : state->m_Clip->GetTracks()) {
            const auto& driven = state->m_Driven.emplace_back(std::make_shared<ClipState::Driven>());
            driven->track = &track;
            if (track.field && !track.field->locate) driven->held = track.field->type->MakeValue();
        }
    }
}

void ClipPlayer::OnCreated() {
    s_Players->push_back(this);
}

// A player that was switched off in the middle of a clip still has m_Current and goes on with it.
void ClipPlayer::OnEnabled() {
    if (m_PlaysAutomatically && !m_Current) Play();
}

ClipState* ClipPlayer::GetState(std::string_view name) const {
    for (const auto& state : m_States)
        if (state->GetName() == name) return state.get();
    return nullptr;
}

// Without a default clip the first state matches; none if there are no states.
ClipState* ClipPlayer::GetDefault() const {
    for (const auto& state : m_States)
        if (!m_DefaultClip || state->m_Clip == m_DefaultClip) return state.get();
    return nullptr;
}

void ClipPlayer::Play() {
    if (ClipState* state = GetDefault()) Start(*state);
}

void ClipPlayer::Play(std::string_view name) {
    if (ClipState* state = GetState(name))
        Start(*state);
    else
        Log::Warning("'{0}' has no clip '{1}' to play.", GetObject().GetPath(), name);
}

// Playing what plays already empties the queue but doesn't restart it.
void ClipPlayer::Start(ClipState& state) {
    m_Queue.clear();
    if (m_Current == &state) return;
    if (m_Current) m_Current->m_Time = 0.0f;
    m_Current = &state;
    // Running back from 0 would be over at once, so it begins at the end.
    if (state.m_Speed < 0.0f && state.m_Time <= 0.0f) state.m_Time = state.GetLength();
    state.m_IsNew = true;
    Happenings::Tell(Happening::Clip, state.GetName(), GetObject().GetName());
}

void ClipPlayer::PlayQueued(std::string_view name) {
    ClipState* state = GetState(name);
    if (!state || !m_Current)
        Play(name);
    else
        m_Queue.push_back(state);
}

void ClipPlayer::Stop() {
    m_Queue.clear();
    if (m_Current) m_Current->m_Time = 0.0f;
    m_Current = nullptr;
}

void ClipPlayer::Stop(std::string_view name) {
    if (IsPlaying(name))
        Stop();
    else if (ClipState* state = GetState(name))
        state->m_Time = 0.0f;
}

// Leaves m_IsNew as it is, so a clip shown early still gets its first Advance with the events at
// its start.
void ClipPlayer::Sample() {
    ClipState* state = m_Current ? m_Current : GetDefault();
    if (!state) return;
    FindDriven(*state);
    Show(*state);
}

void ClipPlayer::FindDriven(ClipState& state) {
    // Looks again for everything as soon as one target is missing or gone.
    if (std::ranges::all_of(state.m_Driven, [](const auto& driven) { return driven->IsThere(); })) return;
    for (const auto& driven : state.m_Driven) {
        const Clip::Track& track = *driven->track;
        SceneObject* object = track.path.empty() ? &GetObject() : GetObject().FindChild(track.path);
        driven->object = object;
        driven->component = nullptr;
        if (object) {
            for (const auto& component : object->GetAllComponents())
                if (track.component && !driven->component && component->GetClass().DerivesFrom(*track.component))
                    driven->component = component.get();
        }
        // Warns at the first search alone; a later start looks again silently.
        if (!std::exchange(driven->wasSought, true) && !driven->IsThere()) {
            Log::Warning("The clip '{0}' finds no '{1}' with {2} below '{3}'.", state.GetName(), track.path,
                         track.component ? track.component->GetName() : "a switch", GetObject().GetPath());
        }
    }
}

void ClipPlayer::Show(ClipState& state) {
    const float time = std::clamp(state.m_Time, 0.0f, state.GetLength());
    // Switching things on and off runs their hooks, which may do anything to this player.
    for (size_t i = 0; i < state.m_Driven.size(); ++i) {
        // The copied pointer keeps the entry alive while its hooks run.
        auto driven = state.m_Driven[i];
        if (driven->IsThere()) driven->Apply(time);
    }
}

// Tells the events on the way. False when one of them changed what plays.
bool ClipPlayer::Pass(ClipState& state, float from, float to, bool isFromIncluded) {
    // Holds the clip, and so its events, while messages run.
    const auto clip = state.m_Clip;
    const bool isForward = to >= from;
    const auto& events = clip->GetEvents();
    for (size_t i = 0; i < events.size(); ++i) {
        const Clip::Event& event = events[isForward ? i : events.size() - 1 - i];
        const bool isBehindFrom = isForward ? event.time > from : event.time < from;
        const bool isBeforeTo = isForward ? event.time <= to : event.time >= to;
        // The start is left out and the goal counted, so no event comes twice: 0.4 to 0.5 tells
        // one at 0.5, and 0.5 to 0.6 doesn't.
        if (!isBeforeTo || !(isBehindFrom || (isFromIncluded && event.time == from))) continue;
        GetObject().SendMessage(event.method, event.text.empty() ? Value() : Value(event.text));
        if (m_Current != &state || state.m_IsNew || IsGoing()) return false;
    }
    return true;
}

void ClipPlayer::Advance(float seconds) {
    ClipState& state = *m_Current;
    // The first advance after a start or SetTime shows that pose and tells events at exactly that
    // time; seconds are not used.
    if (state.m_IsNew) {
        state.m_IsNew = false;
        FindDriven(state);
        Show(state);
        if (m_Current == &state && !state.m_IsNew) Pass(state, state.m_Time, state.m_Time, true);
        return;
    }
    const float length = state.GetLength(), from = state.m_Time;
    float to = from + seconds * state.m_Speed;
    // Reaching an end exactly counts when the speed leads towards it. A clip that stands still at
    // its end isn't over.
    const bool isBeyond =
        to < 0.0f || to > length || (state.m_Speed > 0.0f ? to == length : state.m_Speed < 0.0f && to == 0.0f);
    const float end = to > 0.0f ? length : 0.0f; // which of the two it reaches
    // A looping clip of length 0 is neither: it stays at its end and goes on playing.
    const bool isRoundAgain = isBeyond && state.m_Loops && length > 0.0f, isOver = isBeyond && !state.m_Loops;
    if (isRoundAgain)
        to -= std::floor(to / length) * length;
    else if (isBeyond)
        to = end;
    state.m_Time = to;
    Show(state);
    if (m_Current != &state || state.m_IsNew) return;
    if (isRoundAgain) {
        // Split at the seam: going from 1.75 to 0.25 with length 2 tells events up to 2, then
        // those from 0 to 0.25, with 0 included.
        if (!Pass(state, from, end, false) || !Pass(state, length - end, to, true)) return;
    } else if (!Pass(state, from, to, false)) {
        return;
    }
    if (!isOver) return;
    // The time goes back to 0 so that the next Play starts afresh; the objects keep the last pose.
    state.m_Time = 0.0f;
    m_Current = nullptr;
    if (m_Queue.empty()) return;
    auto queue = std::move(m_Queue); // starting clears it
    Start(*queue.front());
    queue.erase(queue.begin());
    m_Queue = std::move(queue);
}

// Calls it for all that play. Those that begin meanwhile have to wait for the next call.
void ClipPlayer::ForAllPlaying(auto&& work) {
    auto& players = *s_Players;
    // An index and a fixed count, since work may create players and make the vector grow.
    for (size_t i = 0, count = players.size(); i < count; ++i) {
        ClipPlayer* player = players[i].Get();
        if (!player || !player->m_Current || !player->IsActiveAndEnabled()) continue;
        try {
            work(*player);
        } catch (...) { // from a field that the clip drives
            Log::CurrentException("A clip of '" + player->GetObject().GetPath() + "'");
        }
    }
}

void ClipPlayer::AdvanceAll(float seconds) {
    ForAllPlaying([=](ClipPlayer& player) { player.Advance(seconds); });
    // Dead entries go after the loop, when no index is in use.
    std::erase_if(*s_Players, [](const Ref<ClipPlayer>& player) { return !player; });
}

void ClipPlayer::ShowAllNew() {
    ForAllPlaying([](ClipPlayer& player) {
        if (player.m_Current->m_IsNew) player.Sample();
    });
}

} // namespace Engine
