// Painted sprinkles, which hold only where there is icing: on its paint, and within the shape of the dish (the source).
// The stamps are flat; light and shadow are added here.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _IcingTex
#pragma texture _SrcTex
// Towards the light, as shares of the canvas's width and height.
#pragma vector _Thickness -0.0022 0.0042 0 0

void main() {
    vec4 grain = texture(_MainTex, _MainTexUV);
    float lit = texture(_MainTex, _MainTexUV + _Thickness.xy).a;
    float shaded = texture(_MainTex, _MainTexUV - _Thickness.xy).a;
    grain.rgb = mix(grain.rgb, vec3(grain.a), 0.4 * (1.0 - lit)) * mix(vec3(0.8, 0.7, 0.82), vec3(1.0), shaded);
    grain += vec4(0.35, 0.14, 0.34, 1.0) * 0.4 * lit * (1.0 - grain.a);

    float holds = smoothstep(0.45, 0.7, texture(_IcingTex, _IcingTexUV).a) * texture(_SrcTex, _SrcTexUV).a;
    drawn = grain * tint * holds;
}
