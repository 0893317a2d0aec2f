// A liquid up to its surface. A mixture of two takes its colour from a ramp, by the share of the second.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _PositionMax 1e30
#pragma texture _RampTex
#pragma number _Ratio

void main() {
    vec4 mixture = texture(_RampTex, vec2(_Ratio, 0.5));
    drawn = texture(_MainTex, _MainTexUV) * tint * mixture * step(world.y, _PositionMax);
}
