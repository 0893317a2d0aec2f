// Grey art through a ramp of colours, dark ones at its left: breads and berries of one shape.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _SrcTex
#pragma texture _RampTex

void main() {
    vec4 art = texture(_MainTex, _MainTexUV) * texture(_SrcTex, _SrcTexUV);
    drawn = texture(_RampTex, vec2(art.g / max(art.a, 0.001), 0.5)) * art.a * tint;
}
