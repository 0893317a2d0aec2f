/*
 * Reads a tune written as lines of text and turns it into the bytes of a MIDI file. The
 * constructor does all the reading: head lines set up tempo, tracks and sections, and a line that
 * begins with a track's name adds notes to the latest section, so both must be declared above it.
 * The order is kept until the text ends; then the sections are strung together into m_Notes. Times
 * are counted in beats until MakeMidi rounds them to ticks.
 */
#include "tools/workshop/sounds/Tune.h"

#include "tools/workshop/base/SourceError.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>
#include <sstream>

namespace Workshop {

namespace {

// Goes into the file's header and converts every time in MakeMidi. Halves, thirds and fifths of a
// beat are whole ticks: 240, 160 and 96.
constexpr int TicksInBeat = 480;

const std::map<std::string, int> Drums = {
    {"kick", 36},   {"snare", 38}, {"clap", 39}, {"hat", 42},  {"open", 46}, {"crash", 49},    {"ride", 51},
    {"shaker", 70}, {"tom", 45},   {"high", 50}, {"bell", 56}, {"wood", 76}, {"triangle", 81}, {"tambourine", 54}};

// An empty part in the middle is kept, but none follows a separator at the end: "a|b|" gives two
// parts.
std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);)
        parts.push_back(part);
    return parts;
}

/** Words between blanks; brackets hold what is inside them together. */
std::vector<std::string> SplitWords(const std::string& text) {
    std::vector<std::string> words;
    int depth = 0;
    bool inWord = false;
    for (const char letter : text) {
        if (letter == ' ' && depth == 0) {
            inWord = false;
            continue;
        }
        if (!inWord) words.emplace_back();
        inWord = true;
        words.back() += letter;
        // Both kinds of brackets share one depth and stay in the word, since AddSlot tells by the
        // first letter what it has: "(a b) c" gives "(a b)" and "c".
        depth += letter == '(' || letter == '[';
        depth -= letter == ')' || letter == ']';
    }
    return words;
}

// Highest byte first, as MIDI wants it: 480 in two bytes is 01 E0.
void WriteNumber(std::string& bytes, uint32_t value, int count) {
    for (int i = count - 1; i >= 0; --i)
        bytes += char(value >> (8 * i) & 0xff);
}

/** MIDI's own form: seven bits in each byte, the last one without its high bit. */
void WriteDelay(std::string& bytes, uint32_t ticks) {
    // Collected from the low end and then turned round: 480 gives 60, then 83, and is written as
    // 83 60. A delay of 0 still takes one byte.
    std::string reversed(1, char(ticks & 0x7f));
    while (ticks >>= 7)
        reversed += char(0x80 | (ticks & 0x7f));
    bytes.append(reversed.rbegin(), reversed.rend());
}

/** What is struck or plucked isn't held: its notes go on over the next ones. */
bool RingsOn(int program) {
    return (program >= 1 && program <= 16) || (program >= 25 && program <= 32) || program == 46 || program == 47;
}

void WriteTrack(std::string& midi, const std::string& events) {
    midi += "MTrk";
    // The four bytes more are the end mark below, which counts as part of the track.
    WriteNumber(midi, uint32_t(events.size()) + 4, 4);
    midi += events;
    // The size is given because the text begins with a zero byte, which would otherwise end it at
    // once.
    midi += std::string("\x00\xff\x2f\x00", 4);
}

} // namespace

Tune::Tune(const std::string& file, const std::string& text) : m_File(file) {
    std::istringstream lines(text);
    std::string order;
    for (std::string line; std::getline(lines, line);) {
        ++m_Line;
        const std::vector<std::string> words = SplitWords(line);
        if (words.empty() || words[0][0] == '#') continue;
        // The name of a declared track goes before the words of the head, except for "order".
        const size_t track = FindTrack(words[0]);
        if (words[0] == "order")
            order = line.substr(line.find("order") + 5);
        else if (track < m_Tracks.size())
            ReadBars(track, line);
        else
            ReadHead(words);
    }
    // Only now are all sections complete. m_Line stays at the last line, which is where faults in
    // the order are reported.
    PlayInOrder(order);
}

double Tune::Length() const {
    return m_Beats * 60 / m_Tempo;
}

void Tune::ReadHead(const std::vector<std::string>& words) {
    // A missing word and one that isn't a number both throw a standard exception, which becomes a
    // fault with its line here.
    const auto number = [&](size_t i) {
        try {
            return std::stod(words.at(i));
        } catch (const std::exception&) {
            Fail("\"" + words[0] + "\" needs a number.");
        }
    };
    if (words[0] == "tempo") {
        m_Tempo = number(1);
    } else if (words[0] == "beats") {
        m_BeatsInBar = int(number(1));
    } else if (words[0] == "loop") {
        m_IsLoop = true;
    } else if (words[0] == "section" && words.size() == 2) {
        m_Sections.push_back({words[1], {}, 0});
    } else if (words[0] == "track" && words.size() == 5) {
        m_Tracks.push_back({words[1], int(number(2)), int(number(3)), int(number(4))});
    } else {
        Fail("\"" + words[0] +
             "\" is neither a track nor one of tempo, beats, loop, track NAME PROGRAM VOLUME SIDE, section, order.");
    }
}

void Tune::ReadBars(size_t track, const std::string& line) {
    if (m_Sections.empty()) Fail("notes need a section before them.");
    Section& section = m_Sections.back();
    const std::vector<std::string> bars = Split(line, '|');
    double start = 0;
    // Part 0 is the track's name. Blank parts, such as the one after a closing bar line, are no
    // bars; a silent bar needs a ".".
    for (size_t i = 1; i < bars.size(); ++i) {
        if (SplitWords(bars[i]).empty()) continue;
        ReadBar(track, bars[i], start);
        start += m_BeatsInBar;
    }
    // All lines of a section must be equally long, because PlayInOrder moves on by one length for
    // all tracks. 0 means that no line has set it yet.
    if (section.length != 0 && section.length != start)
        Fail("track \"" + m_Tracks[track].name + "\" has " + std::to_string(int(start) / m_BeatsInBar) +
             " bars, the section " + std::to_string(int(section.length) / m_BeatsInBar) + ".");
    section.length = start;
}

// The words share the bar evenly: eight words in four beats get half a beat each.
void Tune::ReadBar(size_t track, const std::string& bar, double start) {
    const std::vector<std::string> words = SplitWords(bar);
    // Begins empty in each bar, so a "-" at the start of a bar has no note to hold.
    std::vector<size_t> held;
    for (size_t i = 0; i < words.size(); ++i)
        AddSlot(track, words[i], start + double(i) * m_BeatsInBar / double(words.size()),
                double(m_BeatsInBar) / double(words.size()), held);
}

// "." is silence, "-" holds on, "(a b)" shares one slot, "[a b]" sounds together, "!" is loud.
void Tune::AddSlot(size_t track, const std::string& word, double start, double length, std::vector<size_t>& held) {
    std::vector<Note>& notes = m_Sections.back().notes;
    if (word == ".") {
        held.clear();
        return;
    }
    if (word == "-") {
        // Every note of the last chord grows: in four beats, "c5 - - e5" makes c5 three beats
        // long. They are kept as indices because the vector may move its notes when it grows.
        for (const size_t i : held)
            notes[i].length += length;
        return;
    }
    // The parts use the same held notes as the bar: "c5 (- d5)" holds c5 for half a slot more, and
    // a "-" after the bracket lengthens d5 alone.
    if (word.front() == '(') {
        const std::vector<std::string> parts = SplitWords(word.substr(1, word.find_last_of(')') - 1));
        for (size_t i = 0; i < parts.size(); ++i)
            AddSlot(track, parts[i], start + length * double(i) / double(parts.size()), length / double(parts.size()),
                    held);
        return;
    }
    held.clear();
    // The mark stands behind the whole chord, as in "[c5 e5]!"; inside the brackets ReadPitch
    // would refuse it.
    const bool isLoud = word.back() == '!';
    const std::string plain = isLoud ? word.substr(0, word.size() - 1) : word;
    const std::vector<std::string> together =
        plain.front() == '[' ? SplitWords(plain.substr(1, plain.find_last_of(']') - 1)) : std::vector{plain};
    for (const std::string& name : together) {
        held.push_back(notes.size());
        notes.push_back({track, ReadPitch(track, name), start, length, isLoud});
    }
}

int Tune::ReadPitch(size_t track, const std::string& word) const {
    if (m_Tracks[track].program == 0) {
        const auto drum = Drums.find(word);
        if (drum == Drums.end()) Fail("there is no drum \"" + word + "\".");
        return drum->second;
    }
    constexpr int Steps[] = {9, 11, 0, 2, 4, 5, 7}; // a … g
    if (word.size() < 2 || word[0] < 'a' || word[0] > 'g' || word.back() < '0' || word.back() > '8')
        Fail("\"" + word + "\" isn't a note such as c5, f#4 or bb3.");
    // Octave 4 begins at 60, so a4 is 9 + 60 = 69. Each sign between letter and digit then moves
    // it by one: f#4 is 66 and bb3 is 58.
    int pitch = Steps[word[0] - 'a'] + 12 * (word.back() - '0' + 1);
    for (size_t i = 1; i + 1 < word.size(); ++i)
        pitch += word[i] == '#' ? 1 : -1;
    return pitch;
}

size_t Tune::FindTrack(const std::string& name) const {
    const auto track = std::find_if(m_Tracks.begin(), m_Tracks.end(), [&](const Track& t) { return t.name == name; });
    return size_t(track - m_Tracks.begin());
}

void Tune::PlayInOrder(const std::string& order) {
    for (const std::string& word : SplitWords(order)) {
        // A word is a section, with changes of players behind a colon if there are any:
        // "verse:flute=clarinet,drums=".
        const std::string name = word.substr(0, word.find(':'));
        const auto section =
            std::find_if(m_Sections.begin(), m_Sections.end(), [&](const Section& s) { return s.name == name; });
        if (section == m_Sections.end()) Fail("the order names the section \"" + name + "\", which isn't there.");

        // Who plays each track's notes this time; nobody, if none is named.
        std::vector<size_t> players(m_Tracks.size());
        std::iota(players.begin(), players.end(), size_t(0));
        if (name != word) {
            for (const std::string& change : Split(word.substr(name.size() + 1), ',')) {
                // The limits keep substr within the text if there is no "=". The player is then
                // empty, just as in "drums=".
                const size_t equals = std::min(change.find('='), change.size());
                const std::string player = change.substr(std::min(equals + 1, change.size()));
                const size_t from = FindTrack(change.substr(0, equals)), to = FindTrack(player);
                if (from == m_Tracks.size() || (to == m_Tracks.size() && !player.empty()))
                    Fail("\"" + change +
                         "\" should name two tracks, as in \"flute=clarinet\", or one, as in \"drums=\".");
                // An empty player gives m_Tracks.size(), which stands for nobody. Changes don't
                // build on each other, so "flute=clarinet,clarinet=flute" swaps the two.
                players[from] = to;
            }
        }
        // Works on copies, because the order may name the same section again.
        for (Note note : section->notes) {
            note.track = players[note.track];
            note.start += m_Beats;
            if (note.track < m_Tracks.size()) m_Notes.push_back(note);
        }
        m_Beats += section->length;
    }
    if (m_Notes.empty()) Fail("an \"order\" of sections is needed at the end.");
    // MakeMidi needs the notes by their start to cut a ringing one short at the next of its pitch.
    std::stable_sort(m_Notes.begin(), m_Notes.end(), [](const Note& a, const Note& b) { return a.start < b.start; });
}

std::string Tune::MakeMidi(int times) const {
    std::string midi = "MThd";
    // The header has six bytes: format 1, whose tracks sound together, their number with one more
    // for the tempo, and the ticks in a beat.
    WriteNumber(midi, 6, 4);
    WriteNumber(midi, 1, 2);
    WriteNumber(midi, uint32_t(m_Tracks.size()) + 1, 2);
    WriteNumber(midi, TicksInBeat, 2);

    std::string tempo("\x00\xff\x51\x03", 4);
    // Microseconds in a beat: a tempo of 120 gives 500000.
    WriteNumber(tempo, uint32_t(std::lround(60000000 / m_Tempo)), 3);
    WriteTrack(midi, tempo);

    for (size_t t = 0; t < m_Tracks.size(); ++t) {
        const Track& track = m_Tracks[t];
        // Channel 9, counted from 0, belongs to the drums in General MIDI, so the other tracks
        // step over it: track 9 plays on channel 10.
        const int channel = track.program == 0 ? 9 : int(t) + (t >= 9);
        struct Event {
            int tick;
            bool isOn;
            int pitch;
            int loudness;
        };
        std::vector<Event> events;
        std::map<int, size_t> ends; // by pitch, where its last note ends
        const double echo = RingsOn(track.program) ? .5 : 0;
        for (int time = 0; time < times; ++time)
            for (const Note& note : m_Notes) {
                if (note.track != t) continue;
                const int start = int(std::lround((note.start + time * m_Beats) * TicksInBeat));
                // Ends one tick before the next slot: a beat from tick 480 lasts until 959.
                const int end = start + int(std::lround((note.length + echo) * TicksInBeat)) - 1;
                // Players are not machines: the first beat is firmer, and no two notes are quite alike.
                const double beat = std::fmod(note.start, m_BeatsInBar);
                // From -4 to 4, worked out from place and pitch instead of by chance, so the same
                // tune gives the same bytes. Tick 480 with pitch 60 gives 3128 % 9 - 4 = 1.
                const int life = (start / 7 * 31 + note.pitch * 17) % 9 - 4;
                const int loudness = std::clamp(84 + (beat < .01 ? 10 : 0) + (note.isLoud ? 22 : 0) + life, 1, 127);
                // A string that is struck again stops sounding on.
                if (const auto last = ends.find(note.pitch); last != ends.end())
                    events[last->second].tick = std::min(events[last->second].tick, start - 1);
                events.push_back({start, true, note.pitch, loudness});
                // The index of the event pushed next, the note's end, so that a later strike of
                // this pitch can move it forward.
                ends[note.pitch] = events.size();
                events.push_back({end, false, note.pitch, 0});
            }
        // At the same tick ends come before starts, or an end could silence the note that has just
        // begun.
        std::stable_sort(events.begin(), events.end(), [](const Event& a, const Event& b) {
            return a.tick != b.tick ? a.tick < b.tick : a.isOn < b.isOn;
        });

        std::string bytes;
        const auto write = [&](int delay, int command, int first, int second = -1) {
            WriteDelay(bytes, uint32_t(delay));
            bytes += char(command | channel);
            bytes += char(first);
            if (second >= 0) bytes += char(second);
        };
        // The text counts programs from 1, MIDI from 0; the drum kit stays at 0. This command has
        // only one value, so the second is left out.
        write(0, 0xc0, std::max(0, track.program - 1));
        write(0, 0xb0, 7, track.volume);
        write(0, 0xb0, 10, track.side);
        write(0, 0xb0, 91, track.program >= 33 && track.program <= 40 ? 20 : 70); // the room; a bass stays clear
        int now = 0;
        for (const Event& event : events) {
            // MIDI counts from the event before: ticks 0, 479 and 480 become delays of 0, 479 and
            // 1. Without the sorting above a delay could fall below 0.
            write(event.tick - now, event.isOn ? 0x90 : 0x80, event.pitch, event.loudness);
            now = event.tick;
        }
        WriteTrack(midi, bytes);
    }
    return midi;
}

void Tune::Fail(const std::string& message) const {
    throw SourceError(m_File, m_Line, message);
}

} // namespace Workshop
