// A tool that stands in a mixture: hidden below the surface, and fading in above it.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _PositionMin -1e30
#pragma number _PositionMax 1e30
#pragma number _FadeDistance

void main() {
    float shown = clamp((world.y - _PositionMin) / max(_FadeDistance, 0.001), 0.0, 1.0);
    drawn = texture(_MainTex, _MainTexUV) * tint * shown;
}
