// A picture from one height of the world to another; a cut that grows.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _PositionMin -1e30
#pragma number _PositionMax 1e30

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint * Between(world.y, _PositionMin, _PositionMax);
}
