// A picture without alpha that is added as light: black adds nothing.
#pragma texture _MainTex
#pragma tint _Color

void main() {
    drawn = vec4(texture(_MainTex, _MainTexUV).rgb, 0.0) * tint;
}
