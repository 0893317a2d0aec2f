// The colours of one picture in the shape of another.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _SrcTex

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint * texture(_SrcTex, _SrcTexUV).a;
}
