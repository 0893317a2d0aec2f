// A stamp of glitter: grey art in three colours, which are multiplied by their alpha already.
#pragma texture _MainTex
#pragma number _SrcBlend 1
#pragma number _DstBlend 2
#pragma color _BaseColor
#pragma color _HighlightColor
#pragma color _OutlineColor

void main() {
    drawn = ColorGrey(texture(_MainTex, _MainTexUV), _OutlineColor, _BaseColor, _HighlightColor);
}
