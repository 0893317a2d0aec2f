#include "engine/developer/DeveloperOverlay.h"

#include "engine/base/Allocations.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/device/Window.h"
#include "engine/scene/World.h"

#include <GLES3/gl3.h>
#include <SDL.h>
#include <imgui.h>

#include <cstring>

namespace Engine {

namespace {
Static<Event<>> s_Drawing;

void TakeKey(SDL_Scancode code, bool isDown) {
    ImGuiIO& io = ImGui::GetIO();
    for (auto [key, its] :
         {std::pair(ImGuiKey_Tab, SDL_SCANCODE_TAB), std::pair(ImGuiKey_Enter, SDL_SCANCODE_RETURN),
          std::pair(ImGuiKey_Backspace, SDL_SCANCODE_BACKSPACE), std::pair(ImGuiKey_LeftArrow, SDL_SCANCODE_LEFT),
          std::pair(ImGuiKey_RightArrow, SDL_SCANCODE_RIGHT)}) {
        if (its != code) continue;
#if IMGUI_VERSION_NUM < 18700 // Debian 12's has only tables
        io.KeyMap[key] = key;
        io.KeysDown[key] = isDown;
#else
        io.AddKeyEvent(key, isDown);
#endif
    }
}
} // namespace

DeveloperOverlay::DeveloperOverlay() {
    Window::EventArrived().Add(this, &DeveloperOverlay::TakeEvent);
}

DeveloperOverlay::~DeveloperOverlay() {
    if (m_Context) ImGui::DestroyContext(m_Context);
}

Event<>& DeveloperOverlay::Drawing() {
    return *s_Drawing;
}

void DeveloperOverlay::SetShown(bool isShown) {
    m_IsShown = isShown;
    if (isShown && !m_Context) Start();
}

void DeveloperOverlay::Start() {
    m_Context = ImGui::CreateContext();
    ImGuiIO& io = ImGui::GetIO();
    io.IniFilename = nullptr; // nothing is written beside the game
    ImFontConfig font;
    font.SizePixels = std::max(13.0f, Screen::GetHeight() / 55.0f);
    io.Fonts->AddFontDefault(&font);
    unsigned char* pixels = nullptr;
    int width = 0, height = 0;
    io.Fonts->GetTexDataAsRGBA32(&pixels, &width, &height);
    Image image(width, height);
    std::memcpy(image.GetPixels(), pixels, size_t(width) * height * 4);
    m_Material = std::make_shared<Material>(Shader::Find("Sprite"));
    m_Material->SetTexture(std::make_shared<Texture>(std::move(image)));
}

void DeveloperOverlay::TakeEvent(const SDL_Event& event) {
    if (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_F1 && !event.key.repeat) SetShown(!m_IsShown);
    if (!m_IsShown) return;
    ImGuiIO& io = ImGui::GetIO();
    switch (event.type) {
    case SDL_MOUSEMOTION:
        io.MousePos = ImVec2(float(event.motion.x), float(event.motion.y));
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT) io.MouseDown[0] = event.type == SDL_MOUSEBUTTONDOWN;
        break;
    case SDL_MOUSEWHEEL:
        io.MouseWheel += event.wheel.preciseY;
        break;
    case SDL_TEXTINPUT:
        io.AddInputCharactersUTF8(event.text.text);
        break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        TakeKey(event.key.keysym.scancode, event.type == SDL_KEYDOWN);
        break;
    default:
        break;
    }
}

void DeveloperOverlay::Render() {
    m_FrameTimes[m_Frame++ % std::size(m_FrameTimes)] = Time::UnscaledDelta() * 1000.0f;
    int64_t allocations = CountAllocations() - m_Allocations;
    m_Allocations += allocations;
    if (!m_IsShown) return;

    ImGuiIO& io = ImGui::GetIO();
    io.DisplaySize = ImVec2(float(Screen::GetWidth()), float(Screen::GetHeight()));
    io.DeltaTime = std::max(Time::UnscaledDelta(), 0.001f);
    ImGui::NewFrame();
    if (ImGui::Begin("Frame", nullptr, ImGuiWindowFlags_AlwaysAutoResize)) {
        Device::Costs costs = Device::Count();
        ImGui::Text("%.1f ms between frames", m_FrameTimes[(m_Frame - 1) % std::size(m_FrameTimes)]);
        ImGui::PlotLines("##times", m_FrameTimes, std::size(m_FrameTimes), m_Frame % std::size(m_FrameTimes), nullptr,
                         0.0f, 50.0f, ImVec2(240, 50));
        ImGui::Text("%d draw calls, %d vertices, %d changes of target", costs.drawCalls, costs.vertices, costs.targets);
        ImGui::Text("%d allocations, %d objects", int(allocations), World::CountObjects());
    }
    ImGui::End();
    s_Drawing->Raise();
    ImGui::Render();

    if (!Picture::Cover().BeginDrawing()) return;
    glEnable(GL_SCISSOR_TEST);
    const ImDrawData& data = *ImGui::GetDrawData();
    for (int i = 0; i < data.CmdListsCount; ++i)
        for (const ImDrawCmd& command : data.CmdLists[i]->CmdBuffer)
            Draw(*data.CmdLists[i], command);
    glDisable(GL_SCISSOR_TEST);
}

void DeveloperOverlay::Draw(const ImDrawList& list, const ImDrawCmd& command) {
    ImVec4 clip = command.ClipRect;
    float height = Screen::GetHeight();
    if (command.UserCallback || clip.z <= clip.x || clip.w <= clip.y) return;
    glScissor(int(clip.x), int(height - clip.w), int(clip.z - clip.x), int(clip.w - clip.y));

    Painter& painter = Painter::Get();
    painter.BeginPixels({float(Screen::GetWidth()), height});
    std::vector<uint32_t> triangles(list.IdxBuffer.Data + command.IdxOffset,
                                    list.IdxBuffer.Data + command.IdxOffset + command.ElemCount);
    Painter::Vertex* vertex = painter.Add(*m_Material, list.VtxBuffer.Size, triangles);
    for (const ImDrawVert& from : list.VtxBuffer) {
        ImVec4 color = ImGui::ColorConvertU32ToFloat4(from.col);
        *vertex++ = {{from.pos.x, height - from.pos.y}, {from.uv.x, from.uv.y}, {color.x, color.y, color.z, color.w}};
    }
    painter.Finish();
}

} // namespace Engine
