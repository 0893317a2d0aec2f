// A surface that runs through a shape: waves, the dough's print on a rolling pin. Its texture must repeat.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _SrcTex

void main() {
    drawn = texture(_SrcTex, _SrcTexUV) * texture(_MainTex, _MainTexUV).a * tint;
}
