// Painted sprinkles, which hold only where there is icing.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _IcingTex

void main() {
    drawn = texture(_MainTex, _MainTexUV) * tint * texture(_IcingTex, _IcingTexUV).a;
}
