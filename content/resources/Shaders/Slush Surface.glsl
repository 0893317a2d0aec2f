// Painted slush, seen only below the surface of what is in the glass. The source is grey art of a full glass: its shape
// holds the paint, and with some relief its dark is the shade and its white the glint of the ice.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _SrcTex
#pragma number _Relief
#pragma number _PositionTop 1e30

void main() {
    vec4 art = texture(_SrcTex, _SrcTexUV);
    vec4 paint = texture(_MainTex, _MainTexUV);
    vec4 shaded = ColorGrey(art, paint * vec4(0.55, 0.3, 0.55, 1.0), paint, vec4(paint.a));
    drawn = mix(paint * art.a, shaded, _Relief) * tint * step(world.y, _PositionTop);
}
