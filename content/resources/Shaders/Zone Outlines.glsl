// The lines of a colouring picture: wherever the map goes from one zone to another.
#pragma texture _MainTex
#pragma tint _Color 0.3 0.2 0.15 1

void main() {
    ivec2 size = textureSize(_MainTex, 0);
    ivec2 pixel = ivec2(_MainTexUV * vec2(size));
    float here = texelFetch(_MainTex, clamp(pixel, ivec2(0), size - 1), 0).g;
    float line = 0.0;
    for (int y = -1; y <= 1; ++y)
        for (int x = -1; x <= 1; ++x) {
            float there = texelFetch(_MainTex, clamp(pixel + ivec2(x, y), ivec2(0), size - 1), 0).g;
            line += step(0.0019, abs(there - here));
        }
    drawn = tint * min(line / 3.0, 1.0);
}
