// Buttons and backgrounds of the interface: one set of grey art for every colour scheme.
#pragma keyword USE_GRAYSCALE_COLORING
#pragma keyword USE_VERTEX_COLORS
#pragma texture _MainTex
#pragma tint _Color
#pragma color _GrayscaleBaseColor
#pragma color _GrayscaleHighlightColor
#pragma color _GrayscaleOutlineColor

void main() {
    drawn = texture(_MainTex, _MainTexUV);
#ifdef USE_GRAYSCALE_COLORING
    drawn = ColorGrey(drawn, Premultiplied(_GrayscaleOutlineColor), Premultiplied(_GrayscaleBaseColor),
                      Premultiplied(_GrayscaleHighlightColor));
#endif
#ifdef USE_VERTEX_COLORS
    drawn *= tint;
#endif
}
