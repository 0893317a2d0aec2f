// A picture between two places from left to right. Some trays call the right end the top, others the left one.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _PositionBottom -1e30
#pragma number _PositionTop 1e30

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint * Between(world.x, min(_PositionBottom, _PositionTop), max(_PositionBottom, _PositionTop));
}
