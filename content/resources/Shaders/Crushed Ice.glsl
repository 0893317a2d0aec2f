// Grey art of ice up to its surface, with glints and deep shades in the colour that a ramp gives by the share of juice.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _PositionMax 1e30
#pragma texture _RampTex
#pragma number _Ratio 1

void main() {
    vec4 juice = texture(_RampTex, vec2(_Ratio, 0.5));
    vec4 shade = vec4(juice.rgb * juice.rgb * juice.rgb * 0.8, 1.0);
    drawn = ColorGrey(texture(_MainTex, _MainTexUV), shade, juice, vec4(1.0)) * tint * step(world.y, _PositionMax);
}
