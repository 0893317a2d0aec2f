// A picture from one place to another, left to right; a cut that grows.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _PositionMin -1e30
#pragma number _PositionMax 1e30

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint * Between(world.x, _PositionMin, _PositionMax);
}
