// What fills a gauge: it reaches from its bottom to the height that it shows.
#pragma texture _MainTex
#pragma tint _Color
#pragma number _PositionBottom -1e30
#pragma number _PositionTop 1e30

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint * Between(world.y, _PositionBottom, _PositionTop);
}
