#include "engine/app/ContactSheet.h"

#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/device/Shader.h"
#include "engine/input/Input.h"
#include "engine/phone/NativeBrush.h"
#include "engine/platform/Files.h"

#include <cstring>
#include <filesystem>

namespace Engine {

namespace {

constexpr int TileWidth = 640, Gap = 6, PageHeight = 2000;
constexpr double LongestBeginning = 1.5; // seconds; it is taken before the first touch
constexpr size_t MostMiddles = 8;

// Small, with the fingers that are down and the caption.
Image TakeTile(const std::string& caption) {
    const float scale = float(TileWidth) / float(Screen::GetWidth());
    RenderTexture tile(TileWidth, int(float(Screen::GetHeight()) * scale));
    Material plain(Shader::Find("Sprite"));
    tile.DrawFiltered(Picture::Get(), plain);
    tile.BeginDrawing();
    Painter& painter = Painter::Get();
    painter.BeginPixels(tile.GetSize());
    NativeBrush brush(painter, tile.GetSize());
    constexpr float Dot = 6.0f, Letters = 13.0f, Width = 290.0f, Height = 19.0f;
    for (const Touch& touch : Input::GetTouches())
        brush.Fill({touch.position.x * scale - Dot, touch.position.y * scale - Dot, 2 * Dot, 2 * Dot},
                   {0, 0.3f, 1, 0.8f}, Dot);
    if (!caption.empty()) {
        brush.Fill({(TileWidth - Width) / 2, tile.GetSize().y - Height, Width, Height}, {0, 0, 0, 0.6f});
        brush.Write(brush.Arrange(caption, Letters, TileWidth), Letters, {TileWidth / 2, tile.GetSize().y},
                    Color::White);
    }
    painter.Finish();
    return tile.ReadImage();
}

void Paste(Image& page, const Image& tile, int left, int bottom, int height) {
    for (int y = 0; y < std::min(tile.GetHeight(), height); ++y)
        std::memcpy(page.GetPixels() + 4 * ((bottom + y) * page.GetWidth() + left),
                    tile.GetPixels() + 4 * y * TileWidth, 4 * TileWidth);
}

} // namespace

void ContactSheet::BeginFrame() {
    std::string step = Probes::Read("step");
    m_Moment = ChooseMoment(step);
    if (m_Moment == Moment::End) step.clear(); // the next one may have begun: it is seen a frame later
    m_LastStep = std::move(step);
    if (m_Moment != Moment::None) Picture::SetWanted(true);
}

ContactSheet::Moment ContactSheet::ChooseMoment(const std::string& step) {
    if (!m_LastStep.empty() && step != m_LastStep) return Moment::End;
    if (step.empty()) return Moment::None;
    if (m_Rows.empty() || m_Rows.back().step != step) {
        Row& row = m_Rows.emplace_back();
        row.step = step;
        row.caption = step + "  " + Probes::Read("view");
        row.start = Time::Real();
    }
    Row& row = m_Rows.back();
    const bool isTouched = !Input::GetTouches().empty();
    if (row.beginning.IsEmpty())
        return isTouched || Time::Real() - row.start > LongestBeginning ? Moment::Beginning : Moment::None;
    if (Time::Real() < row.nextMiddle || (row.hasWork && !isTouched)) return Moment::None;
    if (isTouched && !std::exchange(row.hasWork, true)) {
        row.middles.clear();
        row.gap = Row().gap;
    }
    return Moment::Middle;
}

void ContactSheet::EndFrame() {
    if (m_Moment == Moment::None) return;
    Row& row = m_Rows.back();
    if (m_Moment == Moment::Beginning) row.beginning = TakeTile(row.caption);
    if (m_Moment == Moment::Middle) KeepMiddle(row, TakeTile(""));
    if (m_Moment == Moment::End) row.end = TakeTile("");
    row.nextMiddle = Time::Real() + row.gap;
}

void ContactSheet::KeepMiddle(Row& row, Image picture) {
    row.middles.push_back(std::move(picture));
    if (row.middles.size() < MostMiddles) return;
    for (size_t i = 0; i < MostMiddles / 2; ++i)
        row.middles[i] = std::move(row.middles[2 * i + 1]);
    row.middles.resize(MostMiddles / 2);
    row.gap *= 2;
}

bool ContactSheet::Save(const std::string& file) {
    const int tileHeight = TileWidth * Screen::GetHeight() / Screen::GetWidth();
    const size_t rowsOnPage = size_t(std::max(PageHeight / (tileHeight + Gap), 1));
    const std::string stem = std::filesystem::path(file).replace_extension();
    for (size_t first = 0; first < m_Rows.size(); first += rowsOnPage) {
        const int count = int(std::min(rowsOnPage, m_Rows.size() - first));
        Image page(3 * TileWidth + 2 * Gap, count * (tileHeight + Gap) - Gap);
        for (int i = 0; i < count; ++i) {
            const Row& row = m_Rows[first + size_t(i)];
            const int bottom = (count - 1 - i) * (tileHeight + Gap);
            Paste(page, row.beginning, 0, bottom, tileHeight);
            const Image& middle = row.middles.empty() ? row.beginning : row.middles[row.middles.size() / 2];
            Paste(page, middle, TileWidth + Gap, bottom, tileHeight);
            Paste(page, row.end, 2 * (TileWidth + Gap), bottom, tileHeight);
        }
        const std::string path = Text::Format("{0}-{1}.png", stem, first / rowsOnPage + 1);
        const auto png = page.EncodePng();
        if (!Files::Write(path, {reinterpret_cast<const char*>(png.data()), png.size()})) return false;
        Log::Information("The contact sheet has the page {0}", path);
    }
    return !m_Rows.empty();
}

} // namespace Engine
