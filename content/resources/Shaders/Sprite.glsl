// A picture, times the colours of its vertices and of the material. Also for paint and photos: every texture reaches the
// device multiplied by its alpha.
#pragma texture _MainTex
#pragma tint _Color

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint;
}
