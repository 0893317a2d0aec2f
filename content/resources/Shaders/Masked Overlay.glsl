// A picture that shows where a canvas has been painted.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _MaskTex

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint * texture(_MaskTex, _MaskTexUV).a;
}
