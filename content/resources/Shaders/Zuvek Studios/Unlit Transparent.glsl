// A plain picture.
#pragma texture _MainTex
#pragma tint _Color

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint;
}
