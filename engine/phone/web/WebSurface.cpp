/*
 * Shows a web page that a helper process loads and paints, and turns touches, wheel and keys into
 * lines for that process. Update first hears the helper's lines, which move the deadline and bring
 * the picture, the words and the links; then it checks for failure, fits the page to the screen
 * and, if this is the top layer, passes on input. After a failure m_Helper is null and Update does
 * no more, but the close button still works. Screen positions count y upwards, the page's count it
 * downwards, and m_Scale turns screen pixels into page pixels.
 */
#include "engine/phone/web/WebSurface.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"
#include "engine/input/Input.h"
#include "engine/phone/NativeBrush.h"
#include "engine/phone/NativeLayer.h"
#include "engine/phone/NativeSpinner.h"
#include "engine/phone/web/WebProtocol.h"
#include "engine/platform/Files.h"
#include "engine/resources/Resources.h"

#include <cmath>

namespace Engine {

namespace {

// Seconds for a server to begin its answer, and for the rest: a slow machine needs long to start the helper.
constexpr double AnswerLimit = 10.0, WorkLimit = 60.0;
constexpr float FadeTime = 0.2f, GlideTime = 0.3f;
// For a screen whose shorter side has 768 units; so has every page.
constexpr float TapReach = 14.0f, WheelStep = 90.0f, KeyStep = 200.0f, SlowestGlide = 20.0f;
constexpr float CloseSize = 88.0f, CloseMargin = 20.0f;

std::vector<std::string> ArgumentsFor(const WebSurface::Request& request) {
    std::vector<std::string> arguments = {"--address=" + request.address, "--whitelist=" + request.whitelist,
                                          "--blacklist=" + request.blacklist, "--cache=" + Folders::Cache() + "/web"};
    if (request.isCached) arguments.push_back("--keep");
    for (const std::string& folder : Resources::GetFolders())
        arguments.push_back("--content=" + folder);
    return arguments;
}

// Takes the next word off the text.
std::string_view TakeWord(std::string_view& text) {
    const std::string_view word = text.substr(0, text.find(' '));
    // The last word has no space behind it, so the cut is limited to what is left. "640 480" gives
    // "640" and leaves "480", which then leaves nothing.
    text.remove_prefix(std::min(text.size(), word.size() + 1));
    return word;
}
int TakeNumber(std::string_view& text) {
    // A missing or unreadable number is 0, which ReadPicture refuses as a side.
    return Text::ToInt(TakeWord(text)).value_or(0);
}

void DrawCloseButton(NativeBrush& brush, Rect place) {
    const auto disc = [&](Vector2 center, float size, Color color) {
        brush.Fill({center.x - size / 2, center.y - size / 2, size, size}, color, size / 2);
    };
    const Vector2 center = place.Center();
    const float size = place.width;
    disc(center + Vector2(0.02f, -0.06f) * size, size, {0.42f, 0.17f, 0.38f, 0.25f});
    disc(center, size, {1.0f, 0.96f, 0.89f, 1.0f});
    disc(center, size * 0.82f, {0.78f, 0.15f, 0.33f, 1.0f});
    disc(center + Vector2(-0.01f, 0.02f) * size, size * 0.77f, {0.95f, 0.27f, 0.39f, 1.0f});
    constexpr int Dots = 12; // in each arm of the cross
    // Each arm is 25 discs from corner to corner. They lie 0.0125 of the size apart on each axis
    // and are 0.115 wide, so they merge into one stroke.
    for (int i = -Dots; i <= Dots; ++i)
        for (const float slope : {-1.0f, 1.0f})
            disc(center + Vector2(1.0f, slope) * (size * 0.15f * float(i) / Dots), size * 0.115f, Color::White);
}

} // namespace

WebSurface::WebSurface(const Request& request, Listener listener)
    : m_Address(request.address), m_Listener(std::move(listener)),
      m_Helper(std::make_unique<WebHelper>(ArgumentsFor(request))), m_Deadline(Time::Real() + WorkLimit) {
    // Close is the first button from here on: FitToScreen, Tap, TakeSight and Draw count on it, so
    // it must exist before the call below.
    m_Buttons.push_back({"Close", m_Listener.closePressed, {}});
    FitToScreen();
}

WebSurface::~WebSurface() = default;

float WebSurface::GetUnit() const {
    // The shorter side decides: 1920 x 1080 gives about 1.41 pixels to a unit.
    return std::min(m_Screen.x, m_Screen.y) / 768.0f;
}

void WebSurface::FitToScreen() {
    const Vector2 screen = {float(Screen::GetWidth()), float(Screen::GetHeight())};
    if (screen == m_Screen) return;
    m_Screen = screen;
    // Shrinks the page until its longer side fits the shared memory, and never enlarges it. A
    // screen of 5120 x 2880 gives 0.8, a page of 4096 x 2304 and a zoom of 300 percent.
    m_Scale = std::min(1.0f, WebProtocol::LongestSide / std::max(screen.x, screen.y));
    m_Helper->Send(Text::Format("size {0} {1} {2}", int(screen.x * m_Scale), int(screen.y * m_Scale),
                                int(GetUnit() * m_Scale * 100.0f)));
    const Rect area = Screen::GetSafeArea();
    const float size = CloseSize * GetUnit(), inset = size + CloseMargin * GetUnit();
    // A place starts at its lower left corner, so the inset includes the button's own size: at one
    // pixel to a unit it starts 108 from the right and ends 20 from it.
    m_Buttons.front().place = {area.Right() - inset, area.Top() - inset, size, size};
}

// The layer holds the surface for the length of this call, whatever the listener does.
void WebSurface::Update() {
    // Tested again for each line, because Hear can end in Fail, which drops the helper.
    while (m_Helper) {
        const auto line = m_Helper->Receive();
        if (!line) break;
        std::string_view rest = *line;
        const std::string_view word = TakeWord(rest);
        Hear(word, rest);
    }
    if (!m_Helper) return;
    // Asked only after the waiting lines are heard, so a helper that says why it failed and then
    // ends is reported with its own reason.
    if (m_Helper->HasEnded()) return Fail("Its helper program has ended, or isn't built.");
    if (m_Deadline && Time::Real() > *m_Deadline) return Fail("No answer came in time.");
    FitToScreen();
    if (m_Picture) m_Opacity = std::min(1.0f, m_Opacity + Time::UnscaledDelta() / FadeTime);
    // Under another layer the page still loads and fades in, but a finger that was down is
    // forgotten, so its gesture can't go on later.
    if (NativeLayer::GetTop().get() != this) return m_Finger.reset();
    // Works on a copy of the touches, since Follow can run the listener's closePressed.
    for (const Touch& touch : std::vector(Input::GetTouchesAbove()))
        Follow(touch);
    FollowWheelAndKeys();
    SendScrolling();
}

void WebSurface::Hear(std::string_view word, std::string_view rest) {
    // A web address gets 10 seconds to begin its answer, anything else 60. Once "answered" comes,
    // the limit is 60 from then.
    if (word == "asking") m_Deadline = Time::Real() + (rest.starts_with("http") ? AnswerLimit : WorkLimit);
    if (word == "answered") m_Deadline = Time::Real() + WorkLimit;
    if (word == "stayed") m_Deadline.reset();
    if (word == "picture") TakePicture(rest);
    if (word == "sight") TakeSight(rest);
    if (word == "failed") Fail(rest);
    if (word == "command" && m_Listener.commanded) m_Listener.commanded(std::string(rest));
    if (word == "loaded") {
        // A loaded page has no deadline, however long it is shown, and doesn't go on with the
        // glide of the page before it.
        m_Deadline.reset();
        m_Speed = {};
        if (m_Listener.loaded) m_Listener.loaded();
    }
}

void WebSurface::Fail(std::string_view why) {
    Log::Warning("The page {0} can't be shown. {1}", m_Address, why);
    m_Helper.reset();
    m_Listener.failed();
}

void WebSurface::TakePicture(std::string_view size) {
    const int width = TakeNumber(size), height = TakeNumber(size);
    auto image = m_Helper->ReadPicture(width, height);
    // Must follow the read, because the helper may paint over the memory once it hears this. It is
    // sent even when the read failed, or no other picture would come.
    m_Helper->Send("taken");
    if (!image) return;
    // The texture object stays the same, since DrawGround gives it to the material only once.
    if (m_Picture)
        m_Picture->SetImage(std::move(*image));
    else
        m_Picture = std::make_shared<Texture>(std::move(*image));
}

void WebSurface::TakeSight(std::string_view sight) {
    const auto parts = Text::Split(sight, '\t');
    m_Words = parts.empty() ? "" : parts.front();
    // Drops the links of the last sight and keeps Close.
    m_Buttons.resize(1);
    for (size_t i = 1; i < parts.size(); ++i) {
        std::string_view link = parts[i];
        // Each call takes one more number off the link, so the order of the four matters; what
        // remains afterwards is the link's text.
        const auto next = [&] { return float(TakeNumber(link)) / m_Scale; };
        const float left = next(), top = next(), width = next(), height = next();
        // Turns the page's y over: on a screen 1080 high, a link at top 100 with height 40 starts
        // at y 940.
        const Rect place = {left, m_Screen.y - top - height, width, height};
        // Pressing a link taps its middle, so it takes the same way to the helper as a finger.
        m_Buttons.push_back({std::string(link), [this, place] { Tap(place.Center()); }, place});
    }
}

bool WebSurface::HasText(std::string_view words) const {
    return m_Words.find(words) != std::string::npos;
}

void WebSurface::Follow(const Touch& touch) {
    // One finger at a time: others are ignored until this one lifts.
    if (touch.phase == TouchPhase::Began && !m_Finger) {
        m_Finger = {touch.fingerId, touch.position};
        m_Speed = {};
    }
    if (!m_Finger || m_Finger->id != touch.fingerId) return;
    const Vector2 way = touch.position - m_Finger->start;
    if (m_Finger->isDragging) {
        m_Scrolled += touch.movement;
        // Half old, half new, so one jerky step doesn't decide the glide: a steady 800 from rest
        // gives 400, 600, 700.
        m_Speed = (m_Speed + touch.movement / touch.deltaTime) * 0.5f;
    } else if (std::hypot(way.x, way.y) > TapReach * GetUnit()) {
        m_Finger->isDragging = true;
        // The way within the reach counts too, so the page catches up with the finger when the
        // drag begins.
        m_Scrolled += way;
    }
    if (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Canceled) return;
    // A canceled touch ends the gesture without a tap, and so does one that has become a drag.
    const bool isTap = touch.phase == TouchPhase::Ended && !m_Finger->isDragging;
    m_Finger.reset();
    if (isTap) Tap(touch.position);
}

void WebSurface::Tap(Vector2 point) {
    // Comes before the links and needs no helper, so a page that has failed can still be closed.
    if (m_Buttons.front().place.Contains(point)) return m_Listener.closePressed();
    if (m_Helper)
        m_Helper->Send(Text::Format("tap {0} {1}", int(point.x * m_Scale), int((m_Screen.y - point.y) * m_Scale)));
}

void WebSurface::FollowWheelAndKeys() {
    m_Scrolled -= Input::GetWheelAbove() * (WheelStep * GetUnit());
    // A glide covers about its speed times GlideTime, so dividing by that makes one press move the
    // page by nearly KeyStep units.
    if (Input::WentDownAbove(Key::Down)) m_Speed.y += KeyStep * GetUnit() / GlideTime;
    if (Input::WentDownAbove(Key::Up)) m_Speed.y -= KeyStep * GetUnit() / GlideTime;
    if (Input::WentDownAbove(Key::Right) || Input::WentDownAbove(Key::Tab)) m_Helper->Send("focus 1");
    if (Input::WentDownAbove(Key::Left)) m_Helper->Send("focus -1");
    if (Input::WentDownAbove(Key::Enter) || Input::WentDownAbove(Key::Space)) m_Helper->Send("follow");
}

void WebSurface::SendScrolling() {
    if (!m_Finger) {
        const float kept = std::exp(-Time::UnscaledDelta() / GlideTime);
        // The exact way covered by a speed that fades exponentially over this frame, so a glide
        // goes equally far at any frame rate. Below SlowestGlide it stops instead of creeping on.
        m_Scrolled += m_Speed * (GlideTime * (1.0f - kept));
        m_Speed = std::hypot(m_Speed.x, m_Speed.y) > SlowestGlide * GetUnit() ? m_Speed * kept : Vector2();
    }
    const int x = int(m_Scrolled.x * m_Scale), y = int(m_Scrolled.y * m_Scale);
    if (x == 0 && y == 0) return;
    // Dragging right moves the view left, hence the minus. For y the turned axis cancels that out:
    // dragging up scrolls down.
    m_Helper->Send(Text::Format("scroll {0} {1}", -x, y));
    // Takes off only the whole pixels that were sent. At scale 1, 2.7 sends 2 and keeps 0.7, so
    // slow scrolling isn't lost.
    m_Scrolled -= Vector2(float(x), float(y)) / m_Scale;
}

void WebSurface::DrawGround() {
    if (!m_Picture) return;
    if (!m_Material) {
        m_Material = std::make_unique<Material>(Shader::Find("Sprite"));
        m_Material->SetTexture(m_Picture);
    }
    const Color color = Color::White.WithAlpha(m_Opacity);
    const Painter::Vertex corners[] = {{{0, 0, 0}, {0, 0}, color},
                                       {{0, m_Screen.y, 0}, {0, 1}, color},
                                       {{m_Screen.x, m_Screen.y, 0}, {1, 1}, color},
                                       {{m_Screen.x, 0, 0}, {1, 0}, color}};
    Picture::Get()->DrawQuads(*m_Material, corners);
}

void WebSurface::Draw(NativeBrush& brush) {
    // The dark veil thins as the picture fades in: 0.55 at first, 0.275 halfway, none at full
    // opacity.
    if (m_Opacity < 1.0f)
        brush.Fill({0, 0, m_Screen.x, m_Screen.y}, Color::Black.WithAlpha(0.55f * (1.0f - m_Opacity)));
    if (!m_Picture) NativeSpinner::DrawRing(brush);
    // Drawn last, to lie above the veil and the spinner's ring.
    DrawCloseButton(brush, m_Buttons.front().place);
}

} // namespace Engine
