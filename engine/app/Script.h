#pragma once
// A player made of text: one command a line, played against the running game. Owned by the application.
// See docs/scripts.md for the commands.

#include "engine/app/FrameLoop.h"
#include "engine/base/Math.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {

class Script final : public FrameSystem {
public:
    // Reads the whole script first: a wrong line is found before anything is played.
    static std::unique_ptr<Script> Read(const std::string& file, std::string& error);

    bool IsOver() const { return m_IsOver; }
    // What went wrong, with file and line; empty when all of it happened.
    const std::string& GetFailure() const { return m_Failure; }

    void BeginFrame() override;
    void EndFrame() override;

private:
    struct Command {
        int line = 0;
        std::vector<std::string> words;
    };
    enum class Progress { Done, Waiting };

    Progress Play(const Command& command);
    Progress PlayTouch(const Command& command);
    // Whether what the words from this one on ask for is there: "object Menu/Booth", "no text Play", "view = MENU".
    bool IsTrue(const Command& command, size_t first) const;
    std::optional<Vector2> FindPoint(const Command& command, size_t& word) const;
    void Fail(const Command& command, const std::string& problem);
    static std::string CheckWords(const std::vector<std::string>& words);

    std::string m_File;
    std::vector<Command> m_Commands;
    size_t m_Next = 0;
    double m_CommandStart = -1.0; // when the present command began
    double m_Limit = 60.0, m_LimitStart = 0.0;
    Vector2 m_From, m_To;
    bool m_IsDown = false;
    std::string m_PictureToSave;
    bool m_IsOver = false;
    std::string m_Failure;
};

} // namespace Engine
