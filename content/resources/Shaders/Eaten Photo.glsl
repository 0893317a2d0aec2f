// A photo of a dessert without what was bitten off: the main texture is the canvas that holds the bites.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _SrcTex

void main() {
    drawn = texture(_SrcTex, _SrcTexUV) * tint * (1.0 - texture(_MainTex, _MainTexUV).a);
}
