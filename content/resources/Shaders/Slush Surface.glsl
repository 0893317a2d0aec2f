// Painted slush, seen only below the surface of what is in the glass.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _PositionTop 1e30

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint * step(world.y, _PositionTop);
}
