#include "engine/graphics/device/Device.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <iterator>
#include <string_view>

namespace Engine {

namespace {

struct State {
    bool isReady = false;
    bool isSoftware = false; // without a graphics card the processor draws, on threads of its own
    uint32_t context = 0;
    unsigned program = 0, framebuffer = 0;
    int unit = 0;
    std::array<unsigned, Device::TextureUnits> textures = {};
    BlendFactor source = BlendFactor::One, destination = BlendFactor::Zero;
    std::array<int, 4> viewport = {};
    Device::Costs now, last;
    GLsync finished = nullptr; // the latest picture that was waited for
};
State s_State;

// The software renderer frees the mark by which it knows that a picture is done as soon as that can be read off it,
// though one of its threads may still be letting go of it. Held here, it lives until the next picture is done.
void FinishPicture() {
    glFinish();
    glDeleteSync(std::exchange(s_State.finished, glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0)));
}

void ActivateUnit(int unit) {
    if (s_State.unit == unit) return;
    s_State.unit = unit;
    glActiveTexture(GL_TEXTURE0 + unit);
}

GLenum ToGL(BlendFactor factor) {
    switch (factor) {
    case BlendFactor::Zero:
        return GL_ZERO;
    case BlendFactor::One:
        return GL_ONE;
    case BlendFactor::OneMinusSourceAlpha:
        break;
    }
    return GL_ONE_MINUS_SRC_ALPHA;
}

} // namespace

void Device::Begin() {
    uint32_t context = s_State.context + 1;
    s_State = {};
    s_State.context = context;
    s_State.isReady = true;
    const auto* renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    s_State.isSoftware = renderer && std::string_view(renderer).starts_with("llvmpipe");
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ZERO);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_DITHER);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
}

void Device::End() {
    s_State.isReady = false;
}

bool Device::IsReady() {
    return s_State.isReady;
}

uint32_t Device::GetContext() {
    return s_State.context;
}

Device::Costs& Device::Count() {
    return s_State.now;
}

const Device::Costs& Device::GetLastFrame() {
    return s_State.last;
}

void Device::FinishFrame() {
    s_State.last = s_State.now;
    s_State.now = {};
}

void Device::UseProgram(unsigned program) {
    if (s_State.program == program) return;
    s_State.program = program;
    glUseProgram(program);
}

void Device::UseTexture(int unit, unsigned texture) {
    if (s_State.textures[unit] == texture) return;
    ActivateUnit(unit);
    s_State.textures[unit] = texture;
    glBindTexture(GL_TEXTURE_2D, texture);
}

void Device::EditTexture(unsigned texture) {
    ActivateUnit(0);
    UseTexture(0, texture);
}

void Device::UseFramebuffer(unsigned framebuffer) {
    if (s_State.framebuffer == framebuffer) return;
    // Of several pictures under way at once, the renderer keeps some with all their textures until there are as many
    // again, though these are long deleted: up to 80 MB from former screens.
    if (s_State.isSoftware) FinishPicture();
    s_State.framebuffer = framebuffer;
    ++s_State.now.targets;
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
}

unsigned Device::GetFramebuffer() {
    return s_State.framebuffer;
}

void Device::UseBlend(BlendFactor source, BlendFactor destination) {
    if (s_State.source == source && s_State.destination == destination) return;
    s_State.source = source;
    s_State.destination = destination;
    glBlendFunc(ToGL(source), ToGL(destination));
}

void Device::UseViewport(int x, int y, int width, int height) {
    std::array<int, 4> viewport = {x, y, width, height};
    if (s_State.viewport == viewport) return;
    s_State.viewport = viewport;
    glViewport(x, y, width, height);
}

void Device::DeleteTexture(uint32_t context, unsigned texture) {
    if (!texture || !s_State.isReady || context != s_State.context) return;
    std::replace(s_State.textures.begin(), s_State.textures.end(), texture, 0u);
    glDeleteTextures(1, &texture);
}

void Device::DeleteFramebuffer(uint32_t context, unsigned framebuffer) {
    if (!framebuffer || !s_State.isReady || context != s_State.context) return;
    if (s_State.framebuffer == framebuffer) UseFramebuffer(0);
    glDeleteFramebuffers(1, &framebuffer);
}

} // namespace Engine
