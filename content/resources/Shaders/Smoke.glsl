// What rises or floats: hidden below the edge that it comes from. Also for ice cubes.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _PositionMin -1e30

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint * step(_PositionMin, world.y);
}
