#pragma once
// A movement that is played by name: what changes when. Shared by all players that show it.
// Its file looks like a scene in which each field has several values, each behind its time in seconds:
//     <Clip length="1.5" loops="true" ease="QuadInOut">
//       <Object position="0: 0 0; 0.5: 0 20; 1.5: 0 0">
//         <Object name="Lid" active="0: false; 0.5: true"><PulseHint strength="0: 1; 1: 2"/></Object>
//       </Object>
//       <Event time="0.5" method="OnOpened" text="wide"/>
//     </Clip>

#include "engine/animation/Easing.h"
#include "engine/resources/Resources.h"

namespace Engine {

class ClassInfo;
struct Field;

class Clip final : public Resource {
public:
    static const ResourceKind Kind;

    static constexpr int MostNumbers = 4;
    // One field of one object. Numbers that no key names keep what the object has.
    struct Track {
        enum class Drives { Field, Enabled, Active };

        std::string path; // below the player's object, empty for that itself
        Drives drives = Drives::Field;
        const ClassInfo* component = nullptr; // none for the object's own switch
        const Field* field = nullptr;
        int numberCount = 1;
        bool isSudden = false; // true, false and whole numbers change from one moment to the next
        Ease ease = Ease::Linear;
        struct Key {
            float time;
            float numbers[MostNumbers]; // NaN where the file says nothing
        };
        std::vector<Key> keys;

        void GetNumbers(float time, float* numbers) const;
    };
    struct Event {
        float time = 0.0f;
        std::string method, text;
    };

    const std::string& GetName() const { return m_Name; } // its file's
    float GetLength() const { return m_Length; }
    bool Loops() const { return m_Loops; } // or is over at its end
    const std::vector<Track>& GetTracks() const { return m_Tracks; }
    const std::vector<Event>& GetEvents() const { return m_Events; }

private:
    friend class ClipFile;
    std::string m_Name;
    float m_Length = 0.0f;
    bool m_Loops = false;
    std::vector<Track> m_Tracks;
    std::vector<Event> m_Events; // by time
};

} // namespace Engine
