// A picture, times the colours of its vertices and of the material.
#pragma texture _MainTex
#pragma tint _Color

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint;
}
