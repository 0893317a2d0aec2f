// A stamp that stays inside one zone of a colouring picture: where the map, as large as the canvas, has that zone's green.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _SrcBlend 1
#pragma number _DstBlend 2
#pragma texture _SrcTex
#pragma number _CurrentZone
#pragma number _TexWidth
#pragma number _TexHeight

void main() {
    ivec2 pixel = clamp(ivec2(world.xy), ivec2(0), ivec2(_TexWidth, _TexHeight) - 1);
    float difference = abs(texelFetch(_SrcTex, pixel, 0).g - _CurrentZone);
    drawn = texture(_MainTex, _MainTexUV) * tint * step(difference, 0.0019);
}
