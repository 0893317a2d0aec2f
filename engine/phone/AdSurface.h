#pragma once
// An advertisement on the phone's own layer: a picture or a film in a frame that says what it is, with one button to
// close it and one that leads on. Owned by the ad client, which puts it on the layer and takes it off.

#include "engine/audio/films/Film.h"
#include "engine/audio/films/FilmScreen.h"
#include "engine/base/Event.h"
#include "engine/phone/NativeSurface.h"

#include <memory>

namespace Engine {

class Image;

class AdSurface final : public NativeSurface {
public:
    struct Words {
        std::string label, close;
        std::string open; // empty for an ad that leads nowhere
    };

    AdSurface(Words words, Image picture);
    // Its volume holds even while the game is silenced.
    AdSurface(Words words, const std::string& film, const std::string& sound, float volume);

    Event<> CloseAsked, Clicked;
    Event<> Completed; // a film has been seen to its end; its last picture stays

    // While it is off the layer.
    void SetPaused(bool isPaused);

    void Update() override;
    void DrawGround() override;
    void Draw(NativeBrush& brush) override;
    void PressBack() override { CloseAsked.Raise(); }
    bool HasText(std::string_view words) const override { return m_Words.label.find(words) != std::string::npos; }

private:
    explicit AdSurface(Words words);
    void Arrange();

    Words m_Words;
    Vector2 m_Size = {16.0f, 9.0f}; // of what is shown
    Rect m_Place, m_LabelPlace;
    float m_SecondsShown = 0.0f;
    std::shared_ptr<Material> m_Picture;
    std::unique_ptr<Film> m_Film;
    std::unique_ptr<FilmScreen> m_Screen;
    bool m_IsCompleted = false;
};

} // namespace Engine
