// A picture that shows only where another one does, which lies somewhere in the world.
#pragma texture _MainTex
#pragma texture _MaskTex
#pragma matrix _MaskMatrix
#pragma tint _Color

void main() {
    vec2 place = (_MaskMatrix * vec4(world, 1.0)).xy;
    drawn = texture(_MainTex, _MainTexUV) * tint * texture(_MaskTex, place).a;
}
