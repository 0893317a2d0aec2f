// The whole picture in greys, to judge whether light and dark alone tell things apart.
#pragma texture _MainTex
#pragma number _Strength 1

void main() {
    vec4 color = texture(_MainTex, _MainTexUV);
    float grey = dot(color.rgb, vec3(0.3, 0.59, 0.11));
    drawn = vec4(mix(color.rgb, vec3(grey), _Strength), color.a);
}
