// Grey art in the colours of an icing, a dough, a mixture.
#pragma texture _MainTex
#pragma tint _Color
#pragma color _BaseColor
#pragma color _HighlightColor
#pragma color _OutlineColor

void main() {
    drawn = tint * ColorGrey(texture(_MainTex, _MainTexUV), Premultiplied(_OutlineColor), Premultiplied(_BaseColor),
                             Premultiplied(_HighlightColor));
}
