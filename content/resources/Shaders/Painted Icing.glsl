// Paint as a thick, glossy covering on a dish: icing, glaze, a spread. The main texture is the canvas. The source is
// grey art of the whole covering: its shape holds the paint, its dark is the shade and its white the gleam.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _SrcTex
// How far the paint's edges reach towards the light, as shares of the canvas's width and height.
#pragma vector _Thickness -0.005 0.009 0 0

void main() {
    vec4 art = texture(_SrcTex, _SrcTexUV);
    vec4 paint = texture(_MainTex, _MainTexUV);
    vec4 lit = texture(_MainTex, _MainTexUV + _Thickness.xy);
    vec4 shaded = texture(_MainTex, _MainTexUV - _Thickness.xy);

    // The paint's own edges stand out, and a little those between its strokes.
    float grooves = clamp(dot(shaded.rgb - lit.rgb, vec3(0.3)), -0.05, 0.07);
    float grey = clamp(art.g / max(art.a, 0.001) + 0.26 * (shaded.a - lit.a) + grooves, 0.0, 1.0) * 2.0;
    vec3 base = paint.rgb / max(paint.a, 0.001);
    vec3 color = mix(mix(base * base * vec3(0.62, 0.4, 0.58), base, min(grey, 1.0)), vec3(1.0), max(grey - 1.0, 0.0));

    float cover = art.a * smoothstep(0.45, 0.7, paint.a);
    float shadow = 0.34 * smoothstep(0.3, 0.9, lit.a) * texture(_SrcTex, _SrcTexUV + _Thickness.xy).a;
    drawn = mix(vec4(0.42, 0.15, 0.2, 1.0) * shadow, vec4(color, 1.0), cover) * tint;
}
