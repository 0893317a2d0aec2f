// A picture in the shape of a mask, with an outline that is added as light: black adds nothing.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _MaskTex
#pragma texture _OutlineTex

void main() {
    vec4 face = texture(_MainTex, _MainTexUV) * texture(_MaskTex, _MaskTexUV).a;
    drawn = (face + vec4(texture(_OutlineTex, _OutlineTexUV).rgb, 0.0)) * tint;
}
