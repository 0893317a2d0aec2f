#pragma once
// One web page over the whole game, with a button that closes it. Fingers, wheel and keys move it; its links in sight
// are the surface's other buttons. Owned by the worker that opened it, which also puts it on the layer.

#include "engine/base/OutsideWait.h"
#include "engine/phone/NativeSurface.h"
#include "engine/phone/web/WebHelper.h"

#include <memory>

namespace Engine {

class Material;
class Texture;
struct Touch;

class WebSurface final : public NativeSurface {
public:
    struct Request {
        std::string address;              // http, https, or a page of the content: game://content/Pages/…
        std::string whitelist, blacklist; // domains with "," between them; they count for all that the page loads
        bool isCached = false;            // on the disk, for later runs
    };
    // Each may destroy the surface. After `failed` nothing more happens.
    struct Listener {
        std::function<void()> loaded, failed, closePressed;
        std::function<void(const std::string& command)> commanded;
    };

    WebSurface(const Request& request, Listener listener);
    ~WebSurface() override;

    void Update() override;
    void DrawGround() override;
    void Draw(NativeBrush& brush) override;
    void PressBack() override { m_Listener.closePressed(); }
    bool FollowsFingers() const override { return true; }
    bool HasText(std::string_view words) const override;

private:
    struct Finger {
        int id;
        Vector2 start;
        bool isDragging = false;
    };

    void Hear(std::string_view word, std::string_view rest);
    void TakePicture(std::string_view size);
    void TakeSight(std::string_view sight);
    void Fail(std::string_view why);
    void FitToScreen();
    void Follow(const Touch& touch);
    void FollowWheelAndKeys();
    void Tap(Vector2 point);
    void SendScrolling();
    float GetUnit() const;

    std::string m_Address;
    Listener m_Listener;
    std::unique_ptr<WebHelper> m_Helper; // none once it has failed
    OutsideWait m_Wait;
    std::optional<double> m_Deadline; // while a page is on its way

    Vector2 m_Screen;
    float m_Scale = 1.0f; // pixels of the page for one of the screen; less on a very large one
    std::shared_ptr<Texture> m_Picture;
    std::unique_ptr<Material> m_Material;
    float m_Opacity = 0.0f;
    std::string m_Words; // in sight

    std::optional<Finger> m_Finger;
    Vector2 m_Speed, m_Scrolled; // of the content, as the finger moves it; what the helper hasn't been told yet
};

} // namespace Engine
