#pragma once
// What the spoken lines say: the tables of "NAME: text" that lie beside the clips, "Audio/VO/LOCALE/FAMILY.txt".
// Asked by the AudioManager, which owns nothing of it, and by whoever checks the content.

#include <map>
#include <string>

namespace Engine {
class AudioClip;
}

class SpokenTexts {
public:
    struct Line {
        std::string text;
        std::string place; // file and line
    };
    // All of one language, by the paths of their clips: "Audio/VO/en/Album_Welcome1".
    static std::map<std::string, Line> Load(const std::string& locale);

    // The title of a clip is what was said; its line may have been rewritten since.
    static bool IsOutdated(const Engine::AudioClip& clip);
};
