#pragma once
// Plays clips on its object and the objects below it, one at a time.
// Switched off it stands still, and goes on where it was; meanwhile it still counts as playing.

#include "engine/animation/Clip.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string_view>
#include <vector>

namespace Engine {

// How one clip stands in one player. A new time is shown in the same frame, whatever the speed.
class ClipState {
public:
    const std::string& GetName() const { return m_Clip->GetName(); }
    float GetLength() const { return m_Clip->GetLength(); }
    float GetTime() const { return m_Time; }
    void SetTime(float seconds);
    float GetSpeed() const { return m_Speed; } // 0 stands still, below 0 runs back
    void SetSpeed(float speed) { m_Speed = speed; }
    bool Loops() const { return m_Loops; }
    void SetLooping(bool loops) { m_Loops = loops; }

private:
    friend class ClipPlayer;
    struct Driven; // a track and what it changes

    explicit ClipState(std::shared_ptr<Clip> clip) : m_Clip(std::move(clip)), m_Loops(m_Clip->Loops()) {}

    std::shared_ptr<Clip> m_Clip;
    bool m_Loops;
    float m_Time = 0.0f;
    float m_Speed = 1.0f;
    bool m_IsNew = true; // started or put somewhere since it was last shown
    std::vector<std::shared_ptr<Driven>> m_Driven;
};

class ClipPlayer : public Component {
public:
    static void Describe(Class<ClipPlayer>& type);

    // In the order in which they are listed. The pointers live as long as the player.
    const std::vector<std::unique_ptr<ClipState>>& GetStates() const { return m_States; }
    ClipState* GetState(std::string_view name) const;
    ClipState* GetCurrent() const { return m_Current; } // none while nothing plays

    // Begins at the clip's present time; at the end if it stands at 0 and runs back. The one that played is stopped.
    void Play(std::string_view name);
    void Play(); // the first clip, or the one that is set as the default
    // When the present one is over, or at once if there is none.
    void PlayQueued(std::string_view name);
    // Back to time 0; the objects stay as they are.
    void Stop();
    void Stop(std::string_view name);
    bool IsPlaying() const { return m_Current != nullptr; }
    bool IsPlaying(std::string_view name) const { return m_Current && m_Current->GetName() == name; }

    // Puts the objects where the playing clip has them now. Without one, where the default clip has them.
    void Sample();

    // For the frame loop.
    static void AdvanceAll(float seconds);
    // What began since then is drawn in its first pose already; its time and its events begin with the next frame.
    static void ShowAllNew();

protected:
    void OnLoaded() override;
    void OnCreated() override;
    void OnEnabled() override;

private:
    static void ForAllPlaying(auto&& work);
    ClipState* GetDefault() const;
    void Start(ClipState& state);
    void Advance(float seconds);
    bool Pass(ClipState& state, float from, float to, bool isFromIncluded);
    void Show(ClipState& state);
    void FindDriven(ClipState& state);

    std::vector<std::shared_ptr<Clip>> m_Clips;
    std::shared_ptr<Clip> m_DefaultClip;
    bool m_PlaysAutomatically = true;

    std::vector<std::unique_ptr<ClipState>> m_States;
    ClipState* m_Current = nullptr;
    std::vector<ClipState*> m_Queue;
};

} // namespace Engine
