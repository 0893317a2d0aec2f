#pragma once
// The way to OpenGL ES 3.0: whether there is a context, what is bound, and what a frame cost.
// Everything that is drawn works without a context too, as far as it doesn't need pixels; tests run that way.

#include <cstdint>

namespace Engine {

// How what is drawn meets what is there. Colours are always multiplied by their alpha.
enum class BlendFactor { Zero = 0, One = 1, OneMinusSourceAlpha = 2 };

class Device {
public:
    static constexpr int TextureUnits = 8; // that one shader can read

    struct Costs {
        int drawCalls = 0;
        int vertices = 0;
        int targets = 0; // how often another picture was drawn into
    };

    // The window tells when its context begins and ends.
    static void Begin();
    static void End();
    static bool IsReady();
    // Changes with each context: what was uploaded into an older one is gone.
    static uint32_t GetContext();

    // The present frame's costs so far, and those of the last whole one.
    static Costs& Count();
    static const Costs& GetLastFrame();
    static void FinishFrame();

    // These do nothing if it is already so.
    static void UseProgram(unsigned program);
    static void UseTexture(int unit, unsigned texture);
    static void EditTexture(unsigned texture); // the calls that follow change this one
    static void UseFramebuffer(unsigned framebuffer);
    static unsigned GetFramebuffer();
    static void UseBlend(BlendFactor source, BlendFactor destination);
    static void UseViewport(int x, int y, int width, int height);

    // Deleted textures and framebuffers must be forgotten, since their numbers are used again.
    static void DeleteTexture(uint32_t context, unsigned texture);
    static void DeleteFramebuffer(uint32_t context, unsigned framebuffer);
};

} // namespace Engine
