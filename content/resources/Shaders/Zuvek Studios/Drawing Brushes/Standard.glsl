// A stamp of a brush. A source factor of 1 paints it, 0 takes away what is under it.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _SrcBlend 1
#pragma number _DstBlend 2

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint;
}
