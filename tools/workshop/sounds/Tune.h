// A piece of music as text (docs/workshop.md), turned into a MIDI file for the synthesizer.
#pragma once

#include <string>
#include <vector>

namespace Workshop {

class Tune {
public:
    /** Faults throw SourceError with the line. */
    Tune(const std::string& file, const std::string& text);

    bool IsLoop() const { return m_IsLoop; }
    /** Seconds from the first beat to the end of the last bar. */
    double Length() const;
    /** Played so many times in a row. */
    std::string MakeMidi(int times) const;

private:
    struct Track {
        std::string name;
        int program = 0; ///< General MIDI, from 1; 0 is the drum kit
        int volume = 90;
        int side = 64;
    };
    struct Note {
        size_t track;
        int pitch;
        double start; ///< beats
        double length;
        bool isLoud;
    };

    void ReadHead(const std::vector<std::string>& words);
    void ReadBars(size_t track, const std::string& line);
    void ReadBar(size_t track, const std::string& bar, double start);
    void AddSlot(size_t track, const std::string& word, double start, double length, std::vector<size_t>& held);
    int ReadPitch(size_t track, const std::string& word) const;
    size_t FindTrack(const std::string& name) const; ///< their number if there is none
    void PlayInOrder(const std::string& order);
    [[noreturn]] void Fail(const std::string& message) const;

    std::string m_File;
    int m_Line = 0;
    double m_Tempo = 120;
    int m_BeatsInBar = 4;
    bool m_IsLoop = false;
    std::vector<Track> m_Tracks;

    struct Section {
        std::string name;
        std::vector<Note> notes;
        double length = 0;
    };
    std::vector<Section> m_Sections;
    std::vector<Note> m_Notes; ///< the whole piece, in the order of playing
    double m_Beats = 0;
};

} // namespace Workshop
