// A gauge that changes its colour while it empties.
#pragma texture _MainTex
#pragma tint _Color
#pragma color _BaseColor
#pragma number _PositionMin -1e30
#pragma number _PositionMax 1e30

void main() {
    vec4 filling = texture(_MainTex, _MainTexUV) * tint * Premultiplied(_BaseColor);
    drawn = filling * Between(world.y, _PositionMin, _PositionMax);
}
