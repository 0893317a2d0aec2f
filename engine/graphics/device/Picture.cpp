/*
 * Keeps two textures of the screen's size and swaps them instead of copying back. Get hands out
 * the shown one and makes it anew when the screen's size has changed. Filter draws the shown one
 * into the spare and swaps. Cover copies it, then sets it aside as the spare until Uncover swaps
 * it back.
 */
#include "engine/graphics/device/Picture.h"

#include "engine/base/Static.h"
#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Screen.h"

#include <GLES3/gl3.h>

namespace Engine {

namespace {

struct Pictures {
    std::shared_ptr<RenderTexture> shown, spare;
    bool isWanted = true;
    bool isCovered = false; // the cameras' own picture is the spare one
};
Static<Pictures> s_Pictures;

std::shared_ptr<RenderTexture> CreateForScreen() {
    return std::make_shared<RenderTexture>(Screen::GetWidth(), Screen::GetHeight());
}
bool FitsScreen(const RenderTexture& picture) {
    return picture.GetWidth() == Screen::GetWidth() && picture.GetHeight() == Screen::GetHeight();
}

// Framebuffer 0 is the window. The source is asked for first, as a texture that isn't made yet
// binds framebuffers while it is made.
void Copy(const RenderTexture& from, unsigned framebuffer) {
    unsigned source = from.GetFramebuffer();
    Device::UseFramebuffer(framebuffer);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
    glBlitFramebuffer(0, 0, from.GetWidth(), from.GetHeight(), 0, 0, Screen::GetWidth(), Screen::GetHeight(),
                      GL_COLOR_BUFFER_BIT, FitsScreen(from) ? GL_NEAREST : GL_LINEAR);
    // Reading is pointed at the target again, so that it doesn't stay on the source after the
    // copy.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
}

} // namespace

const std::shared_ptr<RenderTexture>& Picture::Get() {
    std::shared_ptr<RenderTexture>& shown = s_Pictures->shown;
    if (!shown || !FitsScreen(*shown)) {
        // The old picture is held until its content has been stretched into the new one.
        std::shared_ptr<RenderTexture> before = std::move(shown);
        shown = CreateForScreen();
        if (!before)
            shown->Clear(Color::Black);
        else if (Device::IsReady())
            Copy(*before, shown->GetFramebuffer());
    }
    return shown;
}

void Picture::Filter(Material& material) {
    const std::shared_ptr<RenderTexture>& shown = Get();
    std::shared_ptr<RenderTexture>& spare = s_Pictures->spare;
    if (!spare || !FitsScreen(*spare)) spare = CreateForScreen();
    // GL can't reliably read a texture while drawing into it, hence the second one.
    spare->DrawFiltered(shown, material);
    std::swap(s_Pictures->shown, spare);
}

RenderTexture& Picture::Cover() {
    Pictures& pictures = *s_Pictures;
    if (pictures.isCovered) return *Get(); // by another layer, which stays below
    // Makes sure that there is a shown picture of the right size to copy from.
    Get();
    if (!pictures.spare || !FitsScreen(*pictures.spare)) pictures.spare = CreateForScreen();
    if (Device::IsReady()) Copy(*pictures.shown, pictures.spare->GetFramebuffer());
    std::swap(pictures.shown, pictures.spare);
    pictures.isCovered = true;
    return *pictures.shown;
}

void Picture::Uncover() {
    // The exchange makes a second call harmless: without a cover nothing is swapped.
    if (std::exchange(s_Pictures->isCovered, false)) std::swap(s_Pictures->shown, s_Pictures->spare);
}

bool Picture::IsWanted() {
    return s_Pictures->isWanted;
}

void Picture::SetWanted(bool isWanted) {
    s_Pictures->isWanted = isWanted;
}

void Picture::CopyToWindow() {
    Copy(*Get(), 0);
}

} // namespace Engine
